import type { WidgetLoaders } from '../widget-loader';

export const searchWidgets: WidgetLoaders = {};
