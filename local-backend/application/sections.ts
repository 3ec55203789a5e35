/*
 * Describes the application sections as tables of rows, stores what a student sends for them, and
 * builds the forms from both. `save` sorts a submission into entries per section; `completionOf`
 * and `sectionForm` read them back through `entriesOf`. The entries are held in this module's own
 * `savedBy`. Every question, including those of `personalDetails`, is made by `samQuestion`, which
 * numbers it by section id and place.
 */
import type { SamQuestion, SamSection, SamSectionsForm, SamStudent } from '../../src/wire/application';
import { institutions } from '../courses/catalogue';
import { personalQuestions } from '../enquiry/personal-details';
import { homeCountries } from '../profile/choices';
import { perStudent, type Student } from '../students';

type Kind = SamQuestion['displayFormat']['value'];
/**
 * Maps the value that is sent to the text that is shown. Whole-number keys are listed first and in
 * ascending order, whatever order they are written in. The score range 0, 9, 0.5 keeps its order
 * only because 0.5 is not a whole number.
 */
type Choices = Record<string, string>;
/** Field, kind, label and choices. */
type Row = [field: string, kind: Kind, label: string, choices?: Choices];

/**
 * Unlike the fields in `definitions.ts`, rows do not nest: `afterCountry` is the one question that
 * depends on another.
 */
interface Section {
  id: string;
  name: string;
  /**
   * Only labels the group. Question ids are built from `id`.
   */
  groupId: number;
  /** Where the answers stand in what a student sends. */
  part: keyof SamStudent;
  /**
   * The position of a row decides its question id, so inserting a row renumbers the ones after it.
   */
  rows: Row[];
  /** Asked once the country is known. */
  afterCountry?: Row;
  /** Has any number of entries. */
  repeats?: true;
}

const yesNo = { yes: 'Yes', no: 'No' };
const countries = Object.fromEntries(homeCountries.map(({ code, name }) => [code, name]));

/**
 * The order of the sections does not affect their question ids, which start with each section's
 * own `id`.
 */
export const sections: Section[] = [
  {
    id: '1',
    name: 'Personal Information',
    groupId: 9000,
    part: 'studentBaseInfo',
    rows: [
      ['title', 'SELECT_BOX', 'Title', { Mr: 'Mr', Ms: 'Ms', Mx: 'Mx' }],
      ['firstName', 'TEXT_BOX', 'First name'],
      ['lastName', 'TEXT_BOX', 'Last name'],
      ['dateOfBirth', 'DATE_PICKER', 'Date of birth'],
      ['gender', 'RADIO_BUTTON', 'Gender', { F: 'Female', M: 'Male', X: 'Other' }],
      ['primaryEmail', 'TEXT_BOX', 'Email address'],
      ['primaryMobileNumber', 'TEXT_BOX', 'Mobile number'],
    ],
  },
  {
    id: '2',
    name: 'Address',
    groupId: 8001,
    part: 'addresses',
    rows: [
      ['houseNumber', 'TEXT_BOX', 'House number'],
      ['streetName', 'TEXT_BOX', 'Street'],
      ['city', 'TEXT_BOX', 'City'],
      ['postalCode', 'TEXT_BOX', 'Post code'],
      ['country', 'AJAX', 'Country', countries],
    ],
  },
  {
    id: '3',
    name: 'Academic Details and History',
    groupId: 4000,
    part: 'educationHistory',
    repeats: true,
    afterCountry: ['institutionName', 'MULTI_VALUE', 'Institution'],
    rows: [
      ['country', 'AJAX', 'Country', countries],
      ['degreeName', 'TEXT_BOX', 'Name of the qualification'],
      ['statusCode', 'SELECT_BOX', 'Status', { 1: 'Completed', 2: 'Currently Studying', 3: 'Discontinued' }],
      ['commenceStudy', 'DATE_PICKER', 'Start date'],
      ['graduationDate', 'DATE_PICKER', 'End date'],
      ['grade', 'TEXT_BOX', 'Grade'],
    ],
  },
  {
    id: '4',
    name: 'Employment History',
    groupId: 7000,
    part: 'employmentHistory',
    repeats: true,
    rows: [
      ['organizationName', 'TEXT_BOX', 'Employer'],
      ['designation', 'TEXT_BOX', 'Job title'],
      ['country', 'AJAX', 'Country', countries],
      ['paidWork', 'RADIO_BUTTON', 'Was the work paid?', yesNo],
      ['employmentStartDate', 'DATE_PICKER', 'Start date'],
      ['employmentEndDate', 'DATE_PICKER', 'End date'],
    ],
  },
  {
    id: '5',
    name: 'English Proficiency Tests',
    groupId: 5000,
    part: 'englishProficiencyTestResult',
    rows: [
      ['testName', 'AJAX', 'Test', { TA: 'Tanvo Academic', OT: 'Others' }],
      ['date', 'DATE_PICKER', 'Date of the test'],
      ['score', 'RANGE', 'Overall score', { 0: '0', 9: '9', 0.5: '0.5' }],
    ],
  },
];

type Entry = Record<string, string | undefined>;

/** The entries that a student has saved, by the id of their section. */
const savedBy = perStudent<Record<string, Entry[]>>(() => ({}));

/**
 * A section without entries gives a new empty list that is not stored; only `save` creates the
 * stored one.
 */
export function entriesOf(student: Student, section: Section): Entry[] {
  return savedBy(student)[section.id] ?? [];
}

