import { AnalyticsConstants } from './analytics-constants';

const { page_name } = AnalyticsConstants;

const ENQUIRY_PAGES: Record<string, string> = {
  from_home: page_name.home_enquiry_page,
  nba_blue_box: page_name.nba_enquiry_page,
  course_apply_with_uvo: page_name.course_enquiry_page,
  progress_tracker: page_name.progress_tracker_enquiry_page,
  new_hamburger: page_name.new_hamburger_enquiry_page,
  institution_profile_apply_with_uvo: page_name.university_enquiry_page,
  scholarship: page_name.scholarship_enquiry_page,
  oip_failure: page_name.oip_enquiry_page,
  tivrel_no_course_available: page_name.oip_enquiry_page,
  tivrel_welcome: page_name.oip_enquiry_page,
  dms_no_lead: page_name.dms_no_lead_enquiry_page,
  sam_intake_selection: page_name.sam_intake_selection_enquiry_page,
};

/** The name under which an enquiry's steps are reported, by the stored `fromPageName`. Some openers have none. */
export const enquiryPageName = (fromPageName: string | null): string | undefined =>
  ENQUIRY_PAGES[fromPageName ?? ''];
