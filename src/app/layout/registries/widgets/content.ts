import type { WidgetLoaders } from '../widget-loader';

export const contentWidgets: WidgetLoaders = {};
