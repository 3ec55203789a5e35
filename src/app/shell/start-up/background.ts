import { inject, Injectable } from '@angular/core';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { Popups } from '@app/core/base/overlay/popups';
import { AppLife } from '@app/platform/app-life';
import { DeviceInformation } from '@app/platform/device-information';
import { NetworkState } from '@app/platform/network-state';
import { first } from 'rxjs';
import { BackButton } from '../back-button/back-button';
import { StatusPages } from '../status-pages/status-pages';
import { PhoneStart } from './phone-start';
import { ReturnToApp } from './return-to-app';

/** The first page's own requests go before those that nobody waits for. */
const HEAD_START = 500;
const NO_CONNECTION = '/no-connection';

/** Listens to the phone for as long as the app runs. */
@Injectable({ providedIn: 'root' })
export class Background {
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
    setTimeout(() => void this.phoneStart.run(), HEAD_START);
  }

  /** No event tells of a network that was never there, and what the start could not ask is asked once it comes. */
  private beginOffline(): void {
    this.followNetwork(false);
    this.network.changes$.pipe(first(Boolean)).subscribe(() => this.returnToApp.refresh());
  }

  /** While there is no network one page says so; afterwards the student is back where it went. */
  private followNetwork(online: boolean): void {
    if (online) return this.statusPages.leave(NO_CONNECTION);
    void this.popups.closeTop();
    void this.statusPages.open(NO_CONNECTION);
  }
}
