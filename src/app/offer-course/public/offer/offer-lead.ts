import { offerMessage } from '@app/core/api/enquiry/enquiry-message';
import { APP_AS_ANSWER, studentRecord } from '@app/core/api/enquiry/student-record';
import type { OipSubmitRequest } from '@wire/offers';
import type { ContactForm } from '../contact/contact-form';
import { OFFICE_FIELD } from '../contact/nearest-office';
import type { ClosingField } from './closing-fields';
import type { OfferCourse } from './offer-course';
import { termsMessage } from './terms-message';

export type OfferBody = Extract<OipSubmitRequest, { action: 'DETAILED_SAVE' }>['request_body'];

/** What a page knows of the student's plans. */
interface StudyPlan {
  country: string;
  level: string;
  /** For the student record; the message always carries the chosen intake. */
  startDate: string;
}

export interface LeadSource {
  form: ContactForm;
  fields: readonly ClosingField[];
  template: OfferBody;
  course: OfferCourse;
  plan: StudyPlan;
  intake: { id: string; description: string };
  student: { id: string | null; email: string | null };
  geoCountry: string;
  siteId: string | null;
  termsVersion: string | null;
  correlationId: string | null;
  /** Members that only one page sends: at the top level of the message, and in its body. */
  head: { correlationId?: string | null };
  body: Record<string, string>;
}

/** The request body after the personal details. */
export function detailsBody(source: LeadSource): OfferBody {
  const { form, course, plan, intake, student } = source;
  const template = source.template.businessProcessMessage;
  const lead = form.lead();
  // The course and the intake give the study plan. Of the questions about it only one that comes last counts.
  const lastChoice = source.fields.filter(({ options }) => options?.length).at(-1)?.name;
  const planned = (field: string, chosen: string | undefined, known: string) =>
    (field === lastChoice && chosen) || known;
  const answers = {
    ...lead,
    // The preset code of this hidden question has no text when the backend's options lack it.
    heardFrom: lead.heardFrom?.text === APP_AS_ANSWER ? undefined : lead.heardFrom,
    email: student.email ?? undefined,
    nearestOffice: form.chosen(OFFICE_FIELD)?.text,
    country: planned('preferredCountryCode', lead.country, plan.country),
    studyLevel: planned('preferredStudyLevel', lead.studyLevel, plan.level),
    studyPlanDate: planned('studyPlanDate', lead.studyPlanDate, intake.description),
    marketingAccepted: template.messageBody['marketingAcceptance'] === 'true',
  };
  const context = {
    ...source,
    countryCode: source.geoCountry,
    course: { ...course, isAdvertiserFlag: course.isAdviserFlag },
  };
  const offer = { studentProfileId: student.id, courseAvailabilityId: intake.id, ...source.body };
  const studyPlanDate = planned('studyPlanDate', lead.studyPlanDate, plan.startDate);
  return {
    student: studentRecord({ ...answers, studyPlanDate }, 'offer', context),
    businessProcessMessage: {
      ...offerMessage(template, answers, context, offer),
      correlationId: template.correlationId,
      ...source.head,
    },
  };
}

/** The request body after the terms. */
export function termsBody(source: LeadSource): OfferBody {
  const { form, course, plan, intake, geoCountry } = source;
  const [office, appTerms] = source.fields.map(({ name }) => form.value(name));
  const defaults = {
    courseName: course.courseName,
    courseAvailabilityId: intake.id,
    oipTermsAndConditionsAcceptedOn: new Date().toISOString(),
    institutionInfo: course.institutionName,
    studentProfileId: source.student.id,
    siteId: source.siteId,
    studyPlanDate: intake.description,
    tcAcceptance: String(appTerms === true),
    studyLevelIPreferIs: plan.level,
    iWouldLikeToStudyIn: plan.country,
  };
  const fixed = {
    geoCountry,
    country: geoCountry,
    uvoNearestOffice: office ?? '',
    correlationId: source.correlationId,
    marketingAdvertiser: course.isAdviserFlag ?? '',
    oipTermsAndConditionsAcceptedVersion: source.termsVersion,
    ...source.body,
  };
  const message = termsMessage(source.template.businessProcessMessage, defaults, fixed);
  return { ...source.template, businessProcessMessage: { ...message, ...source.head } };
}
