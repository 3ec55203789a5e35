/*
 * Puts together the forms that lead to an offer: the questions before the questionnaire, the
 * questionnaire itself, and the closing details and terms. Each builder takes the request and the
 * student, picks the questions, and fills in what the student has already answered. The
 * qualification answers come from the stored record, the personal ones from the enquiry's personal
 * questions. Everything here only reads; saving the answers happens elsewhere.
 */
import type { OipFormQuestion, OipShowFormRequest, OipShowFormResponse } from '../../src/wire/offers';
import { courseById, institutions } from '../courses/catalogue';
import { MARKETING, personalQuestions } from '../enquiry/personal-details';
import { homeCountries } from '../profile/choices';
import type { Student } from '../students';
import { hasRulesFor, isEnabledFor } from './entry-rules';
import { intakesOf } from './intakes';
import { qualificationsOf, studyCountryOf, valueAt } from './qualifications';
import { group, options, question } from './question-builders';
import { followUps, type FormName, groupsOf } from './questions';

const DETAILS = 'Personal details';
/**
 * This name and the next have to match fields of the personal questions. A field that doesn't
 * match is dropped without an error.
 */
const OFFICE = 'nearestlvoOffice';
const TERMS = 'termsAndConditionsAcceptance';

/** The personal details that an offer needs, page by page. */
const DETAIL_PAGES = [
  ['first_name', 'last_name', 'primaryFinancialSource', 'howDidYouHear'],
  ['primary_email', 'primary_mobile_number', OFFICE, 'modeOfCounselling'],
  [TERMS],
];

/**
 * A request may name its form with one of these keys. For any other value the lookup gives
 * undefined, and the stage in the country field decides.
 */
export const FORM_NAMES: Record<string, FormName | undefined> = {
  GREEN_LIGHT_QUAL_OIP_FORM: 'quickMatch',
  ACADEMIC_EDUCATION: 'academic',
  ENGLISH_LANGUAGE_TEST: 'english',
  ADMISSION_TEST: 'admission',
};

/**
 * The consent is sent as the text 'true' or 'false'. A question that is missing or unanswered
 * counts as 'false'.
 */
function templateFor(student: Student) {
  // The offer questionnaires don't ask for this consent, so the app sends back what it gets here.
  const marketing = personalQuestions(student).find(({ field }) => field === MARKETING);
  const marketingAcceptance = String(marketing?.answer === 'yes');
  return { businessProcessMessage: { messageBody: { marketingAcceptance, note: '', legacy: null } } };
}

/**
 * Shares the last page with the app's own terms. It is the same for every student and carries no
 * stored answer.
 */
const institutionTerms = question(520, 'oipTermsAndConditions', 'CHECKBOX', 'Policies of the institution', {
  groupName: DETAILS,
  pageNo: DETAIL_PAGES.length,
  helpText: 'Please accept the institution’s policies',
  admissionsPolicyUrl: 'https://institution.example.com/admissions',
  privacyPolicyUrl: 'https://institution.example.com/privacy',
});

/**
 * The position in the page lists gives each question its id and page: primary_email is fifth, so
 * it becomes question 505 on page 2. Moving a field therefore changes the ids after it. Questions
 * that are on no page, such as the marketing consent, are left out.
 */
function personalDetails(student: Student): OipFormQuestion[] {
  // A condition that fails spreads false or 0, which adds no property, so only names get a length
  // limit and only questions with choices get options.
  const asked = personalQuestions(student)
    .filter(({ field }) => DETAIL_PAGES.flat().includes(field))
    .map(({ field, kind, label, answer, options: choices }) =>
      question(501 + DETAIL_PAGES.flat().indexOf(field), field, kind, label, {
        groupName: DETAILS,
        pageNo: DETAIL_PAGES.findIndex((page) => page.includes(field)) + 1,
        answers: answer,
        helpText: kind === 'CHECKBOX' ? 'Please accept the terms' : 'Please answer this question',
        ...(field.endsWith('_name') && { maxLength: 40, max_length: 40 }),
        ...(choices.length && {
          options: options(Object.fromEntries(choices.map(({ value, text }) => [value, text]))),
        }),
      }),
    );
  // Sorting by id restores the order of the pages, however the personal questions were ordered.
  // The institution's terms are added afterwards to stay last, which the reading by position
  // needs.
  return [...asked.sort((a, b) => a.questionId - b.questionId), institutionTerms];
}

