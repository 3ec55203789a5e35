/*
 * Builds what AnalyticsService tracks when a subject tile is picked: one Firebase event and one
 * click stream event from the same subject. The omni grid adds the stored study level; the subject
 * search's grid leaves it undefined.
 */
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { SubjectCategory } from '@wire/search';

const { event_name, category, screen } = AnalyticsConstants;

export const categoryReport = (
  { subjectCode, subjectName }: SubjectCategory,
  courseStudyLevel?: string,
): Tracked => ({
  firebase: [event_name.browseSubject, { Category: category.discover, Label: subjectName }],
  clickStream: [
    { courseId: subjectCode, courseTitle: subjectName, courseStudyLevel },
    screen.searchResult,
    ClickStreamEventTypes.SearchResults_Viewed,
  ],
});
