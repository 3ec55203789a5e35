import { subjectCriteria } from './subject-request';

const stored = {
  studyCountriesFilters: [{ country_id: 'CA' }],
  studyLevelFilters: [{ study_level_id: '2', study_level_name: 'Postgraduate' }],
  internship: 'Y',
};
const NO_SUBJECT = [{ subject_id: '', subject_name: '' }];

it.each([
  [
    'a free text',
    ' ',
    false,
    { subject_keyword: 'Law', subjects: NO_SUBJECT, country: stored.studyCountriesFilters },
  ],
  [
    'a subject',
    'S5',
    false,
    { subject_keyword: '', subjects: [{ subject_id: 'S5', subject_name: 'Law' }], internship: '' },
  ],
  [
    'an institution',
    'I101',
    true,
    { subject_keyword: '', subjects: NO_SUBJECT, country: [], qualification: stored.studyLevelFilters },
  ],
])('asks for %s', (_, subjectCode, isInstitution, expected) => {
  expect(subjectCriteria({ subjectCode, subjectName: 'Law', isInstitution }, stored, {})).toMatchObject(
    expected,
  );
});
