/*
 * Answers the requests around the search field: suggestions while typing, the content of the
 * search home page, the record of the last search, and the list of subject categories. Suggestions
 * come from the whole catalogue and library, without regard to the student. The last search is
 * kept for each student in lastSearchOf, written by one operation and read by another.
 */
import { queryIds } from '../../src/wire/identity';
import { record } from '../../src/wire/record';
import {
  AutocompleteAnswer,
  AutocompleteRequest,
  type LastSearchedEntry,
  RecentSearchRecord,
  SearchHomeAnswer,
  SearchHomeRequest,
  SubjectCategoriesAnswer,
} from '../../src/wire/search';
import { articles, pictureOf, subjectGuides, topicsOf } from '../content/library';
import { scholarships } from '../engagement/scholarships';
import { courses, institutions, subjects } from '../courses/catalogue';
import { operation } from '../operation';
import { perStudent } from '../students';
import { Received, received } from '../start/operations';
import { subjectCategories } from './results';

/**
 * Holds one object per student, empty until something is recorded. It is changed in place, so
 * search-home sees the latest entries without a separate save.
 */
const lastSearchOf = perStudent<LastSearchedEntry>(() => ({}));

/**
 * A course that belongs to two subjects counts towards both, so the counts can add up to more than
 * the number of courses.
 */
const courseCount = (id: string): number =>
  courses.filter(({ subjectIds }) => subjectIds.includes(id)).length;

/** Five articles that hold everywhere or in one of the student's destinations. */
const articlesFor = (destinations: SearchHomeRequest['destination']) =>
  articles
    .filter(
      ({ countries }) =>
        !countries.length || destinations.some(({ country_id }) => countries.includes(country_id)),
    )
    .slice(0, 5);

export const searchOperations = [
  operation('POST', 'v4/mobile-app/search/auto-complete', {
    body: AutocompleteRequest,
    result: AutocompleteAnswer,
    handle({ body }) {
      // Blank input becomes an empty string, which each name contains, so all the lists then come
      // back in full.
      const typed = body.user_input.trim().toLowerCase();
      // Matches anywhere in the name, not only at its start: 'science' finds 'Computer Science'.
      const fits = (name: string) => name.toLowerCase().includes(typed);
      return {
        subjects: subjects
          .filter(({ name }) => fits(name))
          .map(({ id, name }) => ({ subjectCode: id, subjectName: name, courseCount: courseCount(id) })),
        institutions: institutions
          .filter(({ name, city }) => fits(name) || fits(city))
          .map(({ id, name }) => ({ institutionCode: id, institutionName: name })),
        scholarships: scholarships
          .filter(({ name }) => fits(name))
          .map(({ id, name }) => ({ scholarship_id: id, scholarship_name: name })),
        guidance: articles
          .filter((article) => [article.title, ...topicsOf(article)].some(fits))
          .map(({ id, title }) => ({ articleId: id, articleTitle: title })),
        subjectArticles: subjectGuides
          .filter(({ title }) => fits(title))
          .map(({ id, title, subjectArea }) => ({
            subjectArticleId: id,
            subjectArticleTitle: title,
            subjectArea,
          })),
      };
    },
  }),
  operation('POST', 'v4/mobile-app/search/search-home', {
    body: SearchHomeRequest,
    result: SearchHomeAnswer,
    // The articles depend on the destinations sent in the body, not on the student's stored
    // preferences. The origin is needed to build the picture links. The last search is wrapped in
    // a list of one, which holds an empty object before the first search.
    handle: ({ body, student, origin }) => ({
      recentlySearched: {
        'destination-based-article-component': {
          data: articlesFor(body.destination).map((article) => ({
            articleId: article.id,
            title: article.title,
            bannerImage: pictureOf(article, origin),
            topic: topicsOf(article),
          })),
        },
        search_result: [lastSearchOf(student)],
        popular_search: [
          { subject: 'Computer Science' },
          { institution: institutions[0]?.name },
          { article: articles[1]?.title },
          { scholarship: scholarships[0]?.name },
        ],
      },
    }),
  }),
  operation('POST', 'v4/mobile-app/user/update-recently-searched', {
    body: RecentSearchRecord,
    result: Received,
    // Overwrites only the kinds that come with a title and keeps the others. After a search for a
    // subject and then one for an institution, both are still there.
    handle({ body: { subject, institution, article }, student }) {
      const last = lastSearchOf(student);
      if (subject.subject_title)
        last.subject = { subjectId: subject.subject_id, subjectTitle: subject.subject_title };
      if (institution.institution_title)
        last.institution = {
          institutionId: institution.institution_id,
          institutionTitle: institution.institution_title,
        };
      if (article.article_title)
        last.article = { articleId: article.article_id, articleTitle: article.article_title };
      // The same fixed acknowledgement is returned whether or not anything was recorded.
      return received;
    },
  }),
  operation('GET', 'v2/mobile-app/search/get-category-list', {
    query: record(queryIds),
    result: SubjectCategoriesAnswer,
    handle: subjectCategories,
  }),
];
