import type { Router } from '@angular/router';
import { local } from '@app/core/base/storage/text-store';
import { DEFAULT_SORT } from './sort-options';

/** The subject search's sort: from the URL, else the one chosen last. */
export const currentSort = (router: Router): string =>
  router.parseUrl(router.url).queryParamMap.get('sortValue') || local.get('sortFilterData') || DEFAULT_SORT;

export function forgetStoredFilters(): void {
  for (const key of ['filterObj', 'filterData', 'sortFilterData'] as const) local.remove(key);
}
