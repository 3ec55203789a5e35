/*
 * Supplies the home page's widgets, each from its own module, so a home page without one of them
 * does not run its import.
 */
import type { WidgetLoaders } from '../widget-loader';

export const homeWidgets: WidgetLoaders = {
  NbaBlueboxComponent: async () =>
    (await import('@app/layout/home/next-action/nba-bluebox.component')).NbaBlueboxComponent,
  IconsComponent: async () => (await import('@app/layout/home/quick-icons/icons.component')).IconsComponent,
  RecentlyViewedCoursesComponent: async () =>
    (await import('@app/layout/home/courses/recently-viewed-courses.component'))
      .RecentlyViewedCoursesComponent,
  // Has its own key beside `EventsComponent` of the engagement area: the areas are merged into one
  // flat object, in which an equal key would overwrite the other loader.
  EventsInHomeComponent: async () =>
    (await import('@app/layout/home/events/events-in-home.component')).EventsInHomeComponent,
  FeaturedSectionComponent: async () =>
    (await import('@app/layout/home/articles/featured-section.component')).FeaturedSectionComponent,
  ScholarshipInHomeComponent: async () =>
    (await import('@app/layout/home/scholarships/scholarship-in-home.component')).ScholarshipInHomeComponent,
  HomeNotificationsComponent: async () =>
    (await import('@app/layout/home/notifications/home-notifications.component')).HomeNotificationsComponent,
};
