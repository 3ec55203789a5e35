import { MarketingAcceptance } from './account';
import { snakeIds } from './identity';
import { lowerYesNo, nullable, optional, record, text, Type, type Static } from './record';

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
    /** Dialling code, a blank and the number. */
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
