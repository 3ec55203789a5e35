import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { RegexPatterns } from './regex-patterns';
import { ValidService } from './valid.service';

const valid = () => TestBed.inject(ValidService);

it.each([
  ['numbersOnly', '0123', { zeroError: true }],
  ['numbersOnly', '12a', { numbersOnlyerror: true }],
  ['numbersOnly', '', { numbersOnlyerror: true }],
  ['numbersOnly', '123', null],
  ['samNumbersOnly', '', { numbersOnlyerror: false }],
  ['numbersOnlyProfile', '', null],
  ['cannotContainSpace', 'a b', { cannotContainSpace: true }],
  ['unWantedSpecialCharacters', 'é', { invalidCharacters: true }],
  ['specialCharactersinStringExceptDotComma', 'a.b,c', null],
  ['specialCharactersinStringExceptDotComma', 'a/b', { hasSpecialCharactersExceptDotComma: true }],
  ['passportExpirtDateMsg', '2020-01-01', { isExpired: true }],
  ['passportExpirtDateMsg', 'no date', null],
] as const)('%s judges "%s" as %j', (validator, value, expected) => {
  expect(valid()[validator](new FormControl(value))).toEqual(expected);
});

it.each([
  ['0.5', 2.5, true],
  ['0.5', 2.25, false],
  ['0.1', 7.3, true],
  ['0.1', 7.35, false],
  ['0.1', '', true],
  ['1', 3.5, false],
  ['1', '', false],
  ['1', 0, true],
])('a score in steps of %s may be %j: %s', (step, value, fine) => {
  expect(valid().validStepCheck(step)(new FormControl(value)) === null).toBe(fine);
});

it.each([
  [[29, 2, 1900], 'invalid_date'],
  [[31, 4, 2024], 'invalid_date'],
  [[29, 2, 2000], true],
  [['29', '2', '2024'], true],
  [[30, 13, 2024], true],
])('the date %j is %s', (parts, expected) => {
  expect(valid().checkCustomValidDate(parts)).toBe(expected);
});

it('detects invalid file names', () => {
  expect(valid().isValidFilename('my-passport_2')).toBe(false);
  expect(valid().isValidFilename('passport (2)')).toBe(true);
});

it('rejects a long e-mail without an at sign quickly', () => {
  const start = performance.now();
  expect(RegexPatterns.emailValidation.test('a'.repeat(5000))).toBe(false);
  expect(performance.now() - start).toBeLessThan(200);
  expect(RegexPatterns.emailValidation.test('amara.o-k@mail.example.com')).toBe(true);
});
