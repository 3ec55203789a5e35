import type { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';

/** The country that issued the student's highest qualification. */
export interface IssuedCountry {
  issuedCountry_id: string;
  issuedCountry_name: string;
}

export const unknownCountry = (): IssuedCountry => ({ issuedCountry_id: '', issuedCountry_name: '' });

/** As answered, else as the offer pages have noted it, else where the student is; empty texts when nothing is known. */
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
