import { inject, Injectable, Injector } from '@angular/core';
import { effectiveVersion, LanguageService } from '@app/core/labels/language.service';
import { KeyValueStorage } from '@app/core/storage/key-value-storage';
import { local } from '@app/core/storage/text-store';
import { isBlankOrNull } from '@app/core/validation/blank';
import { DeviceInformation } from '@app/platform/device-information';
import { NetworkState } from '@app/platform/network-state';
import { Router } from '@angular/router';
import type { AppVersionResponse } from '@wire/start';
import { firstValueFrom } from 'rxjs';
import { StatusPages } from '../status-pages/status-pages';
import { AppVersionService } from './app-version.service';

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

  /** The page that this run has shown last because of the answer. */
  private versionMessageType: '' | 'Yes' | 'OPTIONAL' | 'MANDATORY' = '';

  /** Settles once the answer is handled, also when there is none. */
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
      const answer = this.appVersionService.getAppVersion(
        versionId,
        local.get('mobileID'),
        local.get('displayUid'),
        geoLocation,
      );
      await this.handle(await firstValueFrom(answer));
    } catch (error) {
      local.remove('typeOfVersioUpdate');
      console.warn('Error in version', error);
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
    if (answer.isDravoReleaseGoingOn === 'Yes') {
      this.versionMessageType = 'Yes';
      const { msg1, msg2, pageTitle } = answer;
      await this.statusPages.open('/maintenance', {
        queryParams: { msg1, msg2, pageTitle },
        replaceUrl: true,
      });
    } else if (versionType && versionMessage === 'LABEL') {
      if (answer.versionId !== undefined) await this.storage.set('app_version', answer.versionId);
      if (answer.versionName !== undefined) await this.storage.set('app_version_name', answer.versionName);
      await this.languageService.updateTranslation();
    } else if (versionType === 'OPTIONAL') {
      this.versionMessageType = 'OPTIONAL';
      await this.router.navigateByUrl('/', { replaceUrl: true });
      await this.statusPages.open('/update-version/optional', { queryParams });
    } else if (versionType === 'MANDATORY') {
      local.set('typeOfVersioUpdate', 'MANDATORY');
      this.versionMessageType = 'MANDATORY';
      await this.statusPages.open('/update-version/mandatory', { queryParams });
    } else if (!versionType && this.versionMessageType && isBlankOrNull(local.get('deepLink'))) {
      this.versionMessageType = '';
      this.statusPages.leave('/maintenance', '/update-version');
    }
  }
}
