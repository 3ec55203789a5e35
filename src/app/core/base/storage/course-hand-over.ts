import type { ShortlistRequest } from '@wire/courses';

/**
 * The course of an enquiry, an offer or an application, as pages pass it to each other. It resembles the shortlist
 * request, since most of these courses get shortlisted.
 */
export interface CourseHandOver extends Omit<ShortlistRequest, 'activity_name'> {
  /** Whether the course is on the shortlist; "SHORTLIST" once a page has put it there. */
  activity_name: 'true' | 'false' | 'SHORTLIST';
  isAdvertiserFlag?: boolean;
  courseName?: string;
  institutionName?: string;
  /** The enquiry follows a refused offer. */
  isOip?: 'true';
}

/** Puts a course on the shortlist once the student has asked about it or applied. */
export function shortlistAfterwards(course: CourseHandOver): ShortlistRequest {
  return {
    student_uuid: course.student_uuid,
    email: course.email,
    device_uuid: course.device_uuid,
    cognito_uuid: course.cognito_uuid,
    activity_name: 'SHORTLIST',
    uvo_course_id: course.uvo_course_id,
    opportunity_id: course.opportunity_id,
    uvo_provider_id: course.uvo_provider_id,
    list_id: course.list_id,
    list_type_id: course.list_type_id,
    algorithm_name: course.algorithm_name,
    recommended_position: course.recommended_position,
    isAdvertiserFlag: course.isAdvertiserFlag,
    courseName: course.courseName,
    institutionName: course.institutionName,
  };
}
