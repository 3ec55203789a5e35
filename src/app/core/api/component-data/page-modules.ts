import { inject, Injectable } from '@angular/core';
import type { PageLayout, PageSlots } from '@wire/component-data';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import type { ComponentData } from './component-data';
import { PageSkeletonService } from './page-skeleton.service';
import { reportFailure } from '../../base/diagnostics/report-failure';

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
  private readonly pageSkeletonService = inject(PageSkeletonService);
  private download?: Promise<PageLayout | null>;

  /** Undefined when there is no layout, not even on request. Each call gives new records: widgets write into theirs. */
  async getModuleData(
    pageKey: PageKey,
    code: string,
    moduleType: string,
  ): Promise<ComponentData[] | undefined> {
    const stored = await this.storage.get('pageLayout');
    const layout = stored ?? (await this.fetchMissed());
    return layout ? modulesOf(layout, pageKey, code, moduleType) : undefined;
  }

  /** The first start may have had no network or no answer. Without a layout every page would stay empty. */
  private fetchMissed(): Promise<PageLayout | null> {
    this.download ??= this.pageSkeletonService
      .getPageSkeleton()
      .catch((error: unknown) => reportFailure('Loading the page layout', error))
      .then(() => this.storage.get('pageLayout'))
      .finally(() => (this.download = undefined));
    return this.download;
  }
}
