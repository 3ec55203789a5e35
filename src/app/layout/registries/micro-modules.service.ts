import { Injectable } from '@angular/core';
import type { MicroComponentItem } from './micro-component-item';

/**
 * The widgets of layout-driven pages, by module name. A name may stand in several lists with different widgets, and
 * twice in one list: then both widgets are made, in list order.
 */
@Injectable({ providedIn: 'root' })
export class MicroModulesService {
  getHomePageModules(): MicroComponentItem[] {
    return [
      {
        component: async () =>
          (await import('@app/layout/home/recently-viewed-courses.component')).RecentlyViewedCoursesComponent,
        data: { name: 'app-module-courses' },
      },
    ];
  }
}
