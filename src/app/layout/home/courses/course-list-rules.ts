import type { CourseListTab } from '@wire/courses';

/** Whether the list has a "See all" link. */
export function showsMore(
  tab: Pick<CourseListTab, 'tabDisplayName' | 'totalNumberofCourses' | 'courses'> | null,
): boolean {
  if (tab?.tabDisplayName === 'Recently viewed') return tab.courses.length < tab.totalNumberofCourses;
  return tab?.tabDisplayName === 'Courses for you' && tab.totalNumberofCourses > 4;
}
