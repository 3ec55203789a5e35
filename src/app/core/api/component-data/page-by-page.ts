/**
 * Fetches a long list page by page, one at a time. The list moves on only when a page has come in: one that failed is
 * asked for again.
 */
export class PageByPage<Page> {
  private last = 0;
  private fetching = false;

  constructor(private readonly fetch: (pageNo: number) => Promise<Page>) {}

  /** Null while a page is under way. Rejects when the page can't be fetched. */
  async next(): Promise<Page | null> {
    if (this.fetching) return null;
    this.fetching = true;
    try {
      const page = await this.fetch(this.last + 1);
      this.last++;
      return page;
    } finally {
      this.fetching = false;
    }
  }
}
