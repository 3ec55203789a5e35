import type { Router } from '@angular/router';

/**
 * Data that the previous page passed in memory, as the navigation's `info`. It includes passwords, and navigation
 * state would be kept in the browser history.
 */
export const handedOver = <T>(router: Router): T | undefined =>
  router.currentNavigation()?.extras.info as T | undefined;
