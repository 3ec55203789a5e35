/*
 * Describes three exchanges around the student's profile: reading the data of components, fetching
 * option lists for choosers and saving a change. The answer to a read is nested by module and
 * component name and leaves the contents unknown, so a reader has to check them before use. The
 * update reuses the preference and qualification schemas, and so follows any change to them.
 */
import { MicroComponentDescriptor } from './component-data';
import { snakeIds } from './identity';
import { PreferredCountry, PreferredIntakeYear, PreferredStudyLevel, PreferredSubject } from './preferences';
import { OipQualificationRecord } from './qualifications';
import { list, nullable, oneOf, optional, record, text, Type, type Static } from './record';

/**
 * optional() lets a key be left out without changing what it may hold, so the three ids follow the
 * snakeIds rules whenever they are sent.
 */
export const UserProfileRequest = record({
  // The profile page itself sends only the e-mail.
  student_uuid: optional(snakeIds.student_uuid),
  email: snakeIds.email,
  device_uuid: optional(snakeIds.device_uuid),
  cognito_uuid: optional(snakeIds.cognito_uuid),
  module_name: list(text),
  component_name: Type.Record(text, list(MicroComponentDescriptor)),
});
export type UserProfileRequest = Static<typeof UserProfileRequest>;

/** The data of each component, by module name and component name. */
export const UserProfileAnswer = record({
  status: optional(Type.Number()),
  result: Type.Record(text, Type.Record(text, Type.Unknown())),
});
export type UserProfileAnswer = Static<typeof UserProfileAnswer>;

/** Every list that a chooser can ask for, by its name. */
export const OptionLists = record({
  countriesList: optional(list(record({ country_code: text, country: text }))),
  studyCountriesList: optional(list(record({ destination_country_id: text, destination_country: text }))),
  studyLevelList: optional(list(record({ study_level_id: text, study_level_name: text, study_levl: text }))),
  subjectsList: optional(
    list(record({ subject_id: text, subject_name: text, subject_display_name: text, option_desc: text })),
  ),
  intakeYear: optional(list(record({ intake_year: text, intake_year_id: text }))),
  studyLevel2List: optional(list(record({ study_level: text }))),
  gradeList: optional(list(record({ grade: text }))),
  otherOptions: optional(list(record({ option_id: text, option_value: text }))),
  keywordsList: optional(list(text)),
});
export type OptionLists = Static<typeof OptionLists>;

/**
 * KeyOf turns the property names of OptionLists into the permitted values, so a list added there
 * can be requested at once. For example, "gradeList" passes and "grades" fails.
 */
export const OptionsListRequest = record({
  ...snakeIds,
  options_list: list(Type.KeyOf(OptionLists)),
});
export type OptionsListRequest = Static<typeof OptionsListRequest>;

/**
 * Every list in OptionLists is optional, so validation does not prove that a requested list has
 * arrived.
 */
export const OptionsListAnswer = record({ result: OptionLists });
export type OptionsListAnswer = Static<typeof OptionsListAnswer>;

/** One kind of change at a time. A change of the study plan states all four preferences. */
export const StudentProfileUpdate = record({
  ...snakeIds,
  studentBaseInfo: optional(
    record({
      firstName: text,
      lastName: text,
      dateOfBirth: text,
      recordCreatedBySystem: text,
      recordUpdatedBySystem: text,
      primaryMobileNumber: text,
    }),
  ),
  studentAdditionalInfo: optional(record({ nationalityCode: text })),
  studyPlanDetail: optional(
    record({
      preferredStudyCountrySet: list(PreferredCountry),
      preferredStudySubjectSet: list(PreferredSubject),
      preferredStudyLevel: list(PreferredStudyLevel),
      studyPlanDate: list(PreferredIntakeYear),
    }),
  ),
  qualificationDetails: optional(OipQualificationRecord),
  correlation_id: optional(nullable(text)),
  studyRelatedUvoInfo: optional(record({ tapTcAcceptance: oneOf('yes'), tapTcDate: text })),
});
/**
 * Each part is optional by itself, so the schema also accepts several at once; keeping to one kind
 * is up to the sender. Inside studentBaseInfo all fields are required: a new first name still
 * travels with the last name, date of birth and mobile number.
 */
export type StudentProfileUpdate = Static<typeof StudentProfileUpdate>;

/** Saved only when `status` is 200. */
export const ProfileUpdateAnswer = record({ status: Type.Number(), message: text });
export type ProfileUpdateAnswer = Static<typeof ProfileUpdateAnswer>;
