/*
 * Checks how matchAnswer reveals courses over repeated polls, restarts when the stored
 * qualifications change, and reports the start date of an offer.
 */
import { type Course, courses } from '../courses/catalogue';
import { decideOffer } from '../offers/decisions';
import { intakesOf } from '../offers/intakes';
import { graduateRecord } from '../offers/sample-records';
import { storeRecord } from '../offers/standing';
import { Students } from '../students';
import { matchAnswer } from './quick-match';

/**
 * Makes a new student for each test, so the poll count starts from zero. Both save and ask work on
 * that same student.
 */
function graduate(grade: string) {
  const student = new Students().add({ email: 'student@example.com' });
  student.preferences.preferredStudyLevel = [{ study_level_id: '2', study_level_name: 'Postgraduate' }];
  const save = (finalGradeAchieved: string) =>
    storeRecord(student, graduateRecord({ gradeDetails: { gradeType: 'percentage', finalGradeAchieved } }));
  save(grade);
  // Each call counts as a poll, whichever page it asks for, so the number and order of calls
  // matter in these tests.
  const ask = (page_no = 1) => matchAnswer(student, { page_no, records_per_page: '5' });
  return { student, save, ask };
}

it('finds more with each poll, then pages without repeating a course', () => {
  const { ask } = graduate('78');
  const polls = [ask(), ask(), ask()];
  expect(polls.map(({ courses, isPaginationNeeded }) => [courses.length, isPaginationNeeded])).toEqual([
    [2, 'No'],
    [4, 'No'],
    [5, 'Yes'],
  ]);
  // The matching has ended by now, so both calls give full pages; ten distinct ids mean that the
  // pages do not overlap.
  const ids = [...ask().courses, ...ask(2).courses].map(({ uvoCourseId }) => uvoCourseId);
  expect(new Set(ids).size).toBe(10);
});

it('starts again when the answers change, and finds nothing for grades that meet no rule', () => {
  const { ask, save } = graduate('78');
  // Finishes the matching first, so that two courses after the new grade can only come from a
  // restart.
  for (let poll = 0; poll < 3; poll++) ask();
  save('79');
  expect(ask().courses).toHaveLength(2);
  save('20');
  expect([ask(), ask(), ask()].flatMap(({ courses }) => courses)).toEqual([]);
});

it('names the start date for which a course has made its offer', () => {
  const { student, ask } = graduate('78');
  // The course needs a second intake, because the first is what a course without an offer shows
  // anyway.
  const course = courses.find(
    ({ instantAnswer, intakes, level }) => instantAnswer && intakes.length > 1 && level === 'Postgraduate',
  ) as Course;
  decideOffer(student, course, 'IN', intakesOf(course)[1]?.courseAvailabilityId);
  expect(ask().courses[0]).toMatchObject({ uvoCourseId: course.id, intakeDetails: course.intakes[1] });
});
