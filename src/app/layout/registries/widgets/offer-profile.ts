/*
 * Supplies the three Zipway widgets. They are imported one by one, so a list may show the header
 * or the copy without requesting the course list.
 */
import type { WidgetLoaders } from '../widget-loader';

export const offerProfileWidgets: WidgetLoaders = {
  ZipwayHeaderComponent: async () =>
    (await import('@app/offer-profile/quick-match/zipway-header.component')).ZipwayHeaderComponent,
  ZipwayExplainerCopyComponent: async () =>
    (await import('@app/offer-profile/quick-match/zipway-explainer-copy.component'))
      .ZipwayExplainerCopyComponent,
  ZipwayCourseListComponent: async () =>
    (await import('@app/offer-profile/quick-match/zipway-course-list.component')).ZipwayCourseListComponent,
};
