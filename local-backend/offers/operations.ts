import { queryIds } from '../../src/wire/identity';
import {
  OipShowFormRequest,
  OipShowFormResponse,
  OipSubmitRequest,
  OipSubmitResponse,
} from '../../src/wire/offers';
import { OipQualificationRecord } from '../../src/wire/qualifications';
import { optional, record, text } from '../../src/wire/record';
import { courses } from '../courses/catalogue';
import { remember } from '../enquiry/personal-details';
import { operation } from '../operation';
import type { Student } from '../students';
import { qualificationsOf } from './qualifications';
import { preQuestions, questionForm, subjectRows } from './questions';

const MOST_OFFERS = 5;

/** Half of all points is enough; a grade that was not asked for is no hurdle. */
function meetsRules(student: Student): boolean {
  const { gradeType, finalGradeAchieved } =
    qualificationsOf(student).stored.oipAcademicQualifications?.gradeDetails ?? {};
  if (!finalGradeAchieved) return true;
  return Number(finalGradeAchieved) >= (gradeType === 'percentage' ? 50 : 5);
}

function decide(student: Student): OipSubmitResponse {
  const { offers } = qualificationsOf(student);
  if (!meetsRules(student)) return { message: 'NOT_ISSUED' };
  if (offers.length >= MOST_OFFERS) return { message: 'OFFER_LIMIT_REACHED' };
  const oipId = `OIP-${1001 + offers.length}`;
  offers.push(oipId);
  return { message: 'ISSUED', oipId, oipEngineStatus: 'ISSUED', successfulOipOfferCount: offers.length };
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
      if (body.form_type === 'PRE_OIP_QUESTIONS')
        return preQuestions(courses.find(({ id }) => id === body.course_id));
      if (body.form_type === 'MULTI_VALUE_QUE') return { oip_multivalue_mapping: subjectRows };
      return questionForm(body, student);
    },
  }),
  operation('POST', 'v4/mobile-app/qualification/oip-submit-form', {
    body: OipSubmitRequest,
    result: OipSubmitResponse,
    handle({ body, student }): OipSubmitResponse {
      const known = qualificationsOf(student);
      switch (body.action) {
        case 'SINGLE_FIELD_SAVE':
          known.stored = body.request_body;
          known.answered = body.answered_questions ?? [];
          student.flags.qualificationStatus = student.flags.completionStatus = 'IN_PROGRESS';
          return {};
        case 'SUMMARY_SAVE':
          return { isMatched: meetsRules(student), qualificationCountryOipRulesAvailable: true };
        case 'DETAILED_SAVE':
          if (body.request_body.student) remember(student, body.request_body.student);
          student.flags.qualificationStatus = student.flags.completionStatus = 'COMPLETED';
          return decide(student);
      }
    },
  }),
];
