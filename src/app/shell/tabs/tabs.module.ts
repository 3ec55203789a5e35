import type { Routes } from '@angular/router';
import { homeRoutes } from './home-routes';
import { TabsPage } from './tabs.page';

export const TabsPageModule: Routes = [{ path: '', component: TabsPage, children: homeRoutes }];
