import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { UtilityService } from '@app/core/utility.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { AppLife } from '@app/platform/app-life';
import { DeviceInformation } from '@app/platform/device-information';
import { Keyboard } from '@app/platform/keyboard';
import { LiveUpdate } from '@app/platform/live-update';
import { StatusBar } from '@app/platform/status-bar';

/**
 * What the phone itself, a link or a tap may need before the first screen is there. What only sends requests belongs in
 * `LateStart`.
 */
@Injectable({ providedIn: 'root' })
export class PhoneStart {
  private readonly device = inject(DeviceInformation);
  private readonly appLife = inject(AppLife);
  private readonly liveUpdate = inject(LiveUpdate);
  private readonly statusBar = inject(StatusBar);
  private readonly keyboard = inject(Keyboard);
  private readonly analytics = inject(AnalyticsService);
  private readonly adjustService = inject(AdjustService);
  private readonly utilityService = inject(UtilityService);
  private readonly storage = inject(KeyValueStorage);

  run(isNewRun: boolean): void {
    // Drops a deep link that was waiting for a sign-in in an earlier run.
    if (local.get('isDeepLink') === 'false') local.remove('adjustURL');
    local.set('deviceVersion', this.device.facts.osVersion);
    this.attempt(this.statusBar.standAbove('#08224B'));
    this.attempt(this.keyboard.showAccessoryBar());
    this.attempt(this.liveUpdate.confirmStart());
    this.attempt(this.startSdks());
    if (isNewRun) this.attempt(this.countStart());
    // Files that earlier runs have left behind. Later on it could remove one of this run.
    this.attempt(this.utilityService.deleteDirectory());
  }

  private attempt(work: Promise<unknown>): void {
    work.catch((error: unknown) => reportFailure('A start-up step', error));
  }

  /** The globals of Cordova plugins exist only once the platform is ready. */
  private async startSdks(): Promise<void> {
    await this.appLife.ready();
    this.analytics.integrateUXCam();
    this.adjustService.integrateAdjust();
    if (this.device.isAndroid) await this.fetchPushToken();
  }

  private async fetchPushToken(): Promise<void> {
    const known = local.get('FCMTokenValue');
    this.analytics.writeFCMToken();
    await this.analytics.getFCMToken();
    // A new token can arrive after the attribution SDK was given the stored one.
    if (local.get('FCMTokenValue') !== known) this.adjustService.pushIntegration();
  }

  /** Counts the starts of students who have signed in once, until they have been asked for a review. */
  private async countStart(): Promise<void> {
    if (!(await this.storage.get('refreshToken'))) return;
    const count = await this.storage.get('appOpenCount');
    if (count !== 0 && (await this.storage.get('review'))) return;
    await this.storage.set('appOpenCount', (count ?? 0) + 1);
  }
}
