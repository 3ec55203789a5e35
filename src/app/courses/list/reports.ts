import { courseEventFields } from '@app/core/api/courses/course-actions';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { CourseSummary, InstitutionListItem } from '@wire/courses';

const { event_name, category, action, screen, page_name } = AnalyticsConstants;
const { Shortlisted, ShortlistRemoved, ButtonClicked } = ClickStreamEventTypes;

export const coursesViewed: Tracked = { screen: screen.courseShortList };
export const institutionsViewed: Tracked = { screen: screen.recommended_institutions_list };

export const recentCourseOpened: Tracked = {
  firebase: [
    event_name.recently_viewed_courses,
    { Category: category.Recently_viewed, Action: action.on_click, pagename: screen.course, Label: '' },
  ],
};

const courseEvent = (course: CourseSummary, eventType: string, CTATitle?: string): Tracked => ({
  clickStream: [
    { ...courseEventFields(course), courseAvailabilityID: course.opportunityId, CTATitle },
    screen.courseShortList,
    eventType,
  ],
});

export const shortlistChanged = (course: CourseSummary, isOn: boolean): Tracked =>
  courseEvent(course, isOn ? Shortlisted : ShortlistRemoved);

export const offerStarted = (course: CourseSummary, isShortlisted: boolean, isFirstCheck: boolean): Tracked =>
  courseEvent(
    course,
    isShortlisted ? Shortlisted : ButtonClicked,
    isFirstCheck ? 'Check if I can get in' : 'Check if you can get in',
  );

export function institutionOpened(institution: InstitutionListItem): Tracked[] {
  const named = { institutionId: institution.uvoInstitutionId, institutionName: institution.institutionName };
  const flag = (value: string | undefined) => (value && value !== 'N' ? 'Y' : 'N');
  const summary = {
    ...named,
    campusAccommodationAvailable: flag(institution.campusAccommodationAvailable),
    internshipAvailable: flag(institution.internshipAvailable),
    scholarshipAvailable: flag(institution.scholarshipAvailable),
    isTivrelAvailable: flag(institution.isOipable),
    totalCoursesCount: institution.totalCoursesCount,
    ranking: institution.ranking,
  };
  const page = screen.recommended_institutions_list;
  return [
    { clickStream: [named, page, ClickStreamEventTypes.InstitutionProfileViewed] },
    { clickStream: [summary, page, ClickStreamEventTypes.InstitutionProfileClicked] },
    {
      firebase: [
        event_name.institution_detail_page_click,
        {
          Category: category.university_fields,
          pagename: page_name.institution_detail_page,
          Action: action.on_click,
        },
      ],
    },
  ];
}
