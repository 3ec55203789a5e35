import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { checkmark, close } from 'ionicons/icons';
import { Icon } from './icon';

/** What a swipe to this side means: a tick for the shortlist, a cross for "not for me". */
@Component({
  selector: 'uvo-choice-badge',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': 'side()', 'aria-hidden': 'true' },
  template: `<uvo-icon [of]="side() === 'right' ? icons.checkmark : icons.close" />`,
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
  protected readonly icons = { checkmark, close };
}
