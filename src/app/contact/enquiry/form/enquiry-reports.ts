import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { enquiryPageName } from '@app/core/tracking/analytics/enquiry-page-names';
import type { EnquiryFormQuery, EnquiryHandOver } from '../enquiry-hand-over';

const { page_name } = AnalyticsConstants;

/** The query's `pageType`, and the page name under which a sent enquiry is reported. */
const CALL_BACK_PAGES: Record<string, string | undefined> = {
  scholarship: page_name.scholarship_enquiry_page,
  icons: page_name.quick_link_enquiry_page,
  blueBox: page_name.nba_enquiry_page,
  'institution-profile': page_name.institution_details,
  menu: page_name.menu,
  onBoard: page_name.onboarding_enquiry_page,
  progressTracker: 'Progress_Tracker',
  samEnquiry: page_name.sam_enquiry_page,
  noScholarship: page_name.noScholarshipPage,
  noLeadErrPage: page_name.noLeadErrPage,
  progress_tracker: page_name.progress_tracker_enquiry_page,
  prepareYourApplicationProgressTracker: page_name.prepareYourApplicationProgressTracker,
  tivrelNoMatchedCourse: page_name.tivrelNoMatchedCourse,
  chatKickOffNotFromQuickLink: page_name.chatKickOffLeadNotCreated,
  chatKickOffFromQuickLink: page_name.chatKickOff,
  oipPageNotSetEligibleRules: page_name.oip_not_set_eligible_rule,
  tivrel_unfortunate_page: page_name.unFortunatePage,
  offer_in_principle_course_detail: page_name.oip_course_detail,
  start_date: page_name.startDateEnquiry,
  oip_failure: page_name.oip_failure,
  tivrel_welcome: page_name.oip_welcome_enquiry_page,
  tivrel_welcome_page: page_name.tivrel_welcome_page,
  courseDetailOipEnquiry: page_name.course_Detail_Oip_Enquiry,
};

export function continueReport(fromPageName: string | null): Tracked {
  const pagename = enquiryPageName(fromPageName);
  return pagename
    ? { firebase: ['enquiry_continue', { Category: 'enquiry', pagename, Action: 'Clicks' }] }
    : {};
}

export const codeConfirmedReport: Tracked = {
  clickStream: [
    {
      CTATitle: 'CallBackFormSubmitted',
      functionalityName: 'Post Registration Enquiry Form',
      actionType: 'Interaction',
      pageName: 'Verify CTA clicked',
    },
    'Verify Number Screen',
    'ButtonClicked',
  ],
};

const callBack = (pagename: string): Tracked => ({
  firebase: ['enquiry_call_me_back_cta', { Category: 'Call me back', pagename, Action: 'on click' }],
});

const fromMessage: Tracked = {
  ...callBack(page_name.notification_enquiry_page),
  clickStream: [
    { inboxDeepLinkName: 'Course enquiry form' },
    'Xtremepush',
    ClickStreamEventTypes.InboxStudentDeeplinkClicked,
  ],
};

/** One report for the opener, and at most one more for the message or the course behind the enquiry. */
export function sentReports(
  { pageType, isInbox }: EnquiryFormQuery,
  { courseName }: EnquiryHandOver,
): Tracked[] {
  const opener = CALL_BACK_PAGES[pageType ?? ''];
  const reports = opener ? [callBack(opener)] : [];
  if (isInbox === 'true') return [...reports, fromMessage];
  if (courseName) return [...reports, callBack(page_name.course_enquiry_page)];
  return pageType ? reports : [callBack('other_pages')];
}
