import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { IonContent } from '@ionic/angular/ion-content';

/** Stands in for an area that the app does not have yet. */
@Component({
  selector: 'app-not-available',
  imports: [IonContent, MessageView, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header title="Coming soon" icon="arrow-back" closeLabel="Back" (closed)="location.back()" />
    <ion-content>
      <uvo-message-view art="rocket" title="Not available yet">
        We’re still building this part of the app.
      </uvo-message-view>
    </ion-content>
  `,
})
export class NotAvailablePage {
  protected readonly location = inject(Location);
}

export const NotAvailableModule: Routes = [{ path: '**', component: NotAvailablePage }];
