import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import type { Choice } from './chip-group';
import { SelectList } from './select-list.directive';

/** A longer label does not fit inside the field on a small phone, and goes above it. */
export const LONGEST_INNER_LABEL_CHARS = 28;

/** A form field that opens a list of choices. Its value is the chosen id, or the empty string. */
@Component({
  selector: 'uvo-select-field',
  imports: [IonSelect, IonSelectOption, SelectList],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-select
      class="uvo-field"
      [class.uvo-wrong]="wrong()"
      [labelPlacement]="placeholder() ? 'stacked' : 'floating'"
      [label]="labelId() ? undefined : label()"
      [uvoSelectList]="label()"
      [placeholder]="placeholder() ?? undefined"
      [disabled]="disabled()"
      [value]="value() || undefined"
      (ionChange)="value.set($event.detail.value ?? '')"
    >
      @if (labelId(); as id) {
        <span slot="label" [id]="id">{{ label() }}</span>
      }
      @for (choice of choices(); track choice.id) {
        <ion-select-option [value]="choice.id" [disabled]="unavailable().includes(choice.id)">
          <!-- Ionic would take a text without an element around it as HTML. -->
          <span>{{ choice.text }}</span>
        </ion-select-option>
      }
    </ion-select>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
  `,
})
export class SelectField {
  readonly label = input.required<string>();
  /** The element id of the label. */
  readonly labelId = input<string>();
  /** Shows while nothing is chosen, under the label. */
  readonly placeholder = input<string | null>();
  readonly choices = input.required<readonly Choice[]>();
  readonly value = model('');
  /** Ids of choices that are listed but can't be chosen. */
  readonly unavailable = input<readonly string[]>([]);
  readonly wrong = input(false);
  readonly disabled = input(false);
}
