import { Injectable } from '@angular/core';

/** The uploads of documents that are under way. A reload of the app would cut them off. */
@Injectable({ providedIn: 'root' })
export class FileTransfers {
  private readonly running = new Set<Promise<unknown>>();

  async track<Result>(transfer: Promise<Result>): Promise<Result> {
    this.running.add(transfer);
    try {
      return await transfer;
    } finally {
      this.running.delete(transfer);
    }
  }

  /** Resolves when none is left, also when they have failed. */
  async ended(): Promise<void> {
    while (this.running.size) await Promise.allSettled(this.running);
  }
}
