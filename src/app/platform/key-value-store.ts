import { Injectable } from '@angular/core';

const STORE = 'values';

/** Opened while the rest of the app's code is still starting: the first screen waits for what is stored. */
const database = open();

/**
 * Structured values that survive a restart, in IndexedDB. They are few and small and start-up needs many of them, so
 * all are read at once and then served from memory. Operations take effect in call order, awaited or not.
 */
@Injectable({ providedIn: 'root' })
export class KeyValueStore {
  private readonly values = this.readAll();

  /** Each call returns a copy. */
  async get(key: string): Promise<unknown> {
    return structuredClone((await this.values).get(key));
  }

  async set(key: string, value: unknown): Promise<void> {
    // Copied now: the caller may keep changing its object while the database is still opening.
    const copy = structuredClone(value);
    (await this.values).set(key, copy);
    await answer((await this.store('readwrite')).put(copy, key));
  }

  async remove(key: string): Promise<void> {
    (await this.values).delete(key);
    await answer((await this.store('readwrite')).delete(key));
  }

  private async readAll(): Promise<Map<IDBValidKey, unknown>> {
    const store = await this.store('readonly');
    const [keys, values] = await Promise.all([answer(store.getAllKeys()), answer(store.getAll())]);
    return new Map(keys.map((key, index) => [key, values[index]]));
  }

  private async store(mode: IDBTransactionMode): Promise<IDBObjectStore> {
    return (await database).transaction(STORE, mode).objectStore(STORE);
  }
}

function open(): Promise<IDBDatabase> {
  const request = indexedDB.open('uvo', 1);
  request.onupgradeneeded = () => request.result.createObjectStore(STORE);
  return answer(request);
}

function answer<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('The phone did not store the value'));
  });
}
