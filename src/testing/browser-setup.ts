import { afterEach, beforeEach, expect, type MockInstance, vi } from 'vitest';

let loggedErrors: MockInstance;

// As in jsdom: a logged error fails the test, and nothing stored reaches the next one.
beforeEach(() => {
  loggedErrors = vi.spyOn(console, 'error');
});

afterEach(() => {
  const errors = [...loggedErrors.mock.calls];
  vi.restoreAllMocks();
  localStorage.clear();
  sessionStorage.clear();
  expect(errors).toEqual([]);
});
