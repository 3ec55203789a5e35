import type { InputSignalWithTransform, Type } from '@angular/core';
import type { WidgetName } from './lists';

/** The host sets `componentData` on every widget, so each declares that input, also one that ignores it. */
export interface Widget {
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- widgets extend `ComponentData`, and inputs are invariant
  readonly componentData: InputSignalWithTransform<any, any>;
  /** Of a widget that may turn out empty when its place is already drawn: resolves when that is known. */
  readonly settled?: Promise<void>;
}

export type WidgetLoader = () => Promise<Type<Widget>>;

/** The lazy imports of one area's widgets, by class name. */
export type WidgetLoaders = Partial<Record<WidgetName, WidgetLoader>>;
