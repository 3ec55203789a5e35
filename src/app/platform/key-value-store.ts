import { Injectable } from '@angular/core';

const STORE = 'values';
const OPEN_TIMEOUT_MS = 8000;

/** In local storage: what has changed while the database could not be used, by key. A removed value is null. */
const MISSED = 'missedByDatabase';

/** Opened while the rest of the app's code is still starting: the first screen waits for what is stored. */
const database = open();

/**
 * Structured values that survive a restart, in IndexedDB. They are few and small and start-up needs many of them, so
 * all are read at once and then served from memory. Operations take effect in call order, awaited or not.
 *
 * A phone may be unable to use the database, for instance when its storage is full. Then the app starts without those
 * values, and local storage keeps the changes until a start at which the database can take them. Without that, the next
 * student would find what a sign-out could not remove.
 */
@Injectable({ providedIn: 'root' })
export class KeyValueStore {
  private isUnreadable = false;
  private readonly values = this.readAll();

  /** Each call returns a copy. */
  async get(key: string): Promise<unknown> {
    return structuredClone((await this.values).get(key));
  }

  async set(key: string, value: unknown): Promise<void> {
    // Copied now: the caller may keep changing its object while the database is still opening.
    const copy = structuredClone(value);
    (await this.values).set(key, copy);
    await this.save(key, copy ?? null);
  }

  async remove(key: string): Promise<void> {
    (await this.values).delete(key);
    await this.save(key, null);
  }

  private async save(key: string, value: unknown): Promise<void> {
    const store = await this.store('readwrite');
    if (store) await answer(change(store, key, value));
    else localStorage.setItem(MISSED, JSON.stringify({ ...missed(), [key]: value }));
  }

  private async readAll(): Promise<Map<IDBValidKey, unknown>> {
    const changes = Object.entries(missed());
    try {
      const store = await this.store(changes.length ? 'readwrite' : 'readonly');
      if (!store) return new Map(changes);
      for (const [key, value] of changes) change(store, key, value);
      const [keys, values] = await Promise.all([answer(store.getAllKeys()), answer(store.getAll())]);
      localStorage.removeItem(MISSED);
      return new Map(keys.map((key, index) => [key, values[index]]));
    } catch {
      this.isUnreadable = true;
      return new Map(changes);
    }
  }

  private async store(mode: IDBTransactionMode): Promise<IDBObjectStore | undefined> {
    if (this.isUnreadable) return undefined;
    return (await database)?.transaction(STORE, mode).objectStore(STORE);
  }
}

const missed = () => JSON.parse(localStorage.getItem(MISSED) ?? '{}') as Record<string, unknown>;

const change = (store: IDBObjectStore, key: string, value: unknown): IDBRequest =>
  value === null ? store.delete(key) : store.put(value, key);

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
