import type { UserPreferences } from '@wire/preferences';
import { checkPreferences, preferenceSummary, userPreferenceBlock } from './study-preferences';

const countries = [{ country_id: 'GB', country_name: 'UK', onboardingResultFlag: true }];
const years = [{ intake_year_id: '1', intake_year: '2027' }];

it('treats lists that the backend omits as empty', () => {
  const partial = { preferredCountryCode: countries, subject: null } as unknown as UserPreferences;
  expect(userPreferenceBlock(partial, 'NG')).toEqual({
    study_destination: ['UK'],
    level_of_study: [],
    subject: [],
    geo_location: ['NG'],
    intake: [],
  });
  expect(preferenceSummary(partial)).toEqual({
    studyYear: '',
    destcode: [{ country_id: 'GB', country_name: 'UK' }],
    subject: [],
  });
});

it.each([
  ['nothing', null, 'N', 'N'],
  ['a year', { studyPlanDate: years }, 'Y', 'N'],
  [
    'everything',
    {
      studyPlanDate: years,
      preferredCountryCode: countries,
      subject: [{ subject_id: 'L', subject_name: 'Law' }],
      preferredStudyLevel: [{ study_level_id: '1', study_level_name: 'Undergraduate' }],
    },
    'Y',
    'Y',
  ],
])('knows that %s is chosen', (_, preferences, intakeYear, allPreferences) => {
  expect(checkPreferences(preferences as UserPreferences | null)).toEqual({ intakeYear, allPreferences });
});
