import { joined } from '@app/core/base/formats/joined';
import type { CourseAvailability } from '@wire/application';

export const isOpen = (intake: CourseAvailability): boolean => intake.IsAvailabilityAvailable === 'Yes';

export const intakeText = ({ intakeDescription, durationOfStudy, city }: CourseAvailability): string =>
  joined([intakeDescription, durationOfStudy, city && `(${city})`], ' ');

/** "Semester 1 (February), 2027" as "Feb-2027"; empty for any other form. */
export function studyPlanDate(description: string | undefined): string {
  const [, month, rest = ''] = /\(([^)]*)\)(.*)/.exec(description ?? '') ?? [];
  return month ? `${month.slice(0, 3)}-${rest.replace(', ', '')}` : '';
}

/** The open intake that was chosen before; from an offer message, failing that, the last open one. */
export function preselectedIntake(
  intakes: CourseAvailability[],
  chosenBefore: string | null | undefined,
  isFromInbox: boolean,
): CourseAvailability | undefined {
  const open = intakes.filter(isOpen);
  const before = open.find(({ courseAvailabilityId }) => courseAvailabilityId === chosenBefore);
  return before ?? (isFromInbox ? open.at(-1) : undefined);
}
