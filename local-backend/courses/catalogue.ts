/** Invented institutions: id, name, city, country and place in the world ranking. */
const INSTITUTIONS = [
  ['I101', 'Northmere University', 'Northmere', 'GB', 84],
  ['I102', 'Harrowfield College', 'Harrowfield', 'GB', 212],
  ['I103', 'University of Carrick Bay', 'Carrick Bay', 'GB', 147],
  ['I104', 'Timberlow University', 'Timberlow', 'CA', 119],
  ['I105', 'Lac Clair University', 'Lac Clair', 'CA', 188],
  ['I106', 'Coral Heads University', 'Port Annick', 'AU', 63],
  ['I107', 'Redgum Institute of Technology', 'Redgum', 'AU', 241],
  ['I108', 'Goldwater State University', 'Goldwater', 'US', 96],
  ['I109', 'Prairie Lakes University', 'Prairie Lakes', 'US', 275],
  ['I110', 'Ballyfinn University', 'Ballyfinn', 'IE', 161],
  ['I111', 'Te Awara University', 'Te Awara', 'NZ', 203],
] as const;

export const COUNTRIES = {
  GB: { name: 'United Kingdom', currency: 'GBP' },
  CA: { name: 'Canada', currency: 'CAD' },
  AU: { name: 'Australia', currency: 'AUD' },
  US: { name: 'United States', currency: 'USD' },
  IE: { name: 'Ireland', currency: 'EUR' },
  NZ: { name: 'New Zealand', currency: 'NZD' },
} as const;

/** Title, level and subject; each institution teaches some of them. */
const SUBJECTS = [
  ['MSc Data Science and Artificial Intelligence', 'Postgraduate', 'Computer Science'],
  ['MSc Computer Science', 'Postgraduate', 'Computer Science'],
  ['Master of Public Health', 'Postgraduate', 'Medicine and Health'],
  ['MBA International Business', 'Postgraduate', 'Business'],
  ['MSc Renewable Energy Engineering', 'Postgraduate', 'Engineering'],
  ['LLM International Law', 'Postgraduate', 'Law'],
  ['BSc Computer Science', 'Undergraduate', 'Computer Science'],
  ['BA Business Management', 'Undergraduate', 'Business'],
  ['BEng Civil Engineering', 'Undergraduate', 'Engineering'],
  ['BSc Nursing', 'Undergraduate', 'Medicine and Health'],
  ['LLB Law', 'Undergraduate', 'Law'],
] as const;

export const LEVEL_IDS = { Undergraduate: '1', Postgraduate: '2' } as const;

export interface Subject {
  id: string;
  name: string;
  /** The subject above it. */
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

/** Each area, followed by what it is made of. */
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
  country: keyof typeof COUNTRIES;
  ranking: number;
}

export interface Course {
  id: string;
  availabilityId: string;
  title: string;
  level: keyof typeof LEVEL_IDS;
  levelId: string;
  subject: string;
  institution: Institution;
  fee: number;
  intakes: string[];
  /** An offer in principle can be had at once. */
  instantAnswer: boolean;
  studyMode: 'Full time' | 'Part time';
  scholarship: boolean;
  accommodation: boolean;
  internship: boolean;
}

export const institutions: Institution[] = INSTITUTIONS.map(([id, name, city, country, ranking]) => ({
  id,
  name,
  city,
  country,
  ranking,
}));

/** Four courses for each institution. */
export const courses: Course[] = institutions.flatMap((institution, place) =>
  [0, 3, 6, 8].map((step, nth) => {
    const subjectIndex = (place * 2 + step) % SUBJECTS.length;
    const [title, level, subject] = SUBJECTS[subjectIndex] ?? SUBJECTS[0];
    const number = 1001 + place * 4 + nth;
    return {
      id: `C${number}`,
      availabilityId: `O${number}`,
      title,
      level,
      levelId: LEVEL_IDS[level],
      subject,
      institution,
      fee: 14_500 + ((number * 731) % 180) * 100,
      intakes: ['September 2026', 'January 2027', 'September 2027'].slice(number % 2),
      instantAnswer: number % 3 !== 0,
      studyMode: number % 5 === 0 ? 'Part time' : 'Full time',
      scholarship: number % 2 === 0,
      accommodation: number % 4 !== 0,
      internship: level === 'Postgraduate' && number % 3 === 0,
    };
  }),
);
