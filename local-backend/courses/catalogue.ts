import { INSTITUTIONS, PROGRAMME_GROUPS } from './catalogue-tables';
import type { COUNTRIES } from './countries';
import { START_DATES } from './start-dates';

export const LEVEL_IDS = { Undergraduate: '1', Postgraduate: '2' } as const;

interface Subject {
  id: string;
  name: string;
  /** The parent subject. */
  parentId: string;
  /** Offered first when the student is asked. */
  popular: boolean;
}

const SUBJECT_AREAS = {
  'Computer Science': ['Artificial Intelligence', 'Cyber Security', 'Data Science'],
  'Medicine and Health': ['Nursing', 'Public Health'],
  Business: ['Accounting and Finance', 'Marketing'],
  Engineering: ['Civil Engineering', 'Renewable Energy'],
  Law: ['International Law'],
  'Art and Design': ['Architecture', 'Fashion'],
  Education: [],
  Psychology: [],
} as const;

/** Each subject area, followed by its subjects. */
export const subjects: Subject[] = Object.entries(SUBJECT_AREAS).flatMap(([name, parts], place) => {
  const id = `S${place + 1}`;
  const inner = parts.map((part, nth) => ({
    id: `${id}${nth + 1}`,
    name: part,
    parentId: id,
    popular: part === 'Data Science',
  }));
  return [{ id, name, parentId: '', popular: place < 6 }, ...inner];
});

export interface Institution {
  id: string;
  name: string;
  city: string;
  /** State, province or region. */
  state: string;
  country: keyof typeof COUNTRIES;
  /** Missing for an institution outside the world ranking. */
  ranking?: number;
  advertiser: boolean;
}

export interface Course {
  id: string;
  availabilityId: string;
  /** The `availabilityId` as lists and the course page report it. One course has none. */
  opportunityId?: string;
  title: string;
  level: keyof typeof LEVEL_IDS;
  levelId: string;
  /** The name of its subject area. */
  subject: string;
  /** The ids of its subject area and, where it has one, of its subject within the area. */
  subjectIds: string[];
  institution: Institution;
  /** For one year, in the currency of the institution's country. One course has none. */
  fee?: number;
  durationMonths: number;
  intakes: string[];
  /** An offer in principle can be had at once. */
  instantAnswer: boolean;
  studyMode: 'Full time' | 'Part time';
  scholarship: boolean;
  accommodation: boolean;
  internship: boolean;
  /** From 0 to 99; higher is more popular. */
  popularity: number;
  /** Australian courses only. */
  cricosCode?: string;
}

/** How many institutions the world ranking has. */
export const RANKED_INSTITUTIONS = 300;

export const institutions: Institution[] = INSTITUTIONS.map(
  ([id, name, city, state, country, ranking], index) => ({
    id,
    name,
    city,
    state,
    country,
    ranking,
    advertiser: index % 4 === 1,
  }),
);

/** The number of the course that has neither a fee nor an `opportunityId`, as some real ones don't. */
const INCOMPLETE_COURSE = 1014;

const FEE_FACTORS = { GB: 1, CA: 1.5, AU: 1.8, US: 1.6, IE: 0.95, NZ: 1.7 };

/** An area comes before its subjects in `subjects`. */
function subjectPath(name: string): Subject[] {
  const own = subjects.find((subject) => subject.name === name);
  return subjects.filter(({ id }) => id === own?.id || id === own?.parentId);
}

/** Each institution teaches one programme of every group. The details vary with the course's number. */
export const courses: Course[] = institutions.flatMap((institution, index) =>
  PROGRAMME_GROUPS.map((group, groupIndex): Course => {
    const choice = (index + groupIndex * Math.ceil((index + 1) / 3)) % group.length;
    const [title, subject] = group[choice] ?? group[0];
    const level = /^(B|LLB)/.test(title) ? 'Undergraduate' : 'Postgraduate';
    const path = subjectPath(subject);
    const number = 1001 + index * PROGRAMME_GROUPS.length + groupIndex;
    const years = (level === 'Postgraduate' ? 1 : 3) + Number(['CA', 'US'].includes(institution.country));
    const isPartTime = number % 5 === 0;
    const isComplete = number !== INCOMPLETE_COURSE;
    const fee = Math.round((145 + ((number * 731) % 150)) * FEE_FACTORS[institution.country]) * 100;
    return {
      id: `C${number}`,
      availabilityId: `O${number}`,
      opportunityId: isComplete ? `O${number}` : undefined,
      title,
      level,
      levelId: LEVEL_IDS[level],
      subject: path[0]?.name ?? subject,
      subjectIds: path.map(({ id }) => id),
      institution,
      fee: isComplete ? fee : undefined,
      durationMonths: years * (isPartTime ? 24 : 12),
      intakes: START_DATES.slice(number % 2),
      instantAnswer: number % 3 !== 0,
      studyMode: isPartTime ? 'Part time' : 'Full time',
      scholarship: number % 7 < 4,
      accommodation: number % 4 !== 0,
      internship: level === 'Postgraduate' && number % 5 < 2,
      popularity: (number * 37) % 100,
      cricosCode: institution.country === 'AU' ? `0${number * 83}K` : undefined,
    };
  }),
);

export const courseById = (id: string | undefined): Course | undefined =>
  courses.find((course) => course.id === id);

export const coursesAt = (institutionId: string): Course[] =>
  courses.filter(({ institution }) => institution.id === institutionId);

/** Whether a search text occurs in the course's title, subjects or institution. An empty string always does. */
export function mentions({ title, subjectIds, institution }: Course, text: string): boolean {
  const subjectNames = subjects.filter(({ id }) => subjectIds.includes(id)).map(({ name }) => name);
  return [title, ...subjectNames, institution.name]
    .join(' ')
    .toLowerCase()
    .includes(text.trim().toLowerCase());
}
