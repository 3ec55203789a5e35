import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import {
  addDays,
  addYears,
  calendarDay,
  clampDay,
  fromDayFirst,
  localDay,
  toDayFirst,
  today,
} from './calendar-day';

describe.each(['Pacific/Honolulu', 'UTC', 'Pacific/Kiritimati'])('calendar days in %s', (zone) => {
  beforeEach(() => void vi.stubEnv('TZ', zone));
  afterEach(() => void vi.unstubAllEnvs());

  it.each([
    ['2001-05-17', '2001-05-17'],
    ['2001-05-17T00:00:00.000Z', '2001-05-17'],
    ['2001-05-17T23:30:00-10:00', '2001-05-17'],
    ['2001-02-29', ''],
    ['2001-13-01', ''],
    ['null', ''],
    [null, ''],
  ])('reads %s as "%s"', (value, day) => expect(calendarDay(value)).toBe(day));

  it('keeps the day on the way to a form field and back', () => {
    expect(toDayFirst('2001-05-07T00:00:00Z', '-')).toBe('07-05-2001');
    expect(fromDayFirst(toDayFirst('2001-05-07', '/'))).toBe('2001-05-07');
    expect([toDayFirst('', '/'), fromDayFirst(''), fromDayFirst('31/04/2001')]).toEqual(['', '', '']);
  });

  it('counts across the ends of months and leap years', () => {
    expect(addDays('2024-03-01', -1)).toBe('2024-02-29');
    expect(addDays('2025-12-31', 1)).toBe('2026-01-01');
    expect(addYears('2024-02-29', 50)).toBe('2074-02-28');
  });

  it("takes today from the phone's calendar, also close to midnight", () => {
    expect(today(new Date(2026, 0, 1, 0, 5))).toBe('2026-01-01');
    expect(today(new Date(2026, 0, 1, 23, 55))).toBe('2026-01-01');
  });
});

it.each([
  ['2026-03-01T02:30:00Z', '2026-02-28'],
  ['2026-02-28T23:30:00-05:00', '2026-02-28'],
  ['2026-03-01', '2026-03-01'],
  ['01/03/2026', '2026-03-01'],
  ['Mar 1, 2026 9:30 AM', '2026-03-01'],
  ['soon', ''],
  [null, ''],
])('%s is on "%s" for a student in New York', (time, expected) => {
  vi.stubEnv('TZ', 'America/New_York');
  expect(localDay(time)).toBe(expected);
  vi.unstubAllEnvs();
});

it.each([
  ['1960-01-01', '1970-01-01'],
  ['1999-01-01', '1999-01-01'],
  ['2031-01-01', '2030-06-30'],
])('moves %s into the bounds as %s', (day, expected) =>
  expect(clampDay(day, '1970-01-01', '2030-06-30')).toBe(expected),
);
