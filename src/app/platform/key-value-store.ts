import { Injectable } from '@angular/core';

const STORE = 'values';

/**
 * Structured values that outlive the app's run, in the web view's database.
 * Operations take effect in the order in which they are called, awaited or not.
 */
@Injectable({ providedIn: 'root' })
export class KeyValueStore {
  private readonly database = this.open();

  async get(key: string): Promise<unknown> {
    return this.run('readonly', (store) => store.get(key));
  }

  async set(key: string, value: unknown): Promise<void> {
    // Copied now: the caller may go on changing its record while the database is still opening.
    const copy = structuredClone(value);
    await this.run('readwrite', (store) => store.put(copy, key));
  }

  async remove(key: string): Promise<void> {
    await this.run('readwrite', (store) => store.delete(key));
  }

  private async run(mode: IDBTransactionMode, act: (store: IDBObjectStore) => IDBRequest): Promise<unknown> {
    const database = await this.database;
    return new Promise((resolve, reject) => {
      const request = act(database.transaction(STORE, mode).objectStore(STORE));
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(request.error ?? new Error('The phone did not store the value'));
    });
  }

  private open(): Promise<IDBDatabase> {
    return new Promise((resolve, reject) => {
      const request = indexedDB.open('uvo', 1);
      request.onupgradeneeded = () => request.result.createObjectStore(STORE);
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(request.error ?? new Error('The phone has no room for the app’s data'));
    });
  }
}
