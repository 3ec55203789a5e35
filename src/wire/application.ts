/*
 * Describes the data that pass between the app and the backend while a student applies for a
 * course: the intakes on offer, the new application, the sections with their questions, and the
 * student's details sent back. Small schemas are nested into larger ones, so a change to
 * SamQuestionOption or SamQuestion reaches each form and option list that contains it. The types
 * are derived from the schemas with Static, so the two can't drift apart. Nothing here sends or
 * checks data by itself; that is up to the code that imports the schemas.
 */
import { StudentRecord } from './enquiry';
import { camelIds } from './identity';
import { list, nullable, oneOf, optional, record, text, Type, type Static } from './record';

/**
 * The key may be missing, but a null value is a different case that needs nullable as well, as
 * correlationId has further down.
 */
const filled = optional(text);

export const SamQuestionOption = record({
  option_value: text,
  /** The options of a MULTI_VALUE question may have only a label. */
  option_desc: filled,
  option_label: filled,
  /** The questions that choosing the option adds. */
  optionReferenceQuestions: optional(list(text)),
});
/**
 * Schema and type share one name, so a single import gives both the runtime value and the static
 * type.
 */
export type SamQuestionOption = Static<typeof SamQuestionOption>;

export const SamPropertyMapping = record({
  property: filled,
  condition: filled,
  options: optional(list(SamQuestionOption)),
});
export type SamPropertyMapping = Static<typeof SamPropertyMapping>;

export const SamQuestion = record({
  questionId: text,
  parentId: filled,
  groupId: Type.Number(),
  groupName: text,
  label: text,
  mappingField: text,
  displayFormat: record({
    value: oneOf(
      'TEXT_BOX',
      'SELECT_BOX',
      'AJAX',
      'MULTI_VALUE',
      'DATE_PICKER',
      'RADIO_BUTTON',
      'RANGE',
      'CHECKBOX',
    ),
  }),
  /** Only `true` shows the question. */
  displayFlag: Type.Boolean(),
  displaySequence: Type.Number(),
  mandatory: Type.Boolean(),
  /** The marketing check box has an object as its answer. */
  answer: optional(nullable(Type.Union([text, record({ acceptSms: filled })]))),
  helpText: filled,
  defaultAnswer: filled,
  defaultValue: filled,
  /** The longest first or last name that is accepted; `maxLength` is how much can be typed into any field. */
  max_length: optional(Type.Number()),
  maxLength: optional(Type.Number()),
  options: optional(list(SamQuestionOption)),
  multiValueMapping: optional(record({ propertyMappings: list(SamPropertyMapping) })),
});
/**
 * An answer has four forms to tell apart: absent, null, a string, or an object with acceptSms.
 * Rule out null before reading acceptSms, because typeof null is 'object' too.
 */
export type SamQuestion = Static<typeof SamQuestion>;

/**
 * Each entry wraps its id in an object, as in { country_id: 'x' }, and is not a bare string. All
 * three lists are required as soon as userPreferences is present.
 */
const SamPreferences = record({
  preferredCountryCode: list(record({ country_id: text })),
  preferredStudyLevel: list(record({ study_level_id: text })),
  studyPlanDate: list(record({ intake_year_id: text })),
});

/** A section of the application, the entries of a repeatable one (`addMultiSecFlag` "Y"), or a question's options. */
export const SamSectionsRequest = record({
  website: filled,
  studentUuid: nullable(text),
  score: text,
  deviceUuid: nullable(text),
  email: nullable(text),
  cognitoUuid: nullable(text),
  formLocator: text,
  sectionType: filled,
  userPreferences: optional(SamPreferences),
  sectionId: filled,
  addMultiSecFlag: filled,
  index: filled,
  multiValue: optional(record({ questionId: text, propertyMappings: list(SamPropertyMapping) })),
});
/**
 * studentUuid, deviceUuid, email and cognitoUuid are nullable but not optional: the key has to be
 * there, with null when no value is known. The type doesn't tie sectionId, addMultiSecFlag, index
 * and multiValue to one another, so the caller must fill in the combination that fits its request.
 */
export type SamSectionsRequest = Static<typeof SamSectionsRequest>;

export const SamSection = record({
  sectionName: text,
  groups: list(record({ groupId: Type.Number(), groupName: text, questions: list(SamQuestion) })),
});
/**
 * A question repeats the groupId and groupName of the group around it, so it can still be assigned
 * to a group when it is held outside this nesting, as reference questions are.
 */
export type SamSection = Static<typeof SamSection>;

export const SamSectionsForm = record({
  enquiryForm: record({
    sections: list(SamSection),
    includes: optional(record({ referenceQuestions: list(record({ question: SamQuestion })) })),
  }),
});
/**
 * Questions sit at two depths: sections[i].groups[j].questions[k] is a question itself, while
 * includes.referenceQuestions[i] is a wrapper whose question field holds it. The includes may be
 * absent.
 */
export type SamSectionsForm = Static<typeof SamSectionsForm>;

export const SamOptions = record({
  multiValueMapping: record({ propertyMappings: list(SamPropertyMapping) }),
});
export type SamOptions = Static<typeof SamOptions>;

export const SamHistoryEntry = record({ index: text, designation: filled, degreeName: filled });
export type SamHistoryEntry = Static<typeof SamHistoryEntry>;

