import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, type Params, Router } from '@angular/router';
import { EMPTY, filter, map, merge, type Observable, of } from 'rxjs';
import { pathOf } from '../routing/paths';

/**
 * Says after each navigation whether the caller's page is the one in view. Unlike Ionic's lifecycle hooks, this also
 * reaches child components, and pages in the tab bar that a root page covers. Needs an injection context.
 */
export function pageInView(): Observable<boolean> {
  const router = inject(Router);
  const segments = inject(ActivatedRoute).snapshot.pathFromRoot.flatMap(({ url }) => url);
  const ownPath = `/${segments.join('/')}`;
  const navigations = router.events.pipe(filter((event) => event instanceof NavigationEnd));
  // A nested outlet can create its page after the navigation has ended.
  const missedNavigation = router.currentNavigation() ? EMPTY : of(null);
  return merge(missedNavigation, navigations).pipe(
    map(() => pathOf(router.url) === ownPath),
    takeUntilDestroyed(),
  );
}

/**
 * The query of every navigation that ends on the caller's page, also when only the query changed or nothing did. Ionic's
 * lifecycle hooks miss the first case, `queryParams` the second. A mere return to the page, as `isReturn` defines it, is
 * no entry. Needs an injection context.
 */
export function pageEntries(isReturn: (router: Router) => boolean = () => false): Observable<Params> {
  const router = inject(Router);
  return pageInView().pipe(
    filter(Boolean),
    // A new page has nothing to show yet.
    filter((_, index) => index === 0 || !isReturn(router)),
    map(() => router.routerState.snapshot.root.queryParams),
  );
}
