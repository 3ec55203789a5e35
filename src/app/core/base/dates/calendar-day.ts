/**
 * Calendar days as "yyyy-MM-dd" strings, which also compare correctly with < and >. A birth date never passes through
 * a local `Date`: "2001-05-17" would be parsed as UTC midnight and become the 16th west of Greenwich.
 * Input that is no valid day gives the empty string.
 */

const pad = (value: number, length: number): string => String(value).padStart(length, '0');

const format = (year: number, month: number, day: number): string =>
  `${pad(year, 4)}-${pad(month, 2)}-${pad(day, 2)}`;

export const daysInMonth = (year: number, month: number): number =>
  new Date(Date.UTC(year, month, 0)).getUTCDate();

function partsOf(value: string | null | undefined): [year: number, month: number, day: number] | undefined {
  const match = /^(\d{4})-(\d{2})-(\d{2})/.exec(value ?? '');
  if (!match) return undefined;
  const [year, month, day] = [Number(match[1]), Number(match[2]), Number(match[3])];
  const exists = month >= 1 && month <= 12 && day >= 1 && day <= daysInMonth(year, month);
  return exists ? [year, month, day] : undefined;
}

/** The day that a date or a timestamp names, whatever time and offset follow it. */
export function calendarDay(value: string | null | undefined): string {
  const parts = partsOf(value);
  return parts ? format(...parts) : '';
}

/** Today on the phone's calendar. */
export const today = (now = new Date()): string =>
  format(now.getFullYear(), now.getMonth() + 1, now.getDate());

/** "2001-05-17" as "17-05-2001" or "17/05/2001". */
export const toDayFirst = (value: string | null | undefined, separator: '-' | '/'): string =>
  calendarDay(value).split('-').reverse().join(separator);

/** "17-05-2001" or "17/05/2001" as "2001-05-17". */
export const fromDayFirst = (value: string | null | undefined): string =>
  /^\d{2}[-/]\d{2}[-/]\d{4}$/.test(value ?? '') ? calendarDay(value?.split(/[-/]/).reverse().join('-')) : '';

/** The day that the backend means, in whatever form it sends a date. */
export function readDay(value: string | null | undefined): string {
  const time = new Date(value ?? '');
  return calendarDay(value) || fromDayFirst(value) || (isNaN(time.getTime()) ? '' : today(time));
}

/** The day of a timestamp on the phone's calendar. A date without a time keeps its day. */
export function localDay(value: string | null | undefined): string {
  const time = new Date(value ?? '');
  return value?.includes('T') && !isNaN(time.getTime()) ? today(time) : readDay(value);
}

export function addDays(value: string, days: number): string {
  const parts = partsOf(value);
  if (!parts) return '';
  const [year, month, day] = parts;
  return calendarDay(new Date(Date.UTC(year, month - 1, day + days)).toISOString());
}

/** The same day and month in another year; 29 February becomes the 28th where that year has none. */
export function addYears(value: string, years: number): string {
  const parts = partsOf(value);
  if (!parts) return '';
  const [year, month, day] = parts;
  return format(year + years, month, Math.min(day, daysInMonth(year + years, month)));
}

/** The nearest day within the bounds. */
export const clampDay = (day: string, min: string, max: string): string =>
  day < min ? min : day > max ? max : day;
