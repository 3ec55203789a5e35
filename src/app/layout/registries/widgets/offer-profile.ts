import type { WidgetLoaders } from '../widget-loader';

export const offerProfileWidgets: WidgetLoaders = {};
