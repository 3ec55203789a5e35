import { computed, effect, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder } from '@angular/forms';
import { calendarDay } from '@app/core/base/dates/calendar-day';
import { dropSent, UnsentInput } from '@app/core/base/forms/unsent-input';
import { orEmpty } from '@app/core/base/validation/blank';
import { PhoneEntry } from '@app/offer-course/public/contact/phone-entry';
import type { PersonalInformation } from '@wire/profile-cards';
import type { ProfileChange } from '../requests/profile-requests';

const MAX_NAME_LENGTH = 40;
const SYSTEM = 'Orlix-MobileApp';

/** The fields of the personal information card. Create it in an injection context. */
export class PersonalDetailsForm {
  readonly names = inject(NonNullableFormBuilder).group({ firstName: '', lastName: '' });
  readonly phone = new PhoneEntry();
  /** "yyyy-MM-dd", or empty. */
  readonly dob = signal('');
  readonly nationality = signal('');

  private readonly editable = signal(true);
  /** The backend's values of the fields other than the phone number; undefined until they have arrived. */
  private readonly stored = signal<Record<string, string> | undefined>(undefined);
  private readonly unsent = inject(UnsentInput).of<string>('personal details');
  private sent = new Map<string, string>();
  private readonly typedNames = toSignal(this.names.valueChanges, { initialValue: this.names.value });

  private readonly shown = computed<Record<string, string>>(() => ({
    ...this.typedNames(),
    dob: this.dob(),
    nationality: this.nationality(),
  }));

  readonly isEditable = this.editable.asReadonly();
  readonly tooLong = computed(() => {
    const { firstName = '', lastName = '' } = this.typedNames();
    return { firstName: firstName.length > MAX_NAME_LENGTH, lastName: lastName.length > MAX_NAME_LENGTH };
  });
  /** The number is optional. */
  readonly isValid = computed(() => {
    const { firstName, lastName } = this.tooLong();
    return !firstName && !lastName && (!this.phone.number() || !this.phone.problem());
  });

  constructor() {
    effect(() => {
      const stored = this.stored();
      if (!stored) return;
      for (const [name, value] of Object.entries(this.shown()))
        if (value === stored[name]) this.unsent.delete(name);
        else this.unsent.set(name, value);
    });
  }

  /** Returns whether the student has left changes here that are not saved yet. They are shown again. */
  fill({
    firstName,
    lastName,
    dateOfBirth,
    nationalityCode,
    primaryMobileNumber,
  }: PersonalInformation): boolean {
    const hasUnsent = this.unsent.size > 0;
    const stored = {
      firstName: orEmpty(firstName),
      lastName: orEmpty(lastName),
      dob: calendarDay(dateOfBirth),
      nationality: orEmpty(nationalityCode),
    };
    const latest = (name: keyof typeof stored) => this.unsent.get(name) ?? stored[name];
    this.names.setValue({ firstName: latest('firstName'), lastName: latest('lastName') });
    this.dob.set(latest('dob'));
    this.nationality.set(latest('nationality'));
    this.phone.preset(primaryMobileNumber);
    this.phone.keepIn(this.unsent);
    this.stored.set(stored);
    return hasUnsent;
  }

  /** The student may have opened the page again during the save, and changed something else there. */
  saved(): void {
    this.stored.set(this.shown());
    dropSent(this.unsent, this.sent);
  }

  setEditable(editable: boolean): void {
    this.editable.set(editable);
    for (const control of [this.names, this.phone.control]) control[editable ? 'enable' : 'disable']();
  }

  change(): ProfileChange {
    this.sent = new Map(this.unsent);
    return {
      studentBaseInfo: {
        ...this.names.getRawValue(),
        dateOfBirth: this.dob(),
        recordCreatedBySystem: SYSTEM,
        recordUpdatedBySystem: SYSTEM,
        primaryMobileNumber: this.phone.stored(),
      },
      studentAdditionalInfo: { nationalityCode: this.nationality() },
    };
  }
}
