import { subjects } from '../courses/catalogue';
import { ARTICLE_ROWS } from './article-rows';

export interface Article {
  id: string;
  title: string;
  topic: string;
  /** A second topic, for some. */
  also?: string;
  teaser: string;
  /** Country codes; empty for an article that holds everywhere. */
  countries: string[];
  /** One of the app's own scenes; without one the app draws a scene itself. */
  picture?: string;
}

export const articles: Article[] = ARTICLE_ROWS.map(
  ([title, [topic, also], picture, teaser, country], place) => ({
    id: `G${place + 1}`,
    title,
    topic,
    also,
    teaser,
    countries: country ? [country] : [],
    picture: picture || undefined,
  }),
);

export const topicsOf = ({ topic, also }: Article): string[] => (also ? [topic, also] : [topic]);

export const pictureOf = ({ picture }: Pick<Article, 'picture'>, origin: string): string =>
  picture ? `${origin}/assets/scenes/${picture}.svg` : '';

/** One guide for each subject. `subjectArea` is the area that its courses are listed under. */
export const subjectGuides = subjects.map(({ id, name, parentId }) => ({
  id: `SG${id}`,
  title: `Studying ${name}`,
  subject: name,
  subjectArea: subjects.find((area) => area.id === parentId)?.name ?? name,
}));
export type SubjectGuide = (typeof subjectGuides)[number];
