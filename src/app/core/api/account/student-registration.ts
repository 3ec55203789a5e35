import type { StudentRegistration } from '@wire/account';

/** What a student has agreed to at sign-up. */
export interface SignUpConsent {
  /** Marketing, on every channel. */
  notificationFlag: 'yes' | 'no';
  contactMeBy?: 'Phone,Email' | 'no';
  termsFlag: 'yes' | 'no';
  termsVersion: string | null;
}

interface NewStudent {
  email: string;
  device_uuid: string | null;
  /** Dialling code, a space and the number. */
  mobile?: string;
  /** The student's accounts in the user pool. */
  identities?: string[];
  consent: SignUpConsent;
}

export function studentRegistration({
  email,
  device_uuid,
  mobile = '',
  identities = [],
  consent,
}: NewStudent): StudentRegistration {
  const { notificationFlag, contactMeBy, termsFlag, termsVersion } = consent;
  return {
    email,
    device_uuid,
    studentBaseInfo: {
      cognitoIdentityID: identities,
      title: '',
      firstName: '',
      middleName: '',
      lastName: '',
      dateOfBirth: '',
      primaryEmail: email,
      primaryMobileNumber: mobile,
      gender: '',
      countryOfResidencyCode: '',
      countryOfCitizenshipCode: '',
      recordCreatedBySystem: 'Orlix-MobileApp',
      recordUpdatedBySystem: 'Orlix-MobileApp',
    },
    studyRelatedUvoInfo: {
      termsAndConditionsAcceptance: termsFlag,
      termsAndConditionVersion: termsVersion,
    },
    marketingAcceptance: {
      acceptEmails: notificationFlag,
      acceptSms: notificationFlag,
      acceptPhoneCalls: notificationFlag,
    },
    studentAdditionalInfo: {
      mobileLastLoginDate: new Date().toISOString(),
      mobileAppDownloaded: true,
      contactMeBy,
    },
  };
}
