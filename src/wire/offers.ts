import { BusinessProcessMessage, StudentRecord } from './enquiry';
import { snakeIds } from './identity';
import { OipQualificationRecord, OipSubjectRow } from './qualifications';
import { list, nullable, oneOf, optional, record, text, Type, type Static } from './record';

/**
 * The questions answered so far, in order: each entry's only key is a question's id, its value the ids of the
 * questions that the answer has opened, or an empty string.
 */
export const AnsweredQuestions = list(Type.Record(text, Type.Union([text, list(Type.Number())])));
export type AnsweredQuestions = Static<typeof AnsweredQuestions>;

const saveMembers = {
  ...snakeIds,
  form_type: optional(text),
  answered_questions: optional(nullable(AnsweredQuestions)),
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

const amount = Type.Union([Type.Number(), text]);

export const OipOption = record({
  option_value: amount,
  option_desc: text,
  option_label: optional(text),
  display_sequence: optional(amount),
  /** The questions that this choice opens. */
  optionReferenceQuestions: optional(list(Type.Number())),
  hiddenFlag: optional(Type.Boolean()),
});
export type OipOption = Static<typeof OipOption>;

export const OipFormQuestion = record({
  questionId: Type.Number(),
  /** Where the answer goes: a path into `OipQualificationRecord`, or a name of its own. */
  mappingField: text,
  displayFormat: record({
    value: oneOf(
      'SELECT_BOX',
      'RADIO_BUTTON',
      'CHECKBOX',
      'TEXT_BOX',
      'DATE_PICKER',
      'AJAX',
      'AJAX_COMBOBOX',
      'MULTI_VALUE',
      'RANGE',
    ),
  }),
  label: text,
  helpText: optional(text),
  defaultValue: optional(text),
  defaultAnswer: optional(text),
  answers: optional(nullable(Type.Union([text, Type.Boolean(), list(Type.Union([text, OipSubjectRow]))]))),
  mandatory: Type.Boolean(),
  /** Only on pre-questions and personal details; other questions take it from their group. */
  groupName: optional(text),
  maxLength: optional(Type.Number()),
  /** The maximum length of the first and last name. */
  max_length: optional(Type.Number()),
  displaySequence: amount,
  /** Among the personal details: the page that shows the question. */
  pageNo: optional(Type.Number()),
  options: optional(list(OipOption)),
  multiValueMapping: optional(record({ propertyMappings: list(record({ property: text })) })),
  privacyPolicyUrl: optional(text),
  admissionsPolicyUrl: optional(text),
});
export type OipFormQuestion = Static<typeof OipFormQuestion>;

export const OipQuestionGroup = record({
  groupId: Type.Number(),
  groupName: text,
  groupSequence: Type.Number(),
  questions: list(OipFormQuestion),
});
export type OipQuestionGroup = Static<typeof OipQuestionGroup>;

const OipFormItem = record({ fields: OipQuestionGroup });

export const OipCourseAvailability = record({
  courseAvailabilityId: text,
  intakeDetails: record({
    description: text,
    /** "01.09.2027". */
    commencementDate: text,
    commencementDateDesc: text,
  }),
  campusDetails: record({ campusName: text }),
  courseDetails: record({ duration: text }),
});
export type OipCourseAvailability = Static<typeof OipCourseAvailability>;

/** What the rows of a "MULTI_VALUE" question consist of: the subject first, then its score. */
export const OipMultiValueMapping = record({
  propertyMappings: list(
    record({ property: text, displayFormat: record({ value: text }), options: list(OipOption) }),
  ),
});
export type OipMultiValueMapping = Static<typeof OipMultiValueMapping>;

export const OipShowFormRequest = record({
  student_uuid: snakeIds.student_uuid,
  email: snakeIds.email,
  // The request for a multi-value question's options spells these two differently.
  device_uuid: optional(snakeIds.device_uuid),
  cognito_uuid: optional(snakeIds.cognito_uuid),
  deviceUUID: optional(snakeIds.device_uuid),
  congnitoUUID: optional(snakeIds.cognito_uuid),
  correlation_id: optional(nullable(text)),
  /** "SQ" for the summary questions or "DQ" for the detailed ones, a hyphen and a country code. */
  country: text,
  website: text,
  score: text,
  form_type: optional(text),
  completion_status: optional(text),
  page_name: optional(text),
  geo_country_code: nullable(text),
  graduation_level: optional(text),
  graduated_from: optional(nullable(text)),
  angular_live: optional(oneOf('Y')),
  course_id: optional(text),
  institution_id: optional(text),
  course_availability_id: optional(nullable(text)),
  glMatchedAvailabilityList: optional(Type.Unknown()),
  multivalue_mapping: optional(
    record({
      questionId: text,
      propertyMappings: list(record({ property: text, condition: optional(nullable(text)) })),
    }),
  ),
});
export type OipShowFormRequest = Static<typeof OipShowFormRequest>;

/** Which fields are present depends on the request. */
export const OipShowFormResponse = record({
  oip_course_availabilities: optional(
    record({
      label: text,
      helpText: optional(text),
      groupName: optional(text),
      courseAvailabilities: list(OipCourseAvailability),
    }),
  ),
  oip_qualification_countries: optional(record({ items: list(OipFormItem) })),
  /** "N": no offers in principle for this student's qualification country. */
  oip_enabled_country: optional(text),
  qualification_country_oip_rules_available: optional(text),
  oip_qualification_form: optional(
    record({
      items: Type.Union([list(OipFormItem), OipFormItem]),
      includes: optional(record({ referenceQuestions: list(record({ question: OipFormQuestion })) })),
      template: optional(record({ businessProcessMessage: BusinessProcessMessage })),
    }),
  ),
  answered_questions: optional(AnsweredQuestions),
  isAdvertiserFlag: optional(Type.Boolean()),
  oip_multivalue_mapping: optional(OipMultiValueMapping),
});
export type OipShowFormResponse = Static<typeof OipShowFormResponse>;
