import { datePickerOptions } from '@app/core/base/dates/date-picker-options';
import { FIELD } from './question';

// The questions ask for month and year only. A month is written "2024-06", so that months compare as strings.

export interface DateContext {
  /** The answer to the study status question. */
  status: string;
  today: Date;
  /** The answer to the question before, when that is a date. */
  previousDate?: string;
  /** The first day of the chosen intake, on pages that check it. */
  intakeStart?: string | null;
}

const COMPLETED = 'Completed';
const STUDYING = 'Currently Studying';

/** Year and month of a stored date or of a draft; either can be empty. */
export function dateParts(date: string): { year: string; month: string } {
  const [year = '', month = ''] = date.split('-');
  return { year, month };
}

/** The first day of the month as the record holds it, or the empty string while a part is missing. */
export function storedDate(date: string): string {
  const { year, month } = dateParts(date);
  return year && month ? `${year}-${month}-01` : '';
}

const thisMonth = (today: Date): string =>
  storedDate(`${today.getFullYear()}-${String(today.getMonth() + 1).padStart(2, '0')}`);

function yearRange(field: string, status: string): [from: number, to: number] {
  const isStudyDate = field === FIELD.startDate || field === FIELD.endDate;
  if (field.includes('testDate') || (isStudyDate && status === COMPLETED)) return [-30, 0];
  if (!isStudyDate || status !== STUDYING) return [-30, 5];
  return field === FIELD.startDate ? [-30, 1] : [0, 5];
}

/** The years that a date question offers, newest first. */
export const yearsFor = (field: string, status: string, today: Date): string[] =>
  datePickerOptions(...yearRange(field, status), today).year;

/** Why a complete date is refused, or the empty string. */
export function dateProblem(field: string, draft: string, context: DateContext): string {
  const { status, previousDate, intakeStart } = context;
  const [date, now] = [storedDate(draft), thisMonth(context.today)];
  if (!date) return '';
  if (field.includes('testDate')) return date > now ? "Test taken date can't be a future date" : '';
  if (field === FIELD.startDate)
    return status === COMPLETED && date > now ? 'Course start date can’t be a future date ' : '';
  if (!field.includes('graduationDate')) return '';
  if (status === COMPLETED && date > now) return 'Course completion date can’t be a future date';
  if (status === STUDYING && date < now) return 'Course completion date can’t be a past date ';
  if (previousDate && date < previousDate) return 'End date should be after the start date';
  return intakeStart && date > intakeStart
    ? 'Course should be completed before your preferred intake begins'
    : '';
}

/** The same for the end date of one A level subject. */
export function subjectDateProblem(draft: string, status: string, today: Date): string {
  const [date, now] = [storedDate(draft), thisMonth(today)];
  if (date && status === COMPLETED && date > now) return 'Course End date can’t be a future date ';
  return date && status === STUDYING && date < now ? 'Course End date can’t be a previous date ' : '';
}

/** "01.09.2026" as "2026-09-01". */
export const getCommencementDate = (date: string): string => date.split('.').reverse().join('-');
