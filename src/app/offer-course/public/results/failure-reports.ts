import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import {
  ClickStreamEventTypes,
  ClickStreamEventTypes as Types,
} from '@app/core/tracking/analytics/click-stream-event-types';
import type { ResultKind } from '../offer/offer-flow';
import { LIMIT_REASON, MATCH, type OfferReports } from '../offer/offer-reports';

const { event_name, screen } = AnalyticsConstants;

const SUMMARY = {
  match: MATCH.summary,
  page: screen.Post_summary_fail,
  viewSource: 'Post Summary failure page',
  buttonSource: 'Post Summary failure page',
  findEvent: event_name.summaryFailureFindMoreCourses,
  speakEvent: event_name.summaryFailureSpeakToYourCounsellor,
};
const DETAILED = {
  match: MATCH.detailed,
  page: screen.Post_detail_fail,
  viewSource: 'Post detail failure page',
  buttonSource: 'Post Detail failure page',
  findEvent: event_name.detailFailureFindMoreCourses,
  speakEvent: event_name.detailFailureSpeakToYourCounsellor,
};

/** The analytics events of a failure screen. The detailed form reports under slightly different names. */
export class FailureReports {
  private readonly stage;

  constructor(
    private readonly reports: OfferReports,
    private readonly kind: ResultKind,
    private readonly isDetailedForm: boolean,
  ) {
    this.stage = { SQ: SUMMARY, countryFail: SUMMARY, DQ: DETAILED }[kind as string];
  }

  opened(): void {
    const { reports, stage } = this;
    if (stage && this.kind !== 'countryFail') {
      reports.analytics.screenView(stage.page);
      reports.pageViewed(stage.page, stage.viewSource);
    } else if (this.isDetailedForm) reports.pageViewed('', '');
  }

  findMoreCourses(): void {
    if (!this.stage) return;
    const { findEvent, page, match } = this.stage;
    this.reports.event(findEvent, this.isDetailedForm ? { Action: '', pagename: page } : { pageName: page });
    this.reports.matching(Types.StudentOIPMoreCourses_Viewed, match, 'FIND MORE COURSES');
  }

  speakToCounsellor(): void {
    const { reports, stage, isDetailedForm } = this;
    if (this.kind === 'OLR') {
      reports.event(
        event_name.qualificationFailureSpeakToYourCounsellor,
        isDetailedForm ? {} : { pageName: 'OIP' },
      );
      const type = Types.QualificationCourseEnquiryForm_Submitted;
      reports.matching(type, MATCH.neither, 'SPEAK TO US', { reason: LIMIT_REASON });
    }
    if (!stage) return;
    reports.buttonClicked(stage.page, {
      CTATitle: 'Speak to a counsellor',
      sourcePageName: stage.buttonSource,
      ...(isDetailedForm && { institutionCountryName: '' }),
    });
    reports.event(
      stage.speakEvent,
      isDetailedForm ? { Action: '', pagename: stage.page } : { pageName: 'OIP' },
    );
    if (stage === SUMMARY)
      reports.matching(ClickStreamEventTypes.CourseEnquiryForm_Viewed, stage.match, 'SPEAK TO US');
  }

  enquirySent(): void {
    const match = { SQ: MATCH.summary, DQ: MATCH.detailed }[this.kind as string] ?? MATCH.neither;
    this.reports.analytics.xtremePushTag('user.hasLead', 'Y');
    this.reports.matching(Types.StudentOIPEnquiry_Submitted, match, 'SPEAK TO US');
  }
}
