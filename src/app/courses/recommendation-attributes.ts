import type { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { qualificationCountry } from '@app/core/student/preferences/qualification-country';
import { allDestinations, intakeYear } from '@app/core/student/preferences/study-preferences';
import type { ComponentKeyAttributes } from '@wire/component-data';

/** What the recommendation engine needs to know about the student. */
export async function recommendationAttributes(
  storage: KeyValueStorage,
): Promise<Partial<ComponentKeyAttributes>> {
  const [preferences, country, geoCountryCode] = await Promise.all([
    storage.get('UserPreferences'),
    qualificationCountry(storage),
    storage.get('countryCode'),
  ]);
  return {
    destination: allDestinations(preferences),
    page_load: '',
    intake_year: intakeYear(preferences),
    website: 'Orlix App',
    score: '1',
    highestQualCountryCode: country.issuedCountry_id,
    highestQualCountryName: country.issuedCountry_name,
    geo_country_code: geoCountryCode,
  };
}
