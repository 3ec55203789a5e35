import type { CourseAvailability } from '@wire/application';
import { expect, it } from 'vitest';
import { preselectedIntake, studyPlanDate } from './intake-rules';

it.each([
  ['Semester 1 (February), 2025', 'Feb-2025'],
  ['September 2027', ''],
  [undefined, ''],
])('reads the study plan date of %s as "%s"', (description, date) => {
  expect(studyPlanDate(description)).toBe(date);
});

it.each([
  ['I2', false, 'I2'],
  ['I1', false, undefined],
  [null, false, undefined],
  [null, true, 'I3'],
])('preselects after %s, from the inbox %s: %s', (before, isFromInbox, expected) => {
  const intakes = (['No', 'Yes', 'Yes', 'No'] as const).map((open, index): CourseAvailability => ({
    courseAvailabilityId: `I${index + 1}`,
    IsAvailabilityAvailable: open,
    isUserCanCreateApplication: 'Yes',
  }));
  expect(preselectedIntake(intakes, before, isFromInbox)?.courseAvailabilityId).toBe(expected);
});
