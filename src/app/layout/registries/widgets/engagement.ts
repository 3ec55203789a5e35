import type { WidgetLoaders } from '../widget-loader';

export const engagementWidgets: WidgetLoaders = {};
