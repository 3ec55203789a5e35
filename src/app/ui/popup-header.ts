import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { arrowBack, close } from 'ionicons/icons';
import { Icon } from './icon';

const ICONS = { close, 'arrow-back': arrowBack };

/**
 * Header of a popup, and of a page outside the tabs. Projected `ion-buttons` join the toolbar; other content appears
 * below the title, on the navy background.
 */
@Component({
  selector: 'uvo-popup-header',
  imports: [Icon, IonButton, IonButtons, IonHeader, IonTitle, IonToolbar],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  template: `
    <ion-header>
      <ion-toolbar>
        @if (closable()) {
          <ion-buttons slot="start">
            <ion-button [attr.id]="closeId()" [attr.aria-label]="closeLabel()" (click)="closed.emit()">
              <uvo-icon slot="icon-only" [of]="icons[icon()]" />
            </ion-button>
          </ion-buttons>
        }
        <ion-title [attr.id]="titleId()"
          ><span>{{ title() }}</span></ion-title
        >
        <ng-content select="ion-buttons" />
      </ion-toolbar>
      <ng-content />
    </ion-header>
  `,
})
export class PopupHeader {
  readonly title = input.required<string>();
  readonly closeLabel = input.required<string>();
  /** Use the arrow when the button goes a step back. */
  readonly icon = input<keyof typeof ICONS>('close');
  /** False hides the button, for a page that must not be left that way. */
  readonly closable = input(true);
  readonly closeId = input<string>();
  readonly titleId = input<string>();
  readonly closed = output<void>();
  protected readonly icons = ICONS;
}
