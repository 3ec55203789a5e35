import { readDay } from '@app/core/base/dates/calendar-day';
import type { SamQuestion, SamQuestionOption, SamSectionsForm } from '@wire/application';
import { kindOf, storedAnswer } from '../questions';
import { chosenOption, valueOf } from './options';

export interface Section {
  title: string;
  groupId: number;
  questions: SamQuestion[];
  /** The questions that options can bring in. */
  references: SamQuestion[];
}

/** A listed question with its current value, in the form in which it is sent. Dates are "yyyy-MM-dd". */
export interface Row {
  question: SamQuestion;
  value: string;
  /** The question, and its option, that brought this one in. */
  parent?: { question: SamQuestion; option: SamQuestionOption };
}

/** What the student has entered, by question id. It outlives a question that leaves the list. */
export type Edits = Readonly<Record<string, string | undefined>>;

export function sectionOf(form: SamSectionsForm['enquiryForm'] | undefined): Section | undefined {
  const section = form?.sections?.[0];
  const group = section?.groups?.[0];
  if (!section || !group) return undefined;
  const heading = { title: section.sectionName, groupId: Number(group.groupId) };
  if (section.sectionName === 'Address')
    return { ...heading, questions: section.groups.flatMap(({ questions }) => questions), references: [] };
  const references = (form.includes?.referenceQuestions ?? []).map(({ question }) => question);
  return { ...heading, questions: group.questions, references };
}

export function initialValue(question: SamQuestion): string {
  const { mandatory, mappingField, defaultAnswer, options, displayFlag } = question;
  const answer = storedAnswer(question);
  const asOption = (text: string) => {
    const option = chosenOption(question, text, { exact: true });
    return option ? valueOf(question, option) : text;
  };
  if (!displayFlag) return answer;
  switch (kindOf(question)) {
    case 'DATE_PICKER':
      return readDay(answer);
    case 'RADIO_BUTTON':
      return mandatory ? '' : asOption(answer);
    case 'CHECKBOX':
      return answer === 'yes' ? 'yes' : 'no';
    case 'SELECT_BOX': {
      const hasDefault =
        mandatory &&
        options?.length &&
        !['occupationalLevel', 'primaryFinancialSource'].includes(mappingField);
      return asOption(answer || (hasDefault && defaultAnswer) || '');
    }
    case 'AJAX':
      return asOption(answer);
    default:
      return answer;
  }
}

export function childrenOf({ references }: Section, option: SamQuestionOption | undefined): SamQuestion[] {
  return (option?.optionReferenceQuestions ?? []).flatMap(
    (id) => references.find(({ questionId }) => String(questionId) === String(id)) ?? [],
  );
}

/** The section's questions and, at any depth, those that the current choices bring in, in display order. */
export function rowsOf(section: Section, edits: Edits): Row[] {
  const rows: Row[] = [];
  const add = (question: SamQuestion, parent?: Row['parent']): void => {
    if (rows.some((row) => row.question === question)) return;
    const value = edits[question.questionId] ?? initialValue(question);
    rows.push({ question, value, parent });
    const option = kindOf(question) === 'RADIO_BUTTON' ? undefined : chosenOption(question, value);
    if (option) for (const child of childrenOf(section, option)) add(child, { question, option });
  };
  for (const question of section.questions) add(question);
  return rows.sort((a, b) => a.question.displaySequence - b.question.displaySequence);
}

export const rowNamed = (rows: Row[], name: string): Row | undefined =>
  rows.find(({ question }) => question.mappingField === name);

export const valueNamed = (rows: Row[], name: string): string => rowNamed(rows, name)?.value ?? '';
