import type {
  OipFormQuestion,
  OipMultiValueMapping,
  OipOption,
  OipQuestionGroup,
  OipShowFormRequest,
  OipShowFormResponse,
} from '../../src/wire/offers';
import type { Course } from '../courses/catalogue';
import { personalQuestions } from '../enquiry/personal-details';
import { homeCountries } from '../profile/choices';
import type { Student } from '../students';
import { qualificationsOf } from './qualifications';

type Kind = OipFormQuestion['displayFormat']['value'];
type More = Partial<Omit<OipFormQuestion, 'questionId' | 'mappingField' | 'displayFormat' | 'label'>>;

const ACADEMIC = 'oipAcademicQualifications';
const ENGLISH = 'oipEnglishLanguageProficiencyTestResults';
const ADMISSION = 'oipAdmissionTestDetails';

function question(
  questionId: number,
  mappingField: string,
  value: Kind,
  label: string,
  more: More = {},
): OipFormQuestion {
  return {
    questionId,
    mappingField,
    displayFormat: { value },
    label,
    mandatory: true,
    displaySequence: questionId,
    ...more,
  };
}

function options(texts: Record<string, string>, opens: Record<string, number[]> = {}): OipOption[] {
  return Object.entries(texts).map(([option_value, option_desc], place) => ({
    option_value,
    option_desc,
    option_label: option_desc,
    display_sequence: place + 1,
    optionReferenceQuestions: opens[option_value] ?? [],
  }));
}

/** The least and the most that can be given, and the step between. */
const range = (...bounds: [least: number, most: number, step: number]): OipOption[] =>
  bounds.map((option_value, place) => ({
    option_value,
    option_desc: String(option_value),
    display_sequence: place + 1,
  }));

const schoolTypes = options({ S1: 'Standard XII', S2: 'Upper Secondary Education' }, { S1: [7] });
const degreeTypes = options({ D1: "Bachelor's Degree", D2: "Master's Degree" });

const summary = (level: string | undefined) => [
  question(1, `${ACADEMIC}.qualificationType`, 'SELECT_BOX', 'Your highest qualification', {
    options: level === 'UG' ? schoolTypes : degreeTypes,
    defaultValue: 'Please choose',
  }),
  question(2, `${ACADEMIC}.studyStatus`, 'RADIO_BUTTON', 'Have you finished it?', {
    options: options({ 1: 'Completed', 2: 'Currently Studying' }),
  }),
  question(3, `${ACADEMIC}.gradeDetails.gradeType`, 'SELECT_BOX', 'How are your grades given?', {
    options: options(
      { percentage: 'Percentage', gpa10PointScale: 'GPA out of 10' },
      { percentage: [4], gpa10PointScale: [5] },
    ),
    defaultValue: 'Please choose',
  }),
];
const details = [
  question(6, `${ACADEMIC}.graduationDate`, 'DATE_PICKER', 'When did you finish, or when will you?'),
  question(8, `${ACADEMIC}.studyLanguage`, 'SELECT_BOX', 'In which language did you study?', {
    options: options({ EN: 'English', FR: 'French', HI: 'Hindi' }),
    defaultValue: 'Please choose',
  }),
];
const english = [
  question(20, `${ENGLISH}.englishTestType`, 'SELECT_BOX', 'Which English test have you taken?', {
    options: options(
      { tanvoAcademic: 'Tanvo Academic', noEnglishTestTaken: 'None yet' },
      { tanvoAcademic: [21] },
    ),
    defaultValue: 'Please choose',
  }),
];
const admission = [
  question(30, `${ADMISSION}.admissionTestType`, 'SELECT_BOX', 'Which admission test have you taken?', {
    options: options({ graduateTest: 'Graduate admission test', none: 'None yet' }, { graduateTest: [31] }),
    defaultValue: 'Please choose',
  }),
];

/** Asked only after the answer that opens them. */
const followUps = [
  question(4, `${ACADEMIC}.gradeDetails.finalGradeAchieved`, 'RANGE', 'Your overall percentage', {
    options: range(0, 100, 1),
  }),
  question(5, `${ACADEMIC}.gradeDetails.finalGradeAchieved`, 'RANGE', 'Your overall GPA', {
    options: range(0, 10, 0.1),
  }),
  question(7, `${ACADEMIC}.subjectwiseScore`, 'MULTI_VALUE', 'Your subjects and their grades', {
    multiValueMapping: { propertyMappings: [{ property: 'subject' }, { property: 'score' }] },
  }),
  question(21, `${ENGLISH}.tanvoAcademic.overall`, 'RANGE', 'Your overall score', {
    options: range(0, 9, 0.5),
  }),
  question(31, `${ADMISSION}.graduateTest.total`, 'RANGE', 'Your total score', {
    options: range(260, 340, 1),
  }),
];

export const subjectRows: OipMultiValueMapping = {
  propertyMappings: [
    {
      property: 'subject',
      displayFormat: { value: 'AJAX' },
      options: options({ MATHS: 'Mathematics', PHYSICS: 'Physics', ENGLISH: 'English', BIOLOGY: 'Biology' }),
    },
    { property: 'score', displayFormat: { value: 'RANGE' }, options: range(0, 100, 1) },
  ],
};

