import { PreferredCountry, PreferredIntakeYear, PreferredStudyLevel, PreferredSubject } from './preferences';
import { list, optional, record, text, Type, type Static } from './record';

const title = optional(text);
const oneOrMany = optional(Type.Union([text, list(text)]));

export const ProfileHeader = record({ title });
export type ProfileHeader = Static<typeof ProfileHeader>;

/** Each of the four preference cards gets its own list only. */
export const PreferenceCardAnswer = record({
  title,
  preferredStudyCountrySet: optional(list(PreferredCountry)),
  preferredStudyLevel: optional(list(PreferredStudyLevel)),
  subjects: optional(list(PreferredSubject)),
  intakeYear: optional(list(PreferredIntakeYear)),
});
export type PreferenceCardAnswer = Static<typeof PreferenceCardAnswer>;

export const PersonalInformation = record({
  title: text,
  firstName: optional(text),
  lastName: optional(text),
  /** "yyyy-MM-dd", possibly followed by a time. */
  dateOfBirth: optional(text),
  nationalityCode: optional(text),
  /** Dial code, one space, national number. */
  primaryMobileNumber: optional(text),
});
export type PersonalInformation = Static<typeof PersonalInformation>;

export const PersonalInformationAnswer = record({ studentBaseInfo: PersonalInformation });

/** Without a recorded qualification the block is an empty object. */
export const EducationCardAnswer = record({
  title,
  oipAcademicQualifications: optional(
    record({
      studyCountry: optional(text),
      qualificationType: oneOrMany,
      majorSubjects: oneOrMany,
      gradeDetails: optional(record({ finalGradeAchieved: optional(Type.Union([text, Type.Number()])) })),
    }),
  ),
});
export type EducationCardAnswer = Static<typeof EducationCardAnswer>;

/** A result also has its value, in the property that `key` names. */
export const TestResultItem = Type.Object({ key: text, subTitle: text });
export type TestResultItem = Static<typeof TestResultItem>;

/** Also holds each test's list of results, under the test's `key`. */
export const TestResults = Type.Object({
  id: optional(text),
  englishTestType: optional(list(TestResultItem)),
  admissionTestType: optional(list(TestResultItem)),
});
export type TestResults = Static<typeof TestResults>;

export const TestCardAnswer = record({
  title,
  oipEnglishLanguageProficiencyTestResults: optional(TestResults),
  oipAdmissionTestDetails: optional(TestResults),
});
export type TestCardAnswer = Static<typeof TestCardAnswer>;

/** What "user-profile" answers for the component "academic-education". */
export interface EducationHistory {
  title: string;
  data: { degreeTypeCode: string; institutionName: string; country: string; grade: string }[];
}

declare module './widget-answers' {
  interface WidgetAnswers {
    'profile/title': ProfileHeader;
    'profile/preference': PreferenceCardAnswer;
    'profile/personal-information': Static<typeof PersonalInformationAnswer>;
    'profile/education': EducationCardAnswer;
    'profile/test': TestCardAnswer;
  }
}
