import type { Router } from '@angular/router';
import { pathOf } from './paths';

/** The path that the student is on or on the way to. `router.url` changes only once the next page has loaded. */
export function targetPath(router: Router): string {
  const navigation = router.currentNavigation();
  return pathOf(navigation ? String(navigation.finalUrl ?? navigation.extractedUrl) : router.url);
}

/**
 * Call it before awaiting a request whose response opens a page or a popup. The returned function says whether the
 * student has gone elsewhere meanwhile, by Back or a tab.
 */
export function watchPage(router: Router): () => boolean {
  const start = targetPath(router);
  return () => targetPath(router) !== start;
}
