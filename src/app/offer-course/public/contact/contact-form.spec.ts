/*
 * Checks that a `ContactForm` keeps a student's unsent changes when it is built again. Most tests
 * change one form, build a second under the same `keepAs` name and read its `lead()`. Nothing is
 * passed between the two by hand: what survives comes through the `UnsentInput` that both inject.
 */
import { TestBed } from '@angular/core/testing';
import { AppLogTrackService } from '@app/core/base/diagnostics/app-log-track.service';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { of } from 'rxjs';
import { beforeEach, expect, it } from 'vitest';
import { type ContactField, PHONE_FIELD } from './contact-field';
import { ContactForm } from './contact-form';

const field = (name: string, more: Partial<ContactField> = {}): ContactField => ({
  name,
  kind: 'TEXT_BOX',
  label: '',
  mandatory: true,
  ...more,
});
const FIRST_NAME = field('first_name', { initial: 'Amara' });
/**
 * Has no `initial`, so the study level starts empty and `lead()` gives undefined for it.
 */
const LEVEL = field('preferredStudyLevel', {
  kind: 'SELECT_BOX',
  options: [
    { option_value: 'UG', option_desc: 'Undergraduate' },
    { option_value: 'PG', option_desc: 'Postgraduate' },
  ],
});
const PHONE = field(PHONE_FIELD, { initial: '+65 81234567' });
/**
 * US and CA share +1, so the dial code alone can't show which was chosen; a test therefore checks
 * the country as well.
 */
const DIAL_CODES = [
  { name: 'SG', code: '+65' },
  { name: 'US', code: '+1' },
  { name: 'CA', code: '+1' },
];

/**
 * The phone entry is loaded before `build` presets its number, as `build` itself doesn't wait for
 * anything.
 */
async function formOf(fields: ContactField[], keepAs = 'enquiry/1'): Promise<ContactForm> {
  const form = TestBed.runInInjectionContext(() => new ContactForm());
  await form.phone.load();
  form.build(fields, { keepAs });
  return form;
}

/** As the input's own event does it. */
function typeNumber({ phone: { control } }: ContactForm, number: string): void {
  // `setValue` from code leaves an Angular control pristine, so it is marked first; whoever
  // listens to the value then finds it dirty.
  control.markAsDirty();
  control.setValue(number);
}

beforeEach(() => {
  // Differs from the number in `PHONE`, so that a test can tell the account's number from the
  // stored one.
  const attributes = { phone_number: '+6598765432', phone_number_verified: 'true' };
  TestBed.configureTestingModule({
    providers: [
      { provide: AppLogTrackService, useValue: { dialCodeList: () => of(DIAL_CODES) } },
      { provide: IdentityClient, useValue: { currentUser: async () => ({ attributes }) } },
    ],
  });
});

/**
 * Leaves the first name untouched, which lets the tests tell changed answers from unchanged ones.
 */
async function changedForm(): Promise<ContactForm> {
  const form = await formOf([FIRST_NAME, LEVEL, PHONE]);
  form.set(LEVEL, 'PG');
  form.phone.chooseCountry('CA');
  typeNumber(form, '4165550100');
  return form;
}

const UNCHANGED = { firstName: 'Amara', studyLevel: undefined, dialCode: '+65', mobile: '81234567' };

// The first name was never set by the student, so the new stored value wins, trimmed from " Grace
// " to "Grace". The build under "enquiry/2" sees none of the changes.
it('shows what the student has changed when the form is built anew, and the rest as stored now', async () => {
  await changedForm();
  const again = await formOf([{ ...FIRST_NAME, initial: ' Grace ' }, LEVEL, PHONE]);
  const changes = { studyLevel: 'Postgraduate', dialCode: '+1', mobile: '4165550100' };
  expect(again.lead()).toMatchObject({ firstName: 'Grace', ...changes });
  expect(again.phone.country()).toBe('CA');
  expect((await formOf([FIRST_NAME, LEVEL, PHONE], 'enquiry/2')).lead()).toMatchObject(UNCHANGED);
});

// Both fields are hidden in the second build, so the kept PG and the new number are passed over
// and the stored UG and 81234567 are used.
it('leaves an answer that is no longer asked for to the backend', async () => {
  await changedForm();
  const again = await formOf([
    { ...LEVEL, initial: 'UG', hidden: true },
    { ...PHONE, hidden: true },
  ]);
  expect(again.lead()).toMatchObject({ studyLevel: 'Undergraduate', mobile: '81234567' });
});

// `sent()` empties the very map that the next form with this name would read.
it('forgets the changes once they are sent', async () => {
  (await changedForm()).sent();
  expect((await formOf([FIRST_NAME, LEVEL, PHONE])).lead()).toMatchObject(UNCHANGED);
});

// Only the phone change is dropped; the kept study level survives. The rebuilt form starts from
// the stored 81234567 again, not from the account's number.
it('forgets a new phone number when the student goes back to that of the account', async () => {
  const form = await changedForm();
  form.phone.restoreAccountNumber();
  expect(form.phone.full()).toBe('+6598765432');
  const again = await formOf([LEVEL, PHONE]);
  expect(again.lead()).toMatchObject({ studyLevel: 'Postgraduate', mobile: '81234567' });
});
