import 'fake-indexeddb/auto';
import { afterEach, beforeEach, vi, expect } from 'vitest';

// The files share one environment: what a test has stored or faked must not reach the next. A logged error fails it.
beforeEach(() => {
  vi.spyOn(console, 'error');
});

afterEach(async () => {
  expect(console.error).not.toHaveBeenCalled();
  vi.restoreAllMocks();
  vi.useRealTimers();
  localStorage.clear();
  sessionStorage.clear();
  await emptyDatabases();
});

/** Empties rather than deletes: the key-value store keeps its connection open, which would block a deletion. */
async function emptyDatabases(): Promise<void> {
  for (const { name } of await indexedDB.databases()) {
    const database = await result(indexedDB.open(name ?? ''));
    for (const store of database.objectStoreNames) {
      await result(database.transaction(store, 'readwrite').objectStore(store).clear());
    }
    database.close();
  }
}

function result<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('The database did not answer'));
  });
}
