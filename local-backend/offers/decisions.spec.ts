/*
 * Checks the path from a stored qualification record to an offer, in three layers. The first
 * judges a record against a course without any student; the second looks at the answers a student
 * gets, including the limit; the third follows how the standing of one course moves while another
 * stays behind. Each student comes from a new store, so no offers or progress leak from one test
 * to the next.
 */
import { describe, expect, it } from 'vitest';
import type { OipAcademicQualifications, OipQualificationRecord } from '../../src/wire/qualifications';
import { type Course, courses } from '../courses/catalogue';
import { Students } from '../students';
import { decideOffer, decideSummary, MOST_OFFERS } from './decisions';
import { judge } from './entry-rules';
import { qualificationsOf } from './qualifications';
import { graduateRecord } from './sample-records';
import { offerStanding, storeRecord } from './standing';

/**
 * Courses without an instant answer are left out, because a decision on them ends in
 * NO_OIP_AVAILABLE before any grade is judged.
 */
const coursesOf = (institutionId: string, level: Course['level']) =>
  courses.filter((one) => one.institution.id === institutionId && one.level === level && one.instantAnswer);
// I101 ranks among the first hundred: 65 % for a master's course, 70 % for a bachelor's, band 6.5, four backlogs.
const [masters, otherMasters] = coursesOf('I101', 'Postgraduate') as [Course, Course];
const [bachelors] = coursesOf('I101', 'Undergraduate') as [Course];
/**
 * I109 gives no offers to students who are in NG or GH, which the refusal by country below relies
 * on.
 */
const [excluding] = coursesOf('I109', 'Postgraduate') as [Course];

/**
 * The rank counts only for a degree class; for the other types of grade its default is ignored.
 */
const graded = (gradeType: string, finalGradeAchieved: string, rank = '0') =>
  graduateRecord({ gradeDetails: { gradeType, finalGradeAchieved, rank } });
/**
 * The empty grade details matter: with a final grade present, the subject scores would never be
 * looked at.
 */
const school = (qualificationType: string, ...scores: string[]) =>
  graduateRecord({
    qualificationType,
    gradeDetails: {},
    subjectwiseScore: scores.map((score) => ({ subject: 'MAT', score })),
  } satisfies Partial<OipAcademicQualifications>);

/**
 * Goes through storeRecord rather than setting the record directly, because storing also moves the
 * student's qualification status, which a later test expects to be COMPLETED.
 */
function studentWith(record: OipQualificationRecord) {
  const student = new Students().add({ email: 'student@example.com' });
  storeRecord(student, record);
  return student;
}

describe('the entry rules', () => {
  // A GPA of 7.1 counts as 71 % and passes 65, while a lower second has rank 3 and counts as 55 %.
  // The IB scores 4 and 5 average 4.5 of 7, about 64 %, which is below the 70 for a bachelor's
  // course. A grade of '0' is a real grade of 0 %, but an empty one leaves the percentage unknown,
  // and an unknown percentage passes no comparison.
  it.each([
    ['the pass mark', graded('percentage', '65'), masters, 'met'],
    ['just below it', graded('percentage', '64.99'), masters, 'refused'],
    ['a grade of 0', graded('percentage', '0'), masters, 'refused'],
    ['no grade', graded('percentage', ''), masters, 'refused'],
    ['a good GPA', graded('gpa10PointScale', '7.1'), masters, 'met'],
    ['a lower second', graded('degreeClass', 'Lower second class', '3'), masters, 'refused'],
    ['a low English score', graduateRecord({}, '6'), masters, 'refused'],
    ['no English score', graduateRecord({}, ''), masters, 'conditional'],
    ['too many backlogs', graduateRecord({ numberOfBacklogsOrRetakes: '5' }), masters, 'refused'],
    ['discontinued studies', graduateRecord({ studyStatus: 'Discontinued' }), masters, 'refused'],
    ['good A levels', school('A level', 'A', 'B'), bachelors, 'met'],
    ['weak IB scores', school('International Baccalaureate (IB)', '4', '5'), bachelors, 'refused'],
    ['A levels for a master’s course', school('A level', 'A*'), masters, 'refused'],
  ])('judge %s', (_, record, course, verdict) => expect(judge(record, course)).toBe(verdict));
});

describe('a decision', () => {
  // All three are in NG, yet only the second is refused for it: I101 excludes no country. The
  // first fails on the country of the qualification, the third on 40 % against 65.
  it.each([
    [
      graduateRecord({ studyCountry: 'BR-Brazil' }),
      masters,
      { message: 'QUAL_COUNTRY_OIP_RULE_NOT_AVAILABLE' },
    ],
    [graduateRecord(), excluding, { message: 'NOT_ISSUED', geoCountryExcludedByInstitutionforOIP: true }],
    [graded('percentage', '40'), masters, { message: 'NOT_ISSUED' }],
  ])('names the reason for a refusal (%#)', (record, course, response) =>
    expect(decideOffer(studentWith(record), course, 'NG')).toEqual(response),
  );

  it('issues one offer for a course, and no more than the limit', () => {
    const student = studentWith(graduateRecord());
    const first = decideOffer(student, masters, 'IN');
    // Equality covers the number of offers too, so the repeated request must not have added one.
    expect(decideOffer(student, masters, 'IN')).toEqual(first);
    // With one offer already issued, five more requests are one too many: four succeed and the
    // fifth meets the limit.
    const others = courses.filter((one) => one !== masters && one.instantAnswer).slice(0, MOST_OFFERS);
    const messages = others.map((course) => decideOffer(student, course, 'IN').message);
    expect(messages).toEqual([...Array<string>(MOST_OFFERS - 1).fill('ISSUED'), 'OFFER_LIMIT_REACHED']);
  });

  it('moves the standing of its course on', () => {
    const student = studentWith(graduateRecord());
    const status = (course: Course) => offerStanding(student, course).completionStatus;
    expect([student.flags.qualificationStatus, status(masters)]).toEqual(['COMPLETED', 'YET_TO_START']);
    decideSummary(student, masters, 'NG');
    expect([status(masters), status(otherMasters)]).toEqual(['SUMMARY', 'YET_TO_START']);
    // Set by hand, since deciding on an offer doesn't record that the details were sent.
    qualificationsOf(student).hasSentDetails = true;
    const { oipId } = decideOffer(student, masters, 'NG');
    expect(offerStanding(student, masters)).toMatchObject({ oipStatus: 'IN_PROGRESS', oipId });
    // The offer wrote nothing about this second course; its new standing is derived from what the
    // student has completed overall.
    expect(status(otherMasters)).toBe('COMPLETED');
    // A new record takes the second course back to the start.
    storeRecord(student, graded('percentage', '40'));
    expect(status(otherMasters)).toBe('YET_TO_START');
  });
});
