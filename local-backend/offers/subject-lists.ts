/*
 * Supplies the choices for the rows of a subject question. `subjectLists` looks at the question id
 * first and at the grade type second, then pairs the fixed subjects with letters or with a numeric
 * range.
 */
import type { OipMultiValueMapping, OipOption, OipShowFormRequest } from '../../src/wire/offers';
import { bounds, options } from './question-builders';

const SUBJECTS = options({
  ART: 'Art',
  BIO: 'Biology',
  BUS: 'Business Management',
  CHE: 'Chemistry',
  COM: 'Computer Science',
  ECO: 'Economics',
  ENG: 'English',
  FMA: 'Further Maths',
  GEO: 'Geography',
  HIS: 'History',
  MAT: 'Mathematics',
  PHY: 'Physics',
});

/** What each letter grade is worth in percent. */
export const LETTER_GRADES: Record<string, number> = { 'A*': 95, A: 85, 'A-': 78, B: 70, C: 58, D: 45 };

const IB_QUESTIONS = ['230', '227'];
const A_LEVEL_QUESTIONS = ['233', '232'];

/**
 * Codes count from 1 within each list, so a code means nothing without its list: "A" is 2 among
 * the A level grades, after "A*", but 1 in the list from A to D.
 */
const letters = (grades: string[]): OipOption[] =>
  options(Object.fromEntries(grades.map((grade, index) => [index + 1, grade])));

const lists = (subjectFormat: string, scoreFormat: string, scores: OipOption[]): OipMultiValueMapping => ({
  propertyMappings: [
    { property: 'subject', displayFormat: { value: subjectFormat }, options: SUBJECTS },
    { property: 'score', displayFormat: { value: scoreFormat }, options: scores },
  ],
});

/** The subjects and scores of a subject question. They depend on the question and on the grade type. */
export function subjectLists(asked: OipShowFormRequest['multivalue_mapping']): OipMultiValueMapping {
  // A request without a mapping gets an empty id, matches neither list below and ends with
  // percentages.
  const id = asked?.questionId ?? '';
  if (A_LEVEL_QUESTIONS.includes(id))
    return lists('AJAX_COMBOBOX', 'SELECT_BOX', letters(Object.keys(LETTER_GRADES)));
  if (IB_QUESTIONS.includes(id)) return lists('SELECT_BOX', 'RANGE', bounds(1, 7, 1));
  // The second mapping is the score, and its condition carries the grade type. Anything but
  // "letterGrade" gives 0 to 100.
  return asked?.propertyMappings[1]?.condition === 'letterGrade'
    ? lists('AJAX_COMBOBOX', 'SELECT_BOX', letters(['A', 'B', 'C', 'D']))
    : lists('SELECT_BOX', 'RANGE', bounds(0, 100, 1));
}
