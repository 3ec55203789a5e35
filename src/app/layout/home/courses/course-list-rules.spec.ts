import { courseListExplanation } from '@app/core/api/courses/course-list-explanation';
import { showsMore } from './course-list-rules';

const courses = (count: number) => Array(count).fill({});

it.each([
  ['Courses for you', 4, 4, false],
  ['Courses for you', 4, 5, true],
  ['Recently viewed', 4, 10, true],
  ['Recently viewed', 10, 10, false],
  ['Popular', 4, 10, false],
])(
  'shows "See all" for "%s" with %i of %i courses: %s',
  (tabDisplayName, shown, totalNumberofCourses, expected) => {
    expect(showsMore({ tabDisplayName, totalNumberofCourses, courses: courses(shown) })).toBe(expected);
  },
);

it.each([
  ['Popular', '2', 'Y', 'Y', 'Y', 'popular courses'],
  ['Courses for you', '1', 'N', 'Y', 'Y', 'no courses for the year'],
  ['Courses for you', '1', 'N', 'N', 'N', 'preferences missing'],
  ['Courses for you', '2', 'Y', 'Y', 'N', 'popular courses'],
  ['Recently viewed', '1', 'N', 'N', 'N', null],
  ['Courses for you', '1', 'Y', 'Y', 'Y', null],
] as const)(
  'explains "%s" of type %s (intake there: %s, chosen: %s, all: %s)',
  (tabDisplayName, listTypeId, available, intakeYear, allPreferences, expected) => {
    const tab = { tabDisplayName, listTypeId, isUserSelectedIntakeAvailable: available };
    expect(courseListExplanation(tab, { intakeYear, allPreferences })).toBe(expected);
  },
);
