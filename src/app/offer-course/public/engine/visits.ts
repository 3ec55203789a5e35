import { DestroyRef, inject, Injector, runInInjectionContext, type Signal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, type Params, Router } from '@angular/router';
import { isOpenedByMessage } from '@app/core/base/page-visits/coming-back';
import { isStatusPage, pathOf, paths } from '@app/core/base/routing/paths';
import type { OipQuestionEngine } from './question-engine';

/**
 * These pages cover a questionnaire for a while, as the status pages and those of tapped messages do. Coming back from
 * one, the student goes on at the same slide.
 */
const DETOURS: string[] = [paths.enquiry, paths.offerMessage];

/**
 * The engine of the current visit to the page at `path`. Ionic keeps pages alive and shows them again for another
 * course, so each visit gets an engine of its own and nothing of the last one can leak into it.
 */
export function injectVisit<Engine extends OipQuestionEngine>(
  path: string,
  create: (query: Params) => Engine,
): Signal<Engine> {
  const injector = inject(Injector);
  const router = inject(Router);
  let query = inject(ActivatedRoute).snapshot.queryParams;

  const begin = (): Engine => {
    const engine = runInInjectionContext(injector, () => create(query));
    void engine.start();
    return engine;
  };
  const visit = signal(begin());
  const end = (): void => {
    if (!visit().requests.isOver) visit().end();
  };

  /** Until the student is back: a status page may cover the message's page in turn. */
  const messagePages = new Set<string>();
  router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
    if (!(event instanceof NavigationEnd)) return;
    const now = pathOf(event.urlAfterRedirects);
    if (now !== path) {
      if (isOpenedByMessage(router)) messagePages.add(now);
      const isDetour = DETOURS.includes(now) || messagePages.has(now) || isStatusPage(now);
      return isDetour || visit().hasOffer() ? visit().pause() : end();
    }
    messagePages.clear();
    const { queryParams } = router.parseUrl(event.urlAfterRedirects);
    if (!visit().requests.isOver && JSON.stringify(queryParams) === JSON.stringify(query))
      return visit().resume();
    end();
    query = queryParams;
    visit.set(begin());
  });
  inject(DestroyRef).onDestroy(end);
  return visit;
}
