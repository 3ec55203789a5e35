/*
 * Shows the enquiry form and takes in its answers. The questions come from personalQuestions,
 * already filled with what is known about the student, and are wrapped here in the nested form
 * that the app expects. A submission goes to remember, so the next form starts from the new
 * answers.
 */
import {
  EnquiryFormRequest,
  EnquiryShowFormResponse,
  EnquirySubmission,
  EnquirySubmitAnswer,
} from '../../src/wire/enquiry';
import { operation } from '../operation';
import { MARKETING, personalQuestions, remember } from './personal-details';

/** The app sends the last default value among the questions with options as the contact channel. */
const DEFAULT_VALUES: Record<string, string> = { modeOfCounselling: 'UVO010', howDidYouHear: '' };

export const enquiryOperations = [
  operation('POST', 'v4/mobile-app/enquiry/show-form', {
    body: EnquiryFormRequest,
    result: EnquiryShowFormResponse,
    handle({ student }) {
      // The marketing question is the exception twice: it is the one that is not mandatory, and
      // its answer is an object with a yes or no instead of a text. Questions without options get
      // no options field, because spreading the 0 of an empty list adds nothing. An empty default
      // value counts as set, since ?? passes over undefined and null alone.
      const items = personalQuestions(student).map(({ field, kind, label, options, answer }) => ({
        fields: {
          question: {
            mapping_field: field,
            display_format: { value: kind },
            label,
            help_text: 'Please fill this in',
            default_value:
              DEFAULT_VALUES[field] ??
              (kind === 'SELECT_BOX' ? 'Please select' : `Your ${label.toLowerCase()}`),
            mandatory: field !== MARKETING,
            max_length: 40,
            ...(options.length && {
              options: options.map(({ value, text }) => ({ option_value: value, option_desc: text })),
            }),
            answers:
              field === MARKETING
                ? { acceptSms: answer === 'yes' ? ('yes' as const) : ('no' as const) }
                : answer,
            country_id: 'NG',
          },
        },
      }));
      const businessProcessMessage = {
        processName: 'Course Enquiry',
        eventType: 'Student Enquired',
        messageBody: { studyPlanDate: '', studyLevelIPreferIs: '', contactMeBy: 'UVO010' },
      };
      return {
        enquiry_form: { title: 'Speak to a counsellor', items, template: { businessProcessMessage } },
      };
    },
  }),
  operation('POST', 'v4/mobile-app/enquiry/submit-form', {
    body: EnquirySubmission,
    result: EnquirySubmitAnswer,
    handle({ body, student }) {
      // A submission without student data still marks the student as a lead.
      remember(student, body.enquiry.student ?? {});
      return { message: 'Student information updated successfully' };
    },
  }),
];
