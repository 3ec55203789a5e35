import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { enquiryPageName } from '@app/core/tracking/analytics/enquiry-page-names';
import type { EnquiryFormQuery, EnquiryHandOver } from '../enquiry-hand-over';

/** The query's `pageType`, and the page name under which a sent enquiry is reported. */
const CALL_BACK_PAGES: Record<string, string | undefined> = {
  scholarship: 'scholarship_details_enquiry_page',
  icons: 'quick_link_enquiry_page',
  blueBox: 'nba_enquiry_page',
  'institution-profile': 'instituition_details_enquiry_page',
  menu: 'menu_enquiry_page',
  onBoard: 'onboarding_enquiry_page',
  progressTracker: 'Progress_Tracker',
  samEnquiry: 'sam_enquiry_page',
  noScholarship: 'no_scholarship_enquiry_page',
  noLeadErrPage: 'no_Lead_enquiry_page',
  progress_tracker: 'progress_tracker_enquiry_page',
  prepareYourApplicationProgressTracker: 'prepare_your_application_progress_tracker_enquiry_page',
  tivrelNoMatchedCourse: 'tivrel_no_matched_course_enquiry_page',
  chatKickOffNotFromQuickLink: 'course_detail_chat_kick_off_enquiry_page',
  chatKickOffFromQuickLink: 'quick_link_chat_kick_off_enquiry_page',
  oipPageNotSetEligibleRules: 'oip_not_set_eligible_rule_enquiry_page',
  tivrel_unfortunate_page: 'tivrel_unfortunate_enquiry_page',
  offer_in_principle_course_detail: 'oip_course_detail_enquiry_page',
  start_date: 'start_date_enquiry_page',
  oip_failure: 'oip_failure_enquiry_page',
  tivrel_welcome: 'oip_welcome_enquiry_page',
  tivrel_welcome_page: 'tivrel_welcome_enquiry_page',
  courseDetailOipEnquiry: 'course_detail_oip_enquiry_page',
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
  ...callBack('notification_enquiry_page'),
  clickStream: [
    { inboxDeepLinkName: 'Course enquiry form' },
    'Xtremepush',
    'OrlixApp-Inbox-Student-Deeplink-Clicked',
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
  if (courseName) return [...reports, callBack('course_enquiry_page')];
  return pageType ? reports : [callBack('other_pages')];
}
