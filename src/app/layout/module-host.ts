import type { ComponentRef, Type, ViewContainerRef } from '@angular/core';
import type { ComponentData } from '@app/core/component-data/component-data';
import type { MicroComponentItem } from './registries/micro-component-item';

export interface MountOptions {
  /** Adds members to an entry before its widget is made. */
  extend?(entry: ComponentData): void;
  /** Whether the widget of that name may show. */
  admit?(entry: ComponentData, name: string): boolean;
}

/** Fills one page's container with the widgets that the layout asks for. */
export class ModuleHost {
  private build = 0;

  constructor(private readonly container: ViewContainerRef) {}

  /** Empties the container; what an older build still brings is dropped from here on. */
  begin(): number {
    this.container.clear();
    return ++this.build;
  }

  /** Makes the widgets in layout order, in one pass, once all of them are loaded. */
  async mount(
    build: number,
    entries: ComponentData[],
    list: MicroComponentItem[],
    { extend, admit }: MountOptions = {},
  ): Promise<void> {
    const matches = entries.flatMap((entry) =>
      list
        .filter(({ data }) => data.name === entry.moduleName && (admit?.(entry, data.name) ?? true))
        .map((item) => ({ entry, load: item.component })),
    );
    const widgets = await Promise.all(
      matches.map(async ({ entry, load }) => ({ entry, component: await load().catch(reportMissing) })),
    );
    if (build !== this.build) return;
    for (const { entry, component } of widgets) {
      extend?.(entry);
      if (component) this.add(component, entry);
    }
  }

  /** A widget that fails while it is made takes no other along. */
  private add(component: Type<unknown>, entry: ComponentData): void {
    let widget: ComponentRef<unknown> | undefined;
    try {
      widget = this.container.createComponent(component);
      widget.setInput('componentData', entry);
      widget.changeDetectorRef.detectChanges();
    } catch (error) {
      console.error(`No widget for ${entry.moduleName}`, error);
      widget?.destroy();
    }
  }
}

function reportMissing(error: unknown): undefined {
  console.warn('A widget could not be loaded', error);
}
