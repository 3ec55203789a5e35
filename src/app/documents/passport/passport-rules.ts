import type { ValidationErrors } from '@angular/forms';
import { addYears, calendarDay } from '@app/core/base/dates/calendar-day';
import { findOptions } from '@app/core/base/forms/option-search';
import { orEmpty } from '@app/core/base/validation/blank';
import type { ExtractedPassport } from '@wire/documents';

export interface Country {
  country: string;
  country_code: string;
}

export type DateField = 'dateOfBirth' | 'dateOfExpiry';
export type PassportField = 'surName' | 'givenName' | 'nationality' | 'passportNo' | DateField;

const DAY_MS = 86_400_000;
const WARNING_DAYS = 60;
const MAX_AGE_YEARS = 100;
const LATEST_EXPIRY = '2099-10-31';

export function formValues(passport: ExtractedPassport, countries: Country[]): Record<PassportField, string> {
  const read = (name: keyof ExtractedPassport) => orEmpty(passport[name]?.value);
  return {
    surName: read('last_name'),
    givenName: read('first_name'),
    dateOfBirth: calendarDay(read('date_of_birth')),
    nationality: countries.find(({ country_code }) => country_code === read('country_code'))?.country ?? '',
    passportNo: read('passport_number'),
    dateOfExpiry: calendarDay(read('date_expiry')),
  };
}

export function expiresSoon(expiry: string, now = Date.now()): boolean {
  const remainingMs = Date.parse(expiry) - now;
  return remainingMs >= 0 && Math.round(remainingMs / DAY_MS) <= WARNING_DAYS;
}

/** The expiry can be set to any day from today on, so that a misread date can be corrected in both directions. */
export function dateBounds(
  field: DateField,
  today: string,
  extractedExpiry: string,
): { min: string; max: string } {
  if (field === 'dateOfBirth') return { min: addYears(today, -MAX_AGE_YEARS), max: today };
  return { min: extractedExpiry && extractedExpiry < today ? extractedExpiry : today, max: LATEST_EXPIRY };
}

export const findCountry = (countries: Country[], name: string): Country | undefined =>
  countries.find(({ country }) => country.toLowerCase() === name.trim().toLowerCase());

export function countrySearch(countries: Country[], text: string): string[] {
  const options = countries.map(({ country }) => ({ option_desc: country }));
  return findOptions(options, text, Infinity).map(({ option_desc }) => option_desc);
}

const ERROR_LABELS: Record<string, string> = {
  hasSpecialCharacters: 'specialCharacters',
  aplhaNumericError: 'specialCharacters',
  hasNumbersCharacters: 'numericCharacters',
  whiteSpaceInString: 'invalidName',
  maxlength: 'tooLong',
  invalidValue: 'invalidNationality',
  isExpired: 'expired',
};

/** The label keys of a field's messages. An empty field is blamed only once the student has been past it. */
export function errorLabels(
  field: PassportField,
  errors: ValidationErrors | null,
  isVisited: boolean,
): string[] {
  const required = field === 'surName' || field === 'givenName' ? 'invalidName' : 'blank';
  return Object.keys(errors ?? {})
    .filter((error) => error !== 'required' || isVisited)
    .map((error) => `passportForm.${ERROR_LABELS[error] ?? required}`);
}
