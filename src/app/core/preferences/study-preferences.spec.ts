import type { UserPreferences } from '@wire/preferences';
import { userPreferenceBlock } from './study-preferences';

it('takes a list that the backend has left out for no preference', () => {
  const stored = { subject: [{ subject_id: 'S1', subject_name: 'Law' }] } as UserPreferences;
  expect(userPreferenceBlock(stored, 'NG')).toEqual({
    study_destination: [],
    level_of_study: [],
    subject: ['Law'],
    geo_location: ['NG'],
    intake: [],
  });
});
