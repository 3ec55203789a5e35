import { inject, Injectable } from '@angular/core';
import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import { daysInMonth } from '../dates/calendar-day';
import { KeyValueStorage } from '../storage/key-value-storage';
import { isBlankOrNull } from './blank';
import { digitsProblem, isMultipleOf } from './numbers';
import { RegexPatterns } from './regex-patterns';

const textOf = (control: AbstractControl): string => String(control.value ?? '');

/** A validator that reports `error` unless the control's string passes. */
const check =
  (error: string, passes: (text: string) => boolean): ValidatorFn =>
  (control) =>
    passes(textOf(control)) ? null : { [error]: true };

const contains = (error: string, pattern: RegExp): ValidatorFn => check(error, (text) => pattern.test(text));
const lacks = (error: string, pattern: RegExp): ValidatorFn => check(error, (text) => !pattern.test(text));

/** Digits without a leading zero; the three kinds of field differ in what an empty one means. */
const wholeNumber =
  (empty: ValidationErrors | null): ValidatorFn =>
  (control) => {
    const text = textOf(control);
    if (text === '') return empty;
    const problem = digitsProblem(text);
    return problem && { [problem === 'leadingZero' ? 'zeroError' : 'numbersOnlyerror']: true };
  };

const decimals = (value: unknown): number => String(value).split('.')[1]?.length ?? 0;

/** Form validators and tests of single values. */
@Injectable({ providedIn: 'root' })
export class ValidService {
  private readonly storage = inject(KeyValueStorage);

  readonly hasNumbers = contains('nonumbererror', RegexPatterns.digit);
  readonly hasUpperCase = contains('nouppercaseerror', RegexPatterns.uppercase);
  readonly hasLowerCase = contains('nolowercaseerror', RegexPatterns.lowerCase);
  readonly validateNotAllowedSpChar = contains('validSPChar', RegexPatterns.validSpecialChar);
  readonly unWantedSpecialCharacters = contains('invalidCharacters', RegexPatterns.invalidCharacters);
  readonly cannotContainSpace = lacks('cannotContainSpace', / /);
  readonly numbersOnly = wholeNumber({ numbersOnlyerror: true });
  readonly isAlphaNeumericString = contains('aplhaNumericError', RegexPatterns.checkSpecialCharacters);
  readonly isWhiteSpaceinString = lacks('whiteSpaceInString', RegexPatterns.checkSpaceInName);
  readonly specialCharactersinString = lacks('hasSpecialCharacters', RegexPatterns.checkAllSpecialCharacters);
  readonly specialCharactersinStringExceptDotComma = lacks(
    'hasSpecialCharactersExceptDotComma',
    RegexPatterns.checkAllSpecialCharactersExceptDotComma,
  );
  readonly numbersinString = lacks('hasNumbersCharacters', RegexPatterns.checkNumberInString);
  readonly passportExpirtDateMsg = check('isExpired', (text) => !(new Date(text).getTime() < Date.now()));

  isEmpty(record: object): boolean {
    return Object.keys(record).length === 0;
  }

  /** Despite the method's name, true means that the file name is NOT acceptable. */
  isValidFilename(text: string): boolean {
    return /[!-,./:-@[-^{-}]/.test(text);
  }

  async isPreferencesEmpty(): Promise<boolean> {
    const preferences = await this.storage.get('UserPreferences');
    if (isBlankOrNull(preferences)) return true;
    const { preferredCountryCode, subject, preferredStudyLevel, studyPlanDate } = preferences;
    return [preferredCountryCode, subject, preferredStudyLevel, studyPlanDate].every((list) => !list?.length);
  }

  // Not called in this app

  // An error key with the value false: the control is not valid yet, and no message shows.
  readonly samNumbersOnly = wholeNumber({ numbersOnlyerror: false });
  readonly numbersOnlyProfile = wholeNumber(null);

  /** For scores that come in steps such as 0.5. For tenths and hundredths only the number of decimals is looked at. */
  validStepCheck(step: string | number): ValidatorFn {
    const size = Number(step);
    return ({ value }) => {
      if (value === 0) return null;
      const present = value !== null && value !== undefined && value !== '';
      const fine = size === 0.1 || size === 0.01;
      if (!fine && (!present || !isMultipleOf(size, Number(value)))) return { error: true };
      return present && decimals(value) > decimals(step) ? { error: true } : null;
    };
  }

  isBlankOrNull(value: unknown): boolean {
    return isBlankOrNull(value);
  }

  objectkeyExist(record: object, key: string): boolean {
    return Object.hasOwn(record, key);
  }

  isEmptyArray(list: unknown[]): boolean {
    return list.length === 0;
  }

  isContainOnlySpecialCharacter(text: string): boolean {
    return RegexPatterns.alphaNeumeric.test(text);
  }

  isNumberOnly(text: string): boolean {
    return RegexPatterns.numbersOnly.test(text);
  }

  isThisValidUUID(text: string): boolean {
    return RegexPatterns.uuid.test(text);
  }

  hasWhiteSpace(text: string): boolean {
    return /\s/.test(text);
  }

  /** The rule that applies to new passwords is `newPasswordChecks` in `core/base/forms/new-password.component.ts`. */
  validatePassword(text: string): boolean {
    const classes = [RegexPatterns.lowerCase, RegexPatterns.uppercase, RegexPatterns.digit, /[!@#$%^&*]/];
    return text.length >= 8 && classes.every((pattern) => pattern.test(text));
  }

  /** Takes day, month and year. A month that does not exist passes: the pickers offer none. */
  checkCustomValidDate(parts: (string | number)[]): true | 'invalid_date' {
    const [day = 0, month = 0, year = 0] = parts.map(Number);
    return month >= 1 && month <= 12 && day > daysInMonth(year, month) ? 'invalid_date' : true;
  }
}
