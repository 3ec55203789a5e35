import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { pastedNumber } from './pasted-number';
import { SelectList } from './select-list.directive';

export interface DiallingCode {
  /** The value stored when this code is chosen. */
  value: string;
  text: string;
  flag: string;
}

/** A phone number: dialling code and national number side by side. */
@Component({
  selector: 'uvo-phone-field',
  imports: [IonInput, IonSelect, IonSelectOption, ReactiveFormsModule, SelectList],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-select
      class="uvo-field uvo-own-errors"
      [class.uvo-wrong]="codeWrong()"
      labelPlacement="floating"
      [label]="codeLabel()"
      [uvoSelectList]="codeLabel()"
      [disabled]="codeDisabled()"
      [value]="code()"
      (ionChange)="code.set($event.detail.value)"
    >
      @for (one of codes(); track one.value) {
        <ion-select-option [value]="one.value">
          <img slot="start" alt="" width="22" height="22" loading="lazy" [src]="one.flag" />
          <span>{{ one.text }}</span>
        </ion-select-option>
      }
    </ion-select>
    <ion-input
      class="uvo-field uvo-own-errors"
      [class.uvo-wrong]="numberWrong()"
      labelPlacement="floating"
      type="tel"
      inputmode="numeric"
      autocomplete="tel-national"
      enterkeyhint="go"
      [label]="numberLabelId() ? undefined : numberLabel()"
      [placeholder]="numberPlaceholder()"
      [maxlength]="limit()"
      [formControl]="number()"
      (paste)="paste($event)"
    >
      @if (numberLabelId(); as id) {
        <span slot="label" [id]="id">{{ numberLabel() }}</span>
      }
    </ion-input>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--uvo-space-2);
    }
    ion-select {
      flex: 2 1 8.5rem;
      min-width: 0;
    }
    ion-input {
      flex: 8 1 7rem;
      min-width: 0;
    }
  `,
})
export class PhoneField {
  readonly codes = input.required<DiallingCode[]>();
  readonly code = model.required<string>();
  readonly codeLabel = input.required<string>();
  readonly codeWrong = input(false);
  /** The number is disabled through its form control. */
  readonly codeDisabled = input(false);
  readonly number = input.required<FormControl<string>>();
  readonly numberLabel = input.required<string>();
  readonly numberLabelId = input<string>();
  readonly numberPlaceholder = input<string>();
  readonly numberWrong = input(false);
  /** The maximum number of digits for the chosen code. */
  readonly limit = input<number | null>(null);

  /** `maxlength` would cut off the last digits of a number that was copied with its dial code. */
  protected paste(event: ClipboardEvent): void {
    const text = event.clipboardData?.getData('text/plain') ?? '';
    const code = /\+\d+/.exec(this.codes().find(({ value }) => value === this.code())?.text ?? '')?.[0] ?? '';
    const number = pastedNumber(text, code, this.limit() ?? Infinity);
    if (number === undefined) return;
    event.preventDefault();
    const box = event.target as HTMLInputElement;
    box.value = number;
    box.dispatchEvent(new Event('input', { bubbles: true }));
  }
}
