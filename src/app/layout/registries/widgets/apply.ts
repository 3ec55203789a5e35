import type { WidgetLoaders } from '../widget-loader';

export const applyWidgets: WidgetLoaders = {};
