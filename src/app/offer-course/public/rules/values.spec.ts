/*
 * Pins down the date messages, the years on offer, the number check and the bounds read from
 * options, mostly as tables with one case per row. "Today" is handed to the date rules instead of
 * read from the clock, so the expected months and years stay right whenever the tests run.
 * Messages are compared exactly, including the space that some of them end with.
 */
import type { OipFormQuestion } from '@wire/offers';
import { describe, expect, it } from 'vitest';
import { type DateContext, dateProblem, subjectDateProblem, yearsFor } from './dates';
import { boundsOf, numberProblem } from './numbers';
import { ENGLISH, FIELD, prepared } from './question';

const TEST_DATE = `${ENGLISH}.ielts.testDate`;

// Just after and just before local midnight: one of them lies in another month in UTC, whatever the time zone.
describe.each([new Date(2026, 5, 1, 0, 5), new Date(2026, 5, 30, 23, 55)])('on %s', (today) => {
  // The fourth column is spread last into the context, so a row adds only what it needs, such as
  // an intake start. Months are compared as wholes: with today in June 2026, "2026-06" is neither
  // past nor future. "2030-" has a year but no month yet and gets no message.
  it.each<[string, string, string, Partial<DateContext>, string]>([
    [FIELD.startDate, 'Completed', '2026-06', {}, ''],
    [FIELD.startDate, 'Completed', '2026-07', {}, 'Course start date can’t be a future date '],
    [FIELD.endDate, 'Completed', '2027-01', {}, 'Course completion date can’t be a future date'],
    [FIELD.endDate, 'Currently Studying', '2026-06', {}, ''],
    [FIELD.endDate, 'Currently Studying', '2026-05', {}, 'Course completion date can’t be a past date '],
    [
      FIELD.endDate,
      'Completed',
      '2020-05',
      { previousDate: '2020-06-01' },
      'End date should be after the start date',
    ],
    [FIELD.endDate, 'Currently Studying', '2026-09', { intakeStart: '2026-09-01' }, ''],
    [
      FIELD.endDate,
      'Currently Studying',
      '2026-10',
      { intakeStart: '2026-09-01' },
      'Course should be completed before your preferred intake begins',
    ],
    [TEST_DATE, '', '2026-06', {}, ''],
    [TEST_DATE, '', '2026-07', {}, "Test taken date can't be a future date"],
    [TEST_DATE, '', '2030-', {}, ''],
  ])('%s, %s, %s', (field, status, date, more, message) =>
    expect(dateProblem(field, date, { status, today, ...more })).toBe(message),
  );

  it.each([
    ['Completed', '2026-07', 'Course End date can’t be a future date '],
    ['Currently Studying', '2025-12', 'Course End date can’t be a previous date '],
    ['Currently Studying', '2026-06', ''],
  ])('an A level subject, %s, %s', (status, date, message) =>
    expect(subjectDateProblem(date, status, today)).toBe(message),
  );
});

// Counted from 2026, the lists reach back 30 years to 1996 and at most five ahead to 2031. A test
// date ignores the study status: it ends at 2026 even for "Currently Studying".
it.each([
  [FIELD.startDate, 'Completed', '2026', '1996'],
  [FIELD.startDate, 'Currently Studying', '2027', '1996'],
  [FIELD.endDate, 'Currently Studying', '2031', '2026'],
  [FIELD.endDate, '', '2031', '1996'],
  [TEST_DATE, 'Currently Studying', '2026', '1996'],
])('%s with the status "%s" offers the years from %s down to %s', (field, status, newest, oldest) => {
  const years = yearsFor(field, status, new Date(2026, 5, 15));
  expect([years[0], years.at(-1)]).toEqual([newest, oldest]);
});

// The small steps guard against binary fractions: in JavaScript 0.3 / 0.1 gives
// 2.9999999999999996, so a plain whole-number test would refuse "0.3". A decimal comma is
// accepted, while "1e0" is refused although Number reads it as 1.
it.each([
  ['0', 0.5, true],
  ['0.3', 0.1, true],
  ['8.07', 0.01, true],
  ['6,5', 0.5, true],
  ['6.25', 0.5, false],
  ['9.5', 0.5, false],
  ['-1', 1, false],
  ['1e0', 1, false],
])('"%s" is a number from 0 to 9 in steps of %s: %s', (text, step, isValid) =>
  expect(numberProblem(text, { min: 0, max: 9, step }) === '').toBe(isValid),
);

it('limits a number by options without a text', () => {
  // With every description empty, the bounds can come only from the numeric values: 0 becomes the
  // minimum, 10 the maximum and 0.5 the step.
  const options = [0, 10, 0.5].map((option_value) => ({ option_value, option_desc: '' }));
  const question = {
    mappingField: FIELD.grade,
    displayFormat: { value: 'RANGE' },
    options,
  } as OipFormQuestion;
  expect(boundsOf(prepared(question, '').options)).toEqual({ min: 0, max: 10, step: 0.5 });
});
