import type { ClickStreamMessage } from '@wire/click-stream';
import type { CourseSummary, ShortlistRequest } from '@wire/courses';
import type { SnakeIds } from '@wire/identity';

/** What the in-app application needs to know of a course, where the student's country has it. */
export function samCourseFields(
  { countryId, studyLevel, studyLevelId }: Pick<CourseSummary, 'countryId' | 'studyLevel' | 'studyLevelId'>,
  samEnabled: string | null,
): object {
  return samEnabled === 'Y' ? { countryId, studyLevel, studyLevelId } : {};
}

export type ShortlistCourse = Pick<
  CourseSummary,
  'uvoCourseId' | 'opportunityId' | 'uvoInstitutionId' | 'algorithmName' | 'recommendedPosition'
>;

export function shortlistRequest(
  ids: SnakeIds,
  course: ShortlistCourse,
  { listId, listTypeId }: Pick<CourseSummary, 'listId' | 'listTypeId'>,
  activity: ShortlistRequest['activity_name'],
): ShortlistRequest {
  return {
    ...ids,
    activity_name: activity,
    uvo_course_id: course.uvoCourseId,
    opportunity_id: course.opportunityId ?? '',
    uvo_provider_id: course.uvoInstitutionId,
    list_id: listId,
    list_type_id: listTypeId,
    algorithm_name: course.algorithmName,
    recommended_position: course.recommendedPosition,
  };
}

/** What the click-stream events of course lists say about a course. */
export const courseEventFields = (course: CourseSummary): ClickStreamMessage => ({
  courseId: course.uvoCourseId,
  courseTitle: course.uvoCourseTitle,
  courseStudyLevel: course.studyLevelDescription,
  institutionId: course.uvoInstitutionId,
  institutionName: course.institutionName,
  isAdvertiser: course.isAdvertiserFlag ? 'Y' : 'N',
});

/** The course offers a decision in principle, and the student's country may ask for one. */
export const hasInstantAnswer = (course: { isOipableFlag?: boolean; oipCountryEnabled?: string }): boolean =>
  Boolean(course.isOipableFlag) && course.oipCountryEnabled === 'Y';
