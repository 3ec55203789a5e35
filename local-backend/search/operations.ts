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
import { articles, pictureOf, scholarships, subjectGuides } from '../content/library';
import { courses, institutions, subjects } from '../courses/catalogue';
import { operation } from '../operation';
import { perStudent } from '../students';
import { Received, received } from '../start/operations';

const lastSearchOf = perStudent<LastSearchedEntry>(() => ({}));

/** How many courses an area has; a part of one has its area's. */
function courseCount(id: string): number {
  const { parentId, name } = subjects.find((subject) => subject.id === id) ?? { parentId: '', name: '' };
  return parentId ? courseCount(parentId) : courses.filter(({ subject }) => subject === name).length;
}

export const searchOperations = [
  operation('POST', 'v4/mobile-app/search/auto-complete', {
    body: AutocompleteRequest,
    result: AutocompleteAnswer,
    handle({ body }) {
      const typed = body.user_input.trim().toLowerCase();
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
          .filter(({ title, topic }) => fits(title) || fits(topic))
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
    handle: ({ student, origin }) => ({
      recentlySearched: {
        'destination-based-article-component': {
          data: articles.slice(0, 5).map((article) => ({
            articleId: article.id,
            title: article.title,
            bannerImage: pictureOf(article, origin),
            topic: [article.topic],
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
      return received;
    },
  }),
  operation('GET', 'v2/mobile-app/search/get-category-list', {
    query: record(queryIds),
    result: SubjectCategoriesAnswer,
    handle: () => ({
      result: subjects
        .filter(({ parentId }) => !parentId)
        .map(({ id, name }) => ({ subjectCode: id, subjectName: name })),
    }),
  }),
];
