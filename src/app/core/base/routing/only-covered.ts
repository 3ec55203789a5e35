import type { Router } from '@angular/router';
import { isStatusPage } from './paths';

/**
 * Whether a status page has just closed, so that the page in view was only covered by it. Such a page still shows what
 * the student has left: entering it does not start it anew, unless it has failed to load.
 */
export function wasOnlyCovered(router: Router): boolean {
  const last = router.lastSuccessfulNavigation();
  return last?.trigger === 'popstate' && isStatusPage(String(last.previousNavigation?.finalUrl ?? ''));
}
