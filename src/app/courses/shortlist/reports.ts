import { courseEventFields } from '@app/core/api/courses/course-actions';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { CourseSummary } from '@wire/courses';

const { event_name, category, action, screen } = AnalyticsConstants;
const { PageViewed, ButtonClicked, ShortlistRemoved, CourseDetailPageLinkClicked } = ClickStreamEventTypes;

export const pageCreated: Tracked = { screen: screen.shortList };

export const listViewed: Tracked = { clickStream: ['', screen.shortList, PageViewed] };

export const pageRequested: Tracked = {
  clickStream: [{ pageName: 'Shortlist courses', actionType: 'Engagement' }, screen.navigation, PageViewed],
};

export const moreRequested: Tracked = {
  clickStream: [
    { pageName: 'Show more courses', actionType: 'Interaction', CTATitle: 'Show more' },
    screen.navigation,
    ButtonClicked,
  ],
};

export const shareStarted: Tracked = {
  firebase: [
    event_name.shortlist_share_clicks,
    { Category: category.shortlist_page, Action: action.on_click, pageName: screen.shortList },
  ],
};

const courseEvent =
  (eventType: string) =>
  (course: CourseSummary): Tracked => ({
    clickStream: [
      { ...courseEventFields(course), courseFees: course.courseFee },
      screen.shortList,
      eventType,
    ],
  });

export const heartTapped = courseEvent(ShortlistRemoved);
export const courseOpened = courseEvent(CourseDetailPageLinkClicked);
export const offerStarted = courseEvent(ButtonClicked);
