import { local } from '@app/core/base/storage/text-store';

/** The query that opens the intake page. */
export interface SamIntakeQuery {
  courseId?: string;
  courseName?: string;
  /** "true" when the course is on the shortlist. */
  activity_name?: string;
  opportunity_id?: string;
  uvo_provider_id?: string;
  list_id?: string;
  list_type_id?: string;
  isAdvertiserFlag?: string;
  algorithm_name?: string;
  recommended_position?: string;
  /** "Y" when opened from an offer message. */
  isInbox?: string;
  applicationId?: string;
}

/** The query of the personal-details form and of the success page. */
export interface SamGenericFormQuery extends Omit<SamIntakeQuery, 'isInbox'> {
  institutionName?: string;
  /** The intake's availability id, not a year. */
  intakeYear?: string;
  inTakeDesc?: string;
  intakeLocation?: string;
}

/** What the course page or the offer message has stored about the course. */
export interface StoredCourse {
  courseTitle?: string;
  institutionName?: string;
  heroImage?: string;
  countryCode?: string;
  countryId?: string;
  studyLevel?: string;
  studyLevelId?: string;
  rank?: number | '';
  total_rank?: number | '';
}

export const storedCourse = (): StoredCourse => local.readJson<StoredCourse>('courseData') ?? {};

/** Empty when the student has viewed another course since, or was faster than the course page. */
export function storedCourseFor({ courseName }: SamIntakeQuery): StoredCourse {
  const course = storedCourse();
  return courseName && courseName !== course.courseTitle ? {} : course;
}
