import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { GetUDIDService } from '@app/core/identity/get-udid.service';
import { isKnown } from '@app/core/identity/signed-in';
import { OverlayControllers } from '@app/core/overlay/overlay-controllers';
import { KeyValueStorage } from '@app/core/storage/key-value-storage';
import { local, session } from '@app/core/storage/text-store';
import { isBlankOrNull } from '@app/core/validation/blank';
import { AppLife } from '@app/platform/app-life';
import { DeviceInformation } from '@app/platform/device-information';
import { uuidV4 } from '@app/platform/secure-random';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { filter, firstValueFrom } from 'rxjs';
import { FirstScreen } from './start-up/first-screen';
import { installationId } from './start-up/installation-id';
import { UserLocationService } from './start-up/user-location.service';

/** "/" is stored under the name of the screen that it shows. */
const pageOf = (url: string): string => (url === '/' ? 'welcome' : url);

/** The one root component. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<ion-app><ion-router-outlet [swipeGesture]="false" /></ion-app>`,
})
export class AppComponent {
  private readonly appLife = inject(AppLife);
  private readonly router = inject(Router);
  private readonly device = inject(DeviceInformation);
  private readonly storage = inject(KeyValueStorage);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly userLocationService = inject(UserLocationService);

  private readonly firstScreen = inject(FirstScreen);
  private readonly overlays = inject(OverlayControllers);

  private lastUrl = this.router.url;

  constructor() {
    local.set('isLoggedIn', isKnown());
    void this.initializeApp();
    void this.firstScreen.entered.then(() => this.overlays.fetch());
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(({ urlAfterRedirects }) => this.noteNavigation(urlAfterRedirects));
  }

  private async initializeApp(): Promise<void> {
    await this.appLife.ready();
    if (isBlankOrNull(session.get('correlation_id'))) session.set('correlation_id', uuidV4());
    if (local.get('mobileID') === null) {
      const id = installationId(this.device.facts);
      if (id !== undefined) local.set('mobileID', id);
    }
    await this.checkUserLocation();
  }

  private async checkUserLocation(): Promise<void> {
    const { device_uuid, email } = this.getUDIDService.getUuids();
    try {
      const location = await firstValueFrom(this.userLocationService.getUserLocation(device_uuid, email));
      await this.storage.set('siteId', location.siteId);
      await this.storage.set('countryCode', location.countryCode);
      await this.storage.set('isPICSNeeded', location.isPICSNeeded);
    } catch (error) {
      console.warn('Where the student is could not be found out', error);
    }
  }

  private noteNavigation(url: string): void {
    local.set('prevsUrl', pageOf(this.lastUrl));
    local.set('currentUrl', pageOf(url));
    this.lastUrl = url;
    if (!isKnown()) local.set('isLoggedIn', 'false');
  }
}
