/*
 * Picks the reason to show for a course list from the tab's type and name, its intake flag and the
 * result of the preference check.
 */
import type { checkPreferences } from '../../student/preferences/study-preferences';
import type { CourseListTab } from '@wire/courses';

type Explanation = 'popular courses' | 'no courses for the year' | 'preferences missing';

/** Why the student sees this list, or null; at most one reason applies. */
export function courseListExplanation(
  tab: Pick<CourseListTab, 'tabDisplayName' | 'listTypeId' | 'isUserSelectedIntakeAvailable'>,
  { intakeYear, allPreferences }: ReturnType<typeof checkPreferences>,
): Explanation | null {
  const forYou = tab.tabDisplayName === 'Courses for you';
  const intake = tab.isUserSelectedIntakeAvailable;
  // The three conditions exclude one another through the two intake flags, so their order doesn't
  // matter; this one ignores the tab's name.
  if (['2', '3'].includes(tab.listTypeId) && intake === 'Y' && intakeYear === 'Y') return 'popular courses';
  if (forYou && intake === 'N' && intakeYear === 'Y') return 'no courses for the year';
  if (forYou && allPreferences === 'N' && intakeYear === 'N') return 'preferences missing';
  return null;
}
