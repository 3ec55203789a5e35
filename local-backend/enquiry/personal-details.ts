/*
 * Keeps what students enter in forms and builds the personal questions from it. Names, phone and
 * funding are written to the student itself, the other answers to a separate record for each
 * student. personalQuestions reads both and falls back to the preferences where the record has no
 * answer. The forget and marketing functions change single parts of the record, so a call to
 * either shows in the next form.
 */
import type { StudentRecord } from '../../src/wire/enquiry';
import { COUNTRIES } from '../courses/countries';
import { intakeYears, studyLevels } from '../profile/choices';
import { perStudent, type Student } from '../students';

interface Option {
  value: string;
  text: string;
}

/** A question about the student, as enquiries, offers and applications all ask it. */
interface PersonalQuestion {
  field: string;
  kind: 'TEXT_BOX' | 'SELECT_BOX' | 'CHECKBOX' | 'RADIO_BUTTON';
  label: string;
  options: Option[];
  /**
   * An empty text means that nothing is known yet.
   */
  answer: string;
}

/** What a student has entered in earlier forms. */
const told = perStudent<Partial<StudentRecord>>(() => ({}));

/** Stores the new values. A student who has sent an enquiry or an application is a lead from then on. */
export function remember(student: Student, { studentBaseInfo, ...rest }: Partial<StudentRecord>): void {
  // An empty name or a blank phone number does not erase the stored one. The rest is merged one
  // level deep: a new studentAdditionalInfo replaces the earlier one as a whole, including fields
  // that it lacks. The lead flag set at the end also makes the events appear in the student's own
  // list.
  const { firstName, lastName, primaryMobileNumber } = studentBaseInfo ?? {};
  if (firstName) student.firstName = firstName;
  if (lastName) student.lastName = lastName;
  if (primaryMobileNumber?.trim()) student.phone = primaryMobileNumber;
  Object.assign(told(student), rest);
  student.funding = rest.studentAdditionalInfo?.primaryFinancialSource || student.funding;
  student.flags.hasOrlixAppLead = 'Y';
}

/** After a change of the preferences, the forms start from those again. */
export function forgetStudyPlan(student: Student): void {
  // The whole plan goes, so start year and level come from the preferences again. Of the
  // additional answers just the country is dropped; the way of counselling, for example, stays.
  delete told(student).studyPlanDetail;
  delete told(student).studentAdditionalInfo?.preferredCountryCode;
}

/** Also set by a sign-up and by unsubscribing from marketing messages. */
export function rememberMarketing(
  student: Student,
  marketingAcceptance: StudentRecord['marketingAcceptance'],
): void {
  // Unlike remember, this leaves the lead flag alone, so a sign-up does not turn a student into a
  // lead.
  Object.assign(told(student), { marketingAcceptance });
}

/**
 * For questions whose answer is stored as the text itself, such as the office.
 */
const same = (...texts: string[]): Option[] => texts.map((text) => ({ value: text, text }));
/**
 * Values count from 1, so "Bank loan" is stored as 3. Reordering the texts would change the
 * meaning of answers already given.
 */
const numbered = (...texts: string[]): Option[] =>
  texts.map((text, place) => ({ value: String(place + 1), text }));

/**
 * One checkbox stands for three consents, so its field name lists all three. Other code compares
 * with this constant to recognise the question.
 */
export const MARKETING =
  'marketing_acceptance_flag.acceptPhoneCall, marketing_acceptance_flag.acceptEmail, marketing_acceptance_flag.acceptSms';

export function personalQuestions(student: Student): PersonalQuestion[] {
  // The parts are undefined until a form has set them, hence the optional access below.
  const { studentAdditionalInfo: more, studyRelatedUvoInfo: uvo, studyPlanDetail: plan } = told(student);
  const { preferredCountryCode, studyPlanDate, preferredStudyLevel } = student.preferences;
  // Consent counts as refused until the student has given it.
  const agreed = told(student).marketingAcceptance?.acceptSms ?? 'no';
  // The default turns an undefined answer into an empty text, so callers can pass optional values
  // straight on.
  const question = (
    field: string,
    kind: PersonalQuestion['kind'],
    label: string,
    answer = '',
    options: Option[] = [],
  ): PersonalQuestion => ({ field, kind, label, answer, options });
  // Earlier answers win over the preferences, and of several preferences the first is used. For
  // the country and the year an empty answer also falls back, because of ||, whereas an empty
  // level is kept by ??. A stored "May-2027" is cut to "2027", and a plain "2027" passes
  // unchanged.
  return [
    question('first_name', 'TEXT_BOX', 'First name', student.firstName),
    question('last_name', 'TEXT_BOX', 'Last name', student.lastName),
    question('primary_email', 'TEXT_BOX', 'Email address', student.email),
    question('primary_mobile_number', 'TEXT_BOX', 'Mobile number', student.phone),
    question(
      'preferredCountryCode',
      'SELECT_BOX',
      'Where would you like to study?',
      more?.preferredCountryCode || preferredCountryCode[0]?.country_id,
      Object.entries(COUNTRIES).map(([value, { name }]) => ({ value, text: name })),
    ),
    question(
      'studyPlanDate',
      'SELECT_BOX',
      'When would you like to start?',
      // An offer or an application also names the month: "May-2027".
      plan?.studyPlanDate?.slice(-4) || studyPlanDate[0]?.intake_year,
      intakeYears.map(({ id, year }) => ({ value: id, text: year })),
    ),
    question(
      'preferredStudyLevel',
      'SELECT_BOX',
      'Which level are you planning for?',
      plan?.preferredStudyLevel ?? preferredStudyLevel[0]?.study_level_name,
      studyLevels.map(({ id, name }) => ({ value: id, text: name })),
    ),
    question(
      'primaryFinancialSource',
      'SELECT_BOX',
      'How will you pay for your studies?',
      student.funding,
      numbered('My family', 'Savings', 'Bank loan', 'Scholarship', 'Other'),
    ),
    question(
      'nearestlvoOffice',
      'SELECT_BOX',
      'Nearest Uvo office',
      uvo?.nearestUvoOffice,
      same(
        'Lagos Office',
        'Abuja Office',
        'Accra Office',
        'Nairobi Office',
        'Kathmandu Office',
        'Delhi Office',
      ),
    ),
    question(
      'modeOfCounselling',
      'RADIO_BUTTON',
      'How would you like to talk?',
      more?.modeOfCounselling,
      numbered('In person', 'Online'),
    ),
    question('howDidYouHear', 'SELECT_BOX', 'How did you hear about us?', '', [
      { value: '20', text: 'Doraz Izedud Ezi' },
      { value: '21', text: 'A friend' },
    ]),
    question(
      'termsAndConditionsAcceptance',
      'CHECKBOX',
      'I agree to the Terms and the privacy policy',
      uvo?.termsAndConditionsAcceptance ?? 'yes',
    ),
    question(MARKETING, 'CHECKBOX', 'Tell me about events and offers', agreed),
  ];
}
