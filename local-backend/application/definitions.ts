/*
 * Describes the application form as data: sections hold groups of fields, a field may have
 * choices, and a choice may open further fields, which makes a tree. The small builders below keep
 * that tree readable. `answers.ts` walks it to store answers and measure completion, and
 * `forms.ts` turns it into numbered questions. Fields are told apart there by object identity and
 * not by name, so sharing or copying a field object changes the resulting form.
 */
import type { SamQuestion, SamStudent } from '../../src/wire/application';
import { homeCountries } from '../profile/choices';

/**
 * An answer selects a choice if it equals either `value` or `text`.
 */
interface Choice {
  value: string;
  text: string;
  /** The fields that choosing it brings in. */
  opens?: Field[];
}

/**
 * `name` is the key of the answer in a saved entry. Fields with the same name in one section read
 * the same answer, as the `score` fields of the different tests do.
 */
export interface Field {
  name: string;
  kind: SamQuestion['displayFormat']['value'];
  label: string;
  choices?: Choice[];
  optional?: true;
}

export interface Section {
  /**
   * Also the key under which entries are saved and the middle of their ids: the first entry of
   * section 3 becomes `E3-1`.
   */
  id: string;
  name: string;
  /**
   * Question ids count up from here, so 9000 gives 9001, 9002 and so on. Keep the numbers far
   * enough apart for the questions of a section, opened ones included.
   */
  groupId: number;
  /** Where its answers go in a submission. */
  parts: (keyof SamStudent)[];
  /**
   * Each inner list becomes a group of questions. The hidden id questions join the first one.
   */
  groups: Field[][];
  /** The field that carries the id of a saved entry. */
  idField?: string;
  /** Has any number of entries. */
  repeats?: true;
}

/**
 * The fallback for an answer that matches no choice: a field that has a choice with this text
 * treats it as chosen. The 'Other' choices elsewhere differ by one letter and do not trigger it.
 */
export const OTHER_TEST = 'Others';

const field =
  (kind: Field['kind']) =>
  (name: string, label: string, choices?: Choice[]): Field => ({ name, kind, label, choices });
const text = field('TEXT_BOX');
const date = field('DATE_PICKER');
const select = field('SELECT_BOX');
const search = field('AJAX');
/**
 * Returns a copy, so the field passed in stays mandatory.
 */
const optional = (one: Field): Field => ({ ...one, optional: true });

const choice = (name: string, ...opens: Field[]): Choice => ({ value: name, text: name, opens });
const choices = (...names: string[]): Choice[] => names.map((name) => choice(name));
/**
 * All countries share the same `opens` array, and so the same field objects. That lets `forms.ts`
 * reduce them to a single question.
 */
const countries = (...opens: Field[]): Choice[] =>
  homeCountries.map(({ code, name }) => ({ value: code, text: name, opens }));
/**
 * The choices are no list to pick from but the minimum, maximum and step, in that order: hours a
 * day become '1', '24', '1'.
 */
const range = (name: string, label: string, min: number, max: number, step: number): Field =>
  field('RANGE')(name, label, choices(...[min, max, step].map(String)));

/**
 * Names, birth date, nationality, phone, funding and e-mail are shown from the student's record;
 * the other answers come from the saved entry.
 */
const personal: Field[] = [
  select('title', 'Title', choices('Mr', 'Ms', 'Mrs', 'Mx')),
  text('firstName', 'First name'),
  optional(text('middleName', 'Middle name')),
  text('lastName', 'Last name'),
  date('dateOfBirth', 'Date of birth'),
  optional(field('RADIO_BUTTON')('gender', 'Gender', choices('Female', 'Male', 'Other'))),
  search('nationalityCode', 'Nationality', countries()),
  text('primaryEmail', 'Email address'),
  text('primaryMobileNumber', 'Mobile number'),
  select(
    'primaryFinancialSource',
    'Source of funding',
    choices('My family', 'Savings', 'Other', 'Bank loan', 'Scholarship'),
  ),
];

