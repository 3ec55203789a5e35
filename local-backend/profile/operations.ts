/*
 * Answers the profile requests: reading the education section, listing the options for the
 * editors, and saving changes. The option lists are built once when the module loads and looked up
 * by name. Saving goes through apply, which changes the student in place, so later reads,
 * including those of the profile cards, see the new values.
 */
import {
  type OptionLists,
  OptionsListAnswer,
  OptionsListRequest,
  ProfileUpdateAnswer,
  StudentProfileUpdate,
  UserProfileAnswer,
  UserProfileRequest,
} from '../../src/wire/profile';
import { articles } from '../content/library';
import { subjects } from '../courses/catalogue';
import { forgetStudyPlan } from '../enquiry/personal-details';
import { qualificationsOf } from '../offers/qualifications';
import { storeRecord } from '../offers/standing';
import { operation } from '../operation';
import type { Student } from '../students';
import { destinations, homeCountries, intakeYears, studyLevels } from './choices';

/**
 * Required makes the compiler insist on an entry for each optional key of OptionLists, so a
 * requested name finds its list. The keywords pass through a Set because several articles can
 * share a topic.
 */
const lists: Required<OptionLists> = {
  countriesList: homeCountries.map(({ code, name }) => ({ country_code: code, country: name })),
  studyCountriesList: destinations.map(({ code, name }) => ({
    destination_country_id: code,
    destination_country: name,
  })),
  studyLevelList: studyLevels.map(({ id, name }) => ({
    study_level_id: id,
    study_level_name: name,
    study_levl: name,
  })),
  subjectsList: subjects.map(({ id, name }) => ({
    subject_id: id,
    subject_name: name,
    subject_display_name: '',
    option_desc: name,
  })),
  intakeYear: intakeYears.map(({ id, year }) => ({ intake_year: year, intake_year_id: id })),
  studyLevel2List: ['School certificate', 'Diploma', "Bachelor's Degree", "Master's Degree"].map(
    (study_level) => ({ study_level }),
  ),
  gradeList: ['Percentage', 'GPA out of 4', 'GPA out of 10'].map((grade) => ({ grade })),
  otherOptions: ['Internships available?', 'On campus accommodation?', 'Scholarships available?'].map(
    (option_value) => ({
      option_id: '',
      option_value,
    }),
  ),
  keywordsList: [...new Set(articles.flatMap(({ topic, also }) => (also ? [topic, also] : [topic])))],
};

/**
 * The stored country has a code in front, which is cut off up to the first hyphen only:
 * 'NG-Nigeria' becomes 'Nigeria', and a name with its own hyphen stays whole. A value without a
 * hyphen is kept as it is.
 */
function education(student: Student) {
  const answers = qualificationsOf(student).stored.oipAcademicQualifications;
  const entry = {
    degreeTypeCode: answers?.qualificationType ?? '',
    institutionName: answers?.institution ?? '',
    country: answers?.studyCountry.replace(/^[^-]*-/, '') ?? '',
    grade: answers?.gradeDetails?.finalGradeAchieved ?? '',
  };
  // Without a qualification type the list is empty, so the app does not receive an entry made of
  // blank strings.
  return { title: 'Education', data: answers?.qualificationType ? [entry] : [] };
}

/**
 * Writes only the sections that the update contains; a section left out keeps its stored values.
 */
function apply(student: Student, update: StudentProfileUpdate): void {
  const { studentBaseInfo: base, studyPlanDetail: plan, qualificationDetails, studyRelatedUvoInfo } = update;
  if (base) {
    const { firstName, lastName, dateOfBirth, primaryMobileNumber: phone } = base;
    // Object.assign copies undefined too, so within this section all four fields are replaced
    // together.
    Object.assign(student, { firstName, lastName, dateOfBirth, phone });
  }
  if (update.studentAdditionalInfo) student.nationalityCode = update.studentAdditionalInfo.nationalityCode;
  if (plan) {
    // The preferences are replaced as a whole, not merged with the old ones. They are set before
    // forgetStudyPlan is called, and both happen only when a plan was sent.
    student.preferences = {
      preferredCountryCode: plan.preferredStudyCountrySet,
      subject: plan.preferredStudySubjectSet,
      preferredStudyLevel: plan.preferredStudyLevel,
      studyPlanDate: plan.studyPlanDate,
    };
    forgetStudyPlan(student);
  }
  if (qualificationDetails) storeRecord(student, qualificationDetails);
  if (studyRelatedUvoInfo) student.flags.tapTcAcceptance = studyRelatedUvoInfo.tapTcAcceptance;
}

export const profileOperations = [
  operation('POST', 'v2/mobile-app/user/user-profile', {
    body: UserProfileRequest,
    result: UserProfileAnswer,
    handle({ body, student }) {
      const result = Object.entries(body.component_name).map(([module, descriptors]) => {
        // The requested component name becomes the key, and each one gets the same education
        // answer.
        const parts = descriptors.map((one) => [one['component-name'], education(student)]);
        return [module, Object.fromEntries(parts) as Record<string, unknown>];
      });
      return { status: 200, result: Object.fromEntries(result) as Record<string, Record<string, unknown>> };
    },
  }),
  operation('POST', 'v4/mobile-app/user/user-profile/question-options', {
    body: OptionsListRequest,
    result: OptionsListAnswer,
    // The answer is keyed by the requested names, so a name asked for twice appears once.
    handle: ({ body }) => ({
      result: Object.fromEntries(body.options_list.map((name) => [name, lists[name]])),
    }),
  }),
  operation('POST', 'v4/mobile-app/user/user-profile/update-detail', {
    body: StudentProfileUpdate,
    result: ProfileUpdateAnswer,
    handle({ body, student }) {
      apply(student, body);
      return { status: 200, message: 'Your profile has been updated' };
    },
  }),
];
