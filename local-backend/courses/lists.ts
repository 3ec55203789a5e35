/*
 * Fills the app's course and institution components. A `CourseList` joins a tab's title and ids to
 * a function that picks its courses; `tabOf` runs that function, cuts out the page and writes the
 * summaries, and `tabsOf` decides which tabs a page gets. Liked, viewed and applied courses come
 * from the id sets kept for the student, the other lists from the recommended order.
 */
import { Type } from '@sinclair/typebox';
import { type ComponentKeyAttributes, MicroComponentRequest } from '../../src/wire/component-data';
import {
  CourseListTab,
  type InstitutionListItem,
  RecommendedCourses,
  RecommendedInstitutions,
} from '../../src/wire/courses';
import { type Call, component, onPages, pageOf } from '../operation';
import type { Student } from '../students';
import { type Course, courseById, coursesAt, type Institution } from './catalogue';
import { logoUrl } from './logos';
import { appliedOf, LIST, recommendedFor, shortlistOf, summaryOf, viewedOf } from './recommendation';

type Request = Call<MicroComponentRequest, unknown>;

interface CourseList {
  tabDisplayName: string;
  listId: string;
  listTypeId: string;
  /** Sent whole, whatever page is asked for: the app pages it by itself. */
  unpaged?: boolean;
  /**
   * Returns the whole list in display order. `tabOf` takes the total from its length and does the
   * paging, so a limit set here also lowers the total.
   */
  coursesFor(student: Student, keys: ComponentKeyAttributes): Course[];
}

const MAX_VIEWED = 12;

/**
 * A set keeps insertion order, so reversing it puts the latest id first. An id without a course
 * becomes an empty array, which `flatMap` drops.
 */
const newestFirst = (ids: Set<string>): Course[] => [...ids].reverse().flatMap((id) => courseById(id) ?? []);

const FOR_YOU: CourseList = { tabDisplayName: 'Courses for you', ...LIST, coursesFor: recommendedFor };
/** List type 3 is one that the app can explain behind the information icon. */
const GETTING_STARTED: CourseList = { ...FOR_YOU, listTypeId: '3' };
const POPULAR: CourseList = {
  tabDisplayName: 'Popular courses',
  listId: 'L2',
  listTypeId: '2',
  // `filter` has already made a new array, so sorting in place touches nothing shared. Equally
  // popular courses stay in recommended order.
  coursesFor: (student, { institution_id }) =>
    recommendedFor(student)
      .filter(({ institution }) => !institution_id || institution.id === institution_id)
      .sort((a, b) => b.popularity - a.popularity),
};
const LIKED: CourseList = {
  tabDisplayName: 'Liked courses',
  listId: 'L4',
  listTypeId: '4',
  coursesFor: (student) => newestFirst(shortlistOf(student)),
};
const VIEWED: CourseList = {
  tabDisplayName: 'Recently viewed',
  listId: 'L5',
  listTypeId: '5',
  // The course on screen is removed before the cut, so 13 viewed courses with the current one
  // among them still give 12.
  coursesFor: (student, { course_id }) =>
    newestFirst(viewedOf(student))
      .filter(({ id }) => id !== course_id)
      .slice(0, MAX_VIEWED),
};
const SIMILAR: CourseList = {
  tabDisplayName: 'Similar courses',
  listId: 'L6',
  listTypeId: '6',
  coursesFor(student, { course_id }) {
    // With an unknown id `own` is undefined, no subject equals it and the list stays empty.
    const own = courseById(course_id);
    return recommendedFor(student).filter(
      (course) => course !== own && course.subject === own?.subject && course.level === own.level,
    );
  },
};
const RELATED: CourseList = {
  tabDisplayName: 'Related Courses',
  listId: 'L7',
  listTypeId: '7',
  // Without an article name the list is the full recommendation.
  coursesFor: (student, { subject_article_name }) =>
    recommendedFor(student).filter(
      ({ subject }) => !subject_article_name || subject === subject_article_name,
    ),
};
const APPLIED: CourseList = {
  tabDisplayName: 'Applied',
  listId: 'L8',
  listTypeId: '8',
  coursesFor: (student) => newestFirst(appliedOf(student)),
};

/** The tabs of "dynamic-course-component" by page; other pages get the recommendations. */
const TABS: Record<string, CourseList[]> = {
  discover: [FOR_YOU, LIKED, VIEWED],
  'recently-viewed-courses': [VIEWED],
  'course-detail': [SIMILAR],
  'institution-profile': [POPULAR],
  'article-detail': [FOR_YOU, LIKED],
  'subject-article': [RELATED],
};

