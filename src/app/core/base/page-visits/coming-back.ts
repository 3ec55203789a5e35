import type { Navigation, Router } from '@angular/router';
import { isStatusPage } from '../routing/paths';

/** The `info` of a navigation to the page of a tapped message, from which the student usually returns. */
export const BY_MESSAGE = 'opened by a tapped message';

/** Whether a tapped message has opened the page in view. */
export const isOpenedByMessage = (router: Router): boolean =>
  router.lastSuccessfulNavigation()?.extras.info === BY_MESSAGE;

/** Whether the page in view was entered by Back, from wherever it has led to. */
export const isBack = (router: Router): boolean => router.lastSuccessfulNavigation()?.trigger === 'popstate';

/** The navigation to the page that Back has just closed. */
const closedByBack = (router: Router): Navigation | null =>
  isBack(router) ? (router.lastSuccessfulNavigation()?.previousNavigation ?? null) : null;

/**
 * Whether a status page has just closed, so that the page in view was only covered by it. Such a page still shows what
 * the student has left: entering it does not start it anew, unless it has failed to load.
 */
export const isBackFromStatusPage = (router: Router): boolean =>
  isStatusPage(String(closedByBack(router)?.finalUrl ?? ''));

/** The same for the page of a tapped message too. A list that can change from there has to load again instead. */
export const isBackFromDetour = (router: Router): boolean =>
  isBackFromStatusPage(router) || closedByBack(router)?.extras.info === BY_MESSAGE;
