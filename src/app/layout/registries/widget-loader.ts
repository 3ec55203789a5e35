import type { Type } from '@angular/core';
import type { WidgetName } from './lists';

export type WidgetLoader = () => Promise<Type<unknown>>;

/** The lazy imports of one area's widgets, by class name. */
export type WidgetLoaders = Partial<Record<WidgetName, WidgetLoader>>;
