import { isBlankOrNull } from '@app/core/base/validation/blank';
import { degreeTemplate, undergraduateTemplate } from '@app/core/student/qualifications/templates';
import type { OipQualificationRecord, OipSubjectRow } from '@wire/qualifications';
import { ACADEMIC, ADMISSION, ENGLISH, FIELD, QUALIFICATION } from './question';

/** An answer in the form in which the record holds it. */
export type Answer = string | boolean | (string | OipSubjectRow)[];

/** Who answers. Every write puts this into the record. */
export interface Author {
  studentId: string;
  /** "UG", "PG", or the name of another study level. */
  level: string;
  country: { code: string; name: string } | null;
}

type Node = Record<string, unknown>;

const NO_TEST = ['noEnglishTestTaken', 'mytestNotListed', 'notPlanningToTakeAny'];
const LIST_FIELDS: string[] = [FIELD.englishTest, FIELD.admissionTest, `${ACADEMIC}.majorSubjects`];
const STANDARD_LEVEL = [FIELD.standardLevelSubjects, FIELD.standardLevelCount];
const SUBSIDIARY = [FIELD.subsidiarySubjects, FIELD.subsidiaryCount];

/** The fields that belong to other kinds of qualification. */
const FOREIGN_FIELDS: Record<string, string[] | undefined> = {
  [QUALIFICATION.standardXII]: [...STANDARD_LEVEL, ...SUBSIDIARY],
  [QUALIFICATION.upperSecondary]: [...STANDARD_LEVEL, ...SUBSIDIARY],
  [QUALIFICATION.ib]: SUBSIDIARY,
  [QUALIFICATION.aLevel]: STANDARD_LEVEL,
};

/** 0 and false are answers; a list of empty strings is none. */
export const isUnanswered = (answer: unknown): boolean => [answer].flat().every(isBlankOrNull);

export const firstOf = (answer: unknown): string => (isUnanswered(answer) ? '' : String([answer].flat()[0]));

export const valueAt = (record: object, field: string): unknown =>
  field.split('.').reduce<unknown>((node, name) => (node as Node | null | undefined)?.[name], record);

/** Sets a field, creating the objects on its path; undefined removes it. */
function put(record: object, field: string, value: unknown): void {
  const path = field.split('.');
  const leaf = path.pop() ?? '';
  let node = record as Node;
  for (const name of path) {
    // Own properties only: the path comes from the backend and must not lead into a prototype.
    if (!Object.hasOwn(node, name) || typeof node[name] !== 'object' || !node[name]) {
      if (value === undefined || name === '__proto__') return;
      node[name] = {};
    }
    node = node[name] as Node;
  }
  if (value === undefined) delete node[leaf];
  else node[leaf] = value;
}

function markTestCompleted(record: object, test: string, previous: string): void {
  if (!test || NO_TEST.includes(test)) return;
  const isNew = !valueAt(record, `${ENGLISH}.${test}`);
  put(record, `${ENGLISH}.${test}.testStatus`, 'Completed');
  if (isNew && previous && previous !== test) put(record, `${ENGLISH}.${previous}.testStatus`, undefined);
}

function sign(record: object, { studentId, level, country }: Author): void {
  if (country) {
    const name = country.name.charAt(0).toUpperCase() + country.name.slice(1).toLowerCase();
    put(record, `${ACADEMIC}.studyCountry`, `${country.code}-${name}`);
  }
  const hasAdmission = level === 'PG' || ADMISSION in record;
  for (const section of [ACADEMIC, ENGLISH, ...(hasAdmission ? [ADMISSION] : [])])
    put(record, `${section}.id`, studentId);
}

/** A copy of the record with one more answer. `rank` goes with a final grade that was chosen from a list. */
export function writeAnswer(
  before: OipQualificationRecord,
  field: string,
  answer: Answer,
  author: Author,
  rank = '0',
): OipQualificationRecord {
  const record = structuredClone(before);
  const present = valueAt(record, field);
  if (field === FIELD.grade) put(record, FIELD.rank, rank);
  if (field === FIELD.englishTest) markTestCompleted(record, firstOf(answer), firstOf(present));

  const isList = LIST_FIELDS.includes(field) || Array.isArray(present);
  // The academic section keeps its empty fields; the test sections drop them.
  const isDropped = isUnanswered(answer) && !field.startsWith(`${ACADEMIC}.`);
  put(record, field, isDropped ? undefined : isList ? [answer].flat() : answer);

  for (const foreign of FOREIGN_FIELDS[firstOf(valueAt(record, FIELD.type))] ?? [])
    put(record, foreign, undefined);
  sign(record, author);
  return record;
}

export const templateFor = (level: string): OipQualificationRecord =>
  level === 'UG' ? undergraduateTemplate() : degreeTemplate();

/** The record that another kind of qualification starts from. Other study levels have no template. */
export function freshRecord(
  record: OipQualificationRecord,
  level: string,
  keepsTests: boolean,
): OipQualificationRecord {
  if (level !== 'UG' && level !== 'PG') return record;
  const fresh = templateFor(level);
  put(fresh, `${ACADEMIC}.studyCountry`, record[ACADEMIC]?.studyCountry ?? '');
  for (const section of keepsTests ? ([ENGLISH, ADMISSION] as const) : [])
    if (record[section]) put(fresh, section, record[section]);
  return fresh;
}
