import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { enquiryPageName } from '@app/core/tracking/analytics/enquiry-page-names';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { PhoneScreen } from '@app/core/flows/verification/phone-change';
import type { ClickStreamMessage } from '@wire/click-stream';

const { screen, event_name, action } = AnalyticsConstants;
const { ButtonClicked, CloseClicked, OtpVerificationSuccess, OTPVerificationFailed, CallBackFormSubmitted } =
  ClickStreamEventTypes;

type Reports = Partial<Record<PhoneScreen, Tracked[]>>;

const tap = (CTATitle: string, functionalityName: string, pageName: string): ClickStreamMessage => ({
  CTATitle,
  functionalityName,
  actionType: 'Interaction',
  pageName,
});
const enquiry = (CTATitle: string, pageName: string) =>
  tap(CTATitle, 'Post Registration Enquiry Form', pageName);

const verified = enquiry('Verify', 'Enquiry - Verify Your Phone Number Screen and OTP is success');

/** Analytics events of the phone number check, by the screen that asked for the number. */
export const phoneCodeReports = {
  verify: {
    clickStream: [
      enquiry(ClickStreamEventTypes.OtpVerificationSuccess, 'Verify CTA clicked'),
      screen.Verify_Number_Screen,
      ButtonClicked,
    ],
  } satisfies Tracked,

  resend: {
    clickStream: [
      tap('Resend code', 'Peer to Peer', 'Enquiry - Resend OTP button click'),
      screen.mobile_otp,
      'ResendCodeCliked',
    ],
  } satisfies Tracked,

  accepted: {
    'Enquire form': [
      { clickStream: [verified, screen.mobile_otp, CallBackFormSubmitted] },
      { clickStream: [verified, screen.mobile_otp, OtpVerificationSuccess] },
    ],
    Profile: [{ clickStream: [{}, screen.profile, OtpVerificationSuccess] }],
    'sam-intake': [
      {
        clickStream: [
          tap('Verify', '', 'SAM-OTP Verification page'),
          screen.Verify_Number_Screen,
          OtpVerificationSuccess,
        ],
        firebase: [
          event_name.sam_otp_verify_submit,
          {
            Category: 'SAM',
            Label: 'SAM_OTP Verification page',
            Action: 'on successful submission',
            pageName: 'SAM',
          },
        ],
        uxcam: [event_name.sam_otp_verify_submit, { button: 'Verify' }],
      },
    ],
  } as Reports,

  rejected: {
    'Enquire form': [{ clickStream: [{}, screen.enquire_form, OTPVerificationFailed] }],
    Profile: [{ clickStream: [{}, screen.profile, OTPVerificationFailed] }],
  } as Reports,

  done: {
    'sam-intake': [
      { clickStream: [tap('Done', '', 'Number Verified'), screen.Verify_Number_Screen, ButtonClicked] },
    ],
  } as Reports,

  left: {
    'Enquire form': [{ clickStream: [{}, screen.enquire_form, CloseClicked] }],
    Profile: [{ clickStream: [{}, screen.profile, CloseClicked] }],
  } as Reports,
};

/** Undefined when the student did not come from an enquiry. */
export function enquiryReport(fromPageName: string | null): Tracked | undefined {
  const pagename = enquiryPageName(fromPageName);
  if (!pagename) return undefined;
  return { firebase: [event_name.enquiry_verify, { Category: 'enquiry', pagename, Action: action.clicks }] };
}
