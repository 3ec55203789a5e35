import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark, close } from 'ionicons/icons';

/** What a swipe to this side means: a tick for the shortlist, a cross for "not for me". */
@Component({
  selector: 'uvo-choice-badge',
  imports: [IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': 'side()', 'aria-hidden': 'true' },
  template: `<ion-icon [name]="side() === 'right' ? 'checkmark' : 'close'" />`,
  styles: `
    :host {
      display: grid;
      place-items: center;
      width: 64px;
      height: 64px;
      border-radius: 50%;
      font-size: 40px;
      color: var(--uvo-bad);
      background: var(--uvo-surface);
      box-shadow: var(--uvo-shadow-card);
    }
    :host(.right) {
      color: var(--uvo-ok);
    }
  `,
})
export class ChoiceBadge {
  readonly side = input.required<'left' | 'right'>();

  constructor() {
    addIcons({ checkmark, close });
  }
}
