import { MarketingAcceptance } from './account';
import { snakeIds } from './identity';
import { PreferredCountry, PreferredIntakeYear, PreferredStudyLevel } from './preferences';
import { list, lowerYesNo, nullable, oneOf, optional, record, text, Type, type Static } from './record';

const filled = optional(text);

/** A student as enquiries, offers and applications describe them. Each sender fills its own part of the fields. */
export const StudentRecord = record({
  studentBaseInfo: record({
    title: filled,
    firstName: filled,
    middleName: filled,
    lastName: filled,
    gender: filled,
    dateOfBirth: filled,
    primaryEmail: filled,
    /** Dialling code, a space and the number. */
    primaryMobileNumber: filled,
    nearestUvoOfficeUpdated: filled,
    recordCreatedBySystem: filled,
    recordUpdatedBySystem: filled,
  }),
  studentAdditionalInfo: record({
    countryOfBirthCode: filled,
    nationalityCode: filled,
    primaryLanguage: filled,
    primaryFinancialSource: filled,
    preferredCountryCode: filled,
    howDidYouHear: filled,
    modeOfCounselling: filled,
    contactMeBy: filled,
  }),
  marketingAcceptance: MarketingAcceptance,
  studyPlanDetail: record({ studyPlanDate: filled, preferredStudyLevel: filled }),
  studyRelatedUvoInfo: record({
    nearestUvoOffice: filled,
    termsAndConditionsAcceptance: lowerYesNo,
    termsAndConditionVersion: optional(nullable(text)),
    siteID: optional(nullable(text)),
  }),
});
export type StudentRecord = Static<typeof StudentRecord>;

/**
 * The message that carries a lead to the counsellors. The backend hands it out as a template and gets it back filled,
 * so it can hold fields that the app does not know.
 */
export const BusinessProcessMessage = Type.Object({
  processName: filled,
  eventType: filled,
  correlationId: optional(nullable(text)),
  messageBody: Type.Record(text, Type.Unknown()),
});
export type BusinessProcessMessage = Static<typeof BusinessProcessMessage>;

export const EnquirySubmission = record({
  ...snakeIds,
  enquiry: record({
    student: optional(StudentRecord),
    businessProcessMessage: BusinessProcessMessage,
  }),
});
export type EnquirySubmission = Static<typeof EnquirySubmission>;

export const EnquiryFormRequest = record({
  country: text,
  website: text,
  student_uuid: snakeIds.student_uuid,
  score: text,
  device_uuid: snakeIds.device_uuid,
  email: snakeIds.email,
  cognito_uuid: snakeIds.cognito_uuid,
  user_preferences: record({
    preferredCountryCode: list(PreferredCountry),
    preferredStudyLevel: list(PreferredStudyLevel),
    studyPlanDate: list(PreferredIntakeYear),
  }),
});
export type EnquiryFormRequest = Static<typeof EnquiryFormRequest>;

export const EnquiryFormOption = record({ option_value: text, option_desc: text });
export type EnquiryFormOption = Static<typeof EnquiryFormOption>;

export const EnquiryFormQuestion = record({
  mapping_field: text,
  display_format: record({ value: oneOf('TEXT_BOX', 'SELECT_BOX', 'CHECKBOX', 'RADIO_BUTTON') }),
  label: text,
  help_text: text,
  default_value: text,
  mandatory: Type.Boolean(),
  max_length: optional(Type.Number()),
  options: optional(list(EnquiryFormOption)),
  /** What the student has answered before; of the marketing question, an object. */
  answers: optional(Type.Union([text, record({ acceptSms: lowerYesNo })])),
  /** If not blank, the question is already answered and is not shown. */
  answer: optional(text),
  country_id: optional(text),
});
export type EnquiryFormQuestion = Static<typeof EnquiryFormQuestion>;

export const EnquiryShowFormResponse = record({
  enquiry_form: record({
    title: text,
    items: list(record({ fields: record({ question: EnquiryFormQuestion }) })),
    template: record({ businessProcessMessage: BusinessProcessMessage }),
  }),
});
export type EnquiryShowFormResponse = Static<typeof EnquiryShowFormResponse>;

/** Sent only when `message` is "Student information updated successfully". */
export const EnquirySubmitAnswer = record({ message: text });
export type EnquirySubmitAnswer = Static<typeof EnquirySubmitAnswer>;
