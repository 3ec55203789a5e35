import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import { flash } from 'ionicons/icons';
import type { OfferAction } from '../offer-rules';

const OFFER_LABELS: Record<OfferAction, string> = {
  check: 'headerPage.OIPCheckIfICan',
  decision: 'headerPage.OIPGetDecision1',
  pending: 'headerPage.pendingDecision',
  view: 'headerPage.viewOffer',
};

@Component({
  selector: 'app-offer-button',
  imports: [Icon, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-button
      expand="block"
      [class.uvo-secondary]="!primary()"
      [attr.id]="buttonId()"
      [disabled]="action() === 'pending'"
      (click)="tapped.emit(action())"
    >
      <uvo-icon slot="start" [of]="icons.flash" />{{ labels[action()] | translate }}
    </ion-button>
  `,
  styles: `
    /* Above the area that opens the card, so that a tap on the disabled button does nothing either. */
    :host {
      position: relative;
      display: block;
      margin-top: var(--uvo-space-1);
    }
    .uvo-secondary {
      min-height: 44px;
    }
  `,
})
export class OfferButton {
  readonly action = input.required<OfferAction>();
  readonly buttonId = input<string | null>(null);
  readonly primary = input(false);
  readonly tapped = output<OfferAction>();

  protected readonly labels = OFFER_LABELS;
  protected readonly icons = { flash };
}
