import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import type { Choice } from './chip-group';

let groups = 0;

/** One choice among options that are too long for chips. A choice can have a second line. */
@Component({
  selector: 'uvo-radio-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card uvo-rows', role: 'radiogroup', '[attr.aria-label]': 'label()' },
  template: `
    @for (choice of choices(); track choice.id) {
      <label class="uvo-check">
        <input type="radio" [name]="name" [checked]="choice.id === value()" (change)="value.set(choice.id)" />
        <span>
          {{ choice.text }}
          @if (choice.detail) {
            <small>{{ choice.detail }}</small>
          }
        </span>
      </label>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .uvo-check input {
      border-radius: 50%;
    }
    small {
      display: block;
      font: var(--uvo-text-small);
      color: var(--uvo-ink-2);
    }
  `,
})
export class RadioRows {
  readonly label = input.required<string>();
  readonly choices = input.required<readonly (Choice & { detail?: string })[]>();
  /** The id of the chosen row, or the empty string. */
  readonly value = model('');

  protected readonly name = `uvo-radio-rows-${groups++}`;
}
