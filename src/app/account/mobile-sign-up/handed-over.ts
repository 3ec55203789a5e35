import type { Router } from '@angular/router';

/**
 * What the page before has handed over in memory, as the `info` of the navigation. Passwords are among it, and the
 * state of a navigation would stay in the browser's history.
 */
export const handedOver = <T>(router: Router): T | undefined =>
  router.currentNavigation()?.extras.info as T | undefined;