function tabOf(list: CourseList, { body, student }: Request): CourseListTab {
  const { tabDisplayName, listId, listTypeId } = list;
  // Taken before paging, because the total counts the whole list and not just this page.
  const all = list.coursesFor(student, body.key_attributes);
  const { entries, first, pages } = list.unpaged
    ? { entries: all, first: 0, pages: 1 }
    : pageOf(all, body.key_attributes);
  // `summaryOf` labels each course with the ids of the recommendation list, so this tab's own ids
  // must be spread after it. Positions run on across pages: they start from `first`, not from 1.
  return {
    tabDisplayName,
    listId,
    listTypeId,
    totalNumberofCourses: all.length,
    totalNumberOfPages: pages,
    isUserSelectedIntakeAvailable: 'Y',
    courses: entries.map((course, index) => ({
      ...summaryOf(course, student, first + index + 1),
      listId,
      listTypeId,
    })),
  };
}

/** A request that names a list gets that one. Otherwise only the first tab comes with its courses. */
function tabsOf(call: Request): CourseListTab[] {
  const lists = TABS[call.body.page_name ?? ''] ?? [GETTING_STARTED];
  // Only the lists of this page are searched, so an id from another page counts as no name at all.
  const named = lists.find(({ listId }) => listId === call.body.key_attributes.list_id);
  if (named) return [tabOf(named, call)];
  // The later tabs keep their titles and totals but lose their courses. On "discover" without a
  // list id, three tabs come back and only "Courses for you" is filled.
  return lists.map((list, index) => ({ ...tabOf(list, call), ...(index > 0 && { courses: [] }) }));
}

function institutionItem(institution: Institution): InstitutionListItem {
  const taught = coursesAt(institution.id);
  // One course with the flag is enough for "Y"; an institution without courses gets "N".
  const any = (flag: keyof Course) => (taught.some((course) => course[flag]) ? 'Y' : 'N');
  return {
    uvoInstitutionId: institution.id,
    institutionName: institution.name,
    institutionLogoUrl: logoUrl(institution),
    cityName: institution.city,
    countryCode: institution.country,
    ranking: institution.ranking,
    totalCoursesCount: taught.length,
    scholarshipAvailable: any('scholarship'),
    campusAccommodationAvailable: any('accommodation'),
    internshipAvailable: any('internship'),
    isOipable: any('instantAnswer'),
  };
}

const courseLists = (module: string, name: string, content: (call: Request) => CourseListTab[]) =>
  component(module, name, MicroComponentRequest, Type.Array(CourseListTab), content);

/**
 * Two entries share the name "dynamic-course-component". The one for the "course-list" page has
 * its own answer shape: a single tab, followed by the size of the student's shortlist. Applied
 * courses give no tab at all while the student has none, whereas the liked tab is sent even when
 * empty.
 */
export const courseComponents = [
  courseLists('app-module-courses', 'dynamic-course-component', tabsOf),
  onPages(
    ['course-list'],
    component(
      'app-module-courses',
      'dynamic-course-component',
      MicroComponentRequest,
      RecommendedCourses,
      (call): [CourseListTab, { totalNumberofCourses: number }] => [
        tabOf(FOR_YOU, call),
        { totalNumberofCourses: shortlistOf(call.student).size },
      ],
    ),
  ),
  courseLists('app-module-recently-viewed-courses', 'recently-viewed', (call) => [
    tabOf({ ...VIEWED, unpaged: true }, call),
  ]),
  courseLists('app-module-shortlist-courses', 'shortlist-courses', (call) => [tabOf(LIKED, call)]),
  courseLists('app-module-applied-courses', 'applied-courses', (call) =>
    appliedOf(call.student).size ? [tabOf(APPLIED, call)] : [],
  ),
  component(
    'app-module-find-the-right-course',
    'shortlist-component',
    MicroComponentRequest,
    CourseListTab,
    (call) => tabOf(LIKED, call),
  ),
  component(
    'app-module-institutions',
    'dynamic-institutions-component',
    MicroComponentRequest,
    RecommendedInstitutions,
    ({ body, student }) => {
      // The set keeps first appearances, so institutions are ordered by their best placed course.
      // Paging comes afterwards, otherwise one institution could turn up on several pages.
      const all = [...new Set(recommendedFor(student).map(({ institution }) => institution))];
      return [{ institutions: pageOf(all, body.key_attributes).entries.map(institutionItem) }];
    },
  ),
];
