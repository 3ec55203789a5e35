import type { NavigationExtras, Router } from '@angular/router';
import { paths } from '../../base/routing/paths';
import { local } from '../../base/storage/text-store';

/** What has led to an enquiry. The form's title, its reports and the thank-you page depend on it. */
export type EnquirySource =
  | 'course_apply_with_uvo'
  | 'dms_no_lead'
  | 'from_home'
  | 'institution_profile_apply_with_uvo'
  | 'nba_blue_box'
  | 'new_hamburger'
  /** None of the others. */
  | 'not_new_enquiry_page'
  | 'oip_failure'
  | 'p2p_chat_page'
  | 'progress_tracker'
  | 'sam_intake_selection'
  | 'scholarship'
  | 'tivrel_no_course_available'
  | 'tivrel_welcome';

/** For a link that opens the form by itself. Without it the form would take the source of the enquiry before. */
export const noteEnquirySource = (source: EnquirySource): void => local.set('fromPageName', source);

/** Opens the enquiry form. `EnquiryGate` does it for students who may first have to verify an e-mail address. */
export function openEnquiry(
  router: Router,
  source: EnquirySource,
  extras?: NavigationExtras,
): Promise<boolean> {
  noteEnquirySource(source);
  return router.navigate([paths.enquiry], extras);
}
