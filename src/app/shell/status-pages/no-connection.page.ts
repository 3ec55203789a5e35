import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { SHORT_TOAST_MS } from '@app/core/base/overlay/toasts';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { UiUtilService } from '@app/core/ui-util.service';
import { NetworkState } from '@app/platform/network-state';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { IonContent } from '@ionic/angular/ion-content';
import plug from '../../../assets/art/plug.svg' with { loader: 'dataurl' };
import { StatusPages } from './status-pages';

/** The offline page. Nothing can be fetched by then, so its image is inlined. */
@Component({
  selector: 'app-no-connection',
  imports: [IonContent, MessageView, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header
      icon="arrow-back"
      closeLabel="Back"
      [title]="'noConnection.title' | translate"
      (closed)="backClicked()"
    />
    <ion-content id="no-connection-page">
      <uvo-message-view [art]="plug" [title]="'noConnection.no_internet_msg' | translate">
        {{ 'noConnection.no_internet_desc' | translate }}
      </uvo-message-view>
    </ion-content>
  `,
})
export class NoConnectionPage {
  private readonly network = inject(NetworkState);
  private readonly statusPages = inject(StatusPages);
  private readonly uiUtil = inject(UiUtilService);

  protected readonly plug = plug;

  constructor() {
    inject(AnalyticsService).screenView('No Connection');
  }

  protected backClicked(): void {
    if (this.network.online) this.statusPages.leave('/no-connection');
    else void this.uiUtil.showToastbyKey('commonPage.noConnection', 'bottom', '', SHORT_TOAST_MS);
  }
}

export const NoConnectionPageModule: Routes = [{ path: '', component: NoConnectionPage }];
