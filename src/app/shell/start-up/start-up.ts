import { inject, Injector, runInInjectionContext } from '@angular/core';
import { Router } from '@angular/router';
import { PageSkeletonService } from '@app/core/api/component-data/page-skeleton.service';
import { wait } from '@app/core/base/async/wait';
import { SessionEnd } from '@app/core/student/session/session-end';
import { isSignedIn } from '@app/core/student/identity/signed-in';
import { Labels } from '@app/core/base/labels/labels';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { DeviceInformation } from '@app/platform/device-information';
import { areas, loadHomeCourses } from '../area-routes';
import { isHome } from '../navigation/is-home';
import { AppInitService } from './app-init.service';
import { catchUpOnPreferences } from './late-preferences';

/**
 * How long the first screen waits for the backend. After that the stored copies are used; a late response is still
 * applied.
 */
const STARTUP_TIMEOUT_MS = 4000;

const startsAtHome = (): boolean => isSignedIn() && (location.pathname === '/' || isHome(location.pathname));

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
  const router = inject(Router);
  const injector = inject(Injector);
  const sessionEnd = inject(SessionEnd);

  await sessionEnd.complete();
  runInInjectionContext(injector, catchUpOnPreferences);
  await device.read();
  const hooks = Promise.allSettled([
    pageSkeletonService.getPageSkeleton(),
    appInitService.appVersionChecker(),
  ]);
  // Loads the first page's code while the requests are pending, but not before they are sent, which only waits for
  // storage.
  const homeCourses = storage.get('app_version').then(() => {
    const pages = isSignedIn() ? [areas.TabsPageModule, areas.HomePageModule] : [areas.AuthenticationModule];
    for (const load of [...pages, loadBackground]) void load();
    return startsAtHome() ? loadHomeCourses() : undefined;
  });
  await Promise.all([labels.load('en'), Promise.race([hooks, wait(STARTUP_TIMEOUT_MS)])]);
  // The version check may have opened a status page instead.
  void homeCourses.then((service) => service && !router.navigated && injector.get(service).requestAhead());
}
