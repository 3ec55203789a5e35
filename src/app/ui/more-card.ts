import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { refresh } from 'ionicons/icons';
import { Icon } from './icon';

/** Last card of a slider: loads the next ones. */
@Component({
  selector: 'uvo-more-card',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button type="button" class="uvo-card" [attr.id]="buttonId()" [disabled]="busy()" (click)="tapped.emit()">
      <span class="disc"><uvo-icon [of]="icons.refresh" [class.turning]="busy()" /></span>
      {{ label() }}
    </button>
  `,
  styles: `
    :host {
      --uvo-tile-width: 7.75rem;
      display: block;
    }
    button {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: var(--uvo-space-3);
      width: 100%;
      height: 100%;
      border: 0;
      font: var(--uvo-text-body);
      font-weight: 600;
      color: var(--uvo-blue-600);
      cursor: pointer;
    }
    .disc {
      display: grid;
      place-items: center;
      width: 52px;
      height: 52px;
      border-radius: 50%;
      font-size: 24px;
      color: var(--uvo-navy-800);
      background: var(--uvo-blue-100);
    }
    .turning {
      animation: turn 1s linear infinite;
    }
    @keyframes turn {
      to {
        transform: rotate(1turn);
      }
    }
  `,
})
export class MoreCard {
  readonly label = input.required<string>();
  readonly buttonId = input<string>();
  /** True while the next cards are loading. */
  readonly busy = input(false);
  readonly tapped = output<void>();
  protected readonly icons = { refresh };
}
