import type { WidgetLoaders } from '../widget-loader';

export const coursesWidgets: WidgetLoaders = {};
