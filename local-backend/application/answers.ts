import type { SamStudent } from '../../src/wire/application';
import { perStudent, type Student } from '../students';
import { type Field, OTHER_TEST, type Section, sections } from './definitions';

export type Entry = Record<string, string | undefined>;

/** What a student has saved, by section id. */
const savedBy = perStudent<Record<string, Entry[]>>(() => ({}));

const isPersonal = ({ parts }: Section): boolean => parts.includes('studentBaseInfo');

/** The fields of the personal section that belong to the student's record, which other forms change too. */
const RECORD_FIELDS = [
  ['firstName', 'firstName'],
  ['lastName', 'lastName'],
  ['dateOfBirth', 'dateOfBirth'],
  ['nationalityCode', 'nationalityCode'],
  ['primaryMobileNumber', 'phone'],
  ['primaryFinancialSource', 'funding'],
] as const;

export function entriesOf(student: Student, section: Section): Entry[] {
  const entries = savedBy(student)[section.id] ?? [];
  if (!isPersonal(section)) return entries;
  const shared = Object.fromEntries(RECORD_FIELDS.map(([field, key]) => [field, student[key]]));
  return [{ ...entries[0], ...shared, primaryEmail: student.email }];
}

function flatten(part: object): Entry {
  const { detailedScore, ...rest } = part as { detailedScore?: Entry };
  return { ...detailedScore, ...rest };
}

/** Personal details are merged. Any other entry replaces the saved one with its id, or is added. */
export function save(student: Student, sent: SamStudent): void {
  for (const section of sections) {
    const parts = section.parts.flatMap<object>((name) => sent[name] ?? []).map(flatten);
    if (!parts.length) continue;
    const entries = (savedBy(student)[section.id] ??= []);
    const entry: Entry = Object.assign({}, isPersonal(section) && entries[0], ...parts);
    const known = section.repeats ? entries.findIndex((one) => one['externalId'] === entry['externalId']) : 0;
    const place = known < 0 ? entries.length : known;
    entries[place] = { ...entry, externalId: `E${section.id}-${place + 1}` };
  }
  const personal = flatten({ ...sent.studentBaseInfo, ...sent.studentAdditionalInfo });
  for (const [field, key] of RECORD_FIELDS) student[key] = personal[field] || student[key];
}

/** The fields that apply to an entry: the given ones, and those that its answers bring in. */
export function fieldsAsked(fields: Field[], entry: Entry): Field[] {
  return fields.flatMap((field) => {
    const answer = entry[field.name];
    const chosen =
      field.choices?.find(({ value, text }) => answer === value || answer === text) ??
      field.choices?.find(({ text }) => answer && text === OTHER_TEST);
    return [field, ...fieldsAsked(chosen?.opens ?? [], entry)];
  });
}

/** The share of mandatory fields that are answered, in per cent, over all entries. */
export function completionOf(student: Student, section: Section): number {
  const answers = entriesOf(student, section).flatMap((entry) =>
    fieldsAsked(section.groups.flat(), entry)
      .filter(({ optional }) => !optional)
      .filter(({ name }) => name !== 'graduationDate' || entry['statusCode'] !== 'Discontinued')
      .map(({ name }) => entry[name]),
  );
  return answers.length ? Math.round((100 * answers.filter(Boolean).length) / answers.length) : 0;
}
