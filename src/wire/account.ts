/*
 * Describes the data of the student account requests and answers. The constants are schemas that
 * exist at run time, and the exported type of the same name is derived from its schema by
 * `Static`, so the two change together. Updates of an existing student spread `snakeIds` to say
 * whom they concern.
 */
import { snakeIds } from './identity';
import { list, lowerYesNo, nullable, optional, record, text, Type, type Static } from './record';

export const StudentLookupResult = record({
  studentUUID: optional(text),
  accountDeletionIndication: optional(text),
  cognitoIdentityID: optional(list(text)),
  /** "no" for a student who has never signed in on the app, else a date. */
  mobileLastLoginDate: optional(text),
});
export type StudentLookupResult = Static<typeof StudentLookupResult>;

/**
 * `result` may be missing as a whole, but once present it needs `studentBaseInfo` with all four
 * fields.
 */
export const StudentIdAnswer = record({
  studentUUID: text,
  result: optional(
    record({
      studentBaseInfo: record({
        firstName: text,
        lastName: text,
        primaryMobileNumber: text,
        primaryEmailVerified: Type.Boolean(),
      }),
    }),
  ),
});
export type StudentIdAnswer = Static<typeof StudentIdAnswer>;

export const EmailExistsAnswer = record({ email_exists: Type.Boolean() });
export type EmailExistsAnswer = Static<typeof EmailExistsAnswer>;

/** `communicationChannels`: those of "EMAIL", "PHONE" and "SMS" that the customer has agreed to, separated by commas. */
export const ExistingCustomerAnswer = record({
  isExistingUser: Type.Boolean(),
  communicationChannels: optional(text),
});
export type ExistingCustomerAnswer = Static<typeof ExistingCustomerAnswer>;

/**
 * Shared by `StudentRegistration` and `MarketingOptOut`, so a change here alters both requests.
 * All three channels are required, even when only one changes.
 */
export const MarketingAcceptance = record({
  acceptEmails: lowerYesNo,
  acceptSms: lowerYesNo,
  acceptPhoneCalls: lowerYesNo,
});

/**
 * The ids are picked from `snakeIds` one by one, which lets the student and Cognito ids be
 * optional here, while the device id stays as it is. `termsAndConditionVersion` may be absent or
 * null.
 */
export const StudentRegistration = record({
  email: text,
  device_uuid: snakeIds.device_uuid,
  student_uuid: optional(snakeIds.student_uuid),
  cognito_uuid: optional(snakeIds.cognito_uuid),
  studentBaseInfo: record({
    cognitoIdentityID: list(text),
    title: text,
    firstName: text,
    middleName: text,
    lastName: text,
    dateOfBirth: text,
    primaryEmail: text,
    primaryMobileNumber: text,
    gender: text,
    countryOfResidencyCode: text,
    countryOfCitizenshipCode: text,
    recordCreatedBySystem: text,
    recordUpdatedBySystem: text,
  }),
  studyRelatedUvoInfo: record({
    termsAndConditionsAcceptance: lowerYesNo,
    termsAndConditionVersion: optional(Type.Union([text, Type.Null()])),
  }),
  marketingAcceptance: MarketingAcceptance,
  studentAdditionalInfo: record({
    mobileLastLoginDate: text,
    mobileAppDownloaded: Type.Boolean(),
    contactMeBy: optional(text),
  }),
});
export type StudentRegistration = Static<typeof StudentRegistration>;

export const MarketingOptOut = record({ ...snakeIds, marketingAcceptance: MarketingAcceptance });
export type MarketingOptOut = Static<typeof MarketingOptOut>;

/**
 * The spelling is `studentUuid` here but `studentUUID` in `StudentIdAnswer` and `student_uuid` in
 * `snakeIds`; the three are not interchangeable.
 */
export const StudentCreatedAnswer = record({ studentUuid: text });
export type StudentCreatedAnswer = Static<typeof StudentCreatedAnswer>;

/**
 * `mobileAppDownloaded` accepts only true here, while a registration takes either value.
 * `studentAdditionalInfo` also sits deeper than in `StudentRegistration`, under `student_info` and
 * `student`.
 */
export const StudentLoginUpdate = record({
  ...snakeIds,
  student_info: record({
    student: record({
      studentAdditionalInfo: record({ mobileLastLoginDate: text, mobileAppDownloaded: Type.Literal(true) }),
    }),
  }),
});
export type StudentLoginUpdate = Static<typeof StudentLoginUpdate>;

/**
 * Only the address itself may be missing; both records around it are required.
 */
export const StudentEmailAnswer = record({
  student: record({ studentBaseInfo: record({ primaryEmail: optional(text) }) }),
});
export type StudentEmailAnswer = Static<typeof StudentEmailAnswer>;

/**
 * `isPassword` holds text or null, not a boolean as its name suggests.
 */
export const PushProfileUpdate = record({ ...snakeIds, isPassword: nullable(text) });
export type PushProfileUpdate = Static<typeof PushProfileUpdate>;

export const VerificationLinkRequest = record({ primaryEmail: nullable(text), studentUuid: nullable(text) });
export type VerificationLinkRequest = Static<typeof VerificationLinkRequest>;
