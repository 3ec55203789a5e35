/*
 * Lists the modules of the three search pages: one with results of several types, one with courses
 * only, and one for a search that finds nothing.
 */
import type { PageLayout } from '../../src/wire/component-data';
import { type Module, page } from '../start/layout-entry';

/**
 * The two result pages share this header with its result count; the page for no results takes only
 * the filter.
 */
const header: Module = ['app-module-header', ['title', 'Title'], ['no-of-results', 'Results']];
const filter: Module = ['app-module-search-filter', ['filter', 'Filter']];

export const searchLayout: PageLayout = [
  page('omni-search', header, filter, [
    'app-module-omni-search',
    ['dynamic-omni-search-courses-component', 'Courses'],
    ['dynamic-omni-search-institution-component', 'Institutions'],
    ['dynamic-omni-search-scholarship-component', 'Scholarship'],
    ['dynamic-omni-search-guidance-component', 'Guidance'],
    ['dynamic-omni-search-subject-article-component', 'Subject Guides'],
  ]),
  page('search-results', header, filter, [
    'app-module-courses',
    ['dynamic-course-component', 'Courses', { 'api-name': 'RECOMMENDATION_ENGINE' }],
  ]),
  page(
    'no-results',
    filter,
    ['app-module-explainer-copy', ['explainer-copy', 'No results']],
    ['app-module-categories-list', ['subject-categories', 'Subjects']],
  ),
];
