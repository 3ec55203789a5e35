/*
 * Supplies the content of the profile page's cards from what is held on the student. Preferences
 * and personal details come straight from the student's fields; education and tests come from the
 * stored record that qualificationsOf gives. Each entry goes through card, which turns a function
 * of the student into a component, and testResults shapes both kinds of test. The cards only read;
 * apply in operations.ts writes the same fields.
 */
import type { Static, TSchema } from '@sinclair/typebox';
import { MicroComponentRequest } from '../../src/wire/component-data';
import {
  EducationCardAnswer,
  PersonalInformationAnswer,
  PreferenceCardAnswer,
  ProfileHeader,
  TestCardAnswer,
} from '../../src/wire/profile-cards';
import { qualificationsOf } from '../offers/qualifications';
import { component, onPages } from '../operation';
import type { Student } from '../students';
import { testResults } from './test-results';

/**
 * Adds the module prefix and the shared request schema, so section 'interests' becomes
 * 'app-module-interests'. The call's student is read even for a card that ignores it, so each card
 * responds with 404 when there is no record.
 */
const card = <Result extends TSchema>(
  section: string,
  name: string,
  result: Result,
  content: (student: Student) => Static<Result>,
) =>
  component(`app-module-${section}`, name, MicroComponentRequest, result, ({ student }) => content(student));

function education(student: Student): EducationCardAnswer['oipAcademicQualifications'] {
  const answers = qualificationsOf(student).stored.oipAcademicQualifications;
  // A record can hold a study country before a qualification type is chosen, as for the sample
  // student Amara. The card then gets an empty object instead of a half-filled one.
  if (!answers?.qualificationType) return {};
  const { studyCountry, qualificationType, majorSubjects, gradeDetails } = answers;
  return {
    studyCountry,
    qualificationType,
    majorSubjects,
    gradeDetails: { finalGradeAchieved: gradeDetails?.finalGradeAchieved },
  };
}

/**
 * Each section and name matches a module and component listed in profileLayout. The title is bound
 * to 'user-profile' because quick-match.ts answers the same header name for its own pages.
 */
export const profileCards = [
  onPages(
    ['user-profile'],
    card('header', 'title', ProfileHeader, () => ({ title: 'Your profile' })),
  ),
  card('interests', 'countries', PreferenceCardAnswer, ({ preferences }) => ({
    preferredStudyCountrySet: preferences.preferredCountryCode,
  })),
  card('interests', 'subject-areas', PreferenceCardAnswer, ({ preferences }) => ({
    title: 'Subjects',
    subjects: preferences.subject,
  })),
  // The app picks the editor's mode by these two titles.
  card('interests', 'study-level', PreferenceCardAnswer, ({ preferences }) => ({
    title: 'Study level',
    preferredStudyLevel: preferences.preferredStudyLevel,
  })),
  card('interests', 'intake-year', PreferenceCardAnswer, ({ preferences }) => ({
    title: 'Intake year',
    intakeYear: preferences.studyPlanDate,
  })),
  card('details', 'personal-information', PersonalInformationAnswer, (student) => ({
    studentBaseInfo: {
      title: 'Personal information',
      firstName: student.firstName,
      lastName: student.lastName,
      primaryMobileNumber: student.phone,
      dateOfBirth: student.dateOfBirth,
      nationalityCode: student.nationalityCode,
    },
  })),
  card('education', 'education', EducationCardAnswer, (student) => ({
    title: 'Highest qualification',
    oipAcademicQualifications: education(student),
  })),
  card('education', 'english-language-test', TestCardAnswer, (student) => ({
    title: 'English language test',
    oipEnglishLanguageProficiencyTestResults: testResults(
      qualificationsOf(student).stored.oipEnglishLanguageProficiencyTestResults,
      'englishTestType',
    ),
  })),
  card('education', 'admission-test', TestCardAnswer, (student) => ({
    title: 'Admission test',
    oipAdmissionTestDetails: testResults(
      qualificationsOf(student).stored.oipAdmissionTestDetails,
      'admissionTestType',
    ),
  })),
];