const employment: Field[] = [
  text('organizationName', 'Employer'),
  text('designation', 'Job title'),
  search('country', 'Country', countries()),
  select('partTime', 'Was it part time?', [
    choice('No'),
    choice('Yes', range('partTimeHours', 'Hours a day', 1, 24, 1)),
  ]),
  date('employmentStartDate', 'Start date'),
  optional(date('employmentEndDate', 'End date')),
  optional(select('reasonForLeaving', 'Reason for leaving', choices('Study', 'Other', 'End of contract'))),
];

const education: Field[] = [
  search('country', 'Country', countries(optional(field('MULTI_VALUE')('institutionName', 'Institution')))),
  text('degreeName', 'Qualification'),
  select('statusCode', 'Status', [
    choice('Completed', optional(text('grade', 'Final grade'))),
    choice('Currently Studying'),
    choice('Discontinued', date('discontinuedDate', 'Date you left'), text('discontinuedReason', 'Reason')),
  ]),
  date('commenceStudy', 'Start date'),
  date('graduationDate', 'Graduation date'),
];

/**
 * Each call creates new field objects, so every test gets questions with ids of its own although
 * the names repeat. Only the overall score is mandatory.
 */
const scores = (min: number, max: number, step: number): Field[] => [
  range('score', 'Overall score', min, max, step),
  ...['Listening', 'Reading', 'Writing', 'Speaking'].map((skill) =>
    optional(range(skill.toLowerCase(), skill, min, max, step)),
  ),
];

/**
 * What counts as complete depends on the first answer. 'NOT_TAKEN' leaves one mandatory field, so
 * the section is at 100 per cent. 'TAKEN' alone also asks for the test and its date: one of three
 * is answered, which gives 33.
 */
const englishTest: Field[] = [
  select('status', 'Have you taken a test?', [
    {
      value: 'TAKEN',
      text: 'Yes, I have my result',
      opens: [
        search('testName', 'Test', [
          choice('Tanvo Academic', ...scores(0, 9, 0.5)),
          choice('Pearson', ...scores(10, 90, 1)),
          choice(OTHER_TEST, text('score', 'Overall score')),
        ]),
        date('date', 'Test date'),
        optional(text('referenceNumber', 'Reference number')),
      ],
    },
    { value: 'NOT_TAKEN', text: 'Not yet' },
  ]),
];

/**
 * The order is the one in which the sections are listed to the student. The tests also rely on the
 * personal section being first.
 */
export const sections: Section[] = [
  {
    id: '1',
    name: 'Personal Details',
    groupId: 9000,
    parts: ['studentBaseInfo', 'studentAdditionalInfo'],
    groups: [personal],
  },
  {
    id: '2',
    name: 'Address',
    groupId: 8001,
    parts: ['addresses'],
    groups: [
      [text('houseNumber', 'House number'), text('streetName', 'Street'), text('city', 'City')],
      [
        optional(text('state', 'State')),
        text('postalCode', 'Post code'),
        search('country', 'Country', countries()),
        optional(select('addressType', 'Address type', choices('Home'))),
      ],
    ],
  },
  {
    id: '3',
    name: 'Employment',
    groupId: 7000,
    parts: ['employmentHistory'],
    groups: [employment],
    idField: 'employmentHistoryObjectID',
    repeats: true,
  },
  {
    id: '4',
    name: 'Academic details',
    groupId: 4000,
    parts: ['educationHistory'],
    groups: [education],
    idField: 'educationHistoryObjectID',
    repeats: true,
  },
  {
    id: '5',
    name: 'English test',
    groupId: 5000,
    parts: ['englishProficiencyTestResult'],
    groups: [englishTest],
    idField: 'englishProficiencyObjectID',
  },
];

/** Made-up places of study in a country. */
export function institutionsIn(countryCode: string | undefined): string[] {
  // A missing or unknown code finds no country, and the result is then an empty list.
  const country = homeCountries.find(({ code }) => code === countryCode)?.name;
  if (!country) return [];
  return ['Central University', 'Institute of Technology', 'College of Commerce', 'International School'].map(
    (kind) => `${country} ${kind}`,
  );
}
