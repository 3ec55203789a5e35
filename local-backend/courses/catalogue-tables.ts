/*
 * Holds the raw rows from which `catalogue.ts` builds its institutions and courses. Each
 * institution is crossed with each programme group and teaches one of the group's three
 * programmes. Ids and many details follow from the position of a row, so the order of both tables
 * is part of the data.
 */
import type { COUNTRIES } from './countries';

/**
 * Read by position, so the order of the fields must match the destructuring in `catalogue.ts`. The
 * ranking stands last because a row may leave it out. A row's place also decides whether the
 * institution is an advertiser: the second row and each fourth one after it are.
 */
type InstitutionRow = [
  id: string,
  name: string,
  city: string,
  state: string,
  country: keyof typeof COUNTRIES,
  ranking?: number,
];

/** All invented. */
export const INSTITUTIONS: InstitutionRow[] = [
  ['I101', 'Northmere University', 'Northmere', 'England', 'GB', 84],
  ['I102', 'Harrowfield College', 'Harrowfield', 'England', 'GB', 212],
  ['I103', 'University of Carrick Bay', 'Carrick Bay', 'Scotland', 'GB', 147],
  ['I104', 'Timberlow University', 'Timberlow', 'British Columbia', 'CA', 119],
  ['I105', 'Lac Clair University', 'Lac Clair', 'Quebec', 'CA', 188],
  ['I106', 'Coral Heads University', 'Port Annick', 'Queensland', 'AU', 63],
  ['I107', 'Redgum Institute of Technology', 'Redgum', 'Victoria', 'AU', 241],
  ['I108', 'Goldwater State University', 'Goldwater', 'Arizona', 'US', 96],
  ['I109', 'Prairie Lakes University', 'Prairie Lakes', 'Minnesota', 'US', 275],
  ['I110', 'Ballyfinn University', 'Ballyfinn', 'Munster', 'IE', 161],
  ['I111', 'Te Awara University', 'Te Awara', 'Waikato', 'NZ', 203],
  ['I112', 'Aberwyn University', 'Aberwyn', 'Wales', 'GB'],
  ['I113', 'Kingsbourne University', 'Kingsbourne', 'England', 'GB', 21],
  ['I114', 'Maple Narrows College', 'Maple Narrows', 'Ontario', 'CA'],
];

/** The subject is a name from `subjects`. Bachelor's titles make a programme undergraduate. */
type Programme = [title: string, subject: string];

/**
 * Course numbers are 1001 + 11 * the institution's index + the group's index, so the second
 * institution starts at 1012. Adding a group renumbers the courses of all institutions but the
 * first, whereas a new institution at the end of its table leaves the existing numbers alone.
 * Titles that begin with B or LLB count as undergraduate, so "MBA" is postgraduate. A subject has
 * to match a name in `subjects` exactly, or its courses get no subject ids.
 */
export const PROGRAMME_GROUPS: [Programme, Programme, Programme][] = [
  [
    ['MSc Data Science and Artificial Intelligence', 'Data Science'],
    ['BSc Data Science', 'Data Science'],
    ['MSc Big Data Analytics', 'Data Science'],
  ],
  [
    ['MSc Cyber Security', 'Cyber Security'],
    ['BSc Computer Science', 'Computer Science'],
    ['MSc Machine Learning', 'Artificial Intelligence'],
  ],
  [
    ['BSc Nursing', 'Nursing'],
    ['Master of Public Health', 'Public Health'],
    ['MSc Advanced Nursing Practice', 'Nursing'],
  ],
  [
    ['MBA International Business', 'Business'],
    ['BA Business Management', 'Business'],
    ['MSc Digital Marketing', 'Marketing'],
  ],
  [
    ['BEng Civil Engineering', 'Civil Engineering'],
    ['MSc Renewable Energy Engineering', 'Renewable Energy'],
    ['MSc Structural Engineering', 'Civil Engineering'],
  ],
  [
    ['LLM International Law', 'International Law'],
    ['LLB Law', 'Law'],
    ['LLM Human Rights Law', 'International Law'],
  ],
  [
    ['Master of Architecture', 'Architecture'],
    ['BA Art & Design', 'Art and Design'],
    ['MA Fashion & Textiles', 'Fashion'],
  ],
  [
    ['BSc Accounting and Finance', 'Accounting and Finance'],
    ['MSc Finance', 'Accounting and Finance'],
    ['BA Marketing', 'Marketing'],
  ],
  [
    ['MA Education', 'Education'],
    ['BEd Primary Education', 'Education'],
    ['MA Teaching English to Speakers of Other Languages', 'Education'],
  ],
  [
    ['BSc Psychology', 'Psychology'],
    ['MSc Clinical Psychology', 'Psychology'],
    ['MSc Organisational Psychology', 'Psychology'],
  ],
  [
    ['MSc Computer Science', 'Computer Science'],
    ['BSc Artificial Intelligence', 'Artificial Intelligence'],
    ['BSc Software Engineering', 'Computer Science'],
  ],
];
