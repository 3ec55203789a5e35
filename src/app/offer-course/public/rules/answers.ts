import type { OipOption } from '@wire/offers';
import type { OipQualificationRecord, OipSubjectRow } from '@wire/qualifications';
import { isChoice, keyOf, offeredOptions, storedChoice } from './choices';
import { dateProblem, storedDate } from './dates';
import { type Bounds, boundsOf, numberProblem, parseNumber } from './numbers';
import { FIELD, kindOf, QUALIFICATION, type Question } from './question';
import { type Answer, firstOf, isUnanswered, valueAt } from './record';
import { draftOf, questionAt, questionsOf, type Sheet } from './sheet';
import { areRowsValid, countFieldOf, rowsOf, storedRows } from './subject-rows';

/** Everything that decides what a slide offers and whether its draft is acceptable. */
export interface Situation {
  sheet: Sheet;
  /** Holds the answers of the other forms. */
  record: OipQualificationRecord;
  level: string;
  /** The code of the qualification country. */
  country: string;
  today: Date;
  intakeStart?: string | null;
}

interface Verdict {
  isValid: boolean;
  /** Shown under the field; empty while the answer is merely missing. */
  message: string;
  /** What would be recorded. */
  answer: Answer;
}

export function textOf({ sheet }: Situation, question: Question): string {
  const draft = draftOf(sheet, question);
  return typeof draft === 'string' ? draft : '';
}

/** The present answer to a field: from its slide when this form asks for it, else from the record. */
export function currentValue(situation: Situation, field: string): string {
  const question = questionAt(situation.sheet, field);
  if (!question) return firstOf(valueAt(situation.record, field));
  const option = chosenOption(situation, question);
  if (isChoice(question)) return option ? storedChoice(question, option) : '';
  return textOf(situation, question);
}

export function optionsOf(situation: Situation, question: Question): readonly OipOption[] {
  const { sheet, level, country } = situation;
  if (kindOf(question) === 'SELECT_BOX' && !question.options?.length) {
    const fixed = firstOf(draftOf(sheet, question));
    return fixed ? [{ option_value: fixed, option_desc: fixed }] : [];
  }
  const addsUp =
    question.mappingField === FIELD.standardLevelCount &&
    currentValue(situation, FIELD.type) === QUALIFICATION.ib;
  const higherLevelCount = addsUp ? Number(currentValue(situation, FIELD.subjectCount)) : undefined;
  return offeredOptions(question, { level, country, higherLevelCount });
}

export function chosenOption(situation: Situation, question: Question): OipOption | undefined {
  const keys: readonly unknown[] = [draftOf(situation.sheet, question)].flat();
  return optionsOf(situation, question).find((option) => keys.includes(keyOf(question, option)));
}

/** Recent backlogs are some of all backlogs. */
export function boundsFor(situation: Situation, question: Question): Bounds {
  const bounds = boundsOf(question.options);
  if (question.mappingField !== FIELD.recentBacklogs) return bounds;
  const total = parseNumber(currentValue(situation, FIELD.backlogs));
  return Number.isNaN(total) ? bounds : { ...bounds, max: total };
}

export function subjectRowsOf(situation: Situation, question: Question): OipSubjectRow[] {
  const { sheet } = situation;
  const count = Number(currentValue(situation, countFieldOf(question.mappingField))) || 0;
  return rowsOf(draftOf(sheet, question), count, sheet.subjectLists[question.questionId]);
}

/** A subject taken at higher level can't be taken at standard level too. */
export function subjectsTakenElsewhere(situation: Situation, { mappingField }: Question): string[] {
  const higher = mappingField === FIELD.standardLevelSubjects && questionAt(situation.sheet, FIELD.subjects);
  return higher ? subjectRowsOf(situation, higher).flatMap(({ subject }) => subject || []) : [];
}

function judgeRows(situation: Situation, question: Question): Verdict {
  const rows = subjectRowsOf(situation, question);
  const lists = situation.sheet.subjectLists[question.questionId];
  const type = currentValue(situation, FIELD.type);
  if (!question.mandatory && rows.every(({ subject, score }) => !subject && !score))
    return { isValid: true, message: '', answer: '' };
  const isValid = areRowsValid(rows, lists, type, subjectsTakenElsewhere(situation, question));
  return { isValid, message: '', answer: storedRows(rows, lists, type) };
}

function judgeDate(situation: Situation, question: Question): Pick<Verdict, 'answer' | 'message'> {
  const questions = questionsOf(situation.sheet);
  const previous = questions[questions.findIndex(({ questionId }) => questionId === question.questionId) - 1];
  const draft = textOf(situation, question);
  const message = dateProblem(question.mappingField, draft, {
    ...situation,
    status: currentValue(situation, FIELD.status),
    previousDate:
      previous && kindOf(previous) === 'DATE_PICKER' ? storedDate(textOf(situation, previous)) : '',
  });
  return { answer: storedDate(draft), message };
}

function judgeSingle(situation: Situation, question: Question): Pick<Verdict, 'answer' | 'message'> {
  const text = textOf(situation, question).trim();
  switch (kindOf(question)) {
    case 'DATE_PICKER':
      return judgeDate(situation, question);
    case 'RANGE': {
      const message = text && numberProblem(text, boundsFor(situation, question));
      return { answer: text && String(parseNumber(text)), message };
    }
    case 'TEXT_BOX': {
      const { maxLength = Infinity } = question;
      return {
        answer: text,
        message: text.length > maxLength ? `Please use at most ${maxLength} characters` : '',
      };
    }
    default: {
      if (kindOf(question) === 'CHECKBOX' && !question.options?.length)
        return { answer: text && ['true', 'yes'].includes(text.toLowerCase()), message: '' };
      // Of several ticked boxes the record takes the first.
      const option = chosenOption(situation, question);
      return { answer: option ? storedChoice(question, option) : '', message: '' };
    }
  }
}

/** Whether the student may go on from a question, and what that would record. */
export function judge(situation: Situation, question: Question): Verdict {
  if (kindOf(question) === 'MULTI_VALUE') return judgeRows(situation, question);
  const { answer, message } = judgeSingle(situation, question);
  const mayBeEmpty =
    !question.mandatory || (kindOf(question) === 'CHECKBOX' && Boolean(question.options?.length));
  return { isValid: !message && (mayBeEmpty || !isUnanswered(answer)), message, answer };
}

/** The index of the first question that still needs the student, or -1. */
export function firstGap(situation: Situation): number {
  const { sheet } = situation;
  return questionsOf(sheet).findIndex((question) => {
    const { isValid, answer } = judge(situation, question);
    return !isValid || (!isUnanswered(answer) && isUnanswered(sheet.confirmed[question.questionId]));
  });
}
