import type { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { qualificationCountry } from '@app/core/student/preferences/qualification-country';
import { preferenceSummary } from '@app/core/student/preferences/study-preferences';
import type { ComponentKeyAttributes } from '@wire/component-data';

/** What the backend needs to say whether this student can get an offer in principle. */
export async function offerAttributes(storage: KeyValueStorage): Promise<Partial<ComponentKeyAttributes>> {
  const country = await qualificationCountry(storage);
  return {
    geo_country_code: await storage.get('countryCode'),
    website: 'Orlix App',
    score: '1',
    highestQualCountryCode: country.issuedCountry_id,
    highestQualCountryName: country.issuedCountry_name,
  };
}

/** Home pages ask for the preferred countries and subjects, the article page for the countries, the others for neither. */
export async function preferenceAttributes(
  storage: KeyValueStorage,
  moduleType: string,
): Promise<Pick<ComponentKeyAttributes, 'destination' | 'subject_area'>> {
  const isHome = moduleType === 'discover' || moduleType === 'homepage';
  if (!isHome && moduleType !== 'articleDetail') return { destination: [], subject_area: [] };
  const { destcode, subject } = preferenceSummary(await storage.get('UserPreferences'));
  return { destination: destcode, subject_area: isHome ? subject : [] };
}
