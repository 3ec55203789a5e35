import { Injectable } from '@angular/core';

/**
 * One queue for each conversation: its messages go out in the order in which they were written, and its first page is
 * fetched between them. Fetched during a send, the page could show that message twice, or not at all.
 */
@Injectable({ providedIn: 'root' })
export class ChatOutbox {
  private readonly queues = new Map<string, Promise<unknown>>();

  async inTurn<Result>(conversation: string, request: () => Promise<Result>): Promise<Result> {
    const turn = Promise.resolve(this.queues.get(conversation)).then(request);
    const over = turn.catch(() => null);
    this.queues.set(conversation, over);
    try {
      return await turn;
    } finally {
      if (this.queues.get(conversation) === over) this.queues.delete(conversation);
    }
  }

  isBusy(conversation: string): boolean {
    return this.queues.has(conversation);
  }
}
