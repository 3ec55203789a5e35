import { Injectable } from '@angular/core';
import { onSignOut } from '@app/core/base/event-bus/on-sign-out';

/**
 * One queue for each conversation: its messages go out in the order in which they were written, and its first page is
 * fetched between them. Fetched during a send, the page could show that message twice, or not at all.
 */
@Injectable({ providedIn: 'root' })
export class ChatOutbox {
  private queues = new Map<string, Promise<unknown>>();

  constructor() {
    onSignOut(() => (this.queues = new Map()));
  }

  /** Runs the request when its turn comes, or resolves to null when the student has signed out by then. */
  async inTurn<Result>(conversation: string, request: () => Promise<Result>): Promise<Result | null> {
    const { queues } = this;
    const before = queues.get(conversation);
    const turn = (async () => {
      await before;
      return queues === this.queues ? request() : null;
    })();
    const over = turn.catch(() => null);
    queues.set(conversation, over);
    try {
      return await turn;
    } finally {
      if (queues.get(conversation) === over) queues.delete(conversation);
    }
  }

  isBusy(conversation: string): boolean {
    return this.queues.has(conversation);
  }
}
