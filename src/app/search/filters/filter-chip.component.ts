/*
 * Shows a filter's text either on a button, which emits `tapped`, or over a native select, which
 * emits `chosen`. The select is transparent and covers the chip, so a tap opens the phone's own
 * picker while the chip's text stays visible. The chip does not store the choice: the parent has
 * to pass the new text, value and `inForce` back in.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Choice } from '@app/ui/chip-group';
import { Icon } from '@app/ui/icon';
import { chevronDown, optionsOutline, swapVertical } from 'ionicons/icons';

/**
 * The keys double as the type of the `icon` input, so a name without an entry here does not
 * compile.
 */
const ICONS = {
  'options-outline': optionsOutline,
  'swap-vertical': swapVertical,
  'chevron-down': chevronDown,
};

/** A chip of a filter bar: a button, or with `choices` the phone's own select. */
@Component({
  selector: 'app-filter-chip',
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (choices(); as choices) {
      <span class="uvo-chip" [class.uvo-in-force]="inForce()">
        <uvo-icon [of]="icons[icon()]" [class.arrow]="icon() === 'chevron-down'" />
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
        <uvo-icon [of]="icons[icon()]" /><span class="text">{{ text() }}</span>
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
    uvo-icon {
      font-size: 18px;
    }
    /* Three chips fit one row of a narrow phone only without their icons. */
    @container app (max-width: 22rem) {
      uvo-icon:not(.arrow) {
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
  /**
   * In the select form 'chevron-down' stays visible in a narrow app container, where other icons
   * are hidden to save room.
   */
  readonly icon = input<keyof typeof ICONS>('options-outline');
  readonly inForce = input(false);
  readonly tapped = output<void>();

  /**
   * Undefined gives the button. An empty list still gives the select, but disabled.
   */
  readonly choices = input<Choice[]>();
  /**
   * Should be the id of one of the choices. Otherwise the browser preselects the first option, and
   * picking that one fires no change event.
   */
  readonly value = input('');
  /** Names the select where the chip's text is its value. */
  readonly label = input<string>();
  /**
   * Emits the id of the picked choice, not its text.
   */
  readonly chosen = output<string>();
  protected readonly icons = ICONS;
}
