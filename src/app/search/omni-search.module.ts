import type { Routes } from '@angular/router';
import { exampleUrl } from '@app/core/base/routing/example-url';
import { OmniSearchResultsComponent } from './omni/results/omni-search-results.component';
import { OmniSearchPage } from './omni/start/omni-search.page';

/**
 * Routes for the start page and its results. The empty path has no children, so a longer URL falls
 * through to the second route, where allData, Law and courses fill the three parameters.
 */
export const OmniSearchPageModule: Routes = [
  { path: '', component: OmniSearchPage },
  {
    path: 'search-results/:code/:description/:typeOfList',
    component: OmniSearchResultsComponent,
    data: exampleUrl('/home/omni-search/search-results/allData/Law/courses'),
  },
];