/**
 * The three answers carry no tag and are told apart by shape: an array is the history, an object
 * with enquiryForm is the form, and one with multiValueMapping holds options. An empty array is
 * therefore a history without entries.
 */
export const SamSectionsAnswer = Type.Union([SamSectionsForm, SamOptions, list(SamHistoryEntry)]);
export type SamSectionsAnswer = Static<typeof SamSectionsAnswer>;

export const CourseAvailabilityQuery = record({
  studentUuid: filled,
  geoCountry: filled,
  courseId: filled,
  deviceUuid: filled,
  cognitoUuid: filled,
  email: filled,
  correlationId: filled,
  isOipableFlag: text,
});

/** One intake of a course. */
export const CourseAvailability = record({
  courseAvailabilityId: text,
  IsAvailabilityAvailable: oneOf('Yes', 'No'),
  /** For example "Semester 1 (February), 2027". */
  intakeDescription: filled,
  durationOfStudy: filled,
  city: filled,
  campusName: filled,
  /** "No" when the student already has an application for this intake. */
  isUserCanCreateApplication: oneOf('Yes', 'No'),
  applicationId: filled,
});
/**
 * Both flags are strings, and 'No' is truthy in a condition, so compare them with 'Yes'
 * explicitly.
 */
export type CourseAvailability = Static<typeof CourseAvailability>;

/**
 * The shared ids lie at the top level, the course's details one level down. correlationId follows
 * the spread, so this definition wins if camelIds has a field of that name.
 */
export const SamApplicationCreateRequest = record({
  ...camelIds,
  correlationId: optional(nullable(text)),
  createSamAppDetails: record({ courseAvailabilityId: text, courseName: text, oipReferenceNumber: text }),
});
export type SamApplicationCreateRequest = Static<typeof SamApplicationCreateRequest>;

export const SamApplicationCreated = record({ applicationId: text });
export type SamApplicationCreated = Static<typeof SamApplicationCreated>;

/** Each section sends its own part of the student. */
export const SamStudent = record({
  ...Type.Partial(StudentRecord).properties,
  addresses: optional(
    list(
      record({
        houseNumber: filled,
        streetName: filled,
        city: filled,
        state: filled,
        postalCode: filled,
        country: filled,
        addressType: filled,
      }),
    ),
  ),
  employmentHistory: optional(
    list(
      record({
        externalId: filled,
        employmentHistoryObjectID: filled,
        organizationName: filled,
        industry: filled,
        occupationalLevel: filled,
        designation: filled,
        description: filled,
        employmentSector: filled,
        country: filled,
        paidWork: filled,
        partTime: filled,
        partTimeHours: filled,
        englishSpeakingWorkplace: filled,
        reasonForLeaving: filled,
        address: filled,
        employmentStartDate: filled,
        employmentEndDate: filled,
      }),
    ),
  ),
  educationHistory: optional(
    list(
      record({
        externalId: filled,
        educationHistoryObjectID: filled,
        country: filled,
        institutionName: filled,
        fieldOfStudy: filled,
        studyLanguageCode: filled,
        commenceStudy: filled,
        graduationDate: filled,
        discontinuedDate: filled,
        grade: filled,
        degreeName: filled,
        degreeTypeCode: filled,
        studyMode: filled,
        statusCode: filled,
        considerCreditTrans: filled,
        discontinuedReason: filled,
        levelOfSecondaryQualification: filled,
      }),
    ),
  ),
  englishProficiencyTestResult: optional(
    list(
      record({
        externalId: filled,
        englishProficiencyObjectID: filled,
        status: filled,
        testName: filled,
        testDescription: filled,
        referenceNumber: filled,
        date: filled,
        score: filled,
        /** The section's other questions, by their mapping fields. */
        detailedScore: optional(Type.Record(text, text)),
      }),
    ),
  ),
});
/**
 * Type.Partial makes the fields of StudentRecord optional, and spreading its properties puts them
 * beside the four lists. The lists come later, so they replace any fields of the same names.
 */
export type SamStudent = Static<typeof SamStudent>;

/**
 * The four fields written out here are all optional, so the type alone doesn't guarantee that a
 * submission has an applicationId or a student.
 */
export const SamApplicationSubmission = record({
  ...camelIds,
  nearestUvoOffice: filled,
  applicationId: filled,
  correlationId: optional(nullable(text)),
  enquiry: optional(record({ student: SamStudent })),
});
export type SamApplicationSubmission = Static<typeof SamApplicationSubmission>;

/** The sections of the form read `updateStudentInfo`, the lead at its beginning the other two. */
export const SamSubmitResponse = record({
  message: record({
    statusCode: optional(Type.Union([Type.Number(), text])),
    submitStudentSamApp: filled,
    updateStudentInfo: filled,
  }),
});
/**
 * statusCode can arrive as a number or as text, and 200 === '200' is false, so convert it before
 * comparing.
 */
export type SamSubmitResponse = Static<typeof SamSubmitResponse>;

export const SamFormSectionSummary = record({
  sectionId: text,
  sectionName: text,
  groupId: Type.Number(),
  /** 0 to 100. */
  percentage: Type.Number(),
});
export type SamFormSectionSummary = Static<typeof SamFormSectionSummary>;

export const SamFormSectionsAnswer = record({ samFormSections: list(SamFormSectionSummary) });
export type SamFormSectionsAnswer = Static<typeof SamFormSectionsAnswer>;
