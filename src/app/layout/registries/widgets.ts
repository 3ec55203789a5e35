import type { Type } from '@angular/core';
import type { WidgetName } from './lists';

/** How each widget is fetched, a line each. What has no line here yet is left out of every list. */
export const widgets: Partial<Record<WidgetName, () => Promise<Type<unknown>>>> = {
  // The home page
  NbaBlueboxComponent: async () =>
    (await import('@app/layout/home/next-action/nba-bluebox.component')).NbaBlueboxComponent,
  IconsComponent: async () => (await import('@app/layout/home/quick-icons/icons.component')).IconsComponent,
  RecentlyViewedCoursesComponent: async () =>
    (await import('@app/layout/home/courses/recently-viewed-courses.component'))
      .RecentlyViewedCoursesComponent,
  EventsInHomeComponent: async () =>
    (await import('@app/layout/home/events/events-in-home.component')).EventsInHomeComponent,
  FeaturedSectionComponent: async () =>
    (await import('@app/layout/home/articles/featured-section.component')).FeaturedSectionComponent,
  ScholarshipInHomeComponent: async () =>
    (await import('@app/layout/home/scholarships/scholarship-in-home.component')).ScholarshipInHomeComponent,
  HomeNotificationsComponent: async () =>
    (await import('@app/layout/home/notifications/home-notifications.component')).HomeNotificationsComponent,
};
