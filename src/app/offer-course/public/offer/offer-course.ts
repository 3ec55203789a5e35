import type { Params } from '@angular/router';
import type { CourseHandOver } from '@app/core/base/storage/course-hand-over';
import type { SnakeIds } from '@wire/identity';

/** The course that a questionnaire is about, under the names of the course page's query. */
export interface OfferCourse {
  courseId?: string;
  institutionId?: string;
  opportunity_id?: string;
  courseName: string;
  institutionName: string;
  countryName?: string;
  isAdviserFlag?: string;
  isShortList?: string;
}

/** Reads the query of either offer page: the detailed form spells the three ids differently. */
export function offerCourseOf(query: Params): OfferCourse {
  const text = (...names: string[]) => names.map((name) => query[name] as string | undefined).find(Boolean);
  return {
    courseId: text('courseId', 'course_id'),
    institutionId: text('institutionId', 'institution_id'),
    opportunity_id: text('opportunity_id', 'opportunityId'),
    courseName: text('courseName') ?? '',
    institutionName: text('institutionName') ?? '',
    countryName: text('countryName'),
    isAdviserFlag: text('isAdviserFlag'),
    isShortList: text('isShortList'),
  };
}

/** The course as the enquiry form takes it. */
export const handOverOf = (course: OfferCourse, ids: SnakeIds): CourseHandOver => ({
  ...ids,
  uvo_course_id: course.courseId ?? '',
  activity_name: (course.isShortList ?? '') as CourseHandOver['activity_name'],
  uvo_provider_id: course.institutionId ?? '',
  courseName: course.courseName,
  list_id: '',
  isAdvertiserFlag: course.isAdviserFlag === 'true',
  list_type_id: '',
  opportunity_id: course.opportunity_id ?? '',
  institutionName: course.institutionName,
});
