import type { OipMultiValueMapping, OipOption } from '@wire/offers';
import type { OipSubjectRow } from '@wire/qualifications';
import { dateParts } from './dates';
import { boundsOf, numberProblem, parseNumber } from './numbers';
import { FIELD, idOf, QUALIFICATION } from './question';
import type { Answer } from './record';

export type SubjectLists = OipMultiValueMapping | undefined;

const COUNT_FIELDS: Record<string, string | undefined> = {
  [FIELD.standardLevelSubjects]: FIELD.standardLevelCount,
  [FIELD.subsidiarySubjects]: FIELD.subsidiaryCount,
};
const WITH_ROWS: string[] = [QUALIFICATION.upperSecondary, QUALIFICATION.standardXII, QUALIFICATION.ib];

/** The field whose answer says how many rows a subject question has. */
export const countFieldOf = (field: string): string => COUNT_FIELDS[field] ?? FIELD.subjectCount;

export const labelOf = (option: OipOption): string => option.option_label ?? option.option_desc;

export function cellsOf(lists: SubjectLists) {
  const [subject, score] = lists?.propertyMappings ?? [];
  return {
    subjects: subject?.options ?? [],
    searchesSubject: subject?.displayFormat.value !== 'SELECT_BOX',
    scores: score?.options ?? [],
    hasScoreList: score?.displayFormat.value === 'SELECT_BOX',
  };
}

/** Exactly `count` rows from a draft or a stored answer. A subject is held by its code; an unknown one is emptied. */
export function rowsOf(answer: unknown, count: number, lists: SubjectLists): OipSubjectRow[] {
  const entries = [answer].flat() as (OipSubjectRow | string | undefined)[];
  const { subjects } = cellsOf(lists);
  return Array.from({ length: count }, (_, index) => {
    // Some kinds of qualification store the cells one after the other.
    const [subject, score] = entries.slice(index * 2).filter((cell) => typeof cell === 'string');
    const entry = entries[index];
    const row = typeof entry === 'object' && entry ? entry : { subject, score };
    const option =
      subjects.find((one) => idOf(one) === row.subject) ??
      subjects.find((one) => labelOf(one) === row.subject);
    return { ...row, subject: option ? idOf(option) : '', score: String(row.score ?? '') };
  });
}

/** Why the score of a row is refused, or the empty string. An empty score has no message. */
export function scoreProblem(score: string, lists: SubjectLists): string {
  const { scores, hasScoreList } = cellsOf(lists);
  return !score || hasScoreList ? '' : numberProblem(score, boundsOf(scores));
}

/** `taken`: the subjects of another question, which these rows may not repeat. */
export function areRowsValid(
  rows: OipSubjectRow[],
  lists: SubjectLists,
  type: string,
  taken: string[],
): boolean {
  const { scores, hasScoreList } = cellsOf(lists);
  const isComplete = ({ subject, score, subjectStatus, completionDate }: OipSubjectRow) =>
    subject &&
    (hasScoreList ? scores.some((one) => labelOf(one) === score) : score && !scoreProblem(score, lists)) &&
    (type !== QUALIFICATION.aLevel || (subjectStatus && completionDate));
  const subjects = rows.map(({ subject }) => subject).filter((subject) => !taken.includes(subject));
  return rows.every(isComplete) && new Set(subjects).size === rows.length;
}

/** The rows as the record holds them for this kind of qualification. */
export function storedRows(rows: OipSubjectRow[], lists: SubjectLists, type: string): Answer {
  if (type === QUALIFICATION.aLevel) return rows;
  const { scores, hasScoreList } = cellsOf(lists);
  const stored = rows.map(({ subject, score }): OipSubjectRow => {
    if (!hasScoreList) return { subject, score: String(parseNumber(score)) };
    const option = scores.find((one) => labelOf(one) === score);
    return { subject, score, rank: option ? idOf(option) : '' };
  });
  return WITH_ROWS.includes(type) ? stored : stored.flatMap(({ subject, score }) => [subject, score]);
}

/** The second line of an A level row: "A - Completed - 06/2024". */
export function rowSummary({ score, subjectStatus = '', completionDate = '' }: OipSubjectRow): string {
  const { month, year } = dateParts(completionDate);
  return `${score} - ${subjectStatus} - ${month ? `${month}/${year}` : ''}`;
}
