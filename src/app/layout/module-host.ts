import type { ComponentRef, Type, ViewContainerRef } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { wait } from '@app/core/base/async/wait';
import { idle } from '@app/ui/idle';
import type { MicroComponentItem } from './registries/micro-component-item';
import type { Widget } from './registries/widget-loader';

interface MountOptions {
  /** Adds fields to an entry before its widget is created. */
  extend?(entry: ComponentData): void;
  /** Whether the widget of that name may show. */
  admit?(entry: ComponentData, name: string): boolean;
  /**
   * Whether the student is on another page by now, where a new widget would report itself. The remaining widgets are
   * dropped, so this is for pages that are built on every entry.
   */
  hasLeft?(): boolean;
}

/** The entries that a module passes to its widgets, one for each of its components. */
export const componentEntries = (module: ComponentData): ComponentData[] =>
  module.moduleData.map((componentName) => ({ ...module, componentName }));

/** A widget's name in the layout: the component name inside a module, the module name on a page. */
const nameOf = ({ componentName, moduleName }: ComponentData): string =>
  componentName?.['component-name'] ?? moduleName;

interface Found {
  entry: ComponentData;
  component: Type<Widget> | undefined;
}

/** About as many widgets as fill a phone's screen. */
const WIDGETS_IN_VIEW = 3;
/** How long the widgets below wait to learn whether one in view turns out empty, which would move them. */
const MAX_SETTLING_MS = 2000;

/** Fills one page's container with the widgets that the layout asks for. */
export class ModuleHost {
  private build = 0;

  constructor(private readonly container: ViewContainerRef) {}

  /** Empties the container; widgets that an earlier call is still loading are dropped. */
  begin(): number {
    this.container.clear();
    return ++this.build;
  }

  /** Creates the widgets in layout order, in one pass, once all of them are loaded. */
  async mount(
    build: number,
    entries: ComponentData[],
    list: MicroComponentItem[],
    options?: MountOptions,
  ): Promise<void> {
    const widgets = await Promise.all(this.find(entries, list, options));
    if (build === this.build) this.addAll(widgets, options);
  }

  /**
   * Replaces all widgets in one step, so that a re-entered page keeps its scroll position. An empty page fills from
   * the top instead: the visible widgets get their content before those below.
   */
  async renew(
    entries: Promise<ComponentData[] | undefined>,
    list: MicroComponentItem[],
    options?: MountOptions,
  ): Promise<void> {
    const build = ++this.build;
    const loading = this.find((await entries) ?? [], list, options);
    if (!this.container.length) return this.fill(build, loading, options);
    const widgets = await Promise.all(loading);
    if (build !== this.build) return;
    this.container.clear();
    this.addAll(widgets, options);
  }

  private async fill(build: number, loading: Promise<Found>[], options?: MountOptions): Promise<void> {
    const above: (Widget | undefined)[] = [];
    for (const [place, next] of loading.entries()) {
      const widget = await next;
      if (place === WIDGETS_IN_VIEW) {
        const settled = Promise.all(above.map((one) => one?.settled));
        await Promise.race([settled, wait(MAX_SETTLING_MS)]);
      }
      if (place >= WIDGETS_IN_VIEW) await idle();
      if (build !== this.build || options?.hasLeft?.()) return;
      above.push(...this.addAll([widget], options));
    }
  }

  private find(
    entries: ComponentData[],
    list: MicroComponentItem[],
    { admit }: MountOptions = {},
  ): Promise<Found>[] {
    return entries.flatMap((entry) =>
      list
        .filter(({ data }) => data.name === nameOf(entry) && (admit?.(entry, data.name) ?? true))
        .map(async ({ component }) => ({ entry, component: await component().catch(reportMissing) })),
    );
  }

  private addAll(widgets: Found[], { extend }: MountOptions = {}): (Widget | undefined)[] {
    return widgets.map(({ entry, component }) => {
      extend?.(entry);
      return component && this.add(component, entry);
    });
  }

  /** A widget that throws during creation does not affect the others. */
  private add(component: Type<Widget>, entry: ComponentData): Widget | undefined {
    let widget: ComponentRef<Widget> | undefined;
    try {
      widget = this.container.createComponent(component);
      widget.setInput('componentData', entry);
      widget.changeDetectorRef.detectChanges();
      return widget.instance;
    } catch (error) {
      reportFailure(`Creating the widget ${nameOf(entry)}`, error);
      widget?.destroy();
      return undefined;
    }
  }
}

function reportMissing(error: unknown): undefined {
  reportFailure('Loading a widget', error);
}
