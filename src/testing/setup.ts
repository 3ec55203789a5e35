import 'fake-indexeddb/auto';
import { afterEach, beforeEach, vi, expect } from 'vitest';
import { emptyDatabases } from './empty-databases';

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
