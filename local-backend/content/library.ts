import { institutions, subjects } from '../courses/catalogue';

export interface Article {
  id: string;
  title: string;
  topic: string;
  /** A second topic, for some. */
  also?: string;
  /** A scene of the app's own; the app draws one itself where there is none. */
  picture?: string;
}

const ARTICLES: [title: string, topic: string, picture?: string, also?: string][] = [
  ['What a year abroad really costs', 'Money', 'money'],
  ['Student visas, step by step', 'Visas', 'visas'],
  ['Scholarships: where to look and when', 'Scholarships', 'scholarships', 'Money'],
  ['Finding a room before you arrive', 'Housing', 'housing'],
  ['Which English test should you take?', 'Tests', 'tests'],
  ['A personal statement that gets read', 'Applying', 'applying'],
  ['Health insurance for students', 'Health', 'health'],
  ['Your first week in a new country', 'Travel', undefined, 'Housing'],
];

export const articles: Article[] = ARTICLES.map(([title, topic, picture, also], place) => ({
  id: `G${place + 1}`,
  title,
  topic,
  also,
  picture,
}));

export const pictureOf = ({ picture }: Pick<Article, 'picture'>, origin: string): string =>
  picture ? `${origin}/assets/scenes/${picture}.svg` : '';

/** One guide for each area of study. */
export const subjectGuides = subjects
  .filter(({ parentId }) => !parentId)
  .map(({ id, name }) => ({ id: `SG${id}`, title: `Studying ${name}`, subjectArea: name }));

const AMOUNTS = ['Full tuition fees', 'Half of the tuition fees', '£5,000 a year', undefined];

export const scholarships = institutions.slice(0, 8).map((institution, place) => ({
  id: `SCH${institution.id}`,
  name: `${institution.name} International Scholarship`,
  institutionId: institution.id,
  institution,
  amount: AMOUNTS[place % AMOUNTS.length],
  level: place % 2 ? 'Undergraduate' : 'Postgraduate',
  subject: subjects.filter(({ parentId }) => !parentId)[place]?.name,
}));
