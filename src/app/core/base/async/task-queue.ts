import { computed, signal, untracked } from '@angular/core';

/**
 * Runs tasks one after the other: each starts once the one before has ended, also when that has failed. A task may wait
 * for another queue, never for its own.
 */
export class TaskQueue {
  private last: Promise<unknown> = Promise.resolve();
  private readonly count = signal(0);

  readonly isBusy = computed(() => this.count() > 0);

  run<Result>(task: () => Promise<Result>): Promise<Result> {
    const started = untracked(this.isBusy) ? this.last.then(task) : task();
    this.count.update((count) => count + 1);
    const result = started.finally(() => this.count.update((count) => count - 1));
    this.last = result.catch(() => undefined);
    return result;
  }

  /** Resolves once every task so far has ended. */
  async idle(): Promise<void> {
    await this.last;
  }
}
