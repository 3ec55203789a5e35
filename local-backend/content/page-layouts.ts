/*
 * Lays out the content pages as data: each page has a name and its modules in order, and a module
 * is its name followed by pairs of component and heading. Modules that recur are constants, so a
 * change to one shows on each page that uses it. The module and component names are the ones under
 * which components such as those in `tab-components.ts` are registered, so both sides have to
 * change together.
 */
import { type Module, page } from '../start/layout-entry';

const title: Module = ['app-module-header', ['title', '']];
/**
 * Shared by several pages. The course page spells out its own article module instead, because it
 * adds the answer videos there.
 */
const guidance: Module = ['app-module-article', ['guidance-component', 'Guidance']];
const institutions: Module = ['app-module-institutions', ['institutions-component', 'Institutions']];
/**
 * One component serves several pages and the heading alone differs, such as "Similar courses" on a
 * course page and "Popular courses" on an institution's.
 */
const courseTabs = (name: string): Module => ['app-module-courses', ['dynamic-course-component', name]];
/**
 * The answer videos also stand in the article module of the course page. A component is therefore
 * known by its module and name together, not by its name alone.
 */
const gallery: Module = [
  'app-module-gallery',
  ['institution-media-carousel-component', 'Gallery'],
  ['institution-ask-uvo-carousel-component', 'Questions answered'],
];

/**
 * Order matters within a module as well as between modules, since tabs can be addressed by
 * position. The two search pages share the filter; the one without results shows guidance where
 * the other lists what was found.
 */
export const contentLayouts = [
  page(
    'course-detail',
    [
      'app-module-header',
      ['title', ''],
      ['cta', ''],
      ['sams-cta', ''],
      ['institution-media-carousel-component', ''],
    ],
    // The key facts of the header jump to these tabs by position.
    [
      'app-module-criteria',
      ['start-dates-component', 'Start dates'],
      ['course-costs-component', 'Costs'],
      ['course-eligibility-component', 'Entry requirements'],
      ['campus-locations-component', 'Locations'],
    ],
    [
      'app-module-content-hub',
      ['overview', 'Overview'],
      ['institution', 'Institution'],
      ['graduate-outcomes', 'Outcomes'],
      ['facilities', ''],
    ],
    gallery,
    courseTabs('Similar courses'),
    [
      'app-module-article',
      ['guidance-component', 'Guidance'],
      ['institution-ask-uvo-carousel-component', 'Ask UVO'],
    ],
    ['app-module-highlight-style', ['best-match-component', 'Best matches']],
    institutions,
  ),
  page(
    'institution-profile',
    ['app-module-header', ['title', ''], ['cta', ''], ['sams-cta', '']],
    [
      'app-module-content-hub',
      ['overview', 'Overview'],
      ['whats-new', ''],
      ['scholarships-and-funding', 'Scholarships'],
      ['student-safety', 'Safety'],
      ['student-support', 'Support'],
    ],
    gallery,
    courseTabs('Popular courses'),
    guidance,
    institutions,
  ),
  page(
    'article-detail',
    title,
    ['app-module-article-detail', ['detail-component', ''], ['topic-component', '']],
    guidance,
    courseTabs('Courses for you'),
  ),
  page(
    'subject-article',
    title,
    ['app-module-unique-selling-points', ['unique-selling-points-component', '']],
    ['app-module-accordion', ['about', 'About'], ['careers', 'Careers'], ['fees', 'Fees']],
    courseTabs('Courses'),
    ['app-module-l2-subjects', ['l2-subjects', '']],
  ),
  page(
    'content-search-results',
    ['app-module-header', ['title', ''], ['no-of-results', '']],
    ['app-module-search-filter', ['filter', '']],
    ['app-module-article', ['content-search-result-component', '']],
  ),
  page('no-content-search-results', title, ['app-module-search-filter', ['filter', '']], guidance),
];
