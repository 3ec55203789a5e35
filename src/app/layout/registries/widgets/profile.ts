import type { WidgetLoaders } from '../widget-loader';

export const profileWidgets: WidgetLoaders = {};
