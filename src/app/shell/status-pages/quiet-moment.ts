import { wait } from '@app/core/base/async/wait';
import { hasPendingRequest } from '@app/core/base/http/pending-requests';
import { isStatusPage } from '@app/core/base/routing/paths';
import type { Router } from '@angular/router';

const POLL_MS = 200;
/** Long enough to span the gap between two requests of one flow, or between a popup and what follows it. */
const QUIET_MS = 1000;

/**
 * Ionic removes closed popups from the document, but keeps the menu. The splash also stands for a passport that is being
 * read: the app asks for the result only now and then.
 */
const COVERS =
  'ion-modal, ion-alert, ion-popover, ion-action-sheet, ion-loading, ion-menu.show-menu, app-upload-splash';

const isBusy = (router: Router): boolean =>
  !router.navigated ||
  router.currentNavigation() !== null ||
  isStatusPage(router.url) ||
  hasPendingRequest() ||
  document.querySelector(COVERS) !== null;

/** Resolves when the app may show something that the student has not asked for: no popup is open and nothing is being sent. */
export async function quietMoment(router: Router): Promise<void> {
  for (let quietMs = 0; quietMs < QUIET_MS; quietMs = isBusy(router) ? 0 : quietMs + POLL_MS)
    await wait(POLL_MS);
}
