import { afterEach, beforeEach, expect, type MockInstance, vi } from 'vitest';
import { emptyDatabases } from './empty-databases';

let loggedErrors: MockInstance;

// As in jsdom: a logged error fails the test, and nothing stored reaches the next one.
beforeEach(() => {
  loggedErrors = vi.spyOn(console, 'error');
});

afterEach(async () => {
  await closeOverlays();
  const errors = [...loggedErrors.mock.calls];
  vi.restoreAllMocks();
  localStorage.clear();
  sessionStorage.clear();
  await emptyDatabases();
  expect(errors).toEqual([]);
});

/** The files share one page: a popup that a test leaves open would cover the next test's buttons. */
async function closeOverlays(): Promise<void> {
  const overlays = document.querySelectorAll<HTMLIonModalElement>(
    'ion-modal, ion-alert, ion-loading, ion-toast',
  );
  for (const overlay of overlays) await overlay.dismiss();
}
