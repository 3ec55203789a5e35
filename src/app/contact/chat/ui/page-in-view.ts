import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type ActivatedRouteSnapshot, NavigationEnd, Router } from '@angular/router';
import { EMPTY, filter, map, merge, type Observable, of } from 'rxjs';

const pathOf = (route: ActivatedRouteSnapshot): string =>
  route.pathFromRoot.flatMap(({ url }) => url).join('/');
const leafOf = (route: ActivatedRouteSnapshot): ActivatedRouteSnapshot =>
  route.firstChild ? leafOf(route.firstChild) : route;

/**
 * Says after each navigation whether the caller's page is the one in view. Unlike Ionic's lifecycle hooks, this also
 * reaches child components, and pages in the tab bar that a root page covers. Needs an injection context.
 */
export function pageInView(): Observable<boolean> {
  const router = inject(Router);
  const ownPath = pathOf(inject(ActivatedRoute).snapshot);
  const navigations = router.events.pipe(filter((event) => event instanceof NavigationEnd));
  // A nested outlet can create its page after the navigation has ended.
  const missedNavigation = router.currentNavigation() ? EMPTY : of(null);
  return merge(missedNavigation, navigations).pipe(
    map(() => pathOf(leafOf(router.routerState.snapshot.root)) === ownPath),
    takeUntilDestroyed(),
  );
}
