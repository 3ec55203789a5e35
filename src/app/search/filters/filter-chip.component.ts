import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Choice } from '@app/ui/chip-group';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown, optionsOutline, swapVertical } from 'ionicons/icons';

/** A chip of a filter bar: a button, or with `choices` the phone's own select. */
@Component({
  selector: 'app-filter-chip',
  imports: [IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (choices(); as choices) {
      <span class="uvo-chip" [class.uvo-in-force]="inForce()">
        <ion-icon [name]="icon()" [class.arrow]="icon() === 'chevron-down'" aria-hidden="true" />
        <span class="text" aria-hidden="true">{{ text() }}</span>
        <select
          #select
          [attr.aria-label]="label() ?? text()"
          [disabled]="!choices.length"
          (change)="chosen.emit(select.value)"
        >
          @for (choice of choices; track choice.id) {
            <option [value]="choice.id" [selected]="choice.id === value()">{{ choice.text }}</option>
          }
        </select>
      </span>
    } @else {
      <button
        type="button"
        class="uvo-chip"
        aria-haspopup="dialog"
        [class.uvo-in-force]="inForce()"
        (click)="tapped.emit()"
      >
        <ion-icon [name]="icon()" aria-hidden="true" /><span class="text">{{ text() }}</span>
      </button>
    }
  `,
  styles: `
    .uvo-chip {
      position: relative;
      gap: var(--uvo-space-1);
      padding: 0 var(--uvo-space-3);
      font: var(--uvo-text-small);
      font-weight: 600;
      white-space: nowrap;
    }
    .uvo-chip:has(:focus-visible) {
      outline: 3px solid var(--uvo-blue-600);
      outline-offset: 2px;
    }
    .uvo-chip:has(:disabled) {
      color: var(--uvo-ink-2);
      background: var(--uvo-line);
    }
    ion-icon {
      font-size: 18px;
    }
    /* Three chips fit one row of a narrow phone only without their icons. */
    @container app (max-width: 22rem) {
      ion-icon:not(.arrow) {
        display: none;
      }
    }
    select {
      position: absolute;
      inset: 0;
      width: 100%;
      /* iOS zooms in on a smaller font. */
      font-size: 1rem;
      color: var(--uvo-ink);
      background: var(--uvo-surface);
      opacity: 0;
    }
  `,
})
export class FilterChip {
  readonly text = input.required<string>();
  readonly icon = input<'options-outline' | 'swap-vertical' | 'chevron-down'>('options-outline');
  readonly inForce = input(false);
  readonly tapped = output<void>();

  readonly choices = input<Choice[]>();
  readonly value = input('');
  /** Names the select where the chip's text is its value. */
  readonly label = input<string>();
  readonly chosen = output<string>();

  constructor() {
    addIcons({ chevronDown, optionsOutline, swapVertical });
  }
}
