import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { type FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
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

  /** Otherwise `maxlength` would cut "2348031234567" off after ten digits, which is somebody else's number. */
  protected paste(event: ClipboardEvent): void {
    const box = event.target as HTMLInputElement;
    const pasted = (event.clipboardData?.getData('text/plain') ?? '').replace(/[\s().-]/g, '');
    const dialCode = /\d+/.exec(this.codes().find(({ value }) => value === this.code())?.text ?? '')?.[0];
    const hasCode = pasted.startsWith('+') || pasted.length > (this.limit() ?? Infinity);
    event.preventDefault();
    box.value = hasCode && dialCode ? pasted.replace(new RegExp(`^(\\+|00)?${dialCode}`), '') : pasted;
    box.dispatchEvent(new Event('input', { bubbles: true }));
  }
}
