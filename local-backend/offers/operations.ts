/*
 * Answers the offer requests: it reads back a student's qualification record, shows the forms and
 * takes what is submitted. A single-field save only stores the record and the answers, while the
 * other submissions need a course and end in a decision. State is kept per student by
 * `qualificationsOf`, so what one save stores is what the next read or decision finds.
 */
import { queryIds } from '../../src/wire/identity';
import {
  OipShowFormRequest,
  OipShowFormResponse,
  OipSubmitRequest,
  OipSubmitResponse,
} from '../../src/wire/offers';
import { OipQualificationRecord } from '../../src/wire/qualifications';
import { optional, record, text } from '../../src/wire/record';
import { courseById } from '../courses/catalogue';
import { remember } from '../enquiry/personal-details';
import { operation, Refusal } from '../operation';
import type { Student } from '../students';
import { decideOffer, decideSummary } from './decisions';
import { closingForm, FORM_NAMES, preQuestions, questionForm } from './forms';
import { courseOfIntake } from './intakes';
import { qualificationsOf } from './qualifications';
import { type FormName, groupsOf } from './questions';
import { completes, storeRecord } from './standing';
import { subjectLists } from './subject-lists';

type SlideSave = Extract<OipSubmitRequest, { action: 'SINGLE_FIELD_SAVE' }>;

/** The course questionnaire saves both stages under one form type: its first answered question tells them apart. */
function formOf({ form_type = '', answered_questions }: SlideSave): FormName | undefined {
  if (form_type !== 'OIP_QUESTIONS') return FORM_NAMES[form_type];
  // The entry is keyed by question id. A missing or non-numeric key gives undefined or NaN, and
  // the save then counts for no form.
  const [firstId] = Object.keys(answered_questions?.[0] ?? {}).map(Number);
  if (!firstId) return undefined;
  // The save does not say the study level, so both are searched. The country can stay empty
  // because summary questions do not depend on it. Id 201 or 221 means "summary", 203 means
  // "detailed".
  const isSummary = ['UG', 'PG']
    .flatMap((level) => groupsOf('summary', level, ''))
    .some(({ fields }) => fields.questions.some(({ questionId }) => questionId === firstId));
  return isSummary ? 'summary' : 'detailed';
}

function saveAnswers(student: Student, save: SlideSave): void {
  const { answered, progress } = qualificationsOf(student);
  const form = formOf(save);
  storeRecord(student, save.request_body);
  // This has to follow `storeRecord`, which clears the whole map when the qualification type
  // changes and would drop the list just sent.
  if (form) answered.set(form, save.answered_questions ?? []);
  if (form === 'detailed' && save.course_id)
    progress.set(save.course_id, completes(save.request_body, 'detailed') ? 'DETAILED' : 'SUMMARY');
}

export const offerOperations = [
  operation('GET', 'v4/mobile-app/get-qualifications', {
    query: record({ ...queryIds, correlation_id: optional(text) }),
    result: OipQualificationRecord,
    handle: ({ student }) => qualificationsOf(student).stored,
  }),
  operation('POST', 'v4/mobile-app/qualification/oip-show-form', {
    body: OipShowFormRequest,
    result: OipShowFormResponse,
    handle({ body, student }) {
      if (body.form_type === 'PRE_OIP_QUESTIONS') return preQuestions(body, student);
      if (body.form_type === 'MULTI_VALUE_QUE')
        return { oip_multivalue_mapping: subjectLists(body.multivalue_mapping) };
      // Of the remaining requests only those for the terms name a course.
      return body.course_id ? closingForm(body, student) : questionForm(body, student);
    },
  }),
  operation('POST', 'v4/mobile-app/qualification/oip-submit-form', {
    body: OipSubmitRequest,
    result: OipSubmitResponse,
    handle({ body, student }): OipSubmitResponse {
      if (body.action === 'SINGLE_FIELD_SAVE') {
        saveAnswers(student, body);
        return {};
      }
      // The chosen start date decides first, and the plain course id serves when no start date
      // leads to a course.
      const course = courseOfIntake(body.course_availability_id) ?? courseById(body.course_id);
      if (!course) throw new Refusal(404, 'There is no such course');
      const geoCountry = body.geo_country_code ?? '';
      if (body.action === 'SUMMARY_SAVE') return decideSummary(student, course, geoCountry);
      // Later checks can leave the details out, and the flag from the first time then stays set.
      if (body.request_body.student) {
        remember(student, body.request_body.student);
        qualificationsOf(student).hasSentDetails = true;
      }
      return decideOffer(student, course, geoCountry, body.course_availability_id);
    },
  }),
];
