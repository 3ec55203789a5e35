import { addDays, addYears } from '@app/core/base/dates/calendar-day';
import { RegexPatterns } from '@app/core/base/validation/regex-patterns';
import type { SamQuestion } from '@wire/application';
import { GROUP } from '../groups';
import { kindOf, storedAnswer } from '../questions';
import { chosenOption } from './options';
import {
  childrenOf,
  type Edits,
  initialValue,
  type Row,
  rowNamed,
  type Section,
  valueNamed,
} from './section';

const EARLIEST_DAY = '1970-01-01';
const LONGEST_SPAN_YEARS = 50;
const STUDY_STATUSES = ['Completed', 'Currently Studying', 'Discontinued'];

export const MANDATORY = 'applyPage.mandatoryField';

const DUPLICATE_MESSAGES: Record<string, string | undefined> = {
  degreeName: 'applyPage.degreeNameErrorMsg',
  designation: 'applyPage.designationErrorMsg',
};

export function dateBounds(name: string, rows: Row[], today: string): { min: string; max: string } {
  const until = (max: string) => ({ min: EARLIEST_DAY, max });
  const from = (min: string) => (min ? { min, max: addYears(min, LONGEST_SPAN_YEARS) } : until(today));
  switch (name) {
    case 'dateOfBirth':
    case 'date':
      return until(addDays(today, -1));
    case 'commenceStudy':
      return until(valueNamed(rows, 'discontinuedDate') || today);
    case 'graduationDate': {
      const bounds = from(valueNamed(rows, 'commenceStudy'));
      return valueNamed(rows, 'statusCode') === 'Completed' ? { ...bounds, max: today } : bounds;
    }
    case 'employmentEndDate':
      return from(valueNamed(rows, 'employmentStartDate'));
    default:
      return until(today);
  }
}

function datesEmptiedBy(name: string, value: string, rows: Row[]): string[] {
  if (name === 'statusCode' && STUDY_STATUSES.includes(value)) return ['commenceStudy', 'graduationDate'];
  if (name === 'commenceStudy') return ['graduationDate'];
  if (name === 'employmentStartDate') return ['employmentEndDate'];
  return name === 'discontinuedDate' && value < valueNamed(rows, 'commenceStudy') ? ['commenceStudy'] : [];
}

/** The edits that a new value makes: its own, and those that empty the answers which depended on the old one. */
export function editsOf(section: Section, rows: Row[], question: SamQuestion, value: string): Edits {
  if (rows.some((row) => row.question === question && row.value === value)) return {};
  const dates = datesEmptiedBy(question.mappingField, value, rows).flatMap(
    (name) => rowNamed(rows, name) ?? [],
  );
  const edits: Record<string, string | undefined> = { [question.questionId]: value };
  for (const row of dates) edits[row.question.questionId] = '';
  for (const child of childrenOf(section, chosenOption(question, value))) {
    if (child.mappingField === 'testName') edits[child.questionId] = '';
    // The stored institution belongs to the stored country.
    if (kindOf(child) === 'MULTI_VALUE')
      edits[child.questionId] = value === initialValue(question) ? undefined : '';
  }
  return edits;
}

/** Discontinued studies have no graduation date; under any other newly chosen status it is required. */
export function withStatusRules(rows: Row[], edits: Edits): (Row & { disabled?: true })[] {
  const status = rowNamed(rows, 'statusCode');
  if (!status) return rows;
  return rows.map((row) => {
    if (row.question.mappingField !== 'graduationDate') return row;
    if (status.value === 'Discontinued')
      return { question: { ...row.question, mandatory: false }, value: '', disabled: true };
    return edits[status.question.questionId]
      ? { ...row, question: { ...row.question, mandatory: true } }
      : row;
  });
}

/** The first three options of a RANGE question are its minimum, maximum and step. */
function isInRange({ options, groupId }: SamQuestion, value: string): boolean {
  if (!/^-?\d+(\.\d+)?$/.test(value)) return false;
  const limits = (options ?? []).map(({ option_value }) => Number(option_value));
  const [min = -Infinity, max = Infinity, step = 0] = limits;
  const number = Number(value);
  const isOnStep = !step || Math.abs(number / step - Math.round(number / step)) < 1e-9;
  return number >= min && number <= max && isOnStep && (number !== 0 || groupId === GROUP.englishTest);
}

/** The message or label key that says what is wrong with a value. `savedNames` are in lower case. */
export function problemOf({ question, value }: Row, savedNames: readonly string[]): string | null {
  const { mappingField: name, mandatory, max_length } = question;
  if (kindOf(question) === 'CHECKBOX') return mandatory && value !== 'yes' ? MANDATORY : null;
  const text = value.trim();
  if (!text) return mandatory || value ? MANDATORY : null;
  if (kindOf(question) === 'RANGE' && !isInRange(question, text))
    return name === 'partTimeHours' ? 'Please enter a value between 1-24 hours' : 'applyPage.validScore';
  if (name === 'primaryEmail' && !RegexPatterns.emailValidation.test(text))
    return 'enquiryFormPage.emailError';
  if (['firstName', 'lastName'].includes(name) && max_length && value.length > max_length)
    return 'oipFormPage.firstNameMaxLengthError';
  const isOwnName = text.toLowerCase() === storedAnswer(question).trim().toLowerCase();
  return (!isOwnName && savedNames.includes(text.toLowerCase()) && DUPLICATE_MESSAGES[name]) || null;
}
