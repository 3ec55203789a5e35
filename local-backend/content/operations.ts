import { GuidanceArticlePage } from '../../src/wire/articles';
import { MicroComponentRequest } from '../../src/wire/component-data';
import { component, pageOf } from '../operation';
import { articles, pictureOf } from './library';

export const contentComponents = [
  component(
    'app-module-article',
    'nba-guidance-component',
    MicroComponentRequest,
    GuidanceArticlePage,
    ({ body, origin }) => {
      const { entries, first, pages } = pageOf(articles, body.key_attributes);
      const data = entries.map((article, index) => ({
        articleId: article.id,
        title: article.title,
        bannerImage: pictureOf(article, origin),
        topic: [article.topic, ...(article.also ? [article.also] : [])],
        recommendedPosition: String(first + index + 1),
      }));
      return { data, totalNumberOfPages: pages, listId: 'LA1' };
    },
  ),
];
