import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { wait } from '@app/core/base/async/wait';
import { isFailedImport } from '@app/core/base/diagnostics/report-failure';
import { isSignedIn } from '@app/core/student/identity/signed-in';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { Popups } from '@app/core/base/overlay/popups';
import { AppLife } from '@app/platform/app-life';
import { DeviceInformation } from '@app/platform/device-information';
import { NetworkState } from '@app/platform/network-state';
import { NavController } from '@ionic/angular/nav-controller';
import { BackButton } from '../back-button/back-button';
import { StatusPages } from '../status-pages/status-pages';
import { FirstScreen } from './first-screen';
import { LateStart } from './late-start';
import { PhoneStart } from './phone-start';
import { ReturnToApp } from './return-to-app';

/** `LateStart` also runs when no page ever shows: that is when support needs its device log. */
const FIRST_SCREEN_TIMEOUT_MS = 10_000;
const NAVIGATION_POLL_MS = 20;
const NO_CONNECTION = '/no-connection';

/** What runs beside the pages: device events for as long as the app runs, and the start-up work that no page waits for. */
@Injectable({ providedIn: 'root' })
export class Background {
  private readonly router = inject(Router);
  private readonly navController = inject(NavController);
  private readonly appLife = inject(AppLife);
  private readonly device = inject(DeviceInformation);
  private readonly network = inject(NetworkState);
  private readonly adjustService = inject(AdjustService);
  private readonly popups = inject(Popups);
  private readonly statusPages = inject(StatusPages);
  private readonly firstScreen = inject(FirstScreen);
  private readonly phoneStart = inject(PhoneStart);
  private readonly lateStart = inject(LateStart);
  private readonly returnToApp = inject(ReturnToApp);
  private readonly backButton = inject(BackButton);

  /** Called as soon as there is a root component, while the first page is still loading. */
  begin(isNewRun: boolean): void {
    this.adjustService.setupDeepLink();
    this.appLife.resume$.subscribe(() => this.returnToApp.refresh());
    this.network.changes$.subscribe((online) => this.followNetwork(online));
    if (!this.network.online) this.beginOffline();
    if (this.device.isAndroid) this.backButton.listen();
    this.phoneStart.run(isNewRun);
    void this.firstScreenSettled().then(() => this.lateStart.run());
  }

  private async firstScreenSettled(): Promise<void> {
    // Without a student nothing is stored yet, and a quick newcomer soon needs the location and the terms.
    if (!isSignedIn()) return;
    await Promise.race([this.firstScreen.settled, wait(FIRST_SCREEN_TIMEOUT_MS)]);
  }

  /** No event fires when the app starts offline. The start-up requests are repeated once the network is there. */
  private beginOffline(): void {
    this.followNetwork(false);
    void this.network.nextConnect().then(() => this.returnToApp.refresh());
  }

  /** Shows the offline page while there is no network, then returns to the previous page. */
  private followNetwork(online: boolean): void {
    if (online) this.statusPages.leave(NO_CONNECTION);
    else void this.showOfflinePage();
  }

  private async showOfflinePage(): Promise<void> {
    try {
      await this.popups.closeAll();
    } catch (error) {
      // Without the code of the popups none can be open.
      if (!isFailedImport(error)) throw error;
    }
    // Some popups navigate when they close. That has to end first, or it would replace the offline page.
    do await wait(NAVIGATION_POLL_MS);
    while (this.router.currentNavigation());
    if (this.network.online) return;
    // Without animation: Ionic fetches the code for that on first use.
    this.navController.setDirection('forward', false);
    await this.statusPages.open(NO_CONNECTION);
  }
}
