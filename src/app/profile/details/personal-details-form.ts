import { computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder } from '@angular/forms';
import { calendarDay } from '@app/core/base/dates/calendar-day';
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
  private readonly typedNames = toSignal(this.names.valueChanges, { initialValue: this.names.value });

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

  fill(stored: PersonalInformation): void {
    this.names.setValue({ firstName: orEmpty(stored.firstName), lastName: orEmpty(stored.lastName) });
    this.dob.set(calendarDay(stored.dateOfBirth));
    this.nationality.set(orEmpty(stored.nationalityCode));
    this.phone.preset(stored.primaryMobileNumber);
  }

  setEditable(editable: boolean): void {
    this.editable.set(editable);
    for (const control of [this.names, this.phone.control]) control[editable ? 'enable' : 'disable']();
  }

  change(): ProfileChange {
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
