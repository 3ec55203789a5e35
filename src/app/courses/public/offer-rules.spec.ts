import type { OipQualificationRecord } from '@wire/qualifications';
import { academicGap, needsUpdate, offerAction } from './offer-rules';

const OPEN = { isOipableFlag: true, oipCountryEnabled: 'Y', oipStatus: 'NO_OIP_AVAILABLE' };

it.each([
  [{}, 'YET_TO_START', [], 'check'],
  [{}, 'SUMMARY', [], 'check'],
  [{}, 'IN_PROGRESS', [], null],
  [{}, 'IN_PROGRESS', ['IN_PROGRESS'], 'check'],
  [{}, 'DETAILED', [], 'decision'],
  [{ oipStatus: 'DECISION_MADE' }, '', [], 'decision'],
  [{ isOipableFlag: false }, 'COMPLETED', [], null],
  [{ isOipableFlag: false, oipStatus: 'PENDING_DECISION' }, '', [], 'pending'],
  [{ isOipableFlag: false, oipStatus: 'IN_PROGRESS' }, '', [], 'view'],
  [{ oipCountryEnabled: 'N', oipStatus: 'IN_PROGRESS' }, '', [], null],
])('offers a course with %o at status "%s" (also %j) the button %s', (flags, status, alsoFirst, action) => {
  expect(offerAction({ ...OPEN, ...flags }, status, alsoFirst)).toBe(action);
});

const answers = (gradeType: string, applicableGrade: string, backlogs: string) =>
  ({
    oipAcademicQualifications: {
      gradeDetails: { gradeType },
      applicableGrade,
      numberOfBacklogsRetakesInLast2Years: backlogs,
    },
  }) as OipQualificationRecord;

it.each([
  [answers('percentage', '', '2'), 'applicableGrade'],
  [answers('gpa10PointScale', '', ''), 'logBoth'],
  [answers('letter', '', ''), 'numberOfBacklogs'],
  [answers('percentage', '40', '0'), null],
  [{}, null],
  [null, null],
])('finds in %j the gap %s', (record, gap) => {
  expect(academicGap(record)).toBe(gap);
});

it.each([
  [{}, true],
  [{ level: 'Undergraduate', preferred: 'Undergraduate' }, false],
  [{ preferred: undefined }, false],
  [{ country: 'NG' }, false],
  [{ live: null }, false],
  [{ gap: null }, false],
])('asks for an update with %o: %s', (difference, expected) => {
  const facts = {
    level: 'Postgraduate',
    preferred: 'Postgraduate',
    country: 'IN',
    live: 'Y',
    gap: 'logBoth' as const,
  };
  expect(needsUpdate({ ...facts, ...difference })).toBe(expected);
});
