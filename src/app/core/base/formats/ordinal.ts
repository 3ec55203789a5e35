/** "st", "nd", "rd" or "th". */
export function ordinalSuffix(number: number | string): string {
  const rest = Math.abs(Number(number)) % 100;
  if (rest >= 11 && rest <= 13) return 'th';
  return ['th', 'st', 'nd', 'rd'][rest % 10] ?? 'th';
}

/** "12th"; empty without a number. */
export const ordinal = (number: number | string | undefined): string =>
  number ? `${number}${ordinalSuffix(number)}` : '';
