import { inject, Injector } from '@angular/core';
import { PageSkeletonService } from '@app/core/api/component-data/page-skeleton.service';
import { wait } from '@app/core/base/async/wait';
import { isSignedIn } from '@app/core/student/identity/signed-in';
import { Labels } from '@app/core/base/labels/labels';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { DeviceInformation } from '@app/platform/device-information';
import { areas } from '../area-routes';
import { AppInitService } from './app-init.service';

/**
 * How long the first screen waits for the backend. After that the stored copies are used; a late response is still
 * applied.
 */
const STARTUP_TIMEOUT_MS = 4000;

/** With the offline page: when the network is gone, it is too late to fetch it. The first screen waits for neither. */
export async function loadBackground() {
  const [{ Background }] = await Promise.all([import('./background'), areas.NoConnectionPageModule()]);
  return Background;
}

/** What the first screen waits for: always the labels; the layout and version check only until the timeout. */
export async function startUp(): Promise<void> {
  const labels = inject(Labels);
  const pageSkeletonService = inject(PageSkeletonService);
  const appInitService = inject(AppInitService);
  const device = inject(DeviceInformation);
  const storage = inject(KeyValueStorage);
  const injector = inject(Injector);

  await device.read();
  const hooks = Promise.allSettled([
    pageSkeletonService.getPageSkeleton(),
    appInitService.appVersionChecker(),
  ]);
  // Loads the first page's code while the requests are pending, but not before they are sent, which only waits for
  // storage.
  const headStart = storage.get('app_version').then(() => {
    const pages = isSignedIn() ? [areas.TabsPageModule, areas.HomePageModule] : [areas.AuthenticationModule];
    for (const load of [...pages, loadBackground]) void load();
    return isSignedIn() ? import('./home-head-start') : undefined;
  });
  await Promise.all([labels.load('en'), Promise.race([hooks, wait(STARTUP_TIMEOUT_MS)])]);
  void headStart.then((loaded) => loaded && injector.get(loaded.HomeHeadStart).begin());
}