/** Read by position: the office, the app's terms, the institution's. */
const terms = (student: Student): OipFormQuestion[] =>
  personalDetails(student).filter(({ mappingField }) =>
    [OFFICE, TERMS, institutionTerms.mappingField].includes(mappingField),
  );

/** What is left to ask of a student whose qualifications are complete. */
export function closingForm(asked: OipShowFormRequest, student: Student): OipShowFormResponse {
  // The details are asked for once. After they were sent, or at any other completion status, only
  // the office and the two sets of terms remain.
  const needsDetails = asked.completion_status === 'DETAILED' && !qualificationsOf(student).hasSentDetails;
  const items = needsDetails
    ? group(4, DETAILS, personalDetails(student))
    : [group(5, 'Terms and Conditions', terms(student))];
  return {
    isAdvertiserFlag: institutions.some(({ id, advertiser }) => id === asked.institution_id && advertiser),
    oip_qualification_form: { items, template: templateFor(student) },
  };
}

export function questionForm(asked: OipShowFormRequest, student: Student): OipShowFormResponse {
  // The field holds a stage and a country: 'SQ-IN' gives 'SQ' and 'IN'. Without a hyphen the
  // country is empty, which counts as enabled.
  const [stage, country = ''] = asked.country.split('-');
  // Where questionnaires are switched off, the answer is this flag alone, without any form.
  if (!isEnabledFor(country)) return { oip_enabled_country: 'N' };
  // A known form type wins over the stage. Without one, 'SQ' means the summary and every other
  // stage the detailed form.
  const form = FORM_NAMES[asked.form_type ?? ''] ?? (stage === 'SQ' ? 'summary' : 'detailed');
  const { stored, answered } = qualificationsOf(student);
  // Copies the question instead of changing it, because the follow-up questions are shared by all
  // students and would otherwise keep one student's answers. A missing answer becomes an empty
  // text.
  const withAnswer = (one: OipFormQuestion): OipFormQuestion => ({
    ...one,
    answers: (valueAt(stored, one.mappingField) as OipFormQuestion['answers']) ?? '',
  });
  const groups = groupsOf(form, asked.graduation_level, country).map(({ fields }) => ({
    fields: { ...fields, questions: fields.questions.map(withAnswer) },
  }));
  // Only the detailed form ends with the personal details, which already contain their answers.
  // The follow-up questions go along with every form, so the app has them at hand when an answer
  // calls for one.
  return {
    oip_enabled_country: 'Y',
    qualification_country_oip_rules_available: String(hasRulesFor(country)),
    oip_qualification_form: {
      items: form === 'detailed' ? [...groups, group(4, DETAILS, personalDetails(student))] : groups,
      includes: { referenceQuestions: followUps.map((one) => ({ question: withAnswer(one) })) },
      template: templateFor(student),
    },
    answered_questions: answered.get(form) ?? [],
    isAdvertiserFlag: false,
  };
}

/** What has to be known before any question: the intake, and the country of the highest qualification. */
export function preQuestions(asked: OipShowFormRequest, student: Student): OipShowFormResponse {
  // For an unknown course the intakes are left out altogether; a known course without an instant
  // answer gets an empty list.
  const course = courseById(asked.course_id);
  const groupName = 'Academic qualifications';
  const country = question(100, 'issuedCountry', 'AJAX', 'Which country issued your highest qualification?', {
    groupName,
    options: homeCountries.map(({ code, name }) => ({ option_value: code, option_desc: name })),
    answers: studyCountryOf(qualificationsOf(student).stored),
  });
  // The presence of the key counts, not its value: even an empty list marks the request as one for
  // a matched course, and the question about the country is then left out.
  const isMatchedCourse = 'glMatchedAvailabilityList' in asked;
  return {
    ...(course && {
      oip_course_availabilities: {
        label: 'Intake',
        helpText: '',
        groupName: 'Start date',
        courseAvailabilities: course.instantAnswer ? intakesOf(course) : [],
      },
    }),
    ...(!isMatchedCourse && { oip_qualification_countries: { items: [group(1, groupName, [country])] } }),
  };
}
