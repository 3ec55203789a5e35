/*
 * Turns what a student does with the course tabs into tracking records. The functions only build
 * and return `Tracked` values, so nothing is sent until a caller passes them on. The tab reports
 * look the title up in `KNOWN_TABS`, and a title without a row there still yields the screen name
 * but no event. The course reports copy fields of a `CourseSummary` into a click stream entry and
 * add the study level, one from the preferences passed in and the other from local storage.
 */
import { feeText } from '@app/core/base/formats/fee-text';
import { local } from '@app/core/base/storage/text-store';
import { orEmpty } from '@app/core/base/validation/blank';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import type { CourseSummary } from '@wire/courses';
import type { UserPreferences } from '@wire/preferences';
import { preferredLevel } from './tab-requests';

const { event_name, category, label, screen, uxCamScreen } = AnalyticsConstants;

/** The tabs that the older home page reports on, by title. */
const KNOWN_TABS: Partial<Record<string, { property: string; event: string }>> = {
  'Courses for you': { property: 'courses_for_you', event: UxCamEvents.courses_for_you_list },
  'Liked courses': { property: 'liked_courses', event: UxCamEvents.liked_courses_list },
  'Recently viewed': { property: 'recently_viewed', event: UxCamEvents.recently_viewed_list },
};

/**
 * The screen record comes first, followed by two events for a known title. For example, 'Liked
 * courses' with 'swiped' gives the screen, then `liked_courses: 'swiped'`, then `liked_courses:
 * 'viewed'`. The lookup matches the exact title, so a renamed tab needs its row in `KNOWN_TABS`
 * changed too.
 */
export function tabShown(title: string, how: 'clicked' | 'swiped'): Tracked[] {
  const property = KNOWN_TABS[title]?.property;
  const events = property
    ? [how, 'viewed'].map((value): Tracked => ({
        uxcam: [UxCamEvents.discover_course_list, { [property]: value }],
      }))
    : [];
  return [{ uxcamScreen: uxCamScreen.discover }, ...events];
}

/**
 * For a title without a row, `uxcam` is undefined and the given properties are dropped.
 */
export function tappedInTab(title: string, properties: Record<string, string>): Tracked {
  const event = KNOWN_TABS[title]?.event;
  return { uxcamScreen: uxCamScreen.discover, uxcam: event ? [event, properties] : undefined };
}

/**
 * A null `userId` becomes undefined. Without a preferred level, `preferredLevel` supplies an empty
 * id and its default name.
 */
export function openedFromGuide(
  course: CourseSummary,
  guideName: string,
  userId: string | null,
  preferences: UserPreferences | null,
): Tracked {
  const level = preferredLevel(preferences);
  return {
    clickStream: [
      {
        userId: userId ?? undefined,
        actionType: 'Interaction',
        courseAvailabilityId: course.opportunityId,
        uvoCourseId: course.uvoCourseId,
        uvoCourseName: course.uvoCourseTitle,
        uvoInstitutionId: course.uvoInstitutionId,
        institutionCountryName: course.countryName,
        sourcePageName: 'subject article detail page',
        studyLevel: level.study_level_name,
        studyLevelId: level.study_level_id,
      },
      guideName,
      ClickStreamEventTypes.CourseDetailPageLinkClicked,
    ],
  };
}

/**
 * One removal goes to three channels in a single record. The study level is read from local
 * storage at the moment of the call, so build the record when the removal happens. The click
 * stream keys differ from those of `openedFromGuide`, so the two payloads can't share a builder.
 */
export const removedInTracker = (course: CourseSummary): Tracked => ({
  attribution: event_name.shortlistRemove,
  firebase: [
    event_name.shortlistRemove,
    { Category: category.courseDetails, Action: course.uvoCourseTitle, Label: label.shortList },
  ],
  clickStream: [
    {
      courseId: course.uvoCourseId,
      courseAvailabilityID: course.opportunityId,
      courseTitle: course.uvoCourseTitle,
      courseStudyLevel: orEmpty(local.get('studyLevel')),
      courseFees: feeText(course.currency, course.courseFee),
      institutionId: course.uvoInstitutionId,
      institutionName: course.institutionName,
    },
    screen.progressTracker,
    ClickStreamEventTypes.CourseShortlist_Removed,
  ],
});
