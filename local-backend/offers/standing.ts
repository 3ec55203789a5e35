import type { CourseSummary } from '../../src/wire/courses';
import type { OipFormQuestion } from '../../src/wire/offers';
import type { OipQualificationRecord } from '../../src/wire/qualifications';
import type { Course } from '../courses/catalogue';
import type { Student } from '../students';
import { judge, meetsSummaryRules } from './entry-rules';
import { qualificationsOf, studyCountryOf, valueAt } from './qualifications';
import { DEGREES, followUps, type FormName, groupsOf } from './questions';

type OfferStanding = Pick<CourseSummary, 'oipId' | 'oipEngineStatus'> &
  Required<Pick<CourseSummary, 'oipStatus' | 'completionStatus'>>;

function isAnswered(record: OipQualificationRecord, question: OipFormQuestion): boolean {
  const [value] = [valueAt(record, question.mappingField)].flat();
  if (!value) return !question.mandatory;
  const chosen = question.options?.find(
    ({ option_value, option_desc }) => option_value === value || option_desc === value,
  );
  return followUps
    .filter(({ questionId }) => chosen?.optionReferenceQuestions?.includes(questionId))
    .every((followUp) => isAnswered(record, followUp));
}

/** Whether the record answers every mandatory question of a form. */
export function completes(record: OipQualificationRecord, form: FormName): boolean {
  const level = DEGREES.includes(record.oipAcademicQualifications?.qualificationType ?? '') ? 'PG' : 'UG';
  return groupsOf(form, level, studyCountryOf(record))
    .flatMap(({ fields }) => fields.questions)
    .every((question) => isAnswered(record, question));
}

/** Replaces the student's record, and sets the flags that say how complete it is. */
export function storeRecord(student: Student, record: OipQualificationRecord): void {
  const known = qualificationsOf(student);
  const type = record.oipAcademicQualifications?.qualificationType;
  // Another kind of qualification starts every form afresh.
  if (type !== known.stored.oipAcademicQualifications?.qualificationType) known.answered.clear();
  known.stored = record;
  const isComplete = completes(record, 'quickMatch');
  student.flags.qualificationStatus = isComplete ? 'COMPLETED' : type ? 'IN_PROGRESS' : 'YET_TO_START';
  // With "IN_PROGRESS" here, the Courses tab would offer no check to a student who has stopped halfway.
  student.flags.completionStatus = isComplete ? 'COMPLETED' : 'YET_TO_START';
}

/** Whether the student's saved answers would get an offer for this course. */
export const matchesCourse = (student: Student, course: Course): boolean =>
  course.instantAnswer && judge(qualificationsOf(student).stored, course) !== 'refused';

function completionStatus(student: Student, course: Course): string {
  const { stored, progress, hasSentDetails } = qualificationsOf(student);
  if (!meetsSummaryRules(stored, course)) return 'YET_TO_START';
  if (hasSentDetails && completes(stored, 'quickMatch') && matchesCourse(student, course)) return 'COMPLETED';
  const reached = progress.get(course.id) ?? 'YET_TO_START';
  return reached === 'DETAILED' && !completes(stored, 'detailed') ? 'SUMMARY' : reached;
}

/** How far the student has come with an offer for this course, as cards and course pages show it. */
export function offerStanding(student: Student, course: Course): OfferStanding {
  const { offers, refused } = qualificationsOf(student);
  const offer = offers.find(({ courseId }) => courseId === course.id);
  if (offer) {
    const { oipId, oipEngineStatus } = offer;
    return { oipStatus: 'IN_PROGRESS', completionStatus: 'COMPLETED', oipId, oipEngineStatus };
  }
  return {
    oipStatus: refused.has(course.id) ? 'DECISION_MADE' : 'NO_OIP_AVAILABLE',
    completionStatus: completionStatus(student, course),
  };
}
