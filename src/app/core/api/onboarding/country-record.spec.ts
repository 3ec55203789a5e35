import { degreeTemplate } from '../../student/qualifications/templates';
import { countryRecord } from './country-record';

const answers = {
  oipAcademicQualifications: { id: '', studyCountry: 'IN-India', qualificationType: 'Diploma' },
  oipEnglishLanguageProficiencyTestResults: { id: '7' },
};
const english = { oipEnglishLanguageProficiencyTestResults: { id: '7' } };

it.each([
  ['a first record for a degree', 'Postgraduate', '', {}, "Bachelor's Degree"],
  [
    'a first record for school leavers',
    'Undergraduate',
    'Undergraduate',
    {},
    'International Baccalaureate (IB)',
  ],
  ['no record for other levels', 'Foundation', '', {}, undefined],
  ['the stored answers where the level is the same', 'Postgraduate', 'Postgraduate', answers, 'Diploma'],
  ['the stored answers where the backend has no level', 'Postgraduate', '', answers, 'Diploma'],
  [
    'a new record for a new level',
    'Undergraduate',
    'Postgraduate',
    answers,
    'International Baccalaureate (IB)',
  ],
  ['a degree for any other new level', 'Foundation', 'Undergraduate', answers, "Bachelor's Degree"],
  ['nothing where the stored answers are unknown', 'Postgraduate', '', null, undefined],
  ['nothing in half a record of a school leaver', 'Undergraduate', 'Undergraduate', english, undefined],
])('saves %s', (_, localLevel, serverLevel, stored, qualification) => {
  const record = countryRecord({ localLevel, serverLevel, stored });
  expect(record?.oipAcademicQualifications?.qualificationType).toBe(qualification);
});

it.each([
  ['missing', english],
  ['null', { ...english, oipAcademicQualifications: null } as object],
])('completes a record whose other section is %s, without losing answers', (_, stored) => {
  const record = countryRecord({ localLevel: 'Postgraduate', serverLevel: 'Postgraduate', stored });
  expect(record).toMatchObject({
    ...english,
    oipAcademicQualifications: { qualificationType: "Bachelor's Degree" },
    oipAdmissionTestDetails: degreeTemplate().oipAdmissionTestDetails,
  });
});
