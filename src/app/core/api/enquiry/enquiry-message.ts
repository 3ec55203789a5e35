import { randomUint32 } from '@app/platform/secure-random';
import type { BusinessProcessMessage } from '@wire/enquiry';
import { enquiryTime } from '../../base/dates/date-texts';
import { isBlankOrNull } from '../../base/validation/blank';
import { APP_AS_ANSWER, APP_AS_SOURCE, type LeadAnswers, type LeadContext } from './student-record';

type Fields = Record<string, unknown>;

/** Where a message comes from. */
interface MessageContext extends LeadContext {
  correlationId: string | null;
  /** The country in which the student is now. */
  countryCode: string | null;
  /** The course that the student asks about. */
  course?: { courseName?: string; institutionName?: string; isAdvertiserFlag?: boolean | string };
  now?: Date;
}

/** What an offer questionnaire adds. */
interface OfferFields {
  studentProfileId: string | null;
  courseAvailabilityId: string;
  studyLevel?: string;
  institutionPrivacyPolicyUrl?: string;
  institutionAdmissionPolicyUrl?: string;
}

/** Each enquiry gets its own number, and a retry gets a new one. */
function enquiryStamp(now: Date): Fields {
  return {
    enquiryId: randomUint32(),
    enquiryType: 'Uvo Mobile App Enquiry',
    enquirySystem: APP_AS_SOURCE,
    // 12-hour time without AM or PM, with the seconds repeated: the counsellors' system expects that.
    timeStamp: enquiryTime(now),
  };
}

function leadFields(body: Fields, answers: LeadAnswers, context: MessageContext): Fields {
  const { correlationId, siteId, countryCode, course = {}, now = new Date() } = context;
  // The study plan in the backend's template takes precedence over the form.
  const planned = (name: string, answer: string | undefined) =>
    isBlankOrNull(body[name]) ? answer : body[name];
  return {
    siteId,
    correlationId,
    marketingAdvertiser: course.isAdvertiserFlag === undefined ? '' : String(course.isAdvertiserFlag),
    country: countryCode,
    dialcode: answers.dialCode,
    courseName: course.courseName ?? '',
    institutionInfo: course.institutionName ?? '',
    firstName: answers.firstName,
    lastName: answers.lastName,
    emailAddress: answers.email,
    mobile: answers.mobile,
    primaryFinancialSource: answers.financialSource?.value,
    iWouldLikeToStudyIn: answers.country,
    howDidYouHear: answers.heardFrom?.value,
    counsellingMode: answers.counselling,
    studyPlanDate: planned('studyPlanDate', answers.studyPlanDate),
    studyLevelIPreferIs: planned('studyLevelIPreferIs', answers.studyLevel),
    uvoNearestOffice: answers.nearestOffice,
    tcAcceptance: String(answers.termsAccepted),
    pathoraAppDownloaded: 'true',
    pathoraAppLastLoginDateTime: now.toISOString(),
  };
}

/** A filled copy of the template: the next try starts from the template again. */
function filled(template: BusinessProcessMessage, head: Fields, fields: Fields): BusinessProcessMessage {
  const { messageBody, ...rest } = structuredClone(template);
  const body = Object.entries({ ...messageBody, ...fields }).filter(([, value]) => value !== '');
  return {
    ...rest,
    ...head,
    messageBody: {
      ...Object.fromEntries(body),
      marketingCampaign: '',
      marketingContent: '',
      marketingTerm: '',
    },
  };
}

/** The message of the enquiry form. `contactMeBy` comes from the form's definition and defaults to the template's. */
export function enquiryMessage(
  template: BusinessProcessMessage,
  answers: LeadAnswers,
  context: MessageContext,
  contactMeBy?: string,
): BusinessProcessMessage {
  const { correlationId, now = new Date() } = context;
  return filled(
    template,
    { correlationId },
    {
      ...enquiryStamp(now),
      eventType: template.eventType,
      ...leadFields(template.messageBody, answers, context),
      marketingAcceptance: String(answers.marketingAccepted),
      ...(!isBlankOrNull(contactMeBy) && { contactMeBy }),
    },
  );
}

/** The message with which a questionnaire asks for an offer in principle. */
export function offerMessage(
  template: BusinessProcessMessage,
  answers: LeadAnswers,
  context: MessageContext,
  offer: OfferFields,
): BusinessProcessMessage {
  const { termsVersion, correlationId, now = new Date() } = context;
  const eventType = 'OrlixApp-Student-OIP-Initiated';
  return filled(
    template,
    { processName: 'Course Enquiry', eventType, correlationId },
    {
      ...leadFields(template.messageBody, answers, context),
      eventType,
      howDidYouHear: APP_AS_ANSWER,
      contactMeBy: 'UVO010,UVO020',
      channel: 'Pathora App',
      oipTermsAndConditionsAcceptedOn:
        template.messageBody['oipTermsAndConditionsAcceptedOn'] || now.toISOString(),
      oipTermsAndConditionsAcceptedVersion: termsVersion,
      ...offer,
    },
  );
}

const OFFER_ONLY = ['channel', 'oipTermsAndConditionsAcceptedOn', 'oipTermsAndConditionsAcceptedVersion'];

/** Turns the message of a refused offer into an enquiry. */
export function enquiryAfterRefusal(
  refused: BusinessProcessMessage,
  correlationId: string | null,
  now = new Date(),
): BusinessProcessMessage {
  const eventType = 'Student Enquired';
  const kept = Object.entries(refused.messageBody).filter(([name]) => !OFFER_ONLY.includes(name));
  return {
    ...refused,
    eventType,
    correlationId,
    messageBody: { ...Object.fromEntries(kept), ...enquiryStamp(now), eventType },
  };
}
