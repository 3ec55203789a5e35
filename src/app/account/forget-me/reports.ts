import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { AccountDeletionClickStreamEvent } from '@wire/click-stream';

const { event_name, category, screen } = AnalyticsConstants;
const { ButtonClicked, CloseClicked, AccountDeleted, PageViewed } = ClickStreamEventTypes;

const INFORMATION = 'Initial deletion information screen';
const ACCEPTANCE = 'Account deletion confirmation screen';
const CODE = 'OTP Verification Forget me';

const firebase = (event: string): Required<Pick<Tracked, 'firebase'>> => ({
  firebase: [event, { Category: category.forget_me, Label: '', pageName: screen.forget_me }],
});

function clickStream(
  CTATitle: string,
  pageName: string,
  eventType: string,
  actionType = 'Interaction',
): Required<Pick<Tracked, 'clickStream'>> {
  const record: AccountDeletionClickStreamEvent = {
    CTATitle,
    functionalityName: 'User account deletion',
    actionType,
    pageName,
  };
  return { clickStream: [record, screen.forget_me, eventType] };
}

const tap = (event: string, title: string, pageName: string, eventType: string = ButtonClicked): Tracked => ({
  ...firebase(event),
  ...clickStream(title, pageName, eventType),
});

/** Analytics events of the deletion flow, by screen. */
export const reports = {
  information: {
    unsubscribe: tap(event_name.forgetme_unsubscribe, 'Unsubscribe', INFORMATION),
    continue: tap(event_name.forgetme_continue, 'Continue', INFORMATION),
    close: tap(event_name.forgetme_close, 'Close', INFORMATION, CloseClicked),
    cancel: tap(event_name.forgetme_cancel, 'Cancel', INFORMATION),
  },
  acceptance: {
    continue: tap(event_name.forgetme_confirmation_continue, 'Continue', ACCEPTANCE),
    back: tap(event_name.forgetme_confirmation_back, 'Back', ACCEPTANCE),
    close: tap(event_name.forgetme_confirmation_close, 'Close', ACCEPTANCE, CloseClicked),
  },
  code: {
    requested: firebase(event_name.forgetme_otp_resendcode),
    accountDeleted: tap(event_name.forgetme_otp_submit, 'Submit', CODE, AccountDeleted),
    back: tap(event_name.forgetme_otp_back, 'Back', CODE),
    close: tap(event_name.forgetme_otp_close, 'Close', CODE, CloseClicked),
  },
  unsubscribed: {
    viewed: clickStream('', 'Unsubscribe success screen', PageViewed, 'Engagement'),
    /** The statement's popup reports its close by the same event. */
    closed: firebase(event_name.forgetme_unsubscribe_success_close),
  },
} satisfies Record<string, Record<string, Tracked>>;
