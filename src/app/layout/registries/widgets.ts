import type { WidgetLoaders } from './widget-loader';
import { contentWidgets } from './widgets/content';
import { coursesWidgets } from './widgets/courses';
import { documentsWidgets } from './widgets/documents';
import { engagementWidgets } from './widgets/engagement';
import { homeWidgets } from './widgets/home';
import { offerProfileWidgets } from './widgets/offer-profile';
import { profileWidgets } from './widgets/profile';
import { searchWidgets } from './widgets/search';
import { trackerWidgets } from './widgets/tracker';

/** A widget without a loader is left out of every list. */
export const widgets: WidgetLoaders = {
  ...contentWidgets,
  ...coursesWidgets,
  ...documentsWidgets,
  ...engagementWidgets,
  ...homeWidgets,
  ...offerProfileWidgets,
  ...profileWidgets,
  ...searchWidgets,
  ...trackerWidgets,
};
