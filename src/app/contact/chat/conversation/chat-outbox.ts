import { Injectable } from '@angular/core';
import { TaskQueue } from '@app/core/base/async/task-queue';

/**
 * One queue for each conversation: its messages go out in the order in which they were written, and its first page is
 * fetched between them. Fetched during a send, the page could show that message twice, or not at all.
 */
@Injectable({ providedIn: 'root' })
export class ChatOutbox {
  private readonly queues = new Map<string, TaskQueue>();

  queueOf(conversation: string): TaskQueue {
    const queue = this.queues.get(conversation) ?? new TaskQueue();
    this.queues.set(conversation, queue);
    return queue;
  }
}
