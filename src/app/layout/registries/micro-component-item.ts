import type { WidgetName } from './lists';
import type { WidgetLoader } from './widget-loader';
import { widgets } from './widgets';

/**
 * Maps a name in the page layout to a widget. `component` loads the widget lazily, so that a page loads only what it
 * shows and no registry imports a feature's code.
 */
export interface MicroComponentItem {
  component: WidgetLoader;
  data: { name: string };
}

/** The rows whose widgets the app has, in their order. */
export function itemsOf(
  rows: readonly (readonly [name: string, widget: WidgetName])[],
): MicroComponentItem[] {
  return rows.flatMap(([name, widget]) => {
    const component = widgets[widget];
    return component ? [{ component, data: { name } }] : [];
  });
}
