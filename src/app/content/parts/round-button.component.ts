import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { arrowBack, shareSocialOutline } from 'ionicons/icons';

/** A white disc with an icon, for buttons that lie over a picture. */
@Component({
  selector: 'app-round-button',
  imports: [IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button type="button" class="uvo-icon-button" [attr.aria-label]="label()">
      <ion-icon [name]="icon()" aria-hidden="true" />
    </button>
  `,
  styles: `
    button {
      font-size: 22px;
      color: var(--uvo-navy-900);
      background: var(--uvo-surface);
      box-shadow: var(--uvo-shadow-card);
    }
  `,
})
export class RoundButtonComponent {
  readonly icon = input.required<'arrow-back' | 'share-social-outline'>();
  readonly label = input.required<string>();

  constructor() {
    addIcons({ arrowBack, shareSocialOutline });
  }
}
