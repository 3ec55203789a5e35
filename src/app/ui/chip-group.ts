import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';

export interface Choice {
  id: string;
  text: string;
  /** Country code of the flag shown on the choice. */
  flag?: string;
}

/** Toggles an id: a new one is appended, an existing one removed. */
export const toggled = (chosen: readonly string[], id: string): string[] =>
  chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id];

/** Choices as chips, of which one or many can be chosen. A tap on a chosen one deselects it. */
@Component({
  selector: 'uvo-chip-group',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'group', '[attr.aria-label]': 'label()' },
  template: `
    @for (choice of choices(); track choice.id) {
      <button
        type="button"
        class="uvo-chip"
        [attr.aria-pressed]="chosen().includes(choice.id)"
        (click)="toggle(choice.id)"
      >
        @if (choice.flag; as code) {
          <img [src]="'assets/flags/' + code.toLowerCase() + '.svg'" alt="" width="22" height="22" />
        }
        {{ choice.text }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--uvo-space-3) var(--uvo-space-2);
    }
    img {
      margin-inline-start: -4px;
    }
  `,
})
export class ChipGroup {
  /** The group's accessible name. */
  readonly label = input.required<string>();
  readonly choices = input.required<readonly Choice[]>();
  readonly many = input(false);
  /** Whether a tap on a chosen chip takes the choice back. */
  readonly clearable = input(true);
  /** Ids, in the order of the taps. */
  readonly chosen = model<readonly string[]>([]);

  protected toggle(id: string): void {
    if (!this.clearable() && this.chosen().includes(id)) return;
    this.chosen.update((chosen) => toggled(this.many() || chosen.includes(id) ? chosen : [], id));
  }
}
