/*
 * Checks that the profile, the enquiry form and the application share one set of personal details.
 * Each test writes through one of them, with `save`, `saveProfile` or `remember`, and reads
 * through another. Each starts with its own `Students`, so no answers carry over between tests.
 */
import type { StudentRecord } from '../../src/wire/enquiry';
import { personalQuestions, remember } from '../enquiry/personal-details';
import type { Call } from '../operation';
import { profileCards } from '../profile/cards';
import { intakeYears } from '../profile/choices';
import { profileOperations } from '../profile/operations';
import { type Student, Students } from '../students';
import { entriesOf, save } from './answers';
import { type Section, sections } from './definitions';

const newStudent = () => new Students().add({ email: 'student@example.com' });
/**
 * Holds only the student and the body; the cast hides that the rest is absent, so a handler called
 * this way can use nothing else.
 */
const callOf = (student: Student, body: object) => ({ student, body }) as Call<unknown, unknown>;
/**
 * The personal section always has exactly one entry, even before anything is saved, because
 * `entriesOf` builds it from the record.
 */
const personalSection = (student: Student) => entriesOf(student, sections[0] as Section)[0];
const formAnswer = (student: Student, name: string) =>
  personalQuestions(student).find(({ field }) => field === name)?.answer;

function saveProfile(student: Student, body: object): void {
  profileOperations.find(({ path }) => path.endsWith('update-detail'))?.handle(callOf(student, body));
}

it('shows the birth date and nationality of the profile in the application', () => {
  const student = newStudent();
  // The application writes first, so the later birth date of the profile has to win. The title is
  // not among the shared fields and must survive from the saved entry.
  save(student, { studentBaseInfo: { title: 'Ms', dateOfBirth: '1999-01-02' } });
  saveProfile(student, {
    studentBaseInfo: { dateOfBirth: '2001-05-17' },
    studentAdditionalInfo: { nationalityCode: 'GH' },
  });
  expect(personalSection(student)).toMatchObject({
    title: 'Ms',
    dateOfBirth: '2001-05-17',
    nationalityCode: 'GH',
  });
});

it('shows what the application has saved in the profile and in the enquiry form', () => {
  const student = newStudent();
  save(student, {
    studentBaseInfo: { dateOfBirth: '1999-01-02' },
    studentAdditionalInfo: { nationalityCode: 'KE', primaryFinancialSource: 'Bank loan' },
  });
  const card = profileCards.find(({ component }) => component === 'personal-information');
  // An empty request is enough, as the content is expected to come from the student.
  const request = { module_name: [], component_name: {}, key_attributes: {} };
  expect(card?.content(callOf(student, request))).toMatchObject({
    studentBaseInfo: { dateOfBirth: '1999-01-02', nationalityCode: 'KE' },
  });
  expect(formAnswer(student, 'primaryFinancialSource')).toBe('Bank loan');
});

it('starts the forms from changed preferences, and keeps the funding of the last enquiry', () => {
  const student = newStudent();
  const enquiry: Partial<StudentRecord> = {
    studentAdditionalInfo: { preferredCountryCode: 'CA', primaryFinancialSource: 'Savings' },
    studyPlanDetail: { preferredStudyLevel: 'Undergraduate' },
  };
  // Sets all three answers. The profile change below replaces country and level but names no
  // funding, so 'Savings' has to remain.
  remember(student, enquiry);
  saveProfile(student, {
    studyPlanDetail: {
      preferredStudyCountrySet: [{ country_id: 'GB', country_name: 'United Kingdom' }],
      preferredStudySubjectSet: [],
      preferredStudyLevel: [{ study_level_id: '2', study_level_name: 'Postgraduate' }],
      studyPlanDate: [],
    },
  });
  expect(formAnswer(student, 'preferredCountryCode')).toBe('GB');
  expect(formAnswer(student, 'preferredStudyLevel')).toBe('Postgraduate');
  // Nothing went through `save` in this test, so this value can only come from the student's
  // record.
  expect(personalSection(student)?.['primaryFinancialSource']).toBe('Savings');
});

it.each(['May-', 'Sep ', ''])(
  'starts an enquiry from the year of an earlier start date ("%s2027")',
  (month) => {
    const student = newStudent();
    // Read from `intakeYears`, so the value under test follows that list.
    const year = intakeYears[1]?.year;
    remember(student, { studyPlanDetail: { studyPlanDate: `${month}${year}` } });
    expect(formAnswer(student, 'studyPlanDate')).toBe(year);
  },
);
