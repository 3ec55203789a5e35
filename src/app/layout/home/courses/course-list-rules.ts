import type { checkPreferences } from '@app/core/student/preferences/study-preferences';
import type { CourseListTab } from '@wire/courses';

export type Explanation = 'popular courses' | 'no courses for the year' | 'preferences missing';

/** Why the student sees this list, or none at all; at most one reason counts. */
export function courseListExplanation(
  tab: Pick<CourseListTab, 'tabDisplayName' | 'listTypeId' | 'isUserSelectedIntakeAvailable'>,
  { intakeYear, allPreferences }: ReturnType<typeof checkPreferences>,
): Explanation | null {
  const forYou = tab.tabDisplayName === 'Courses for you';
  const intake = tab.isUserSelectedIntakeAvailable;
  if (['2', '3'].includes(tab.listTypeId) && intake === 'Y' && intakeYear === 'Y') return 'popular courses';
  if (forYou && intake === 'N' && intakeYear === 'Y') return 'no courses for the year';
  if (forYou && allPreferences === 'N' && intakeYear === 'N') return 'preferences missing';
  return null;
}

/** Whether "See all" leads on from the list. */
export function showsMore(
  tab: Pick<CourseListTab, 'tabDisplayName' | 'totalNumberofCourses' | 'courses'> | null,
): boolean {
  if (tab?.tabDisplayName === 'Recently viewed') return tab.courses.length < tab.totalNumberofCourses;
  return tab?.tabDisplayName === 'Courses for you' && tab.totalNumberofCourses > 4;
}
