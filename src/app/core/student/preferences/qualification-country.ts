import type { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';

/** The country that issued the student's highest qualification. */
export interface IssuedCountry {
  issuedCountry_id: string;
  issuedCountry_name: string;
}

export const unknownCountry = (): IssuedCountry => ({ issuedCountry_id: '', issuedCountry_name: '' });

/**
 * The student's answer, else what the offer pages stored, else the current location; empty strings when nothing is
 * known.
 */
export async function qualificationCountry(storage: KeyValueStorage): Promise<IssuedCountry> {
  const answered = (await storage.get('issuedCountry'))?.issuedCountry[0];
  if (!isBlankOrNull(answered)) return answered;
  const sources = [
    [local.get('preOipCountryCode'), local.get('preOipCountryName')],
    [await storage.get('countryCode'), await storage.get('siteId')],
  ];
  for (const [issuedCountry_id, issuedCountry_name] of sources) {
    if (!isBlankOrNull(issuedCountry_id) && !isBlankOrNull(issuedCountry_name))
      return { issuedCountry_id, issuedCountry_name };
  }
  return unknownCountry();
}
