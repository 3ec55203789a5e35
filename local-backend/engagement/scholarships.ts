/*
 * Builds the sample scholarships once, when the module loads, by joining compact rows with the
 * institutions of the catalogue. Ids, full names and the basis of the award are derived from the
 * rows instead of being written out. The components search and sort the resulting array, and
 * recordOf turns an entry into the shorter form that lists use.
 */
import type { ScholarshipRecord } from '../../src/wire/scholarships';
import { type Institution, institutions } from '../courses/catalogue';

export interface Scholarship {
  id: string;
  name: string;
  institutionId: string;
  institution: Institution;
  /**
   * Missing where the row has an empty text. The details page then says that the value is decided
   * for each student.
   */
  amount?: string;
  level: 'Undergraduate' | 'Postgraduate';
  /** Missing for one that is open to every subject. */
  subject?: string;
  /**
   * Derived from the name, and decides which requirement the details page shows and whether there
   * is a website address.
   */
  basis: 'Merit-based' | 'Need-based';
}

/**
 * The amount is a required column because the level comes after it; an empty text marks an unknown
 * one. The subject can be left out since it is last.
 */
type Row = [
  institutionId: string,
  name: string,
  amount: string,
  level: Scholarship['level'],
  subject?: string,
];

/** "*" stands for the institution's name. */
// prettier-ignore
const ROWS: Row[] = [
  ['I101', '* International Scholarship', 'Full tuition fees', 'Postgraduate', 'Computer Science'],
  ['I102', '* International Scholarship', 'Half of the tuition fees', 'Undergraduate', 'Medicine and Health'],
  ['I103', 'Highland Enterprise Award', '£5,000 a year', 'Postgraduate', 'Business'],
  ['I104', '* International Scholarship', '', 'Undergraduate', 'Engineering'],
  ['I105', 'Beaulieu Fellowship in Law', 'Full tuition fees', 'Postgraduate', 'Law'],
  ['I106', '* International Scholarship', 'Half of the tuition fees', 'Undergraduate', 'Art and Design'],
  ['I107', 'Future Teachers Bursary', 'A$8,000 a year', 'Postgraduate', 'Education'],
  ['I108', '* International Scholarship', '', 'Undergraduate', 'Psychology'],
  ['I101', 'Vice-Chancellor’s Excellence Award', '£10,000 in the first year', 'Undergraduate'],
  ['I101', 'Women in Engineering Scholarship', '£7,500 a year', 'Postgraduate', 'Engineering'],
  ['I102', 'Harrowfield Hardship Bursary', '£3,000 for living costs', 'Undergraduate'],
  ['I104', 'Pacific Data Science Award', 'C$12,000 a year', 'Postgraduate', 'Computer Science'],
  ['I104', 'Global Leaders Entrance Award', 'C$20,000 over four years', 'Undergraduate', 'Business'],
  ['I106', 'Reef Health Research Grant', 'Tuition fees and a stipend', 'Postgraduate', 'Medicine and Health'],
  ['I107', 'Clean Energy Scholarship', 'A quarter of the tuition fees', 'Postgraduate', 'Engineering'],
  ['I109', 'Dean’s Graduate Assistantship', 'Tuition fees and a stipend', 'Postgraduate', 'Computer Science'],
  ['I110', 'First in the Family Bursary', 'A year of campus housing', 'Undergraduate'],
  ['I111', 'Founders’ Merit Award', 'A third of the tuition fees', 'Postgraduate', 'Business'],
  ['I112', 'Creative Portfolio Prize', 'First-year tuition fees', 'Undergraduate', 'Art and Design'],
  ['I113', 'Community Health Bursary', 'Half of the tuition fees', 'Postgraduate', 'Medicine and Health'],
  ['I114', '* International Scholarship', 'A quarter of the tuition fees', 'Undergraduate'],
];

/**
 * Ids count the rows from 101: the first is SCHI101, the last of the 21 SCHI121. A row whose
 * institution is not in the catalogue yields nothing but still uses up its number, so the other
 * ids stay put. Inserting a row in the middle shifts the ids after it, so add new ones at the end.
 * A name with "Bursary", such as Harrowfield Hardship Bursary, makes the award need-based.
 */
export const scholarships: Scholarship[] = ROWS.flatMap(
  ([institutionId, name, amount, level, subject], index) =>
    institutions
      .filter(({ id }) => id === institutionId)
      .map((institution) => ({
        id: `SCHI${101 + index}`,
        name: name.replace('*', institution.name),
        institutionId,
        institution,
        amount: amount || undefined,
        level,
        subject,
        basis: name.includes('Bursary') ? 'Need-based' : 'Merit-based',
      })),
);

/**
 * Amount and subject may be undefined, and JSON then leaves those fields out. The country of
 * residence is the same for every scholarship.
 */
export const recordOf = (scholarship: Scholarship): ScholarshipRecord => ({
  scholarship_id: scholarship.id,
  scholarship_name: scholarship.name,
  institution_name: scholarship.institution.name,
  funding_type: scholarship.amount,
  country_of_residence: 'Any country',
  level_of_study: scholarship.level,
  subject_area: scholarship.subject,
});
