import { snakeIds } from './identity';
import { list, oneOf, optional, record, text, Type, yesNo, type Static } from './record';

export const CourseSummary = record({
  uvoCourseId: text,
  opportunityId: optional(text),
  uvoCourseTitle: text,
  institutionName: text,
  uvoInstitutionId: text,
  countryCode: text,
  countryName: text,
  countryId: text,
  studyLevel: text,
  studyLevelId: text,
  studyLevelDescription: text,
  isShortList: Type.Boolean(),
  isOipableFlag: Type.Boolean(),
  oipCountryEnabled: yesNo,
  algorithmName: optional(text),
  recommendedPosition: optional(text),
  listId: text,
  listTypeId: text,
  isAdvertiserFlag: Type.Boolean(),
  institutionLogoUrl: optional(text),
  city: optional(text),
  cricosCourseCode: optional(text),
  /** true hides the details of the card. */
  info_box: optional(Type.Boolean()),
  theRanking: optional(Type.Number()),
  the_total_ranking: optional(Type.Number()),
  currency: optional(text),
  courseFee: optional(text),
  scholarshipAvailable: optional(yesNo),
  campusAccommodationAvailable: optional(yesNo),
  internshipAvailable: optional(yesNo),
  /** Where the student stands with an offer in principle for this course. */
  oipStatus: optional(oneOf('NO_OIP_AVAILABLE', 'DECISION_MADE', 'PENDING_DECISION', 'IN_PROGRESS')),
  completionStatus: optional(text),
  oipId: optional(text),
  oipEngineStatus: optional(text),
});
export type CourseSummary = Static<typeof CourseSummary>;

/** One list of courses that the backend has chosen for the student. */
export const CourseListTab = record({
  tabDisplayName: text,
  totalNumberofCourses: Type.Number(),
  totalNumberOfPages: optional(Type.Number()),
  listId: text,
  listTypeId: text,
  isUserSelectedIntakeAvailable: yesNo,
  courses: list(CourseSummary),
});
export type CourseListTab = Static<typeof CourseListTab>;

/** The answer for the Courses tab: the list, then the size of the student's shortlist. */
export const RecommendedCourses = Type.Tuple([
  CourseListTab,
  record({ totalNumberofCourses: Type.Number() }),
]);

export const InstitutionListItem = record({
  uvoInstitutionId: text,
  institutionName: text,
  institutionLogoUrl: optional(text),
  cityName: text,
  countryCode: text,
  ranking: optional(Type.Number()),
  totalCoursesCount: optional(Type.Number()),
  scholarshipAvailable: optional(yesNo),
  campusAccommodationAvailable: optional(yesNo),
  internshipAvailable: optional(yesNo),
  isOipable: optional(yesNo),
});
export type InstitutionListItem = Static<typeof InstitutionListItem>;

export const RecommendedInstitutions = list(record({ institutions: list(InstitutionListItem) }));
export type RecommendedInstitutions = Static<typeof RecommendedInstitutions>;

declare module './widget-answers' {
  interface WidgetAnswers {
    /** The course tabs take one list as well as several, under whatever name the layout gives. */
    'course-tabs/lists': CourseListTab | CourseListTab[];
    /** The second entry is missing in the "Recently Viewed" mode. */
    'course-list/dynamic-course-component': Partial<Static<typeof RecommendedCourses>>;
    'dynamic-institutions-component': RecommendedInstitutions;
    'shortlist-courses': CourseListTab[];
    'applied-courses': CourseListTab[];
  }
}

export const ShortlistRequest = record({
  ...snakeIds,
  activity_name: oneOf('SHORTLIST', 'SHORTLIST REMOVED', 'DISLIKED'),
  uvo_course_id: text,
  opportunity_id: text,
  uvo_provider_id: text,
  list_id: text,
  list_type_id: text,
  algorithm_name: optional(text),
  recommended_position: optional(text),
  countryName: optional(text),
  /** These three are sent after an enquiry. */
  isAdvertiserFlag: optional(Type.Union([Type.Boolean(), text])),
  courseName: optional(text),
  institutionName: optional(text),
});
export type ShortlistRequest = Static<typeof ShortlistRequest>;
