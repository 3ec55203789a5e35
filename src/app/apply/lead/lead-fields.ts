import type { StoredCourse } from '@app/core/api/courses/course-detail.service';
import { type ContactField, EMAIL_FIELD } from '@app/offer-course/public/contact/contact-field';
import { isOfficeFixed, OFFICE_FIELD, officePreset } from '@app/offer-course/public/contact/nearest-office';
import type { SamQuestion } from '@wire/application';
import { kindOf, labelOf, nameOf, storedAnswer } from '../questions';

interface LeadContext {
  course: StoredCourse;
  studyPlanDate: string;
  email: string;
  geoCountry: string | null;
}

const KINDS: ContactField['kind'][] = ['TEXT_BOX', 'SELECT_BOX', 'RADIO_BUTTON', 'CHECKBOX'];

/** `max_length` limits only the names; `maxLength` limits every text field. */
function longestText({ mappingField, maxLength, max_length }: SamQuestion): number | undefined {
  const isName = ['first_name', 'last_name'].includes(mappingField);
  return isName && max_length ? Math.min(max_length, maxLength || max_length) : maxLength;
}

function specialRules(field: ContactField, stored: string, context: LeadContext): Partial<ContactField> {
  // Without options, so that the value is sent as it is.
  const notAsked = (value?: string) => ({ hidden: true, options: [], initial: value || stored });
  switch (field.name) {
    case 'preferredCountryCode':
      return notAsked(context.course.countryCode);
    case 'preferredStudyLevel':
      return notAsked(context.course.studyLevel);
    case 'studyPlanDate':
      return notAsked(context.studyPlanDate);
    case 'howDidYouHear':
      return notAsked();
    case EMAIL_FIELD: {
      const email = stored || context.email;
      return field.mandatory ? { initial: email, locked: Boolean(email) } : {};
    }
    case OFFICE_FIELD:
      return {
        hidden: isOfficeFixed(context.geoCountry),
        initial: officePreset(field.options ?? [], stored, context.geoCountry),
      };
    case 'marketing_acceptance_flag':
      return { mandatory: false };
    default:
      return {};
  }
}

/** The backend's questions as fields of the form. Every select is required, whether it is marked so or not. */
export function leadFields(questions: SamQuestion[], context: LeadContext): ContactField[] {
  return questions.flatMap((question) => {
    const kind = KINDS.find((one) => one === kindOf(question));
    if (!kind) return [];
    const stored = storedAnswer(question);
    const isAskedAnew = kind === 'RADIO_BUTTON' && question.mandatory;
    const field: ContactField = {
      name: nameOf(question),
      kind,
      label: labelOf(question),
      helpText: question.helpText,
      placeholder: question.defaultValue,
      mandatory: question.mandatory || kind === 'SELECT_BOX',
      maxLength: longestText(question),
      options: (question.options ?? []).map((option) => ({
        ...option,
        option_desc: option.option_desc ?? '',
      })),
      initial: kind === 'CHECKBOX' ? stored === 'yes' : isAskedAnew ? '' : stored,
    };
    return { ...field, ...specialRules(field, stored, context) };
  });
}
