import { RegexPatterns } from '@app/core/base/validation/regex-patterns';
import type { Office } from './nearest-office';

export const PHONE_FIELD = 'primary_mobile_number';
export const EMAIL_FIELD = 'primary_email';

/** One question about the student. Each form maps its own wire format to this. */
export interface ContactField {
  /** The mapping field; for a check box, the part before its first dot. */
  name: string;
  kind: 'TEXT_BOX' | 'SELECT_BOX' | 'RADIO_BUTTON' | 'CHECKBOX';
  label: string;
  /** Shown when a mandatory answer is missing. */
  helpText?: string;
  /** Shown in an empty field. */
  placeholder?: string;
  mandatory: boolean;
  maxLength?: number;
  /** In the order in which they are shown. */
  options?: readonly Office[];
  /** Text; the code or text of an option; true for a ticked box; "+91 98…" for the phone number. */
  initial?: string | boolean;
  /** Read-only. */
  locked?: boolean;
  /** Not drawn. Its value is sent, and it never blocks the form. */
  hidden?: boolean;
}

export type ContactValue = string | boolean;
type FieldProblem = 'missing' | 'tooLong' | 'email';

/** Choices are held by their `option_value`. A stored answer that is no longer offered counts as none. */
export function initialValue({ kind, initial, options = [], hidden }: ContactField): ContactValue {
  if (kind === 'CHECKBOX') return initial === true;
  const text = typeof initial === 'string' ? initial : '';
  if (kind === 'TEXT_BOX') return text;
  const option =
    options.find(({ option_value }) => String(option_value) === text) ??
    options.find(({ option_desc }) => option_desc === text);
  return String(option?.option_value ?? (hidden ? text : ''));
}

export function fieldProblem(field: ContactField, value: ContactValue | undefined): FieldProblem | null {
  if (field.hidden || field.locked) return null;
  if (typeof value !== 'string') return field.mandatory && !value ? 'missing' : null;
  if (!value.trim()) return field.mandatory ? 'missing' : null;
  if (field.kind === 'TEXT_BOX' && field.maxLength && value.length > field.maxLength) return 'tooLong';
  return field.name === EMAIL_FIELD && !RegexPatterns.emailValidation.test(value) ? 'email' : null;
}

/** A sorted copy, by character code as the backend's own lists are. */
export const sortedByText = <Option extends Office>(options: readonly Option[]): Option[] =>
  [...options].sort(({ option_desc: a }, { option_desc: b }) => (a < b ? -1 : a > b ? 1 : 0));
