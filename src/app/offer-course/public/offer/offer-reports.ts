import { inject } from '@angular/core';
import { offerRecord, storedStudyLevel } from '@app/core/api/courses/offer-events';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { CourseEligibilityClickStreamEvent } from '@wire/click-stream';
import type { FormRequests } from '../engine/form-requests';
import type { OfferCourse } from './offer-course';

/** Which check an event is about. */
export const MATCH = {
  summary: { matchingType: 'Summary Qualifications', summaryMatched: 'Yes', detailedMatched: 'No' },
  detailed: { matchingType: 'Detailed Qualifications', summaryMatched: 'No', detailedMatched: 'Yes' },
  neither: { matchingType: 'Detailed Qualifications', summaryMatched: 'No', detailedMatched: 'No' },
} as const;
type Match = (typeof MATCH)[keyof typeof MATCH];

export const LIMIT_REASON = 'Exceeds 5 Success OIPs';

/** The analytics events of an offer check for one course. */
export class OfferReports {
  readonly analytics = inject(AnalyticsService);

  constructor(
    private readonly course: OfferCourse,
    private readonly requests: FormRequests,
  ) {}

  /** The dashboards know `pagename` with `Action` for some events, and `pageName` alone for others. */
  event(name: string, parameters: Record<string, string> = { Action: '', pagename: 'OIP' }): void {
    const Label = `${this.course.courseName} | ${this.course.institutionName}`;
    this.analytics.logEvent(name, { Category: 'OIP', Label, ...parameters });
  }

  /**
   * A step of the matching process. `byQuery` names the intake of the query in place of the chosen one, and leaves the
   * study level out unless `withLevel` is set.
   */
  matching(
    eventType: string,
    match: Match,
    button: string,
    more: { reason?: string; byQuery?: true; withLevel?: true } = {},
  ): void {
    const { course } = this;
    const record = offerRecord({
      ...match,
      course,
      institutionName: course.institutionName,
      courseTitle: course.courseName,
      oipable: 'Yes',
      button,
      screenType: more.byQuery ? undefined : 'failScreen',
      failureReason: more.reason,
    });
    const level = more.withLevel && { courseStudyLevel: storedStudyLevel() };
    void this.analytics.eventLogInMP({ ...record, ...level }, 'OIP', eventType);
  }

  pageViewed(pageName: string, sourcePageName: string): void {
    const record = this.eligibility({ actionType: 'Engagement', sourcePageName });
    void this.analytics.eventLogInMP(record, pageName, ClickStreamEventTypes.PageViewed);
  }

  buttonClicked(pageName: string, fields: CourseEligibilityClickStreamEvent): void {
    const record = this.eligibility({ actionType: 'Interaction', ...fields });
    void this.analytics.eventLogInMP(record, pageName, ClickStreamEventTypes.ButtonClicked);
  }

  /** A button of a slide. These events name the study level by its code. */
  slideButton(CTATitle: string, pageName: string, fields: CourseEligibilityClickStreamEvent): void {
    this.buttonClicked(pageName, { CTATitle, studyLevel: this.requests.level().code, ...fields });
  }

  private eligibility(fields: CourseEligibilityClickStreamEvent): CourseEligibilityClickStreamEvent {
    const { course, requests } = this;
    return {
      userId: requests.ids().student_uuid ?? '',
      functionalityName: 'Tivrel',
      courseAvailabilityId: course.opportunity_id,
      uvoCourseId: course.courseId,
      uvoCourseName: course.courseName,
      uvoInstitutionId: course.institutionId,
      institutionCountryName: course.countryName,
      courseAvailabilityIsOipable: 'true',
      studyLevel: requests.level().name,
      studyLevelId: requests.level().id,
      ...fields,
    };
  }
}
