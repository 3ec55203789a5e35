import { BusinessProcessMessage, StudentRecord } from './enquiry';
import { snakeIds } from './identity';
import { OipQualificationRecord } from './qualifications';
import { list, nullable, oneOf, optional, record, text, Type, type Static } from './record';

/**
 * The questions answered so far, in order: each entry's only key is a question's id, its value the ids of the questions
 * that the answer has opened, or the empty text.
 */
export const AnsweredQuestions = list(Type.Record(text, Type.Union([text, list(Type.Number())])));
export type AnsweredQuestions = Static<typeof AnsweredQuestions>;

const saveMembers = {
  ...snakeIds,
  form_type: optional(text),
  answered_questions: optional(AnsweredQuestions),
  course_availability_id: optional(nullable(text)),
  correlation_id: optional(nullable(text)),
  course_id: optional(text),
  geo_country_code: optional(nullable(text)),
};

/** Saves one more answer (with all earlier ones), or asks for the match or the offer that the answers lead to. */
export const OipSubmitRequest = Type.Union([
  record({ ...saveMembers, action: oneOf('SINGLE_FIELD_SAVE'), request_body: OipQualificationRecord }),
  record({ ...saveMembers, action: oneOf('SUMMARY_SAVE'), request_body: record({ channel: text }) }),
  record({
    ...saveMembers,
    action: oneOf('DETAILED_SAVE'),
    request_body: Type.Object({
      student: optional(StudentRecord),
      businessProcessMessage: BusinessProcessMessage,
    }),
  }),
]);
export type OipSubmitRequest = Static<typeof OipSubmitRequest>;

export const OipSubmitResponse = record({
  /** "Exception": nothing was saved. */
  type: optional(text),
  isMatched: optional(Type.Boolean()),
  qualificationCountryOipRulesAvailable: optional(Type.Boolean()),
  /** How a "DETAILED_SAVE" ended. */
  message: optional(
    oneOf(
      'ISSUED',
      'NOT_ISSUED',
      'NO_OIP_AVAILABLE',
      'OFFER_LIMIT_REACHED',
      'QUAL_COUNTRY_OIP_RULE_NOT_AVAILABLE',
    ),
  ),
  geoCountryExcludedByInstitutionforOIP: optional(Type.Boolean()),
  successfulOipOfferCount: optional(Type.Number()),
  oipId: optional(text),
  oipEngineStatus: optional(text),
});
export type OipSubmitResponse = Static<typeof OipSubmitResponse>;
