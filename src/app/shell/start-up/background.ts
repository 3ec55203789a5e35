import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { wait } from '@app/core/base/async/wait';
import { isFailedImport } from '@app/core/base/diagnostics/report-failure';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { Popups } from '@app/core/base/overlay/popups';
import { AppLife } from '@app/platform/app-life';
import { DeviceInformation } from '@app/platform/device-information';
import { NetworkState } from '@app/platform/network-state';
import { NavController } from '@ionic/angular/nav-controller';
import { BackButton } from '../back-button/back-button';
import { StatusPages } from '../status-pages/status-pages';
import { PhoneStart } from './phone-start';
import { ReturnToApp } from './return-to-app';

const NAVIGATION_POLL_MS = 20;
const NO_CONNECTION = '/no-connection';

/** Listens to device events for as long as the app runs. */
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
  private readonly phoneStart = inject(PhoneStart);
  private readonly returnToApp = inject(ReturnToApp);
  private readonly backButton = inject(BackButton);

  begin(): void {
    this.adjustService.setupDeepLink();
    this.appLife.resume$.subscribe(() => this.returnToApp.refresh());
    this.network.changes$.subscribe((online) => this.followNetwork(online));
    if (!this.network.online) this.beginOffline();
    if (this.device.isAndroid) this.backButton.listen();
    void this.phoneStart.run();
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
      await this.popups.closeTop();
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
