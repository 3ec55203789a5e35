import type { Type } from '@angular/core';

/**
 * Which widget answers to which name of the page layout. `component` fetches the widget, so that a page loads only
 * what it shows and no registry needs a feature's code.
 */
export interface MicroComponentItem {
  component: () => Promise<Type<unknown>>;
  data: { name: string };
}
