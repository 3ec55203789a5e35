/*
 * Imitates a matching service that finds courses bit by bit while the app polls. matchAnswer keeps
 * a poll count for each student and shortens the first page until the last poll; matchedCourses
 * works out the full list afresh on each call. Once the matching has ended, the same function
 * serves ordinary pages.
 */
import { MicroComponentRequest } from '../../src/wire/component-data';
import { type MatchedCourse, MatchedCourses, QuickMatchHeader } from '../../src/wire/quick-match';
import { recommendedFor, summaryOf } from '../courses/recommendation';
import { qualificationsOf } from '../offers/qualifications';
import { matchesCourse, offerStanding } from '../offers/standing';
import { component, onPages, pageOf } from '../operation';
import { perStudent, type Student } from '../students';

/** The matching ends with this poll; it must not exceed the flag `totalOipMatchApiTry`. */
const POLLS_NEEDED = 3;
/**
 * The first poll shows up to 2 courses and the second up to 4; from the third on, the page is
 * complete.
 */
const FOUND_PER_POLL = 2;

/** How far the matching has come, and for which answers: other answers start it again. */
const matchingOf = perStudent(() => ({ answers: '', polls: 0 }));

/** Courses with an offer come first, then those closest to the student's preferences. */
function matchedCourses(student: Student): MatchedCourse[] {
  const level = student.preferences.preferredStudyLevel[0]?.study_level_name;
  const all = recommendedFor(student);
  const { offers } = qualificationsOf(student);
  const offered = all.filter((course) => offerStanding(student, course).oipId);
  // Offered courses are left out here so that they appear once. Without a preferred level, courses
  // of each level can qualify.
  const eligible = all.filter(
    (course) =>
      !offered.includes(course) && (!level || course.level === level) && matchesCourse(student, course),
  );
  return [...offered, ...eligible].map((course, index) => ({
    ...summaryOf(course, student, index + 1),
    intakeDetails: offers.find(({ courseId }) => courseId === course.id)?.intake ?? course.intakes[0],
    isAlreadyApplied: offered.includes(course) ? 'Yes' : 'No',
    isApplicationFeeWaivedForOip: course.institution.advertiser ? 'Yes' : 'No',
    opportunityDetails: { courseId: course.id, availabilityId: course.availabilityId },
  }));
}

export function matchAnswer(student: Student, paging: Parameters<typeof pageOf>[1]): MatchedCourses {
  const matching = matchingOf(student);
  // Comparing the serialised record also notices changes made in place. Preferences are not part
  // of it, so changing only those does not restart the matching.
  const answers = JSON.stringify(qualificationsOf(student).stored);
  // The reset must come before the count goes up, so that the call bringing new answers is itself
  // the first poll.
  if (matching.answers !== answers) Object.assign(matching, { answers, polls: 0 });
  matching.polls++;

  const { entries: courses, pages } = pageOf(matchedCourses(student), paging);
  const page = Number(paging.page_no || 1);
  if (page === 1 && matching.polls < POLLS_NEEDED)
    return { isPaginationNeeded: 'No', courses: courses.slice(0, matching.polls * FOUND_PER_POLL) };
  // With 12 matches and 5 per page there are 3 pages, so page 3 ends the paging. No matches give 0
  // pages, and page 1 ends here too.
  if (page >= pages) return { isPaginationNeeded: 'No', courses };
  // A page before the last is full, so its length equals the page size that was asked for.
  return { isPaginationNeeded: 'Yes', nextPageNo: page + 1, nextRecordsPerPage: courses.length, courses };
}

export const quickMatchComponents = [
  onPages(
    ['match-me', 'match-me-qualification-incomplete'],
    component('app-module-header', 'title', MicroComponentRequest, QuickMatchHeader, () => ({
      heroImage: 'assets/scenes/applying.svg',
    })),
  ),
  component(
    'app-module-zipway-courses',
    'matched-courses',
    MicroComponentRequest,
    MatchedCourses,
    ({ body, student }) => matchAnswer(student, body.key_attributes),
  ),
];
