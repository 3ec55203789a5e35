import type { Router } from '@angular/router';

/** The `info` of a navigation to the page of a tapped message, from which the student usually returns. */
export const BY_MESSAGE = 'opened by a tapped message';

/** Whether a tapped message has opened the page in view. */
export const isOpenedByMessage = (router: Router): boolean =>
  router.lastSuccessfulNavigation()?.extras.info === BY_MESSAGE;
