import { institutions, subjects } from '../courses/catalogue';

export interface Article {
  id: string;
  title: string;
  topic: string;
  /** A scene of the app's own. */
  picture: string;
}

export const articles: Article[] = [
  ['What a year abroad really costs', 'Money', 'money'],
  ['Student visas, step by step', 'Visas', 'visas'],
  ['Scholarships: where to look and when', 'Scholarships', 'scholarships'],
  ['Finding a room before you arrive', 'Housing', 'housing'],
  ['Which English test should you take?', 'Tests', 'tests'],
  ['A personal statement that gets read', 'Applying', 'applying'],
  ['Health insurance for students', 'Health', 'health'],
  ['Your first week in a new country', 'Travel', 'travel'],
].map(([title = '', topic = '', picture = ''], place) => ({ id: `G${place + 1}`, title, topic, picture }));

export const pictureOf = ({ picture }: Article, origin: string): string =>
  `${origin}/assets/scenes/${picture}.svg`;

/** One guide for each area of study. */
export const subjectGuides = subjects
  .filter(({ parentId }) => !parentId)
  .map(({ id, name }) => ({ id: `SG${id}`, title: `Studying ${name}`, subjectArea: name }));

export const scholarships = institutions
  .slice(0, 8)
  .map(({ id, name }) => ({ id: `SCH${id}`, name: `${name} International Scholarship`, institutionId: id }));
