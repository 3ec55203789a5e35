/*
 * Finds the course lists in a component-data response and brings them into one shape, an array of
 * lists that each have a `courses` array. Lookups go by the module name and by the names of the
 * descriptors in `ComponentData`, so the data passed here has to match the data that the request
 * was built from. Missing entries end as an empty array or undefined rather than an error.
 */
import { type ComponentData, componentEntry } from '@app/core/api/component-data/component-data';
import type { MicroComponentResponse } from '@wire/component-data';
import type { CourseListTab, CourseSummary } from '@wire/courses';
import { RELATED_TAB } from './tab-hosts';
import { descriptorsOf } from './tab-requests';

type Answer = MicroComponentResponse | null;

const entryOf = (answer: Answer, data: ComponentData, name: string) =>
  componentEntry(answer, data.moduleName, 'course-tabs/lists', name);

/**
 * Keeps the order of the descriptors, which matters because `firstTabs` and `singleTab` both
 * favour the last one.
 */
const namesOf = (data: ComponentData): string[] =>
  descriptorsOf(data).map((descriptor) => descriptor['component-name']);

/** One list or several, each with an array of courses. `{}` stands for none. */
export const asLists = (entry: CourseListTab | CourseListTab[] | null | undefined): CourseListTab[] =>
  [entry ?? []]
    .flat()
    .filter((list) => Object.keys(list).length)
    .map((list) => ({ ...list, courses: list.courses ?? [] }));

/** The tabs of a first response. The last descriptor decides. */
export const firstTabs = (answer: Answer, data: ComponentData): CourseListTab[] =>
  asLists(
    entryOf(answer, data, namesOf(data).at(-1) ?? '') ?? entryOf(answer, data, 'dynamic-course-component'),
  );

/** The list in the response to a request for one tab. */
export const singleTab = (answer: Answer, data: ComponentData): CourseListTab | undefined =>
  namesOf(data)
    .flatMap((name) => asLists(entryOf(answer, data, name)).slice(0, 1))
    .at(-1);

/**
 * The first course with an id stays, and the order is kept: ids 7, 9, 7 leave 7 and 9. `add`
 * returns the set itself, which is truthy, so a new id passes the filter while it is being
 * recorded.
 */
export function withoutRepeats(courses: CourseSummary[]): CourseSummary[] {
  const seen = new Set<string>();
  return courses.filter(({ uvoCourseId }) => !seen.has(uvoCourseId) && seen.add(uvoCourseId));
}

/** The courses of a further page that belong to a tab. */
export function furtherCourses(answer: Answer, data: ComponentData, tab: CourseListTab): CourseSummary[] {
  const listsUnder = (name: string): CourseListTab[] => {
    const entry = entryOf(answer, data, name);
    if (!entry) {
      // The two general names can hold lists of several tabs, so here only an equal `listId`
      // counts and the title doesn't.
      const fallback =
        entryOf(answer, data, 'dynamic-course-component') ??
        entryOf(answer, data, 'dynamic-related-course-component');
      return asLists(fallback).filter(({ listId }) => listId === tab.listId);
    }
    // A single list with this title is taken whole, even if its id differs from the tab's.
    if (!Array.isArray(entry) && entry.tabDisplayName === RELATED_TAB) return asLists(entry);
    return asLists(entry).filter(
      ({ listId, tabDisplayName }) => listId === tab.listId || tabDisplayName === tab.tabDisplayName,
    );
  };
  // Courses found under several names are simply joined, so repeats remain until `withoutRepeats`
  // is applied.
  return namesOf(data)
    .flatMap(listsUnder)
    .flatMap(({ courses }) => courses);
}
