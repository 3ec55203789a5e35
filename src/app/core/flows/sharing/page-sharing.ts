import { inject, Injectable } from '@angular/core';
import { DeviceInformation } from '@app/platform/device-information';
import type { ClickStreamMessage } from '@wire/click-stream';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '../../tracking/analytics/click-stream-event-types';
import { AdjustTokens, shareLinkBase } from '../../tracking/attribution/adjust-tokens';
import { local } from '../../base/storage/text-store';
import { Sharing } from './sharing';
import { reportFailure } from '../../base/diagnostics/report-failure';

const { screen, event_name } = AnalyticsConstants;

interface SharedPages {
  course: {
    courseId: string;
    courseName: string;
    opportunityId: string;
    insitutionName: string;
    isAdvertiserFlag: string;
    studyLevel: string;
    courseFee: string;
  };
  article: { articleId: string; topic?: string | string[] };
  institution: { insitutionId: string; insitutionName: string; isAdvertiserFlag: string };
  scholarship: { scholarshipId: string; scholarshipName: string };
  'tivrel-welcome': { studyLevel: string };
}
type Page = keyof SharedPages;

/** A page to share, with its analytics data. */
export type ShareOptions = {
  [Kind in Page]: {
    page: Kind;
    /** The page's route with its query. */
    url: string;
    /** The title of the share sheet. */
    title: string;
    message: string;
    pageData: SharedPages[Kind];
  };
}[Page];

const TRACKERS: Record<Page, string> = {
  course: AdjustTokens.course_share,
  article: AdjustTokens.article_share,
  institution: AdjustTokens.institution_share,
  scholarship: AdjustTokens.scholarship_share,
  'tivrel-welcome': AdjustTokens.tivrel_tab_welcome_share,
};

interface Report {
  pageName: string;
  shared: string;
  closed: string;
  record: ClickStreamMessage;
}

const sharing = (what: string): ClickStreamMessage => ({
  CTATitle: what,
  functionalityName: what,
  actionType: 'Interaction',
});

/** The welcome page of the eligibility check has none. */
function reportOf(options: ShareOptions): Report | null {
  switch (options.page) {
    case 'course': {
      const { courseId, opportunityId, courseName, studyLevel, courseFee, ...data } = options.pageData;
      return {
        pageName: screen.CourseDetails,
        shared: event_name.course_share,
        closed: event_name.courseShareClosed,
        record: {
          ...sharing('Share Course'),
          courseId,
          courseAvailabilityID: opportunityId,
          courseTitle: courseName,
          courseStudyLevel: studyLevel,
          courseFees: courseFee,
          institutionName: data.insitutionName,
          isAdvertiser: data.isAdvertiserFlag,
        },
      };
    }
    case 'article':
      return {
        pageName: screen.article,
        shared: event_name.article_share,
        closed: event_name.articleShareClosed,
        record: {
          articleID: options.pageData.articleId,
          articleTitle: local.get('articleTitle') ?? undefined,
          articleTopic: options.pageData.topic,
        },
      };
    case 'institution':
      return {
        pageName: screen.insitutionDetails,
        shared: event_name.institution_detail_share,
        closed: event_name.institution_share_closed,
        record: {
          ...sharing('Share Institution'),
          institutionId: options.pageData.insitutionId,
          institutionName: options.pageData.insitutionName,
          isAdvertiser: options.pageData.isAdvertiserFlag,
        },
      };
    case 'scholarship':
      return {
        pageName: screen.scholarship,
        shared: event_name.scholarship_share,
        closed: event_name.scholarshipShareClosed,
        record: {
          scholarshipId: options.pageData.scholarshipId,
          scholarshipTitle: options.pageData.scholarshipName,
        },
      };
    case 'tivrel-welcome':
      return null;
  }
}

/** Shares a page through a tracking link, and reports the outcome. */
@Injectable({ providedIn: 'root' })
export class PageSharing {
  private readonly sharing = inject(Sharing);
  private readonly analytics = inject(AnalyticsService);
  private readonly device = inject(DeviceInformation);

  async share(options: ShareOptions): Promise<void> {
    const { page, url, title, message } = options;
    const link = `${shareLinkBase}${url}${url.includes('?') ? '&' : '?'}${TRACKERS[page]}`;
    try {
      const { app } = await this.sharing.share(message, link, title);
      this.report(reportOf(options), app);
    } catch (error) {
      reportFailure('Sharing', error);
    }
  }

  /** No app means that the sheet was dismissed. */
  private report(report: Report | null, app: string): void {
    if (!report) return;
    const { pageName, shared, closed, record } = report;
    const { ButtonClicked, CloseClicked } = ClickStreamEventTypes;
    this.analytics.track({
      clickStream: [record, pageName, app ? ButtonClicked : CloseClicked],
      firebase: [
        app ? shared : closed,
        { Category: pageName, Action: app, Label: this.device.isAndroid ? 'Android' : 'iOS' },
      ],
    });
  }
}
