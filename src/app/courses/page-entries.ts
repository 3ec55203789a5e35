import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, type Params, Router } from '@angular/router';
import { pathOf } from '@app/core/base/routing/paths';
import { concat, filter, from, map, type Observable } from 'rxjs';

/**
 * The query of every navigation that ends on the path, also when only the query changed or nothing did. Ionic's
 * lifecycle hooks miss the first case, `queryParams` the second. A mere return to the page, as `isReturn` defines it, is
 * no entry. Call it in the page's injection context.
 */
export function pageEntries(path: string, isReturn: (router: Router) => boolean): Observable<Params> {
  const router = inject(Router);
  // The tab outlet may create its first page only after the navigation has ended.
  const missed = router.currentNavigation() ? [] : [null];
  return concat(from(missed), router.events.pipe(filter((event) => event instanceof NavigationEnd))).pipe(
    filter(() => pathOf(router.url) === path),
    // A new page has nothing to show yet.
    filter((_, index) => index === 0 || !isReturn(router)),
    map(() => router.routerState.snapshot.root.queryParams),
    takeUntilDestroyed(),
  );
}
