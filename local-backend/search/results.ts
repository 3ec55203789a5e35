import type { Static, TSchema } from '@sinclair/typebox';
import { MicroComponentRequest } from '../../src/wire/component-data';
import { CourseListTab } from '../../src/wire/courses';
import { OmniResultPages } from '../../src/wire/omni-results';
import { list } from '../../src/wire/record';
import { SubjectCategoriesAnswer } from '../../src/wire/search';
import { FilterButton, ResultsCount, ResultsTitle } from '../../src/wire/search-criteria';
import { pictureOf, topicsOf } from '../content/library';
import { RANKED_INSTITUTIONS, subjects } from '../courses/catalogue';
import { logoUrl } from '../courses/logos';
import { LIST, summaryOf } from '../courses/recommendation';
import { recordOf } from '../engagement/scholarships';
import { type Call, component, onPages, pageOf } from '../operation';
import { Search } from './find';

type Request = Call<MicroComponentRequest, unknown>;

const SUBJECT_SEARCH_PAGE_SIZE = '10';
const RESULT_PAGES = ['search-results', 'omni-search'];

export const subjectCategories = (): SubjectCategoriesAnswer => ({
  result: subjects
    .filter(({ parentId }) => !parentId)
    .map(({ id, name }) => ({ subjectCode: id, subjectName: name })),
});

const searchOf = ({ body, student }: Request) => new Search(body.key_attributes, student);

/** What was found of each type that the request asks for. The subject search names no type: it finds courses. */
function foundBy(call: Request) {
  const search = searchOf(call);
  const asked = search.criteria.search_options ?? 'courses';
  const only = <Item>(type: string, items: Item[]) => ([type, 'all results'].includes(asked) ? items : []);
  return {
    courses: only('courses', search.courses()),
    institutions: only('institution', search.institutions()),
    scholarships: only('scholarship', search.scholarships()),
    articles: only('guidance', search.articles()),
    guides: only('subject article', search.subjectGuides()),
  };
}

function tabPage<Item, Card>(
  tabDisplayName: string,
  found: Item[],
  { body }: Request,
  cardOf: (item: Item, position: number) => Card,
) {
  const { entries, first, pages } = pageOf(found, body.key_attributes);
  return {
    tabDisplayName,
    totalNumberOfPages: pages,
    data: entries.map((item, index) => cardOf(item, first + index + 1)),
  };
}

const widget = <Result extends TSchema>(
  module: string,
  name: string,
  result: Result,
  content: (call: Request) => Static<Result>,
) => component(module, name, MicroComponentRequest, result, content);

const omniTab = <Name extends keyof OmniResultPages>(
  name: Name,
  content: (call: Request) => OmniResultPages[Name],
) => widget<TSchema>('app-module-omni-search', name, OmniResultPages.properties[name], content);

export const searchComponents = [
  widget('app-module-categories-list', 'subject-categories', SubjectCategoriesAnswer, subjectCategories),
  widget('app-module-search-filter', 'filter', FilterButton, () => ({ filterCta: 'Filters' })),
  onPages(
    RESULT_PAGES,
    widget('app-module-header', 'title', ResultsTitle, (call) => {
      const { criteria, text } = searchOf(call);
      return { subjectTitle: criteria.subjects[0]?.subject_name, title: text };
    }),
  ),
  onPages(
    RESULT_PAGES,
    widget('app-module-header', 'no-of-results', ResultsCount, (call) => ({
      overAllCourseCount: Object.values(foundBy(call)).flat().length,
    })),
  ),
  onPages(
    ['search-results'],
    widget('app-module-courses', 'dynamic-course-component', list(CourseListTab), (call): CourseListTab[] => {
      const found = searchOf(call).courses();
      const { page_no, records_per_page } = call.body.key_attributes;
      const { entries, first, pages } = pageOf(found, {
        page_no,
        records_per_page: records_per_page || SUBJECT_SEARCH_PAGE_SIZE,
      });
      return [
        {
          ...LIST,
          tabDisplayName: 'Courses',
          totalNumberofCourses: found.length,
          totalNumberOfPages: pages,
          isUserSelectedIntakeAvailable: 'Y',
          courses: entries.map((course, index) => summaryOf(course, call.student, first + index + 1)),
        },
      ];
    }),
  ),
  omniTab('dynamic-omni-search-courses-component', (call) => {
    const { data, ...tab } = tabPage('Courses', foundBy(call).courses, call, (course, position) =>
      summaryOf(course, call.student, position),
    );
    return { ...tab, courses: data };
  }),
  omniTab('dynamic-omni-search-institution-component', (call) => {
    const { institutions } = foundBy(call);
    const courses = searchOf(call).courses();
    const tab = tabPage('Institutions', institutions, call, (institution) => ({
      uvoInstitutionId: institution.id,
      institutionName: institution.name,
      institutionLogoUrl: logoUrl(institution),
      cityName: institution.city,
      countryCode: institution.country,
      theRanking: institution.ranking,
      the_total_ranking: RANKED_INSTITUTIONS,
      courseCount: courses.filter((course) => course.institution === institution).length || undefined,
    }));
    return { ...tab, filteredInstitutionList: institutions.map(({ id }) => id) };
  }),
  omniTab('dynamic-omni-search-scholarship-component', (call) =>
    tabPage('Scholarship', foundBy(call).scholarships, call, recordOf),
  ),
  omniTab('dynamic-omni-search-guidance-component', (call) =>
    tabPage('Guidance', foundBy(call).articles, call, (article) => ({
      articleId: article.id,
      title: article.title,
      bannerImage: pictureOf(article, call.origin),
      topic: topicsOf(article),
    })),
  ),
  omniTab('dynamic-omni-search-subject-article-component', (call) =>
    tabPage('Subject Guides', foundBy(call).guides, call, ({ id, title, subjectArea }) => ({
      subjectArticleId: id,
      title,
      subjectArea,
    })),
  ),
];
