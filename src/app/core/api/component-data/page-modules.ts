import { inject, Injectable } from '@angular/core';
import type { PageLayout, PageSlots } from '@wire/component-data';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import type { ComponentData } from './component-data';
import { PageSkeletonService } from './page-skeleton.service';
import { reportFailure } from '../../base/diagnostics/report-failure';

type PageKey = `app-page-${string}`;

// An object's integer keys iterate in ascending order ("1", "2", "10"), its other keys after them in insertion order.
const inPosition = <T>(slots: Record<string, T>): T[] => Object.values(slots);

/** A page's modules in layout order. If two entries define the page, the later one wins. */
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

  /**
   * Undefined when no layout is stored and fetching it fails. Each call returns new objects, because widgets modify
   * theirs.
   */
  async getModuleData(
    pageKey: PageKey,
    code: string,
    moduleType: string,
  ): Promise<ComponentData[] | undefined> {
    const layout = await this.getLayout();
    return layout ? modulesOf(layout, pageKey, code, moduleType) : undefined;
  }

  async getLayout(): Promise<PageLayout | null> {
    return (await this.storage.get('pageLayout')) ?? this.fetchMissed();
  }

  /** The first start may have had no network or no response. Without a layout every page would stay empty. */
  private fetchMissed(): Promise<PageLayout | null> {
    this.download ??= this.pageSkeletonService
      .getPageSkeleton()
      .catch((error: unknown) => reportFailure('Loading the page layout', error))
      .then(() => this.storage.get('pageLayout'))
      .finally(() => (this.download = undefined));
    return this.download;
  }
}
