/*
 * Builds the tracking entry that the subject guide widgets share; the record is spread last, so
 * its own pageName would replace the default.
 */
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import type { SubjectArticleClickStreamEvent } from '@wire/click-stream';

export const guideReport = (record: SubjectArticleClickStreamEvent): Tracked => ({
  clickStream: [
    { pageName: 'Subject article details page', ...record },
    AnalyticsConstants.screen.subject_article,
    'PageViewed',
  ],
});
