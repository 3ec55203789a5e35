import { computed } from '@angular/core';
import { countAsSave } from '../http/pending-requests';
import { TaskQueue } from './task-queue';
import { wait } from './wait';

/**
 * For something that is both read and saved. Requests that belong together share one instance. A read doesn't wait for
 * saves: what shows its result loads again once they have ended (`settled`).
 */
export class FreshReads {
  private readonly queue = new TaskQueue();
  private readonly forms = new TaskQueue();
  private ended = 0;

  readonly isSaving = computed(() => this.forms.isBusy() || this.queue.isBusy());

  /** Saves go out one after the other: a slow one must not arrive after a newer one and undo it. */
  async save<Result>(send: () => Promise<Result>): Promise<Result> {
    try {
      return await this.queue.run(send);
    } finally {
      this.ended++;
    }
  }

  /**
   * For a form that is checked before it is saved: `work` does both. It uses `save`, and must not await `settled`. Forms
   * go out one after the other, and a sign-out waits for them.
   */
  submit<Result>(work: () => Promise<Result>): Promise<Result> {
    return countAsSave(this.forms.run(work));
  }

  /** Sends its request again when a save has ended meanwhile: the response may be from before it. */
  async read<Value>(fetch: () => Promise<Value>): Promise<Value> {
    for (;;) {
      const before = this.ended;
      const value = await fetch();
      if (this.ended === before) return value;
    }
  }

  /**
   * Resolves once no save is under way, with whether there was one. Await it before reading what the next save is built
   * on, and show no overlay meanwhile: a save can take as long as its timeout.
   */
  async settled(): Promise<boolean> {
    const wasSaving = this.isSaving();
    while (this.isSaving()) {
      await Promise.all([this.forms.idle(), this.queue.idle()]);
      // A queue sends its next save now.
      await wait();
    }
    return wasSaving;
  }
}
