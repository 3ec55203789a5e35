import { DAY_MS } from '../days';

/** January, May and September. */
const START_MONTHS = [0, 4, 8];
const DEADLINE_MONTHS_BEFORE = 2;
/** So that no deadline passes while the local backend runs. */
const MIN_DAYS_TO_APPLY = 14;

/** The last day to apply for a course that starts in the given month. */
export const deadlineOf = (start: Date): Date =>
  new Date(start.getFullYear(), start.getMonth() - DEADLINE_MONTHS_BEFORE, 15);

/** The next three months in which courses start and for which a student can still apply, like "January 2027". */
export function nextStarts(today: Date): string[] {
  const earliestDeadline = new Date(today.getTime() + MIN_DAYS_TO_APPLY * DAY_MS);
  return [0, 1, 2]
    .flatMap((years) => START_MONTHS.map((month) => new Date(today.getFullYear() + years, month, 1)))
    .filter((start) => deadlineOf(start) > earliestDeadline)
    .slice(0, 3)
    .map((start) => start.toLocaleDateString('en', { month: 'long', year: 'numeric' }));
}

/** The browser tests set a date, so that they can name months and years. */
export const START_DATES = nextStarts(new Date(process.env['CATALOGUE_DATE'] ?? Date.now()));
