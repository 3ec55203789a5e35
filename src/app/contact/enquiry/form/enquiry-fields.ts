import { APP_AS_ANSWER } from '@app/core/api/enquiry/student-record';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { type ContactField, EMAIL_FIELD, sortedByText } from '@app/offer-course/public/contact/contact-field';
import { isOfficeFixed, OFFICE_FIELD, officePreset } from '@app/offer-course/public/contact/nearest-office';
import type { EnquiryFormOption, EnquiryFormQuestion } from '@wire/enquiry';

const MARKETING_FIELD = 'marketing_acceptance_flag';
/** Their answers are sent without asking. */
const NEVER_SHOWN = ['howDidYouHear', 'termsAndConditionsAcceptance', MARKETING_FIELD];

interface Student {
  email: string;
  /** The country in which the phone is now. */
  countryCode: string | null;
}

/** Alphabetical, with "other" last. */
function sortOption(options: EnquiryFormOption[]): EnquiryFormOption[] {
  const isOther = ({ option_desc }: EnquiryFormOption) => option_desc.toLowerCase() === 'other';
  const named = options.filter((option) => !isOther(option));
  return [
    ...named.sort((a, b) => a.option_desc.localeCompare(b.option_desc)),
    ...options.filter(isOther).slice(0, 1),
  ];
}

function officeField(
  { options, country_id, mandatory }: EnquiryFormQuestion,
  stored: string,
  student: Student,
) {
  const isNepal = mandatory && country_id === 'NP';
  const offices = (options ?? []).filter(
    ({ option_value }) => !isNepal || option_value === 'Kathmandu Office',
  );
  return {
    options: sortedByText(offices),
    initial: mandatory ? officePreset(offices, stored, student.countryCode) : stored,
  };
}

function specialRules(
  question: EnquiryFormQuestion,
  stored: string,
  student: Student,
): Partial<ContactField> {
  switch (question.mapping_field) {
    case EMAIL_FIELD: {
      const email = stored || student.email;
      return question.mandatory ? { initial: email, locked: Boolean(email) } : {};
    }
    case 'howDidYouHear':
      return question.mandatory ? { initial: APP_AS_ANSWER } : {};
    case 'primaryFinancialSource':
      return { options: sortOption(question.options?.filter(({ option_desc }) => option_desc) ?? []) };
    case 'preferredCountryCode':
      return { options: sortedByText(question.options ?? []) };
    case OFFICE_FIELD:
      return officeField(question, stored, student);
    default:
      return {};
  }
}

/** A question of the backend's definition as a field of the form. */
export function enquiryField(question: EnquiryFormQuestion, student: Student): ContactField {
  const { mapping_field, mandatory, answers } = question;
  const kind = question.display_format.value;
  const name = kind === 'CHECKBOX' ? mapping_field.replace(/\..*/, '') : mapping_field;
  const stored = (typeof answers === 'object' ? answers?.acceptSms : answers) ?? '';
  const hidden =
    !isBlankOrNull(question.answer) ||
    NEVER_SHOWN.includes(name) ||
    (kind === 'RADIO_BUTTON' && name !== 'modeOfCounselling') ||
    (name === OFFICE_FIELD && isOfficeFixed(student.countryCode));
  const isAskedAnew = kind === 'RADIO_BUTTON' && mandatory && !hidden;
  return {
    name,
    kind,
    mandatory,
    hidden,
    label: `${question.label ?? ''}${mandatory ? '*' : ''}`,
    helpText: question.help_text,
    placeholder: question.default_value,
    maxLength: question.max_length,
    options: question.options ?? [],
    initial: kind === 'CHECKBOX' ? stored === 'yes' : isAskedAnew ? '' : stored,
    ...specialRules(question, stored, student),
  };
}

/** The definition carries the contact channel as the last default value among the questions with options. */
export const contactChannel = (questions: EnquiryFormQuestion[]): string | undefined =>
  questions.findLast(({ options, default_value }) => options && !isBlankOrNull(default_value))?.default_value;

/** A check box's label in pieces: the first "Terms" and the first "privacy policy" are links. */
export function labelParts(label: string): { text: string; link?: 'terms' | 'policy' }[] {
  const pieces = label.split(/(Terms|privacy policy)/);
  return pieces.map((text, index) => {
    if (index % 2 === 0 || pieces.indexOf(text) !== index) return { text };
    return { text: text.toLowerCase(), link: text === 'Terms' ? 'terms' : 'policy' };
  });
}
