/** The national part of a pasted number, or undefined when the field can take the text as it is. */
export function pastedNumber(text: string, code: string, maxDigits: number): string | undefined {
  const number = text.replace(/[\s().-]/g, '').replace(/^00/, '+');
  const fits = number === text && number.length <= maxDigits;
  if (fits || !/^\+?\d+$/.test(number)) return undefined;
  const isLong = number.length > maxDigits && !number.startsWith('+');
  const international = isLong ? `+${number}` : number;
  return code && international.startsWith(code) ? international.slice(code.length) : number;
}
