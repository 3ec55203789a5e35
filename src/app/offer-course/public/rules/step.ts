import type { OipQualificationRecord } from '@wire/qualifications';
import { chosenOption, judge, type Situation } from './answers';
import { isChoice, optionOfAnswer, storedChoice } from './choices';
import { FIELD, idOf, kindOf, type Question } from './question';
import { type Answer, type Author, firstOf, freshRecord, isUnanswered, valueAt, writeAnswer } from './record';
import { entryId, openedIds, questionAt, questionsOf, reachableFrom, type Sheet } from './sheet';
import { countFieldOf } from './subject-rows';

interface Answers {
  sheet: Sheet;
  record: OipQualificationRecord;
}

/** Empties the answers to some questions, and to every other question that writes to the same fields. */
function cleared({ sheet, record }: Answers, questions: readonly Question[], author: Author): Answers {
  const fields = new Set(questions.map(({ mappingField }) => mappingField));
  const ids = [...sheet.roots, ...sheet.followUps]
    .filter(({ mappingField }) => fields.has(mappingField))
    .map(({ questionId }) => questionId);
  const all = <T>(value: T) => Object.fromEntries(ids.map((id) => [id, value]));
  return {
    sheet: {
      ...sheet,
      confirmed: { ...sheet.confirmed, ...all('') },
      drafts: { ...sheet.drafts, ...all(undefined) },
      subjectLists: { ...sheet.subjectLists, ...all(undefined) },
    },
    record: [...fields]
      .filter((field) => !isUnanswered(valueAt(record, field)))
      .reduce((written, field) => writeAnswer(written, field, '', author), record),
  };
}

/** The questions whose answers were given for the previous answer to this one. */
function dependents(sheet: Sheet, question: Question): Question[] {
  const { mappingField } = question;
  const isNewType = mappingField === FIELD.type;
  return [
    ...questionsOf(sheet, [question]).slice(1),
    ...reachableFrom(sheet, question).filter((one) => isNewType || one.mappingField === FIELD.grade),
    ...questionsOf(sheet).filter((one) =>
      kindOf(one) === 'MULTI_VALUE'
        ? countFieldOf(one.mappingField) === mappingField
        : one.mappingField === FIELD.recentBacklogs && mappingField === FIELD.backlogs,
    ),
  ];
}

function hasChanged(question: Question, previous: Answer | undefined, answer: Answer): boolean {
  if (isChoice(question)) return optionOfAnswer(question, previous) !== optionOfAnswer(question, answer);
  const [before, now] = [firstOf(previous), firstOf(answer)];
  return kindOf(question) === 'RANGE' && before && now ? Number(before) !== Number(now) : before !== now;
}

/** An IB student takes six subjects in all: a standard-level count that no longer adds up goes, with its scores. */
function withoutImpossibleCount(situation: Situation, answers: Answers, author: Author): Answers {
  const count = questionAt(answers.sheet, FIELD.standardLevelCount);
  if (!count || isUnanswered(answers.sheet.confirmed[count.questionId])) return answers;
  if (chosenOption({ ...situation, ...answers }, count)) return answers;
  return cleared(answers, [count, ...dependents(answers.sheet, count)], author);
}

/**
 * "Save and next": records the draft of a question, takes out and empties what depended on its previous answer, and
 * cuts the answered list there. `keepsTests` keeps the test results when the kind of qualification changes.
 */
export function confirmAnswer(
  situation: Situation,
  question: Question,
  author: Author,
  keepsTests: boolean,
): Answers {
  const { questionId, mappingField } = question;
  const { answer } = judge(situation, question);
  const previous = situation.sheet.confirmed[questionId];
  let { sheet, record }: Answers = situation;

  if (hasChanged(question, previous, answer)) {
    ({ sheet, record } = cleared({ sheet, record }, dependents(sheet, question), author));
    // The first answer replaces no qualification, so tests entered before it stay.
    if (mappingField === FIELD.type)
      record = freshRecord(record, author.level, keepsTests || isUnanswered(previous));
    // These are the conditions under which the backend has put the lists together.
    if (mappingField === FIELD.gradeType || mappingField === FIELD.certificate)
      sheet = { ...sheet, subjectLists: {} };
  }

  const option = isChoice(question) ? chosenOption(situation, question) : undefined;
  record = writeAnswer(record, mappingField, answer, author, option && idOf(option));
  sheet = { ...sheet, confirmed: { ...sheet.confirmed, [questionId]: answer } };

  const opened = openedIds(sheet, question);
  const cut = sheet.answered.findIndex((entry) => entryId(entry) === questionId);
  const earlier = cut < 0 ? sheet.answered : sheet.answered.slice(0, cut);
  const entry = { [questionId]: opened.length ? [...opened] : '' };
  sheet = { ...sheet, answered: isUnanswered(answer) ? earlier : [...earlier, entry] };
  return mappingField === FIELD.subjectCount
    ? withoutImpossibleCount(situation, { sheet, record }, author)
    : { sheet, record };
}

/** Writes the answers that came with the questions into the record: the next save replaces the whole record. */
export function adoptAnswers(
  sheet: Sheet,
  record: OipQualificationRecord,
  author: Author,
): OipQualificationRecord {
  return questionsOf(sheet).reduce((written, question) => {
    const answer = sheet.confirmed[question.questionId] ?? '';
    const isRecorded = JSON.stringify(answer) === JSON.stringify(valueAt(written, question.mappingField));
    if (isUnanswered(answer) || isRecorded) return written;
    const option = isChoice(question) ? optionOfAnswer(question, answer) : undefined;
    const value = option ? storedChoice(question, option) : answer;
    return writeAnswer(written, question.mappingField, value, author, option && idOf(option));
  }, record);
}
