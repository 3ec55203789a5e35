/*
 * Starts a batch of independent refreshes when the app comes back to the foreground, or when the
 * network arrives after an offline start. `refresh` awaits none of them and returns before the
 * answers are in, so a slow request doesn't hold up the others. The last one compares the stored
 * e-mail with the backend's account state and may end the session.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { PageSkeletonService } from '@app/core/api/component-data/page-skeleton.service';
import { LanguageService } from '@app/core/base/labels/language.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { SessionEnd } from '@app/core/student/session/session-end';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { NetworkState } from '@app/platform/network-state';
import { AppInitService } from './app-init.service';
import { DynamicStylesService } from './dynamic-styles.service';
import { UserLocationService } from './user-location.service';

/** The app may have been suspended for days, so each resume reloads the backend's settings. */
@Injectable({ providedIn: 'root' })
export class ReturnToApp {
  private readonly network = inject(NetworkState);
  private readonly languageService = inject(LanguageService);
  private readonly dynamicStylesService = inject(DynamicStylesService);
  private readonly appInitService = inject(AppInitService);
  private readonly userLocationService = inject(UserLocationService);
  private readonly storage = inject(KeyValueStorage);
  private readonly pageSkeletonService = inject(PageSkeletonService);
  private readonly signUpService = inject(SignUpService);
  private readonly analytics = inject(AnalyticsService);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly router = inject(Router);

  refresh(): void {
    void this.languageService.setTranslation();
    void this.dynamicStylesService.refresh();
    // The two calls above are made offline as well. The rest is skipped without a network and
    // waits for the next call of this method.
    if (!this.network.online) return;
    void this.appInitService.appVersionChecker();
    void this.userLocationService.refresh();
    // Asks for it again if there is none.
    void this.storage.get('termsVersion');
    // Since nobody awaits this promise, its rejection has to be caught here or it would go
    // unhandled. The version check and the style refresh report their own failures.
    this.pageSkeletonService
      .getPageSkeleton()
      .catch((error: unknown) => reportFailure('Refreshing the page layout', error));
    this.signUpService.updateStuentProfile();
    void this.analytics.getFunctionalUserAttributes();
    void this.endDeletedAccount();
  }

  /** An account whose deletion was asked for elsewhere is signed out here too. One that asks here is told first. */
  private async endDeletedAccount(): Promise<void> {
    // Remembered before the request, so that the answer can be matched with whoever is signed in
    // when it arrives.
    const email = local.get('displayUid');
    if (isBlankOrNull(email)) return;
    // A failed check becomes null and so fails the last condition: being unable to ask doesn't
    // sign the student out.
    const answer = await this.signUpService.checkUserInCp(email).catch(() => null);
    // Another student may have signed in while the request was pending.
    if (email !== local.get('displayUid') || this.router.url.includes('/forget-me')) return;
    // Needs both a known student and exactly 'yes'. An answer with 'yes' but no `studentUUID`
    // leaves the session alone.
    if (answer?.studentUUID && answer.accountDeletionIndication === 'yes') await this.sessionEnd.end();
  }
}
