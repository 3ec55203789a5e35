import type { StudentRecord } from '@wire/enquiry';
import { yesOrNo } from '../../base/formats/yes-or-no';

/** An option that was chosen: its value, and the text that the student saw. */
export interface Chosen {
  value: string;
  text: string;
}

/** What a student enters before a counsellor gets in touch. Questions that were not asked are missing. */
export interface LeadAnswers {
  firstName?: string;
  lastName?: string;
  email?: string;
  dialCode: string;
  /** Without the dialling code. */
  mobile?: string;
  financialSource?: Chosen;
  heardFrom?: Chosen;
  nearestOffice?: string;
  /** The code of the country to study in. */
  country?: string;
  counselling?: string;
  studyPlanDate?: string;
  studyLevel?: string;
  termsAccepted: boolean;
  marketingAccepted: boolean;
}

export interface LeadContext {
  /** The version of the terms of use that the student saw. */
  termsVersion: string | null;
  siteId: string | null;
}

/** The counsellors' system's name for this app, and its id among the answers to "How did you hear of us?". */
export const APP_AS_SOURCE = 'Doraz Izedud Ezi';
export const APP_AS_ANSWER = '20';

/** The sending form; each has fields of its own. */
type Sender = 'enquiry' | 'offer' | 'application';

export function studentRecord(
  answers: LeadAnswers,
  sender: Sender,
  { termsVersion, siteId }: LeadContext,
): StudentRecord {
  const forApplication = sender === 'application';
  const system = sender === 'offer' ? 'Pathora App' : 'Orlix-MobileApp';
  const accepted = yesOrNo(answers.marketingAccepted);
  // The offer questionnaires never show the question.
  const unasked = sender === 'offer' ? APP_AS_SOURCE : undefined;
  return {
    studentBaseInfo: {
      firstName: answers.firstName,
      lastName: answers.lastName,
      primaryEmail: answers.email,
      primaryMobileNumber: `${answers.dialCode} ${answers.mobile ?? ''}`,
      ...(sender !== 'offer' && { nearestUvoOfficeUpdated: answers.nearestOffice }),
      recordCreatedBySystem: system,
      recordUpdatedBySystem: system,
    },
    studentAdditionalInfo: {
      primaryFinancialSource: answers.financialSource?.text,
      // Applications use the country's ISO code, the course data its common one.
      preferredCountryCode: forApplication && answers.country === 'UK' ? 'GB' : answers.country,
      howDidYouHear: forApplication ? APP_AS_SOURCE : (answers.heardFrom?.text ?? unasked),
      modeOfCounselling: answers.counselling,
      ...(forApplication && { contactMeBy: 'Phone, Email' }),
    },
    marketingAcceptance: { acceptEmails: accepted, acceptSms: accepted, acceptPhoneCalls: accepted },
    studyPlanDetail: { studyPlanDate: answers.studyPlanDate, preferredStudyLevel: answers.studyLevel },
    studyRelatedUvoInfo: {
      nearestUvoOffice: answers.nearestOffice,
      termsAndConditionsAcceptance: yesOrNo(answers.termsAccepted),
      termsAndConditionVersion: termsVersion,
      ...(forApplication && { siteID: siteId }),
    },
  };
}
