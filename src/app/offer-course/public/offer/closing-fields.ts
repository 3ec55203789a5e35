import { APP_AS_ANSWER } from '@app/core/api/enquiry/student-record';
import type { OipFormQuestion } from '@wire/offers';
import { type ContactField, EMAIL_FIELD, sortedByText } from '../contact/contact-field';
import { isOfficeFixed, OFFICE_FIELD, officePreset } from '../contact/nearest-office';
import { kindOf, plainLabelOf, prepared } from '../rules/question';
import { firstOf } from '../rules/record';

const APP_TERMS = 'termsAndConditionsAcceptance';
export const INSTITUTION_TERMS = 'oipTermsAndConditions';

const KINDS: string[] = ['TEXT_BOX', 'SELECT_BOX', 'RADIO_BUTTON', 'CHECKBOX'];
const SORTED_FIELDS = ['preferredCountryCode', 'primaryFinancialSource'];

/** A personal detail or a term, with the page that it is on. */
export interface ClosingField extends ContactField {
  pageNo: number;
  /** Whose terms a check box accepts. */
  accepts?: 'app' | 'institution';
  admissionsPolicyUrl?: string;
  privacyPolicyUrl?: string;
}

function fieldOf(asSent: OipFormQuestion): ClosingField {
  const question = prepared(asSent, '');
  const { mappingField, options = [], answers, admissionsPolicyUrl, privacyPolicyUrl } = question;
  const kind = (KINDS.includes(kindOf(question)) ? kindOf(question) : 'TEXT_BOX') as ContactField['kind'];
  return {
    name: kind === 'CHECKBOX' ? (mappingField.split('.')[0] ?? '') : mappingField,
    kind,
    label: plainLabelOf(question),
    helpText: question.helpText,
    mandatory: question.mandatory,
    maxLength: question.max_length ?? question.maxLength,
    options: SORTED_FIELDS.includes(mappingField) ? sortedByText(options) : options,
    initial: firstOf(answers),
    pageNo: question.pageNo ?? 1,
    admissionsPolicyUrl,
    privacyPolicyUrl,
  };
}

/** The fields of the personal-details pages. Consent and the mode of counselling are asked afresh for every offer. */
export function detailFields(
  questions: OipFormQuestion[],
  geoCountry: string,
  email: string,
): ClosingField[] {
  return questions.map(fieldOf).map((field): ClosingField => {
    const stored = String(field.initial);
    switch (field.name) {
      case EMAIL_FIELD:
        return { ...field, initial: stored || email, locked: Boolean(stored || email) };
      case 'howDidYouHear':
        return { ...field, initial: APP_AS_ANSWER, hidden: true };
      case OFFICE_FIELD: {
        const initial = officePreset(field.options ?? [], stored, geoCountry);
        return { ...field, initial, hidden: isOfficeFixed(geoCountry) };
      }
      case APP_TERMS:
        return { ...field, initial: false, accepts: 'app' };
      case INSTITUTION_TERMS:
        return { ...field, initial: false, accepts: 'institution' };
      default:
        return field.kind === 'RADIO_BUTTON' && field.mandatory ? { ...field, initial: '' } : field;
    }
  });
}

/** The fields of the terms slide, by position: the office, the app's terms, the institution's. */
export function termsFields(questions: OipFormQuestion[], geoCountry: string): ClosingField[] {
  return questions.slice(0, 3).map((question, index): ClosingField => {
    const field = { ...fieldOf(question), pageNo: 1 };
    const stored = String(field.initial);
    if (index > 0)
      return {
        ...field,
        initial: stored.toLowerCase() === 'yes',
        accepts: index === 1 ? 'app' : 'institution',
      };
    const initial = officePreset(field.options ?? [], stored, geoCountry);
    return { ...field, initial, mandatory: true, hidden: Boolean(initial) };
  });
}
