import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Routes } from '@angular/router';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { DeviceInformation } from '@app/platform/device-information';
import { InAppBrowser } from '@app/platform/in-app-browser';
import { Icon } from '@app/ui/icon';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { storePages } from '@environments/store-pages';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { arrowForward, logoAppleAppstore, logoGooglePlaystore } from 'ionicons/icons';
import { StatusPages } from '../status-pages/status-pages';

const STORES = {
  App: { name: 'App store', icon: logoAppleAppstore, button: 'updateVersion.button_click_app' },
  Play: { name: 'Play store', icon: logoGooglePlaystore, button: 'updateVersion.button_click_play' },
};

/** The app store has a newer build. A mandatory one leaves no way back into the app. */
@Component({
  selector: 'app-update-version',
  imports: [Icon, IonButton, IonContent, MessageView, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (params().get('updateType') === 'OPTIONAL') {
      <uvo-popup-header
        icon="arrow-back"
        closeLabel="Back"
        [title]="'updateVersion.pageTitle' | translate"
        (closed)="statusPages.leave('/update-version')"
      />
    }
    <ion-content>
      <uvo-message-view art="rocket" [title]="'updateVersion.mandatory' | translate">
        {{ params().get('versionMessage') }}
        <!-- Without a label of its own, the button would be called "Play store Open Play Store". -->
        <ion-button [attr.aria-label]="store.button | translate" (click)="goToStore()">
          <uvo-icon slot="start" [of]="store.icon" [label]="store.name" />
          {{ store.button | translate }}
          <uvo-icon slot="end" [of]="icons.arrowForward" />
        </ion-button>
      </uvo-message-view>
    </ion-content>
  `,
})
export class UpdateVersionComponent {
  private readonly analytics = inject(AnalyticsService);
  private readonly browser = inject(InAppBrowser);
  private readonly isIos = inject(DeviceInformation).facts.platform?.toLowerCase() === 'ios';
  protected readonly statusPages = inject(StatusPages);

  private readonly route = inject(ActivatedRoute);
  protected readonly params = toSignal(this.route.queryParamMap, {
    initialValue: this.route.snapshot.queryParamMap,
  });
  protected readonly store = this.isIos ? STORES.App : STORES.Play;
  protected readonly icons = { arrowForward };

  constructor() {
    this.analytics.screenView('App Update');
  }

  protected goToStore(): void {
    this.browser.openOutside(this.isIos ? storePages.ios : storePages.android);
    this.analytics.logEvent('Interaction', {
      Category: 'App Update',
      Action: 'Button',
      Label: 'Update from store',
    });
  }
}

export const UpdateVersionModule: Routes = [{ path: '', component: UpdateVersionComponent }];
