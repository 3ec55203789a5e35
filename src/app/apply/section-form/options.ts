/*
 * Converts between a question's options, the values that are sent for them and the choices that
 * are shown. `valueOf` fixes the value of an option, `choicesOf` uses that value as the choice's
 * id, and `chosenOption` leads back from a value to its option. They all read the text through
 * `textOf`, so an option has the same text in both directions.
 */
import type { Choice } from '@app/ui/chip-group';
import type { SamQuestion, SamQuestionOption } from '@wire/application';
import { isRepeatable } from '../groups';
import { kindOf } from '../questions';

export const OTHER_TEST = 'Others';

const SENT_AS_CODE = ['status', 'preferredCountryCode', 'nationalityCode', 'countryOfBirthCode'];
const SORTED_WHEN_MANDATORY = ['primaryFinancialSource', 'occupationalLevel'];

/**
 * The label is tested first, so an option labelled "Others" keeps that text even if its
 * description differs.
 */
const textOf = ({ option_desc, option_label }: SamQuestionOption): string =>
  option_label === OTHER_TEST ? OTHER_TEST : option_desc || option_label || '';

/** Most choices are sent by their text. A country is a code, except in employment and education entries. */
export function valueOf({ mappingField, groupId }: SamQuestion, option: SamQuestionOption): string {
  const isCode = mappingField === 'country' ? !isRepeatable(groupId) : SENT_AS_CODE.includes(mappingField);
  return isCode ? String(option.option_value) : textOf(option);
}

/** Unless `exact`, a test that the list lacks counts as its last option, "Others". */
export function chosenOption(
  { options, mappingField }: SamQuestion,
  value: string,
  { exact = false } = {},
): SamQuestionOption | undefined {
  // Without this check an unanswered `testName` would fall through to the last option and count as
  // "Others".
  if (!value || !options) return undefined;
  return (
    options.find((option) => textOf(option) === value) ??
    options.find(({ option_value }) => String(option_value) === value) ??
    (mappingField === 'testName' && !exact ? options.at(-1) : undefined)
  );
}

/** Alphabetical, with "other" last. */
function sortOptions(choices: Choice[]): Choice[] {
  const isOther = ({ text }: Choice) => Number(text.toLowerCase() === 'other');
  return [...choices].sort((a, b) => isOther(a) - isOther(b) || a.text.localeCompare(b.text));
}

export function choicesOf(question: SamQuestion, options = question.options ?? []): Choice[] {
  const { mappingField, mandatory, defaultValue } = question;
  if (!options.length && mandatory && defaultValue && kindOf(question) === 'SELECT_BOX')
    return [{ id: defaultValue, text: defaultValue }];
  // The map keeps one choice per value: a repeated value stays at its first position but takes the
  // last text.
  const texts = new Map(options.map((option) => [valueOf(question, option), textOf(option)]));
  const choices = [...texts].map(([id, text]) => ({ id, text }));
  const isSorted = mandatory
    ? SORTED_WHEN_MANDATORY.includes(mappingField)
    : mappingField === 'reasonForLeaving';
  return isSorted ? sortOptions(choices) : choices;
}
