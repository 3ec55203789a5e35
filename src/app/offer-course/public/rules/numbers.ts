import { isBlankOrNull } from '@app/core/base/validation/blank';
import { isMultipleOf } from '@app/core/base/validation/numbers';
import type { OipOption } from '@wire/offers';

export interface Bounds {
  min?: number;
  max?: number;
  step?: number;
}

/** A "RANGE" question carries its minimum, maximum and step as its first three options. */
export function boundsOf(options: readonly OipOption[] = []): Bounds {
  const [min, max, step] = options.map(({ option_value }) =>
    isBlankOrNull(option_value) ? undefined : Number(option_value),
  );
  return { min, max, step };
}

/** NaN for anything but a plain decimal number. Many keyboards offer only a comma. */
export const parseNumber = (text: string): number =>
  /^-?(\d+[.,]?\d*|[.,]\d+)$/.test(text.trim()) ? Number(text.replace(',', '.')) : NaN;

/** Why a typed number is refused, or the empty string. */
export function numberProblem(text: string, { min = -Infinity, max = Infinity, step }: Bounds): string {
  const number = parseNumber(text);
  if (!(number >= min && number <= max))
    return Number.isFinite(max - min)
      ? `Please enter a number from ${min} to ${max}`
      : 'Please enter a number';
  if (!step || isMultipleOf(step, number)) return '';
  return step === 1 ? 'Please enter a whole number' : `Please enter a number in steps of ${step}`;
}
