import { RegexPatterns } from './regex-patterns';

/** Why a string is not a phone number without its dial code, or null. */
export function digitsProblem(text: string): 'leadingZero' | 'invalid' | null {
  if (text.startsWith('0')) return 'leadingZero';
  return RegexPatterns.numbersOnly.test(text) ? null : 'invalid';
}

/** A plain remainder fails for decimal steps: 0.3 % 0.1 is not 0. */
export function isMultipleOf(step: number, value: number): boolean {
  const steps = value / step;
  return Math.abs(steps - Math.round(steps)) < 1e-7;
}
