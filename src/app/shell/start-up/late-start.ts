import { inject, Injectable } from '@angular/core';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { PageSkeletonService } from '@app/core/api/component-data/page-skeleton.service';
import { wait } from '@app/core/base/async/wait';
import { BaseService } from '@app/core/base/configuration/base.service';
import { AppLogTrackService } from '@app/core/base/diagnostics/app-log-track.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { PrivacyTermsService } from '@app/core/flows/legal/privacy-terms.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { isSignedIn } from '@app/core/student/identity/signed-in';
import { keepStudentId } from '@app/core/student/identity/student-id';
import { KeyValueStore } from '@app/platform/key-value-store';
import { AppInitService } from './app-init.service';
import { DynamicStylesService } from './dynamic-styles.service';
import { UserLocationService } from './user-location.service';
import { loadVideoStatistics } from './video-statistics';

/** A page has its content by then. Support compares the two device logs when a student reports an empty screen. */
const PAGE_LOADED_DELAY_MS = 2000;
/** A consent goes out without a version rather than late. */
const TERMS_TIMEOUT_MS = 4000;

/**
 * The requests of each start that the first screen can do without: it uses what the last run has stored. They are sent
 * once it has settled, because a slow phone would show it later otherwise.
 */
@Injectable({ providedIn: 'root' })
export class LateStart {
  private readonly baseService = inject(BaseService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly signUpService = inject(SignUpService);
  private readonly privacyTermsService = inject(PrivacyTermsService);
  private readonly pageSkeletonService = inject(PageSkeletonService);
  private readonly appInitService = inject(AppInitService);
  private readonly userLocationService = inject(UserLocationService);
  private readonly dynamicStylesService = inject(DynamicStylesService);
  private readonly appLogTrackService = inject(AppLogTrackService);
  private readonly storage = inject(KeyValueStorage);
  private readonly store = inject(KeyValueStore);

  run(): void {
    void this.dynamicStylesService.refresh();
    void this.userLocationService.refresh();
    this.attempt(this.noteTermsVersion());
    this.storage.beforeEachRead('termsVersion', () => this.missingTermsVersion());
    void this.appInitService.appVersionChecker();
    this.attempt(this.pageSkeletonService.getPageSkeleton());
    // A student who has only typed an e-mail has no session yet, and the request would end the sign-in in progress.
    if (isSignedIn()) this.attempt(this.takeNewEmail());
    this.diagnose(true);
    setTimeout(() => this.diagnose(false), PAGE_LOADED_DELAY_MS);
    loadVideoStatistics(this.baseService.videoStatsJs, this.baseService.videoStatsIntegrity);
  }

  private attempt(work: Promise<unknown>): void {
    work.catch((error: unknown) => reportFailure('A start-up request', error));
  }

  private async noteTermsVersion(): Promise<void> {
    const { device_uuid, email } = this.getUDIDService.getUuids();
    const { version } = await answerOf(this.privacyTermsService.termsOfUsageAPI(device_uuid, email));
    if (version !== undefined) await this.storage.set('termsVersion', version);
  }

  /** A consent names the version, so whoever reads it while none is stored waits for another try. */
  private async missingTermsVersion(): Promise<void> {
    if (await this.store.get('termsVersion')) return;
    await Promise.race([this.noteTermsVersion(), wait(TERMS_TIMEOUT_MS)]).catch((error: unknown) =>
      reportFailure('Asking for the version of the terms', error),
    );
  }

  /** The e-mail may have been changed elsewhere, by the student or by a counsellor. */
  private async takeNewEmail(): Promise<void> {
    const known = local.get('displayUid');
    const answer = await answerOf(this.signUpService.getEmailByID(this.getUDIDService.snakeIds()));
    const email = answer.student?.studentBaseInfo?.primaryEmail;
    if (isBlankOrNull(email) || email === known) return;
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
