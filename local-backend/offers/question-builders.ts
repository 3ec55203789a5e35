/*
 * Builds the wire objects of the questionnaires, so that the question lists state only what
 * differs. `question` fills in the defaults, `options` and `range` supply its choices or limits,
 * and `group` wraps the finished questions for a form.
 */
import type { OipFormQuestion, OipOption, OipQuestionGroup } from '../../src/wire/offers';

type Kind = OipFormQuestion['displayFormat']['value'];
/**
 * Leaves out the four members that `question` takes as arguments, so `more` cannot replace them by
 * accident.
 */
type More = Partial<Omit<OipFormQuestion, 'questionId' | 'mappingField' | 'displayFormat' | 'label'>>;

export interface Group {
  fields: OipQuestionGroup;
}

export const ACADEMIC = 'oipAcademicQualifications';
export const ENGLISH = 'oipEnglishLanguageProficiencyTestResults';
export const ADMISSION = 'oipAdmissionTestDetails';

/**
 * `more` is spread last and so wins over the defaults, as with `mandatory: false` or another
 * `defaultValue`. Questions are shown in order of their ids unless it says otherwise.
 */
export const question = (
  questionId: number,
  mappingField: string,
  value: Kind,
  label: string,
  more: More = {},
): OipFormQuestion => ({
  questionId,
  mappingField,
  displayFormat: { value },
  label,
  mandatory: true,
  displaySequence: questionId,
  ...(value === 'SELECT_BOX' && { defaultValue: 'Please select' }),
  ...more,
});

/** Options from code to text, or from texts that are their own codes. `opens` names follow-up questions by code. */
export function options(
  texts: Record<string, string> | string[],
  opens: Record<string, number[]> = {},
): OipOption[] {
  const entries = Array.isArray(texts) ? texts.map((text) => [text, text] as const) : Object.entries(texts);
  return entries.map(([option_value, option_desc], index) => ({
    option_value,
    option_desc,
    option_label: option_desc,
    display_sequence: index + 1,
    optionReferenceQuestions: opens[option_value] ?? [],
  }));
}

/**
 * These are not choices but three numbers in a fixed order: `bounds(0, 9, 0.5)` gives 0, 9 and
 * 0.5.
 */
export const bounds = (min: number, max: number, step: number): OipOption[] =>
  [min, max, step].map((option_value, index) => ({
    option_value,
    option_desc: String(option_value),
    display_sequence: index + 1,
  }));

/** The members of a "RANGE" question. */
export const range = (min: number, max: number, step: number): More => ({
  options: bounds(min, max, step),
  defaultValue: `${min} - ${max}`,
});

export const group = (groupId: number, groupName: string, questions: OipFormQuestion[]): Group => ({
  fields: { groupId, groupName, groupSequence: groupId, questions },
});