const personal = (student: Student): OipFormQuestion[] =>
  personalQuestions(student).map(({ field, kind, label, answer, options: choices }, place) =>
    question(100 + place, field, kind, label, {
      defaultValue: label,
      answers: answer,
      max_length: 40,
      pageNo: place < 6 ? 1 : 2,
      options: options(Object.fromEntries(choices.map(({ value, text }) => [value, text]))),
    }),
  );

/** Read by their places: the office, the app's terms, the institution's. */
function terms(student: Student): OipFormQuestion[] {
  const named = (field: string) => personal(student).filter(({ mappingField }) => mappingField === field);
  return [
    ...named('nearestlvoOffice'),
    ...named('termsAndConditionsAcceptance'),
    question(150, 'oipTermsAndConditions', 'CHECKBOX', 'I agree to the institution’s policies', {
      admissionsPolicyUrl: 'https://institution.example.com/admissions',
      privacyPolicyUrl: 'https://institution.example.com/privacy',
    }),
  ];
}

const group = (
  groupId: number,
  groupName: string,
  questions: OipFormQuestion[],
): { fields: OipQuestionGroup } => ({
  fields: { groupId, groupName, groupSequence: groupId, questions },
});

const about = {
  academic: 'Academic qualifications',
  english: 'English language tests',
  admission: 'Admission tests',
};

function groupsFor(asked: OipShowFormRequest, student: Student): { fields: OipQuestionGroup }[] {
  const level = asked.graduation_level;
  const academic = group(1, about.academic, [...summary(level), ...details]);
  const tests = [
    group(2, about.english, english),
    ...(level === 'PG' ? [group(3, about.admission, admission)] : []),
  ];
  if (asked.completion_status === 'COMPLETED') return [group(5, 'Terms and conditions', terms(student))];
  switch (asked.form_type) {
    case 'ACADEMIC_EDUCATION':
      return [academic];
    case 'ENGLISH_LANGUAGE_TEST':
      return [group(2, about.english, english)];
    case 'ADMISSION_TEST':
      return [group(3, about.admission, admission)];
    case 'GREEN_LIGHT_QUAL_OIP_FORM':
      return asked.completion_status === 'DETAILED'
        ? [group(5, 'Terms and conditions', terms(student))]
        : [academic, ...tests, group(4, 'Course Enquiry', personal(student))];
    default:
      return asked.country.startsWith('SQ')
        ? [group(1, about.academic, summary(level))]
        : [group(1, about.academic, details), ...tests, group(4, 'Personal details', personal(student))];
  }
}

/** The answer that the student has given before, found by the question's path. */
function withAnswer(one: OipFormQuestion, student: Student): OipFormQuestion {
  if (one.answers !== undefined || !one.mappingField.startsWith('oip')) return one;
  let found: unknown = qualificationsOf(student).stored;
  for (const name of one.mappingField.split('.'))
    found = (found as Record<string, unknown> | undefined)?.[name];
  return { ...one, answers: (found as OipFormQuestion['answers']) ?? '' };
}

export function questionForm(asked: OipShowFormRequest, student: Student): OipShowFormResponse {
  const items = groupsFor(asked, student).map(({ fields }) => ({
    fields: { ...fields, questions: fields.questions.map((one) => withAnswer(one, student)) },
  }));
  return {
    oip_enabled_country: 'Y',
    qualification_country_oip_rules_available: 'true',
    oip_qualification_form: {
      items,
      includes: {
        referenceQuestions: followUps.map((one) => ({ question: withAnswer(one, student) })),
      },
      template: {
        businessProcessMessage: {
          processName: '',
          eventType: '',
          messageBody: { marketingAcceptance: 'false' },
        },
      },
    },
    answered_questions: qualificationsOf(student).answered,
    isAdvertiserFlag: false,
  };
}

/** What has to be known before any question: the intake, and where the highest qualification is from. */
export function preQuestions(course: Course | undefined): OipShowFormResponse {
  const countries = question(
    200,
    'issuedCountry',
    'AJAX',
    'Which country issued your highest qualification?',
    {
      options: homeCountries.map(({ code, name }) => ({ option_value: code, option_desc: name })),
      defaultValue: 'Enter a country name',
    },
  );
  return {
    oip_enabled_country: 'Y',
    qualification_country_oip_rules_available: 'true',
    oip_qualification_countries: { items: [group(9, 'Qualification country', [countries])] },
    ...(course && {
      oip_course_availabilities: {
        label: 'When would you like to start?',
        groupName: 'Intake',
        courseAvailabilities: course.intakes.map((intake, place) => ({
          courseAvailabilityId: `${course.availabilityId}-${place + 1}`,
          intakeDetails: {
            description: intake,
            commencementDate: `01.${intake.startsWith('J') ? '01' : '09'}.${intake.slice(-4)}`,
            commencementDateDesc: intake,
          },
          campusDetails: { campusName: course.institution.city },
          courseDetails: { duration: course.level === 'Postgraduate' ? '1 year' : '3 years' },
        })),
      },
    }),
  };
}
