import { computed, inject, signal } from '@angular/core';
import type { Chosen, LeadAnswers } from '@app/core/api/enquiry/student-record';
import { UnsentInput } from '@app/core/base/forms/unsent-input';
import {
  type ContactField,
  type ContactValue,
  EMAIL_FIELD,
  fieldProblem,
  initialValue,
  PHONE_FIELD,
} from './contact-field';
import { OFFICE_FIELD, rememberOffice } from './nearest-office';
import { PhoneEntry } from './phone-entry';

interface BuildOptions {
  /** Gives the dial code when no phone number is stored. */
  phoneCountry?: string;
  /**
   * The name in `UnsentInput` under which the student's changes are kept until `sent()`. A form that is built again
   * with the same name shows them.
   */
  keepAs?: string;
}

/** The student can change the answer. */
const isOpen = ({ hidden, locked }: ContactField): boolean => !hidden && !locked;

/** The personal details that enquiries, offers and applications ask for. Create it in an injection context. */
export class ContactForm {
  private readonly unsentInput = inject(UnsentInput);

  readonly phone = new PhoneEntry();
  readonly fields = signal<readonly ContactField[]>([]);
  /** Error messages show once this is true. */
  readonly submitted = signal(false);
  readonly asksForPhone = computed(() => this.fields().some(({ name }) => name === PHONE_FIELD));

  private readonly values = signal<Record<string, ContactValue>>({});
  private unsent = new Map<string, ContactValue>();

  build(fields: readonly ContactField[], { phoneCountry, keepAs }: BuildOptions = {}): void {
    this.unsent = keepAs ? this.unsentInput.of(keepAs) : new Map();
    this.fields.set(fields);
    this.values.set(Object.fromEntries(fields.map((field) => [field.name, this.firstValue(field)])));
    this.phone.preset(this.text(PHONE_FIELD), phoneCountry);
    const asksForPhone = fields.some((field) => field.name === PHONE_FIELD && isOpen(field));
    this.phone.keepIn(asksForPhone ? this.unsent : new Map());
    this.submitted.set(false);
  }

  /** The answers have arrived, so the student's changes are kept no longer. */
  sent(): void {
    this.unsent.clear();
  }

  value(name: string): ContactValue | undefined {
    return this.values()[name];
  }

  set({ name, options = [] }: ContactField, value: ContactValue): void {
    this.values.update((values) => ({ ...values, [name]: value }));
    this.unsent.set(name, value);
    if (name === OFFICE_FIELD) rememberOffice(options, String(value));
  }

  /** The chosen option of a select or radio group. */
  chosen(name: string): Chosen | undefined {
    const value = this.text(name);
    if (!value) return undefined;
    const options = this.fields().find((field) => field.name === name)?.options;
    const option = options?.find(({ option_value }) => String(option_value) === value);
    return { value, text: option?.option_desc ?? value };
  }

  isValid(fields = this.fields()): boolean {
    return fields.every((field) =>
      field.name === PHONE_FIELD ? this.isPhoneValid(field) : !fieldProblem(field, this.value(field.name)),
    );
  }

  /** Nothing mandatory is left empty; the answers may still be wrong. */
  isFilled(fields = this.fields()): boolean {
    return fields.every((field) =>
      field.name === PHONE_FIELD
        ? !field.mandatory || Boolean(this.phone.number())
        : fieldProblem(field, this.value(field.name)) !== 'missing',
    );
  }

  /** Like `isValid`, and shows the error messages when it is not. */
  check(fields = this.fields()): boolean {
    const isValid = this.isValid(fields);
    this.submitted.set(!isValid);
    if (this.asksForPhone() && !this.phone.nationalCode().length) void this.phone.load();
    return isValid;
  }

  /** The answers as `studentRecord` and the lead messages take them. */
  lead(): LeadAnswers {
    return {
      firstName: this.text('first_name')?.trim(),
      lastName: this.text('last_name')?.trim(),
      email: this.text(EMAIL_FIELD),
      dialCode: this.phone.dialCode(),
      mobile: this.asksForPhone() ? this.phone.number() : undefined,
      financialSource: this.chosen('primaryFinancialSource'),
      heardFrom: this.chosen('howDidYouHear'),
      nearestOffice: this.text(OFFICE_FIELD),
      country: this.text('preferredCountryCode'),
      counselling: this.chosen('modeOfCounselling')?.text,
      studyPlanDate: this.chosen('studyPlanDate')?.text,
      studyLevel: this.chosen('preferredStudyLevel')?.text,
      termsAccepted: this.value('termsAndConditionsAcceptance') === true,
      marketingAccepted: this.value('marketing_acceptance_flag') === true,
    };
  }

  private firstValue(field: ContactField): ContactValue {
    const isKept = isOpen(field) && field.name !== PHONE_FIELD;
    const initial = (isKept ? this.unsent.get(field.name) : undefined) ?? field.initial;
    return initialValue({ ...field, initial });
  }

  private text(name: string): string | undefined {
    const value = this.value(name);
    return typeof value === 'string' ? value : undefined;
  }

  private isPhoneValid({ mandatory, hidden }: ContactField): boolean {
    const problem = this.phone.problem();
    return Boolean(hidden) || !problem || (problem === 'empty' && !mandatory);
  }
}
