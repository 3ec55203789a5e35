/**
 * For something that is both read and saved: a read whose response may be older than a save is sent again, so that it
 * can't bring the old state back. Requests that belong together share one instance.
 */
export class FreshReads {
  private readonly running = new Set<Promise<unknown>>();
  private saves = 0;

  /** Don't call `read` within a save: it would wait for itself. */
  async save<Result>(send: () => Promise<Result>): Promise<Result> {
    this.saves++;
    const save = send();
    this.running.add(save);
    try {
      return await save;
    } finally {
      this.running.delete(save);
    }
  }

  /** Waits for the saves that are under way, also for those that fail. */
  async read<Value>(fetch: () => Promise<Value>): Promise<Value> {
    for (;;) {
      await Promise.allSettled(this.running);
      const before = this.saves;
      const value = await fetch();
      if (this.saves === before) return value;
    }
  }
}
