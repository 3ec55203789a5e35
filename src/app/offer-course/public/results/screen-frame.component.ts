import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { TapPauseDirective } from '../slides/tap-pause.directive';

/** The frame of a welcome or result screen. Buttons that are put into it stand in the footer. */
@Component({
  selector: 'app-screen-frame',
  imports: [
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    TapPauseDirective,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-header>
      <ion-toolbar>
        @if (closable()) {
          <ion-buttons slot="start">
            <ion-button aria-label="Close" [attr.id]="closeId()" (click)="closed.emit()">
              <ion-icon slot="icon-only" name="close" aria-hidden="true" />
            </ion-button>
          </ion-buttons>
        }
        <ion-title>{{ heading() }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content [attr.id]="contentId()"><ng-content /></ion-content>
    <ion-footer class="uvo-actions" appTapPause><ng-content select="ion-button" /></ion-footer>
  `,
  styles: `
    :host {
      display: contents;
    }
    ion-footer.uvo-actions {
      display: grid;
      row-gap: var(--uvo-space-2);
    }
    ion-footer.uvo-actions:not(:has(*)) {
      display: none;
    }
    ion-title:first-child {
      padding-inline: var(--uvo-space-3);
    }
  `,
})
export class ScreenFrameComponent {
  readonly heading = input('');
  readonly closable = input(true);
  readonly closeId = input<string>();
  readonly contentId = input<string>();
  readonly closed = output<void>();

  constructor() {
    addIcons({ close });
  }
}
