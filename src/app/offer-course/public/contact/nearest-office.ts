import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';

export interface Office {
  option_value: string | number;
  option_desc: string;
}

export const OFFICE_FIELD = 'nearestlvoOffice';

/** Students in Nigeria are not asked: the first office serves them all. */
export const isOfficeFixed = (geoCountry: string | null): boolean => geoCountry === 'NG';

/** The `option_value` that the office question starts with, or the empty string when the student has to choose. */
export function officePreset(
  offices: readonly Office[],
  answer: string | null | undefined,
  geoCountry: string | null,
  remembered = local.readJson<Office>('nearestUvoValues'),
): string {
  const wanted = isBlankOrNull(answer) ? String(remembered?.option_value) : answer;
  // Forms store the office by its code or by its name.
  const office = isOfficeFixed(geoCountry)
    ? offices[0]
    : offices.find(({ option_value, option_desc }) => [String(option_value), option_desc].includes(wanted));
  return String(office?.option_value ?? '');
}

/** Keeps the office for the next form that asks for it. */
export function rememberOffice(offices: readonly Office[], value: string): void {
  const office = offices.find(({ option_value }) => String(option_value) === value);
  if (office) local.set('nearestUvoValues', JSON.stringify(office));
}
