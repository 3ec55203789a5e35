import { computed, signal } from '@angular/core';
import { reportFailure } from '../diagnostics/report-failure';
import { NewestOnly } from './newest-only';

export interface ListPage<Item> {
  items: Item[];
  hasMore: boolean;
}

/**
 * A list that is fetched page by page. A page counts only once it has arrived, so a failed one is requested again.
 * `Page` may carry more than the items (a title, a total); `lastPage` holds the newest.
 */
export class PagedList<Item, Page extends ListPage<Item> = ListPage<Item>> {
  private readonly loads = new NewestOnly();
  private pageNo = 0;
  private readonly state = {
    items: signal<Item[]>([]),
    lastPage: signal<Page | null>(null),
    loading: signal(false),
    failed: signal(false),
  };

  readonly items = this.state.items.asReadonly();
  readonly lastPage = this.state.lastPage.asReadonly();
  readonly loading = this.state.loading.asReadonly();
  /** The last request failed; the items are the ones from before it. */
  readonly failed = this.state.failed.asReadonly();
  /** The first page has arrived. */
  readonly loaded = computed(() => this.lastPage() !== null);
  readonly hasMore = computed(() => this.lastPage()?.hasMore ?? false);

  /** `fetchPage` gets page numbers from 1 and rejects when a page can't be had. `name` is for the failure log. */
  constructor(
    private readonly name: string,
    private readonly fetchPage: (pageNo: number) => Promise<Page>,
  ) {}

  /** Appends the next page, or fetches the first. Does nothing while a page is loading or after the last one. */
  async loadMore(): Promise<void> {
    if (this.loading() || (this.loaded() && !this.hasMore())) return;
    const isNewest = this.loads.start();
    this.state.loading.set(true);
    this.state.failed.set(false);
    try {
      const page = await this.fetchPage(this.pageNo + 1);
      if (isNewest()) this.append(page);
    } catch (error) {
      reportFailure(`Loading ${this.name}`, error);
      if (isNewest()) this.state.failed.set(true);
    } finally {
      if (isNewest()) this.state.loading.set(false);
    }
  }

  /** For a next page that is there without a request. */
  append(page: Page): void {
    this.state.items.update((items) => [...items, ...page.items]);
    this.state.lastPage.set(page);
    this.pageNo++;
  }

  /** Starts again from an empty list. */
  reload(): Promise<void> {
    this.clear();
    return this.loadMore();
  }

  /** Empties the list and drops a page that is still loading. */
  clear(): void {
    this.loads.cancel();
    this.pageNo = 0;
    this.state.items.set([]);
    this.state.lastPage.set(null);
    this.state.loading.set(false);
    this.state.failed.set(false);
  }

  /** For local changes such as a removed card. */
  update(change: (items: Item[]) => Item[]): void {
    this.state.items.update(change);
  }
}
