import { isBlankOrNull } from '@app/core/base/validation/blank';
import type { SamQuestion } from '@wire/application';

export const kindOf = ({ displayFormat }: SamQuestion) => displayFormat?.value;

/** A check box's mapping field can list several paths; the part before the first dot names it. */
export const nameOf = (question: SamQuestion): string =>
  kindOf(question) === 'CHECKBOX' ? question.mappingField.replace(/\..*/, '') : question.mappingField;

export const labelOf = ({ label, mandatory }: SamQuestion): string => `${label ?? ''}${mandatory ? '*' : ''}`;

/** The stored answer, or the empty string. */
export function storedAnswer({ answer }: SamQuestion): string {
  const text = typeof answer === 'object' ? answer?.acceptSms : answer;
  return isBlankOrNull(text) ? '' : String(text);
}
