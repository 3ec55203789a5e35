/*
 * Holds the sample people and the biographies from which the ambassadors are made. Compact rows
 * are turned into Person objects once, at load. Their order matters: the position in the list
 * decides the ambassador's id and institution, and the sample conversations pick their partners by
 * position too.
 */
import type { AmbassadorSummary } from '../../src/wire/chat';

export interface Person {
  name: string;
  /**
   * A two-letter region code, which the ambassador's profile turns into an English country name.
   */
  countryCode: string;
  /**
   * Also picks the list of biographies and the role text in the profile.
   */
  profileType: AmbassadorSummary['profileType'];
  /**
   * A course, a job or a department, depending on the type. It may be empty, as for the parent.
   */
  designation: string;
  /** Name of a picture in the app's assets/art. */
  art: string;
}

/**
 * The labels only document the positions; the values are matched by order.
 */
type Row = [name: string, country: string, type: Person['profileType'], designation: string, art: string];

/**
 * Add new people at the end. A row put in the middle moves everybody after it to another id and
 * perhaps another institution. Two neighbours share an institution, starting with the first two
 * rows.
 */
const ROWS: Row[] = [
  ['Adaeze Obi', 'NG', 'Student', 'MSc Data Science', 'woman-dark'],
  ['Rohan Mehta', 'IN', 'Student', 'BSc Computer Science', 'man-medium'],
  ['Linh Tran', 'VN', 'Alumni', 'MBA International Business', 'woman-light'],
  ['Samuel Mensah', 'GH', 'Student', 'BEng Civil Engineering', 'man-dark'],
  ['Fatima Al Harbi', 'SA', 'Student', 'Master of Public Health', 'woman-scarf'],
  ['Marco Rossi', 'IT', 'Staff', 'International Office', 'man-light'],
  ['Mira Shrestha', 'NP', 'Student', 'BSc Nursing', 'woman-medium'],
  ['Tunde Bakare', 'NG', 'Employee', 'Software engineer', 'man-dark'],
  ['Camila Duarte', 'BR', 'Student', 'LLM International Law', 'woman-medium'],
  ['Sunita Rao', 'IN', 'Parent', '', 'woman-medium'],
  ['Emre Kaya', 'TR', 'School/College student', 'Foundation year', 'man-light'],
  ['Wanjiru Kamau', 'KE', 'Alumni', 'MSc Finance', 'woman-dark'],
  ['Nadia Rahman', 'BD', 'Student', 'BA Architecture', 'woman-scarf'],
  ['Diego Salas', 'CO', 'Student', 'MSc Renewable Energy', 'man-medium'],
  ['Hannah Byrne', 'IE', 'Staff', 'Student housing', 'woman-light'],
  ['Kwame Asante', 'GH', 'Alumni', 'BSc Economics', 'man-dark'],
  ['Siti Aminah', 'MY', 'Student', 'BSc Psychology', 'woman-scarf'],
  ['Nuwan Perera', 'LK', 'Employee', 'Data analyst', 'man-medium'],
  ['Zofia Nowak', 'PL', 'Student', 'MA Graphic Design', 'woman-light'],
  ['Chidi Eze', 'NG', 'Student', 'MSc Cyber Security', 'man-dark'],
  ['Priya Nair', 'IN', 'Student', 'MSc Marketing', 'woman-medium'],
  ['Omar Farouk', 'EG', 'Alumni', 'BEng Mechanical Engineering', 'man-medium'],
  ['Thandi Dlamini', 'ZA', 'Student', 'BA Education', 'woman-dark'],
  ['Lucas Moreau', 'FR', 'Student', 'MSc Marine Biology', 'man-light'],
  ['Aigerim Sadykova', 'KZ', 'Student', 'BSc Accounting', 'woman-light'],
  ['Bilal Qureshi', 'PK', 'Staff', 'Admissions', 'man-medium'],
];

export const people: Person[] = ROWS.map(([name, countryCode, profileType, designation, art]) => ({
  name,
  countryCode,
  profileType,
  designation,
  art,
}));

/**
 * The Record type requires an entry for each profile type. An ambassador takes the text at index %
 * length, so the student at index 6 gets 6 % 4 = 2, the third one. Keep at least one text in each
 * list, or the biography comes out empty.
 */
export const BIOS: Record<Person['profileType'], string[]> = {
  Student: [
    'I moved here with two suitcases and one friend. Ask me about both!',
    'Between lectures you’ll find me on the football pitch or in the library café.',
    'Good food, quiet places to study, part-time jobs: I know where they are.',
    'I can tell you what a student room costs, and which ones to avoid.',
  ],
  Alumni: ['I found my first job through the careers fair, and I’m happy to tell you how.'],
  Staff: ['I help new students with visas, banks and everything that has a form.'],
  Employee: ['I stayed on after my degree. Ask me about work visas and first interviews.'],
  Parent: ['Letting my daughter go was hard. I’m glad to tell other families how it went.'],
  'School/College student': ['I’m in the foundation year, so I remember the first weeks very well.'],
};
