import type { ContactField } from '@app/offer-course/public/contact/contact-field';
import type { EnquiryFormQuestion } from '@wire/enquiry';
import { contactChannel, enquiryField, labelParts } from './enquiry-fields';
import { sentReports } from './enquiry-reports';

type Format = EnquiryFormQuestion['display_format']['value'];

const options = (...texts: string[]) => texts.map((text) => ({ option_value: text, option_desc: text }));
const question = (
  field: string,
  value: Format,
  more: Partial<EnquiryFormQuestion> = {},
): EnquiryFormQuestion => ({
  mapping_field: field,
  display_format: { value },
  label: 'Label',
  help_text: '',
  default_value: '',
  mandatory: true,
  ...more,
});
const offices = options('Lagos Office', 'Abuja Office', 'Kathmandu Office');

it.each<[string, EnquiryFormQuestion, Partial<ContactField>, string?]>([
  [
    'locks the e-mail address of the account',
    question('primary_email', 'TEXT_BOX'),
    { initial: 'a@b.co', locked: true },
  ],
  [
    'names the app as the source, whatever is stored',
    question('howDidYouHear', 'SELECT_BOX', { answers: '21' }),
    { initial: '20', hidden: true },
  ],
  [
    'asks for the counselling mode anew',
    question('modeOfCounselling', 'RADIO_BUTTON', { answers: 'Online' }),
    { initial: '', hidden: false },
  ],
  [
    'keeps the stored counselling mode when it is not shown',
    question('modeOfCounselling', 'RADIO_BUTTON', { answers: 'Online', answer: 'Online' }),
    { initial: 'Online', hidden: true },
  ],
  [
    'sends the marketing consent unseen',
    question('marketing_acceptance_flag.acceptPhoneCall, x.y', 'CHECKBOX', { answers: { acceptSms: 'yes' } }),
    { name: 'marketing_acceptance_flag', initial: true, hidden: true },
  ],
  [
    'lists "other" last, once',
    question('primaryFinancialSource', 'SELECT_BOX', {
      options: options('Savings', 'other', 'Bank loan', 'Other'),
    }),
    { options: options('Bank loan', 'Savings', 'other') },
  ],
  [
    'fixes the first office of the definition in Nigeria',
    question('nearestlvoOffice', 'SELECT_BOX', { options: offices, answers: 'Abuja Office' }),
    { initial: 'Lagos Office', hidden: true },
    'NG',
  ],
  [
    'offers one office in Nepal',
    question('nearestlvoOffice', 'SELECT_BOX', { options: offices, country_id: 'NP' }),
    { options: options('Kathmandu Office'), hidden: false },
  ],
])('%s', (_name, asked, expected, countryCode = 'IN') => {
  expect(enquiryField(asked, { email: 'a@b.co', countryCode })).toMatchObject(expected);
});

it('takes the contact channel from the last question with options and a default value', () => {
  const questions = [
    question('a', 'SELECT_BOX', { options: [], default_value: 'Choose' }),
    question('b', 'RADIO_BUTTON', { options: [], default_value: 'UVO010' }),
    question('c', 'SELECT_BOX', { options: [] }),
    question('d', 'TEXT_BOX', { default_value: 'Name' }),
  ];
  expect(contactChannel(questions)).toBe('UVO010');
});

it('links only the first mention of each legal text', () => {
  const parts = labelParts('Terms, privacy policy and Terms').map(({ text, link }) =>
    link ? `[${text}]` : text,
  );
  expect(parts.join('')).toBe('[terms], [privacy policy] and Terms');
});

it.each([
  [{ pageType: 'institution-profile' }, 'Law', ['instituition_details_enquiry_page', 'course_enquiry_page']],
  [{ isInbox: 'true' }, 'Law', ['notification_enquiry_page']],
  [{ pageType: '' }, undefined, ['other_pages']],
  [{ pageType: 'zipwayExplainer' }, undefined, []],
])('reports an enquiry opened with %j about %s', (query, courseName, pages) => {
  expect(sentReports(query, { courseName }).map(({ firebase }) => firebase?.[1]['pagename'])).toEqual(pages);
});
