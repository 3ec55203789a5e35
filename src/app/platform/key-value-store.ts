import { Injectable } from '@angular/core';

const STORE = 'values';
const OPEN_TIMEOUT_MS = 8000;

/** Opened while the rest of the app's code is still starting: the first screen waits for what is stored. */
const database = open();

/**
 * Structured values that survive a restart, in IndexedDB. They are few and small and start-up needs many of them, so
 * all are read at once and then served from memory. Operations take effect in call order, awaited or not.
 */
@Injectable({ providedIn: 'root' })
export class KeyValueStore {
  private readonly values = this.readAll().catch(() => new Map<IDBValidKey, unknown>());

  /** Each call returns a copy. */
  async get(key: string): Promise<unknown> {
    return structuredClone((await this.values).get(key));
  }

  async set(key: string, value: unknown): Promise<void> {
    // Copied now: the caller may keep changing its object while the database is still opening.
    const copy = structuredClone(value);
    (await this.values).set(key, copy);
    const store = await this.store('readwrite');
    if (store) await answer(store.put(copy, key));
  }

  async remove(key: string): Promise<void> {
    (await this.values).delete(key);
    const store = await this.store('readwrite');
    if (store) await answer(store.delete(key));
  }

  private async readAll(): Promise<Map<IDBValidKey, unknown>> {
    const store = await this.store('readonly');
    if (!store) return new Map();
    const [keys, values] = await Promise.all([answer(store.getAllKeys()), answer(store.getAll())]);
    return new Map(keys.map((key, index) => [key, values[index]]));
  }

  private async store(mode: IDBTransactionMode): Promise<IDBObjectStore | undefined> {
    return (await database)?.transaction(STORE, mode).objectStore(STORE);
  }
}

/** A phone may be unable to open the database, for instance when its storage is full. Then values last until the app is closed. */
function open(): Promise<IDBDatabase | undefined> {
  const request = indexedDB.open('uvo', 1);
  request.onupgradeneeded = () => request.result.createObjectStore(STORE);
  const timeout = new Promise<undefined>((resolve) => setTimeout(resolve, OPEN_TIMEOUT_MS));
  return Promise.race([answer(request), timeout]).catch(() => undefined);
}

function answer<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('The phone did not store the value'));
  });
}
