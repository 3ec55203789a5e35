import { inject, Injectable } from '@angular/core';
import type { PageLayout, PageSlots } from '@wire/component-data';
import { KeyValueStorage } from '../storage/key-value-storage';
import type { ComponentData } from './component-data';

type PageKey = `app-page-${string}`;

// Integer keys of an object come in ascending order, the others after them as stored: "1", "2", "10".
const inPosition = <T>(slots: Record<string, T>): T[] => Object.values(slots);

/** A page's modules in layout order. Where two entries hold the page, the later one counts. */
export function modulesOf(
  layout: PageLayout,
  pageKey: PageKey,
  code: string,
  moduleType: string,
): ComponentData[] {
  const entry = layout.findLast((page) => page[pageKey]);
  if (!entry) return [];
  return inPosition(entry[pageKey] as PageSlots).flatMap((slot) =>
    Object.entries(slot).map(([moduleName, descriptors]) => ({
      moduleName,
      moduleData: inPosition(descriptors),
      moduleType,
      code,
      pageName: entry.pageName,
    })),
  );
}

@Injectable({ providedIn: 'root' })
export class PageModules {
  private readonly storage = inject(KeyValueStorage);

  /** Undefined while no layout is stored. Each call gives new records: widgets write into theirs. */
  async getModuleData(
    pageKey: PageKey,
    code: string,
    moduleType: string,
  ): Promise<ComponentData[] | undefined> {
    const layout = await this.storage.get('pageLayout');
    return layout ? modulesOf(layout, pageKey, code, moduleType) : undefined;
  }
}
