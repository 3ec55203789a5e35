import { inject, Injectable } from '@angular/core';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { PageSkeletonService } from '@app/core/api/component-data/page-skeleton.service';
import { BaseService } from '@app/core/base/configuration/base.service';
import { AppLogTrackService } from '@app/core/base/diagnostics/app-log-track.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { isSignedIn } from '@app/core/student/identity/signed-in';
import { keepStudentId } from '@app/core/student/identity/student-id';
import { PrivacyTermsService } from '@app/core/flows/legal/privacy-terms.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { UtilityService } from '@app/core/utility.service';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { AppLife } from '@app/platform/app-life';
import { DeviceInformation } from '@app/platform/device-information';
import { Keyboard } from '@app/platform/keyboard';
import { LiveUpdate } from '@app/platform/live-update';
import { StatusBar } from '@app/platform/status-bar';
import { AppInitService } from './app-init.service';
import { DynamicStylesService } from './dynamic-styles.service';
import { UserLocationService } from './user-location.service';
import { loadVideoStatistics } from './video-statistics';

/** A page has its content by then. Support compares the two device logs when a student reports an empty screen. */
const PAGE_LOADED_DELAY_MS = 2000;

/** What nobody has to wait for: started once, as the root component is created. */
@Injectable({ providedIn: 'root' })
export class PhoneStart {
  private readonly device = inject(DeviceInformation);
  private readonly appLife = inject(AppLife);
  private readonly liveUpdate = inject(LiveUpdate);
  private readonly statusBar = inject(StatusBar);
  private readonly keyboard = inject(Keyboard);
  private readonly baseService = inject(BaseService);
  private readonly analytics = inject(AnalyticsService);
  private readonly adjustService = inject(AdjustService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly utilityService = inject(UtilityService);
  private readonly signUpService = inject(SignUpService);
  private readonly privacyTermsService = inject(PrivacyTermsService);
  private readonly pageSkeletonService = inject(PageSkeletonService);
  private readonly appInitService = inject(AppInitService);
  private readonly userLocationService = inject(UserLocationService);
  private readonly dynamicStylesService = inject(DynamicStylesService);
  private readonly appLogTrackService = inject(AppLogTrackService);
  private readonly storage = inject(KeyValueStorage);

  async run(): Promise<void> {
    loadVideoStatistics(this.baseService.videoStatsJs, this.baseService.videoStatsIntegrity);
    // Drops a deep link that was waiting for a sign-in in an earlier run.
    if (local.get('isDeepLink') === 'false') local.remove('adjustURL');
    this.attempt(this.pageSkeletonService.getPageSkeleton());
    local.set('deviceVersion', this.device.facts.osVersion);
    this.attempt(this.statusBar.standAbove('#08224B'));
    this.attempt(this.keyboard.showAccessoryBar());
    this.attempt(this.liveUpdate.confirmStart());
    this.attempt(this.startSdks());
    void this.dynamicStylesService.refresh();
    void this.userLocationService.refresh();
    void this.appInitService.appVersionChecker();
    this.attempt(this.countStart());
    this.attempt(this.noteTermsVersion());
    // A student who has only typed an e-mail has no session yet, and the request would end the sign-in in progress.
    if (isSignedIn()) this.attempt(this.takeNewEmail());
    this.diagnose(true);
    setTimeout(() => this.diagnose(false), PAGE_LOADED_DELAY_MS);
    // Files that earlier runs have left behind.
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

  private async noteTermsVersion(): Promise<void> {
    const { device_uuid, email } = this.getUDIDService.getUuids();
    const { version } = await answerOf(this.privacyTermsService.termsOfUsageAPI(device_uuid, email));
    if (version !== undefined) await this.storage.set('termsVersion', version);
  }

  /** The e-mail may have been changed elsewhere, by the student or by a counsellor. */
  private async takeNewEmail(): Promise<void> {
    const known = local.get('displayUid');
    const answer = await answerOf(this.signUpService.getEmailByID(this.getUDIDService.snakeIds()));
    const email = answer.student?.studentBaseInfo?.primaryEmail;
    // The student may have signed out while the request was pending.
    if (isBlankOrNull(email) || email === known || local.get('displayUid') !== known) return;
    local.set('displayUid', email);
    const id = local.get('student_uuid');
    if (id) keepStudentId(id, email);
    await answerOf(this.signUpService.updateXtrempushEmail(this.getUDIDService.getUuids()));
  }

  private diagnose(emptyScreen: boolean): void {
    this.appLogTrackService.pluginFailureLog({
      ...this.getUDIDService.snakeIds(),
      // JSON-quoted, as the diagnostics expect.
      error_log: JSON.stringify(`CHECK EMPTY SCREEN${emptyScreen}`),
    });
  }
}
