import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  type OnInit,
  output,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { today } from '@app/core/base/dates/calendar-day';
import { Labels } from '@app/core/base/labels/labels';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { ValidService } from '@app/core/base/validation/valid.service';
import { DateFieldComponent } from '@app/core/flows/date-picker/date-field.component';
import { DatePickerService } from '@app/core/flows/date-picker/date-picker.service';
import { ErrorLine } from '@app/ui/error-line';
import { NextKey } from '@app/ui/next-key.directive';
import { IonInput } from '@ionic/angular/ion-input';
import type { ConfirmedPassport, ExtractedPassport } from '@wire/documents';
import { merge } from 'rxjs';
import { OpenDocument } from '../state/open-document';
import { NationalityField } from './nationality-field';
import {
  type Country,
  dateBounds,
  type DateField,
  errorLabels,
  expiresSoon,
  findCountry,
  formValues,
  type PassportField,
} from './passport-rules';

const FIELDS: { name: PassportField; label: string; autocomplete?: 'family-name' | 'given-name' }[] = [
  { name: 'surName', label: 'passportForm.surName', autocomplete: 'family-name' },
  { name: 'givenName', label: 'passportForm.givenName', autocomplete: 'given-name' },
  { name: 'dateOfBirth', label: 'passportForm.dateOfBirth' },
  { name: 'nationality', label: 'passportForm.nationality' },
  { name: 'passportNo', label: 'passportForm.passportNumber' },
  { name: 'dateOfExpiry', label: 'passportForm.dateOfExpiry' },
];

/** The six details of a passport, for the student to check or to fill in. */
@Component({
  selector: 'app-passport-fields',
  imports: [
    DateFieldComponent,
    ErrorLine,
    IonInput,
    NationalityField,
    NextKey,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './passport-fields.html',
  styles: `
    h1 {
      font: var(--uvo-text-title);
      overflow-wrap: anywhere;
    }
    .warning {
      margin-top: var(--uvo-space-2);
      padding: var(--uvo-space-3);
      border-radius: var(--uvo-radius-field);
      font: var(--uvo-text-small);
      background: var(--uvo-warn-soft);
    }
  `,
})
export class PassportFields implements OnInit {
  readonly extracted = input<ExtractedPassport>();
  readonly countries = input.required<Country[]>();
  readonly confirmed = output<ConfirmedPassport>();

  private readonly validService = inject(ValidService);
  private readonly dateTimeService = inject(DatePickerService);
  private readonly labels = inject(Labels);
  private readonly changed = inject(OpenDocument).changedDetails;

  private readonly nameValidators = [
    Validators.required,
    this.validService.specialCharactersinString,
    this.validService.numbersinString,
    this.validService.isWhiteSpaceinString,
    Validators.maxLength(40),
  ];
  protected readonly passportForm = inject(NonNullableFormBuilder).group({
    surName: ['', this.nameValidators],
    givenName: ['', this.nameValidators],
    dateOfBirth: ['', Validators.required],
    nationality: ['', Validators.required],
    passportNo: [
      '',
      [Validators.required, this.validService.isAlphaNeumericString, Validators.maxLength(80)],
    ],
    dateOfExpiry: ['', Validators.required],
  });
  /** Of each control: the group reports only the first field that is touched. */
  private readonly formEvent = toSignal(
    merge(...FIELDS.map(({ name }) => this.passportForm.controls[name].events)),
  );
  private readonly extractedValues = computed(() => formValues(this.extracted() ?? {}, this.countries()));

  protected readonly passportName = signal('');
  protected readonly fields = computed(() => {
    this.formEvent();
    return FIELDS.map((field) => {
      const { value, errors, touched } = this.passportForm.controls[field.name];
      return { ...field, value, errors: errorLabels(field.name, errors, touched) };
    });
  });
  protected readonly expiresSoon = expiresSoon;

  constructor() {
    // The countries may arrive after the extracted data.
    effect(() => {
      const { nationality } = this.extractedValues();
      const control = this.passportForm.controls.nationality;
      if (!control.value) untracked(() => control.setValue(nationality));
    });
  }

  ngOnInit(): void {
    const { controls } = this.passportForm;
    if (this.extracted()) controls.dateOfExpiry.addValidators(this.validService.passportExpirtDateMsg);
    this.passportForm.setValue({ ...this.extractedValues(), ...Object.fromEntries(this.changed) });
    for (const { name } of FIELDS)
      controls[name].valueChanges.subscribe((value) => this.changed.set(name, value));
  }

  submitPassportForm(): void {
    const country = this.checkNationality();
    this.passportForm.markAllAsTouched();
    if (this.passportForm.invalid || !country) return;
    const { surName, givenName, dateOfBirth, dateOfExpiry, passportNo } = this.passportForm.getRawValue();
    this.passportName.set(`${surName} ${givenName}'s passport`);
    this.confirmed.emit({
      last_name: surName,
      first_name: givenName,
      date_expiry: dateOfExpiry,
      country_code: country.country_code,
      date_of_birth: dateOfBirth,
      passport_number: passportNo,
    });
  }

  protected checkNationality(): Country | undefined {
    const control = this.passportForm.controls.nationality;
    const country = findCountry(this.countries(), control.value);
    control.markAsTouched();
    if (country) control.setValue(country.country);
    else if (control.value) control.setErrors({ invalidValue: true });
    return country;
  }

  protected async pickDate(field: DateField, label: string): Promise<void> {
    const control = this.passportForm.controls[field];
    const day = await this.dateTimeService.open({
      label: this.labels.text(label).replace(' *', ''),
      value: control.value || undefined,
      ...dateBounds(field, today(), this.extractedValues().dateOfExpiry),
    });
    control.markAsTouched();
    control.setValue(day ?? control.value);
  }
}
