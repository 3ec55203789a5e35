import type { Routes } from '@angular/router';
import { SearchResultsPage } from './subject/search-results.page';

export const SearchResultsPageModule: Routes = [{ path: '', component: SearchResultsPage }];
