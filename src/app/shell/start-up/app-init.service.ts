import { inject, Injectable, Injector } from '@angular/core';
import { effectiveVersion, LanguageService } from '@app/core/base/labels/language.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { DeviceInformation } from '@app/platform/device-information';
import { NetworkState } from '@app/platform/network-state';
import { type Params, Router } from '@angular/router';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import type { AppVersionResponse } from '@wire/start';
import { quietMoment } from '../status-pages/quiet-moment';
import { StatusPages } from '../status-pages/status-pages';
import { AppVersionService } from './app-version.service';

/** Each version check opens at most one of them, and closes the others. */
const VERSION_PAGES = ['/maintenance', '/update-version/mandatory', '/update-version/optional'] as const;
type VersionPage = (typeof VERSION_PAGES)[number];

/** Asks the backend, at start and on each resume, whether this build may run. */
@Injectable({ providedIn: 'root' })
export class AppInitService {
  private readonly network = inject(NetworkState);
  private readonly languageService = inject(LanguageService);
  private readonly appVersionService = inject(AppVersionService);
  private readonly storage = inject(KeyValueStorage);
  private readonly statusPages = inject(StatusPages);
  private readonly router = inject(Router);
  private readonly device = inject(DeviceInformation);
  private readonly injector = inject(Injector);

  /** The optional update of the last version check. */
  private offer?: Params;
  /** Whether it was offered in this run, or is about to be. */
  private isOffered = false;

  /** Resolves once the response is handled, also on failure. */
  async appVersionChecker(): Promise<void> {
    if (!this.network.online) return;
    if (!this.device.isBrowser) void this.registerForMessages();
    try {
      const [appVersion, geoLocation] = await Promise.all([
        this.storage.get('app_version'),
        this.storage.get('siteId'),
        this.languageService.setTranslation(),
      ]);
      const versionId = effectiveVersion(appVersion);
      const answer = await answerOf(
        this.appVersionService.getAppVersion(
          versionId,
          local.get('mobileID'),
          local.get('displayUid'),
          geoLocation,
        ),
      );
      await this.handle(answer);
      if (answer.versionMessage !== 'LABEL') await this.fetchMissedLabels();
    } catch (error) {
      local.remove('typeOfVersioUpdate');
      reportFailure('Checking the app version', error);
    }
  }

  private async registerForMessages(): Promise<void> {
    const { PushRegistration } = await import('../messages/push-registration');
    this.injector.get(PushRegistration).xtremePushRegistration();
  }

  private async handle(answer: AppVersionResponse): Promise<void> {
    local.remove('typeOfVersioUpdate');
    if (answer.releaseNotes) local.set('releaseNotes', answer.releaseNotes);
    if (answer.latestMobileVersionId) local.set('latestVersion', answer.latestMobileVersionId);
    const { versionType, versionMessage } = answer;
    const queryParams = { versionMessage, updateType: versionType };
    this.offer = undefined;
    let page: VersionPage | undefined;
    if (answer.isDravoReleaseGoingOn === 'Yes') {
      page = '/maintenance';
      const { msg1, msg2, pageTitle } = answer;
      await this.statusPages.open(page, { msg1, msg2, pageTitle });
    } else if (versionType && versionMessage === 'LABEL') {
      if (answer.versionId !== undefined) await this.storage.set('app_version', answer.versionId);
      if (answer.versionName !== undefined) await this.storage.set('app_version_name', answer.versionName);
      await this.languageService.updateTranslation();
    } else if (versionType === 'OPTIONAL') {
      page = '/update-version/optional';
      this.offer = queryParams;
      // Not awaited: start-up waits for this check, and the offer for the first page.
      void this.offerUpdate();
    } else if (versionType === 'MANDATORY') {
      local.set('typeOfVersioUpdate', 'MANDATORY');
      page = '/update-version/mandatory';
      await this.statusPages.open(page, queryParams);
    }
    // A refused request has opened that one, and the next accepted one closes it.
    const isDown = await this.storage.get('server_unreachable');
    this.statusPages.leave(
      ...VERSION_PAGES.filter((one) => one !== page && !(isDown && one === '/maintenance')),
    );
  }

  /** Once in a run, when it interrupts nothing. */
  private async offerUpdate(): Promise<void> {
    if (this.isOffered) return;
    this.isOffered = true;
    await quietMoment(this.router);
    // The backend may have withdrawn it meanwhile.
    this.isOffered = this.offer !== undefined;
    if (this.offer) await this.statusPages.open('/update-version/optional', this.offer);
  }

  /** The backend announces a label version only once, so a download that failed then is retried here. */
  private async fetchMissedLabels(): Promise<void> {
    const announced = await this.storage.get('app_version');
    const isAhead = announced !== null && announced === effectiveVersion(announced);
    const downloaded = Number(await this.storage.get('translationUpdatedVersion'));
    if (isAhead && downloaded < Number(announced)) await this.languageService.updateTranslation();
  }
}
