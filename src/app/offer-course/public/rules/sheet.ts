import type { AnsweredQuestions, OipMultiValueMapping } from '@wire/offers';
import type { OipQualificationRecord, OipSubjectRow } from '@wire/qualifications';
import { isChoice, keyOf, optionOfAnswer } from './choices';
import { FIELD, kindOf, type Question } from './question';
import { type Answer, firstOf, isUnanswered, valueAt } from './record';

/**
 * What a slide shows while the student edits: typed text, the key of a chosen option, "2024-06" for a date, "true" or
 * "false" for a single box, the keys of ticked boxes, or subject rows.
 */
export type Draft = string | readonly string[] | readonly OipSubjectRow[];

/** The questions of one form and what has been answered. Never changed in place. All maps are by question id. */
export interface Sheet {
  /** Asked whatever the answers are. */
  roots: readonly Question[];
  followUps: readonly Question[];
  answered: AnsweredQuestions;
  /** The answers as the record holds them. */
  confirmed: Readonly<Record<number, Answer | undefined>>;
  /** Only where the student has edited since. */
  drafts: Readonly<Record<number, Draft | undefined>>;
  subjectLists: Readonly<Record<number, OipMultiValueMapping | undefined>>;
}

export const EMPTY_SHEET: Sheet = {
  roots: [],
  followUps: [],
  answered: [],
  confirmed: {},
  drafts: {},
  subjectLists: {},
};

export const entryId = (entry: AnsweredQuestions[number]): number => Number(Object.keys(entry)[0]);

/**
 * A question starts from its own `answers`, else from the record. While the record holds answers whose save has failed
 * it is the newer of the two, and counts first.
 */
export function openSheet(
  roots: readonly Question[],
  followUps: readonly Question[],
  answered: AnsweredQuestions,
  record: OipQualificationRecord,
  isRecordNewer = false,
): Sheet {
  const answerTo = ({ mappingField, answers }: Question) => {
    const recorded = valueAt(record, mappingField) as Answer | undefined;
    return isRecordNewer && recorded !== undefined
      ? recorded
      : ([answers, recorded].find((one) => !isUnanswered(one)) ?? '');
  };
  const confirmed = Object.fromEntries(
    [...followUps, ...roots].map((one) => [one.questionId, answerTo(one)]),
  );
  let sheet: Sheet = { ...EMPTY_SHEET, roots, followUps, answered, confirmed };
  // An answered follow-up whose parent belongs to another form comes first.
  for (const id of answered.map(entryId)) {
    const orphan = followUps.find(({ questionId }) => questionId === id);
    const isListed = questionsOf(sheet).some(({ questionId }) => questionId === id);
    const hasParentHere = roots.some((root) => reachableFrom(sheet, root).some((one) => one === orphan));
    if (orphan && !isListed && !hasParentHere) sheet = { ...sheet, roots: [orphan, ...sheet.roots] };
  }
  return sheet;
}

const followUpsWith = (sheet: Sheet, ids: readonly number[]): Question[] =>
  ids.flatMap((id) => sheet.followUps.find(({ questionId }) => questionId === Number(id)) ?? []);

/** The ids of the follow-up questions that a question's confirmed answer opens. */
export function openedIds(sheet: Sheet, question: Question): readonly number[] {
  const answer = sheet.confirmed[question.questionId];
  if (!isChoice(question) && kindOf(question) !== 'CHECKBOX') return [];
  return optionOfAnswer(question, answer)?.optionReferenceQuestions ?? [];
}

/** `from` and all that follows from it, depth first. A question is listed once, even if the form has a cycle. */
function unfold(from: readonly Question[], childrenOf: (question: Question) => Question[]): Question[] {
  const listed = new Map<number, Question>();
  const add = (question: Question) => {
    if (listed.has(question.questionId)) return;
    listed.set(question.questionId, question);
    childrenOf(question).forEach(add);
  };
  from.forEach(add);
  return [...listed.values()];
}

/** The question slides in order: each question is followed by what its answer has opened. */
export const questionsOf = (sheet: Sheet, from = sheet.roots): Question[] =>
  unfold(from, (parent) =>
    followUpsWith(sheet, openedIds(sheet, parent)).map((one) =>
      one.groupName ? one : { ...one, groupName: parent.groupName },
    ),
  );

/** The follow-up questions that any answer to a question could open, on all levels. */
export const reachableFrom = (sheet: Sheet, question: Question): Question[] =>
  unfold([question], ({ options = [] }) =>
    followUpsWith(sheet, [...new Set(options.flatMap((one) => one.optionReferenceQuestions ?? []))]),
  ).slice(1);

export const questionAt = (sheet: Sheet, field: string): Question | undefined =>
  questionsOf(sheet).find(({ mappingField }) => mappingField === field);

/** The student's edit, or else the confirmed answer in the form of a draft. */
export function draftOf(sheet: Sheet, question: Question): Draft {
  const edited = sheet.drafts[question.questionId];
  if (edited !== undefined) return edited;
  const answer = sheet.confirmed[question.questionId];
  if (kindOf(question) === 'MULTI_VALUE') return [answer ?? []].flat() as OipSubjectRow[];
  const hasBoxes = kindOf(question) === 'CHECKBOX' && Boolean(question.options?.length);
  if (!isChoice(question) && !hasBoxes) return firstOf(answer);
  const fallback = kindOf(question) === 'SELECT_BOX' ? question.defaultAnswer : '';
  const wanted = isUnanswered(answer) ? fallback : answer;
  // A select without options has one fixed answer.
  if (!question.options?.length) return firstOf(wanted);
  const keys = [optionOfAnswer(question, wanted) ?? []].flat().map((one) => keyOf(question, one));
  return hasBoxes ? keys : (keys[0] ?? '');
}

export function withDraft(sheet: Sheet, question: Question, draft: Draft): Sheet {
  const drafts = { ...sheet.drafts, [question.questionId]: draft };
  const before = draftOf(sheet, question);
  if (question.mappingField === FIELD.status && draft && before !== draft) {
    // The dates were given for the status that was confirmed, so they come back with it.
    const confirmed = draftOf({ ...sheet, drafts: {} }, question);
    for (const field of confirmed ? [FIELD.startDate, FIELD.endDate] : []) {
      const date = questionAt(sheet, field);
      if (date) drafts[date.questionId] = draft === confirmed ? undefined : '';
    }
  }
  return { ...sheet, drafts };
}

/** The index of the question that was answered last, or -1. */
export function lastAnsweredIndex(sheet: Sheet): number {
  const ids = sheet.answered.map(entryId);
  return questionsOf(sheet).reduce(
    (last, { questionId }, index) => (ids.includes(questionId) ? index : last),
    -1,
  );
}
