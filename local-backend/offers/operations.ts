import { OipSubmitRequest, OipSubmitResponse } from '../../src/wire/offers';
import { OipQualificationRecord } from '../../src/wire/qualifications';
import { optional, record, text } from '../../src/wire/record';
import { operation } from '../operation';
import { perStudent } from '../students';

const answersOf = perStudent<{ stored: OipQualificationRecord }>(() => ({ stored: {} }));

export const offerOperations = [
  operation('GET', 'v4/mobile-app/get-qualifications', {
    query: record({
      email: optional(text),
      cognito_uuid: optional(text),
      device_uuid: optional(text),
      student_uuid: optional(text),
      correlation_id: optional(text),
    }),
    result: OipQualificationRecord,
    handle: ({ student }) => answersOf(student).stored,
  }),
  operation('POST', 'v4/mobile-app/qualification/oip-submit-form', {
    body: OipSubmitRequest,
    result: OipSubmitResponse,
    handle({ body, student }) {
      switch (body.action) {
        case 'SINGLE_FIELD_SAVE':
          answersOf(student).stored = body.request_body;
          return {};
        case 'SUMMARY_SAVE':
          return { isMatched: true, qualificationCountryOipRulesAvailable: true };
        case 'DETAILED_SAVE':
          return { message: 'NO_OIP_AVAILABLE' as const };
      }
    },
  }),
];
