/*
 * Serves the article widgets: the lists on the home page and beside an article, the search results
 * with their title and count, and the open article itself. Each list is first chosen as plain
 * articles, by a slice, by related or by found, and then goes through listPage, which cuts out one
 * page and shapes the entries. The three search widgets are asked for separately and each runs
 * found on the same criteria, which keeps title, count and list in agreement.
 */
import {
  ArticleDetailContent,
  ArticleSearchPage,
  ArticleTopics,
  GuidanceArticlePage,
} from '../../src/wire/articles';
import { type ComponentKeyAttributes, MicroComponentRequest } from '../../src/wire/component-data';
import { ResultsCount, ResultsTitle, type SearchCriteria } from '../../src/wire/search-criteria';
import { COUNTRIES } from '../courses/countries';
import { component, onPages, pageOf } from '../operation';
import { bodyOf } from './article-bodies';
import { type Article, articles, pictureOf, topicsOf } from './library';
import { articleAt } from './page-subject';

const ARTICLES_ON_HOME = 8;
/** How many articles a request without a page number gets. */
const RECOMMENDED = '8';
const SEARCH_PAGES = ['content-search-results'];

function listPage(list: Article[], keys: ComponentKeyAttributes, origin: string): GuidanceArticlePage {
  const { entries, first, pages } = pageOf(list, keys);
  // The position counts through the whole list, not the page: with first at 8, the third entry
  // gets "11".
  const data = entries.map((article, index) => ({
    articleId: article.id,
    title: article.title,
    bannerImage: pictureOf(article, origin),
    topic: topicsOf(article),
    recommendedPosition: String(first + index + 1),
  }));
  return { data, totalNumberOfPages: pages, listId: 'LA1' };
}

/** The open article's topics first, then the country of the course, and nothing about other countries. */
function related({ article_id, topic, country }: ComponentKeyAttributes): Article[] {
  // The request may carry one topic or a list of them; flat makes a list of either.
  const topics = [topic].flat();
  const code = Object.entries(COUNTRIES).find(([, { name }]) => name === country)?.[0];
  // A shared topic counts 2 and a country 1, so an article with one country scores 3 with a shared
  // topic and 1 without, and a general one 2 or 0. Unrelated articles move to the end but stay in
  // the list.
  const score = (article: Article) =>
    2 * Number(topicsOf(article).some((one) => topics.includes(one))) + article.countries.length;
  // every is true for an empty list, which keeps articles without a country whatever the code is.
  // filter returns a new array, so sort leaves the shared articles in their order, and equal
  // scores keep that order too.
  return articles
    .filter(({ id, countries }) => id !== article_id && countries.every((one) => one === code))
    .sort((a, b) => score(b) - score(a));
}

const criteriaOf = (keys: ComponentKeyAttributes) => (keys.search_criteria ?? {}) as Partial<SearchCriteria>;

function found(keys: ComponentKeyAttributes): Article[] {
  const { topic = [], country = [] } = criteriaOf(keys);
  const codes = country.map(({ destination_country_id }) => destination_country_id);
  // Values within one criterion are alternatives, but both criteria must hold, and an empty one
  // lets everything pass. Unlike in related, an article without a country drops out once a country
  // is chosen.
  return articles.filter(
    (article) =>
      (!topic.length || topicsOf(article).some((one) => topic.includes(one))) &&
      (!codes.length || article.countries.some((one) => codes.includes(one))),
  );
}

export const articleComponents = [
  component(
    'app-module-article',
    'nba-guidance-component',
    MicroComponentRequest,
    GuidanceArticlePage,
    ({ body, origin }) => listPage(articles.slice(0, ARTICLES_ON_HOME), body.key_attributes, origin),
  ),
  component(
    'app-module-article',
    'guidance-component',
    MicroComponentRequest,
    GuidanceArticlePage,
    ({ body: { key_attributes: keys }, origin }) =>
      listPage(related(keys), keys.page_no ? keys : { ...keys, records_per_page: RECOMMENDED }, origin),
  ),
  component(
    'app-module-article',
    'content-search-result-component',
    MicroComponentRequest,
    ArticleSearchPage,
    ({ body: { key_attributes: keys }, origin }) => {
      const list = found(keys);
      // No match gives an empty object, not a page with zero entries.
      return list.length ? listPage(list, keys, origin) : {};
    },
  ),
  onPages(
    SEARCH_PAGES,
    component('app-module-header', 'title', MicroComponentRequest, ResultsTitle, ({ body }) => {
      // Joining an empty list gives an empty string, which ?? would keep; || turns it into "All
      // articles".
      const topics = criteriaOf(body.key_attributes).topic?.join(', ') || 'All articles';
      return { title: found(body.key_attributes).length ? topics : `No articles found: ${topics}` };
    }),
  ),
  onPages(
    SEARCH_PAGES,
    component('app-module-header', 'no-of-results', MicroComponentRequest, ResultsCount, ({ body }) => {
      const { length } = found(body.key_attributes);
      return { overAllCourseCount: `${length} ${length === 1 ? 'article' : 'articles'}` };
    }),
  ),
  component(
    'app-module-article-detail',
    'detail-component',
    MicroComponentRequest,
    ArticleDetailContent,
    ({ body, origin }) => {
      const article = articleAt(body);
      return { teaserContent: `<p>${article.teaser}</p>`, bodyContents: bodyOf(article, origin) };
    },
  ),
  component(
    'app-module-article-detail',
    'topic-component',
    MicroComponentRequest,
    ArticleTopics,
    ({ body }) => ({
      topics: topicsOf(articleAt(body)),
    }),
  ),
];