/** Every section sends its own part of the student. An entry with the id of a saved one takes its place. */
export function save(student: Student, sent: SamStudent): void {
  const saved = savedBy(student);
  for (const section of sections) {
    // A part that was not sent leaves its section untouched, so a student can submit one section
    // at a time.
    const part = sent[section.part];
    if (!part) continue;
    // Stores the new list as well as returning it, so the entries added below are kept.
    const entries = (saved[section.id] ??= []);
    // Accepts a single object as well as a list: both `{...}` and `[{...}]` become a list of one.
    for (const entry of [part].flat() as Entry[]) {
      // Saved entries always have an id, so a new one without an id matches none and gives -1. A
      // section without repeats always uses place 0.
      const known = section.repeats
        ? entries.findIndex(({ externalId }) => externalId === entry['externalId'])
        : 0;
      // With two entries saved, one sent as 'E2' goes to place 1, while one without an id goes to
      // place 2 and becomes 'E3'.
      const place = known < 0 ? entries.length : known;
      // Answers that were not sent keep their saved values. The id comes last so that it overrides
      // whatever was sent and matches the place. It is unique only within its section.
      entries[place] = { ...entries[place], ...entry, externalId: `E${place + 1}` };
    }
  }
}

/** How much of a section is filled in, in per cent. */
export function completionOf(student: Student, section: Section): number {
  // Looks at the first entry alone, and at an empty one if nothing is saved. Three of the five
  // address rows filled in give 60. The `afterCountry` question and details known only from the
  // record do not count.
  const [entry = {}] = entriesOf(student, section);
  const filled = section.rows.filter(([field]) => entry[field]).length;
  return Math.round((100 * filled) / section.rows.length);
}

/**
 * Supplies the details that the student's record already has. The record calls two of them `email`
 * and `phone`, so they are renamed to the form's fields; any other field gives an empty string.
 */
function known(student: Student, field: string): string {
  const { firstName, lastName, email, phone } = student;
  return { firstName, lastName, primaryEmail: email, primaryMobileNumber: phone }[field] ?? '';
}

/** A section with the answers of one entry; a repeatable one without `index` starts a new entry. */
export function sectionForm(student: Student, section: Section, index: number): SamSectionsForm {
  // Entries count from 1, so index 1 reads the first. An index that matches no saved entry, such
  // as 0 or NaN, gives an empty form.
  const entry = entriesOf(student, section)[section.repeats ? index - 1 : 0] ?? {};
  // A saved answer wins over the record, even an empty string, because `??` replaces only null and
  // undefined.
  const answered = (row: Row, place: number, opens?: string) =>
    samQuestion(section, place, row, entry[row[0]] ?? known(student, row[0]), opens);
  // Made before the other questions because the country question needs its id. It takes the place
  // after the last row: with the six rows of section 3 its id is '307'.
  const child = section.afterCountry && answered(section.afterCountry, section.rows.length);
  // Each country option points to the same follow-up question, so choosing any country opens it.
  const questions = section.rows.map((row, place) =>
    answered(row, place, row[0] === 'country' ? child?.questionId : undefined),
  );
  // Carries the entry's id through the form, so that `save` can find the entry again. Its place
  // leaves room for the follow-up question even in sections without one: five address rows give
  // '207', and '206' stays free. The spread has to come first, or its flags would undo the two
  // below.
  const id: SamQuestion = {
    ...answered(['externalId', 'TEXT_BOX', ''], section.rows.length + 1),
    displayFlag: false,
    mandatory: false,
  };
  // The follow-up question travels apart from the group and is reached only through the ids in the
  // country options.
  return {
    enquiryForm: {
      sections: [asSection(section, [...questions, id])],
      includes: { referenceQuestions: child ? [{ question: child }] : [] },
    },
  };
}

type Heading = Pick<Section, 'id' | 'groupId' | 'name'>;

const asSection = ({ groupId, name }: Heading, questions: SamQuestion[]): SamSection => ({
  sectionName: name,
  groups: [{ groupId, groupName: name, questions }],
});

function samQuestion(
  { id, groupId, name }: Heading,
  place: number,
  [mappingField, value, label, choices = {}]: Row,
  answer: string,
  opens?: string,
): SamQuestion {
  // The id is the section id followed by the place in two digits, so the first question of section
  // 3 is '301'. The padding keeps ids equally long up to 99 questions.
  return {
    questionId: `${id}${String(place + 1).padStart(2, '0')}`,
    groupId,
    groupName: name,
    label,
    mappingField,
    displayFormat: { value },
    displayFlag: true,
    displaySequence: place + 1,
    mandatory: true,
    answer,
    defaultValue: label,
    max_length: 40,
    options: Object.entries(choices).map(([option_value, option_desc]) => ({
      option_value,
      option_desc,
      option_label: option_desc,
      optionReferenceQuestions: opens ? [opens] : [],
    })),
    ...(value === 'MULTI_VALUE' && { multiValueMapping: { propertyMappings: [{ property: 'country' }] } }),
  };
}

/** The first step of an application: who applies, and how to reach them. */
export function personalDetails(student: Student): SamSectionsForm {
  // Id '0' is used by none of the sections above, so ids such as '001' cannot clash with theirs.
  const section = { id: '0', groupId: 1000, name: 'Personal Details' };
  const questions = personalQuestions(student).map(({ field, kind, label, options, answer }, place) => {
    // Turns the list of options into the form that `samQuestion` expects. Options with the same
    // value would collapse into the last one.
    const choices = Object.fromEntries(options.map(({ value, text }) => [value, text]));
    return samQuestion(section, place, [field, kind, label, choices], answer);
  });
  return { enquiryForm: { sections: [asSection(section, questions)] } };
}

/** Institutions to choose from, whatever the country: this server knows only its own. */
export const institutionOptions = institutions.map(({ id, name }) => ({
  option_value: id,
  option_desc: name,
  option_label: name,
}));
