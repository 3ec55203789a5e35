import type { Router } from '@angular/router';
import { defer, delay, filter, fromEvent, type Observable, of, take } from 'rxjs';
import { isBack } from './coming-back';

/** Most pages load again when they are entered, which takes away what has failed. */
const PAGE_RELOAD_MS = 50;

/** Earlier pages of the history stay in the DOM, hidden, and their components keep running. */
export const isOnPageInView = (element: Element): boolean =>
  element.isConnected && !element.closest('.ion-page-hidden');

/** At each entry of the page that holds the element: its first one, and each return to it. */
const pageEnters = (element: Element): Observable<Event> =>
  // Ionic's event does not bubble, and only the page next to the closed one gets it.
  fromEvent(document, 'ionViewDidEnter', { capture: true }).pipe(
    filter(({ target }) => (target as Element).contains(element) && isOnPageInView(element)),
  );

/** Once, as soon as the student can see the page that holds the element. */
export const whenOnPageInView = (element: Element): Observable<unknown> =>
  defer(() => (isOnPageInView(element) ? of(true) : pageEnters(element).pipe(take(1))));

/**
 * Emits when the student returns to the page that holds the element. A page that has just been opened gets the same event,
 * but not by going back.
 */
export const pageReturns = (element: Element, router: Router): Observable<unknown> =>
  pageEnters(element).pipe(
    filter(() => isBack(router)),
    delay(PAGE_RELOAD_MS),
  );
