import { isBlankOrNull } from '@app/core/base/validation/blank';
import { digitsProblem } from '@app/core/base/validation/numbers';
import type { DialCode } from '@wire/start';

export interface DialLimits {
  min: number;
  max: number;
  /** "on": a new number has to be confirmed with a one-time code. Undefined for an entry without limits. */
  otp?: 'on' | 'off';
}

type PhoneProblem = 'empty' | 'leadingZero' | 'invalid' | 'noDialCode';

/** Splits a stored phone answer such as "+91 9876543210". */
export function phoneParts(stored: string | null | undefined): { code: string; number: string } {
  const [first = '', ...rest] = isBlankOrNull(stored) ? [] : stored.trim().split(/\s+/);
  const hasCode = rest.length > 0 || first.startsWith('+');
  return hasCode ? { code: first, number: rest.join('') } : { code: '', number: first };
}

export function dialLimits(entry: DialCode | undefined): DialLimits {
  if (!entry?.minLength || !entry.turnOffOtp) return { min: 0, max: 25 };
  return { min: Number(entry.minLength), max: Number(entry.maxLength) || 25, otp: entry.turnOffOtp };
}

export function phoneProblem(code: string, number: string, { min, max }: DialLimits): PhoneProblem | null {
  if (!number) return 'empty';
  const problem = digitsProblem(number);
  if (problem) return problem;
  if (number.length < min || number.length > max) return 'invalid';
  return code ? null : 'noDialCode';
}
