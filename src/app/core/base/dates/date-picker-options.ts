export interface DatePickerOptions {
  /** "01" to "31". */
  date: string[];
  /** "01" to "12". */
  month: string[];
  /** The newest first. */
  year: string[];
}

const count = (from: number, to: number): number[] =>
  Array.from({ length: Math.max(0, to - from + 1) }, (_, index) => from + index);
const twoDigits = (number: number): string => String(number).padStart(2, '0');

/** The options of the day, month and year lists. The bounds are relative to this year. */
export function datePickerOptions(from: number, to: number, today = new Date()): DatePickerOptions {
  return {
    date: count(1, 31).map(twoDigits),
    month: count(1, 12).map(twoDigits),
    year: count(from, to)
      .map((years) => String(today.getFullYear() + years))
      .reverse(),
  };
}
