import type { DestroyRef } from '@angular/core';
import { NavigationEnd, type Router } from '@angular/router';
import { filter, take } from 'rxjs';
import { isStatusPage, pathOf } from '../routing/paths';

/** The URL that the student is at or on the way to. `router.url` changes only once the next page has loaded. */
function targetUrl(router: Router): string {
  const navigation = router.currentNavigation();
  return navigation ? String(navigation.finalUrl ?? navigation.extractedUrl) : router.url;
}

export const targetPath = (router: Router): string => pathOf(targetUrl(router));

/** A page that opened now would replace the status page in view, and be closed in its place. */
async function whenUncovered(router: Router): Promise<void> {
  if (!isStatusPage(targetUrl(router))) return;
  await new Promise((resolve) =>
    router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd && !isStatusPage(event.urlAfterRedirects)),
        take(1),
      )
      .subscribe(resolve),
  );
}

/**
 * Call it before awaiting a request whose response opens a page or a popup. The returned function resolves with
 * whether the student has gone elsewhere meanwhile, by Back or a tab; while a status page covers the page, it waits.
 *
 * With the page's `owner`, a page that was closed and opened again for the same URL counts as another one.
 */
export function watchPage(router: Router, owner?: DestroyRef): () => Promise<boolean> {
  const start = targetUrl(router);
  return async () => {
    await whenUncovered(router);
    if (owner?.destroyed) return true;
    return !isStatusPage(start) && targetUrl(router) !== start;
  };
}
