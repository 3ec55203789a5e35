import type { Routes } from '@angular/router';
import { DiscoverPage } from './discover.page';

export const DiscoverPageModule: Routes = [{ path: '', component: DiscoverPage }];
