import type { ListIds } from '@app/core/api/courses/omni-courses';
import type { CourseHandOver } from '@app/core/base/storage/course-hand-over';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import type { MissingAnswers, OfferCourse } from '@app/core/flows/alerts/missing-answers-alert';
import type { SnakeIds } from '@wire/identity';
import type { OipQualificationRecord } from '@wire/qualifications';

export type OfferAction = 'check' | 'decision' | 'pending' | 'view';

interface OfferFlags {
  isOipableFlag?: boolean;
  oipCountryEnabled?: string;
  oipStatus?: string;
}

export const hasFinishedQualifications = (status: string | null | undefined): boolean =>
  status === 'COMPLETED' || status === 'DETAILED';

/** Which offer button a course shows. `alsoFirst` names further qualification statuses that get the first check. */
export function offerAction(
  { isOipableFlag, oipCountryEnabled, oipStatus }: OfferFlags,
  status: string | null | undefined,
  alsoFirst: string[] = [],
): OfferAction | null {
  if (oipCountryEnabled !== 'Y') return null;
  if (oipStatus === 'PENDING_DECISION') return 'pending';
  if (oipStatus === 'IN_PROGRESS') return 'view';
  if (!isOipableFlag) return null;
  if (oipStatus === 'DECISION_MADE') return 'decision';
  if (oipStatus !== 'NO_OIP_AVAILABLE') return null;
  if (hasFinishedQualifications(status)) return 'decision';
  return ['YET_TO_START', 'SUMMARY', ...alsoFirst].includes(status ?? '') ? 'check' : null;
}

/** The academic answers that are missing from a record. A student without any answers has no gap. */
export function academicGap(record: OipQualificationRecord | null): MissingAnswers | null {
  if (isBlankOrNull(record)) return null;
  const academic = record.oipAcademicQualifications;
  const lacksPassScore =
    ['percentage', 'gpa10PointScale'].includes(academic?.gradeDetails?.gradeType ?? '') &&
    isBlankOrNull(academic?.applicableGrade);
  const lacksBacklogs = isBlankOrNull(academic?.numberOfBacklogsRetakesInLast2Years);
  if (lacksPassScore) return lacksBacklogs ? 'logBoth' : 'applicableGrade';
  return lacksBacklogs ? 'numberOfBacklogs' : null;
}

interface UpdateFacts {
  /** The course's study level. */
  level: string | null | undefined;
  /** The code of the country in which the student qualified. */
  country: string | null | undefined;
  /** The student's preferred study level. */
  preferred: string | null | undefined;
  /** The `pg_backlog_live` flag. */
  live: string | null | undefined;
  gap: MissingAnswers | null;
}

/** Postgraduates who qualified in India have to fill the gap before an offer is worked out. */
export const needsUpdate = ({ level, country, preferred, live, gap }: UpdateFacts): boolean =>
  level === 'Postgraduate' && preferred === level && country === 'IN' && live === 'Y' && gap !== null;

/** The course as the offer pages read it from `enquireInpayLoad`. */
export function handoverRecord(ids: SnakeIds, course: OfferCourse, list: Partial<ListIds>): CourseHandOver {
  return {
    ...ids,
    activity_name: course.isShortList ? 'true' : 'false',
    uvo_course_id: course.uvoCourseId ?? '',
    opportunity_id: course.opportunityId ?? '',
    uvo_provider_id: course.uvoInstitutionId ?? '',
    list_id: list.listId ?? '',
    list_type_id: list.listTypeId ?? '',
    isAdvertiserFlag: Boolean(course.isAdvertiserFlag),
    courseName: course.uvoCourseTitle,
    institutionName: course.institutionName,
  };
}

/** The query of the offer page. */
export const offerQuery = (course: OfferCourse, formStatus: string) => ({
  opportunity_id: course.opportunityId,
  formStatus,
  courseId: course.uvoCourseId,
  institutionId: course.uvoInstitutionId,
  isShortList: course.isShortList,
  courseName: course.uvoCourseTitle,
  institutionName: course.institutionName,
  isAdviserFlag: course.isAdvertiserFlag,
});
