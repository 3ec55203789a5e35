import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Icon } from '@app/ui/icon';
import { arrowBack, shareSocialOutline } from 'ionicons/icons';

const ICONS = { 'arrow-back': arrowBack, 'share-social-outline': shareSocialOutline };

/** A white disc with an icon, for buttons that lie over a picture. */
@Component({
  selector: 'app-round-button',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button type="button" class="uvo-icon-button" [attr.aria-label]="label()">
      <uvo-icon [of]="icons[icon()]" />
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
  readonly icon = input.required<keyof typeof ICONS>();
  readonly label = input.required<string>();
  protected readonly icons = ICONS;
}
