import type { WidgetLoaders } from '../widget-loader';

export const documentsWidgets: WidgetLoaders = {};
