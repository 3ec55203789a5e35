import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { flagPath } from '@app/core/base/formats/flag-path';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { ErrorLine } from '@app/ui/error-line';
import { PhoneField } from '@app/ui/phone-field';
import type { PhoneEntry } from './phone-entry';

const NO_COUNTRY = 'xx';

/** Dial code and number of a `PhoneEntry`, with the "Verified" mark and the error messages. */
@Component({
  selector: 'app-phone-input',
  imports: [ErrorLine, PhoneField, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let entry = phone();
    <uvo-phone-field
      [codeLabel]="codeLabel()"
      [numberLabel]="label()"
      [numberLabelId]="labelId()"
      [numberPlaceholder]="placeholder()"
      [codes]="codes()"
      [code]="entry.country()"
      [codeWrong]="codeMissing()"
      [codeDisabled]="codeDisabled()"
      [number]="entry.control"
      [numberWrong]="message() !== null"
      [limit]="entry.limits().max"
      (codeChange)="entry.chooseCountry($event)"
      (input)="edited.set(true)"
    />
    @if (entry.isVerified()) {
      <span class="uvo-tag uvo-tag-ok">Verified</span>
    }
    @if (message(); as text) {
      <uvo-error-line>{{ text | translate }}</uvo-error-line>
    }
    @if (codeMissing()) {
      <uvo-error-line>{{ 'profilePage.phoneEmptyDialCodeError' | translate }}</uvo-error-line>
    }
    @if (entry.limitExceedFlag()) {
      <uvo-error-line>{{ limitText() }}</uvo-error-line>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    span {
      margin-top: var(--uvo-space-2);
    }
  `,
})
export class PhoneInputComponent {
  readonly phone = input.required<PhoneEntry>();
  /** True once the student has tried to send the form. A leading zero is pointed out before that. */
  readonly showErrors = input(false);
  /** An empty number is no error. */
  readonly optional = input(false);
  readonly label = input('Mobile number');
  /** The element id of the label. */
  readonly labelId = input<string>();
  readonly placeholder = input<string>();
  readonly codeLabel = input('Dial code');
  readonly codeDisabled = input(false);
  readonly invalidText = input('Please enter a valid mobile number');
  readonly limitText = input(
    'Sorry! You have reached the maximum limit for updating your mobile number. Please try after some time!',
  );

  protected readonly edited = signal(false);

  protected readonly codes = computed(() =>
    this.phone()
      .nationalCode()
      .map(({ name, code }) =>
        name === code
          ? { value: name, text: code, flag: flagPath(NO_COUNTRY) }
          : { value: name, text: `${name} (${code})`, flag: flagPath(name) },
      ),
  );

  private readonly isChecked = computed(
    () => this.showErrors() && !(this.optional() && !this.phone().number()),
  );
  protected readonly codeMissing = computed(() => this.isChecked() && !this.phone().dialCode());

  protected readonly message = computed(() => {
    const problem = this.phone().problem();
    if (this.phone().isRefused()) return this.invalidText();
    if (problem === 'leadingZero')
      return this.edited() || this.showErrors() ? 'enquiryPage.firstZeroValidation' : null;
    return this.isChecked() && (problem === 'empty' || problem === 'invalid') ? this.invalidText() : null;
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The button that sends the form may be far below the number.
    effect(() => {
      if (this.phone().limitExceedFlag() || this.phone().isRefused())
        host.scrollIntoView({ block: 'center' });
    });
  }
}
