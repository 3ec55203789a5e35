import { LEVEL_IDS } from '../courses/catalogue';
import { START_DATES } from '../courses/start-dates';

/** Where students come from. */
const HOME_COUNTRIES =
  'AE AU BD BH BR CA CN CO DE EG ES ET FR GB GH HK ID IE IN IT JO JP KE KR KW KZ LK MA MM MX MY NG NP NZ OM PE PH PK QA SA SG TH TR TW TZ UA UG US UZ VN ZA ZM ZW';

const nameOfCountry = new Intl.DisplayNames(['en'], { type: 'region' });

export const homeCountries = HOME_COUNTRIES.split(' ')
  .map((code) => ({ code, name: nameOfCountry.of(code) ?? code }))
  .sort((a, b) => a.name.localeCompare(b.name));

/** Where students can go. Only the first ones have courses in the catalogue. */
export const destinations = ['AU', 'CA', 'IE', 'NZ', 'GB', 'US', 'DE', 'NL', 'FR', 'MY', 'AE', 'SG'].map(
  (code) => ({
    code,
    name: nameOfCountry.of(code) ?? code,
  }),
);

export const studyLevels = [
  { id: LEVEL_IDS.Undergraduate, name: 'Undergraduate', needsQualification: true },
  { id: LEVEL_IDS.Postgraduate, name: 'Postgraduate', needsQualification: true },
  { id: '3', name: 'Foundation', needsQualification: false },
];

const FIRST_START_YEAR = Number(START_DATES[0]?.slice(-4));

/** A year keeps its id when the first one drops out of the list. */
export const intakeYears = [0, 1, 2]
  .map((years) => FIRST_START_YEAR + years)
  .map((year) => ({ id: String(year - 2025), year: String(year) }));

/** The earliest year, as students have it in their preferences. */
export const nextIntakeYear = intakeYears
  .slice(0, 1)
  .map(({ id, year }) => ({ intake_year_id: id, intake_year: year }));
