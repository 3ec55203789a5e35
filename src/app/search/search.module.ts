import type { Routes } from '@angular/router';
import { SearchPage } from './subject/search.page';

export const SearchPageModule: Routes = [{ path: '', component: SearchPage }];
