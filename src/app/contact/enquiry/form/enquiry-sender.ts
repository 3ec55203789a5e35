import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { StudentDetails } from '@app/core/api/account/student-details';
import { InstitutionPageService } from '@app/core/api/courses/institution-page.service';
import { EnquireService } from '@app/core/api/enquiry/enquire.service';
import { enquiryMessage } from '@app/core/api/enquiry/enquiry-message';
import { type LeadAnswers, studentRecord } from '@app/core/api/enquiry/student-record';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { Toasts } from '@app/core/base/overlay/toasts';
import { type CourseHandOver, shortlistAfterwards } from '@app/core/base/storage/course-hand-over';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { FirstName } from '@app/core/student/identity/first-name';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { AdjustTokens } from '@app/core/tracking/attribution/adjust-tokens';
import type { BusinessProcessMessage, EnquiryShowFormResponse, EnquirySubmission } from '@wire/enquiry';
import type { EnquiryFormQuery, EnquiryHandOver } from '../enquiry-hand-over';
import { sentReports } from './enquiry-reports';

export interface Enquiry {
  answers: LeadAnswers;
  template: BusinessProcessMessage;
  contactMeBy?: string;
  query: EnquiryFormQuery;
  course: EnquiryHandOver;
  /** The form was opened from a course page, whose course then goes on the shortlist. */
  isFromCoursePage: boolean;
}

export const NOT_SENT = 'Your enquiry wasn’t sent. Please try again.';

/** Posts an enquiry and records the new lead. */
@Injectable({ providedIn: 'root' })
export class EnquirySender {
  private readonly enquiries = inject(EnquireService);
  private readonly institutionPage = inject(InstitutionPageService);
  private readonly analytics = inject(AnalyticsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);
  private readonly firstName = inject(FirstName);
  private readonly toasts = inject(Toasts);
  /** A form that is opened while another one is being sent waits, so that it can't send the same enquiry again. */
  readonly record = inject(StudentDetails).record;

  async loadForm(): Promise<EnquiryShowFormResponse | null> {
    const countryCode = await this.storage.get('countryCode');
    const preferences = await this.storage.get('UserPreferences');
    return answerOf(this.enquiries.getEnquiryFormApi(countryCode, preferences));
  }

  /** Resolves to the state for the thank-you page, or to null after a failure, which a toast shows. */
  submitEnquireData(enquiry: Enquiry, hasLeft: () => Promise<boolean>): Promise<EnquiryHandOver | null> {
    return this.record.save(() => this.send(enquiry, hasLeft));
  }

  private async send(enquiry: Enquiry, hasLeft: () => Promise<boolean>): Promise<EnquiryHandOver | null> {
    let failure = NOT_SENT;
    try {
      const answer = await answerOf(this.enquiries.submitEnquiryFormApi(await this.assemble(enquiry)));
      if (answer?.message === 'Student information updated successfully') return this.recordLead(enquiry);
      failure = JSON.stringify(answer ?? {});
    } catch (error) {
      reportFailure('Sending an enquiry', error);
      if (error instanceof HttpErrorResponse) failure = JSON.stringify(error, ['status', 'statusText']);
    }
    // Not awaited: `hasLeft` can wait for a status page to close, and the next save must not.
    void hasLeft().then((isAway) => this.toasts.show(isAway ? NOT_SENT : failure));
    return null;
  }

  private async assemble({ answers, template, contactMeBy, course }: Enquiry): Promise<EnquirySubmission> {
    const context = {
      termsVersion: await this.storage.get('termsVersion'),
      siteId: await this.storage.get('siteId'),
      countryCode: await this.storage.get('countryCode'),
      correlationId: session.get('correlation_id'),
      // Some pages hand the flag over as text.
      course: { ...course, isAdvertiserFlag: String(course.isAdvertiserFlag) === 'true' || undefined },
    };
    const student = studentRecord(answers, 'enquiry', context);
    if (!answers.mobile) delete student.studentBaseInfo.primaryMobileNumber;
    return {
      ...this.getUDIDService.snakeIds(),
      enquiry: { student, businessProcessMessage: enquiryMessage(template, answers, context, contactMeBy) },
    };
  }

  private recordLead({ answers, query, course, isFromCoursePage }: Enquiry): EnquiryHandOver {
    if (answers.firstName) local.set('UserFirstName', answers.firstName);
    this.firstName.refresh();
    // Or the back arrow of the next form would jump to this course.
    local.set('oipFailure', '');
    this.analytics.track({ attribution: AdjustTokens.enquiry });
    this.analytics.xtremePushTag('user.hasLead', 'Y');
    for (const report of sentReports(query, course)) this.analytics.track(report);

    const shortlists = course.activity_name === 'false' && isFromCoursePage;
    if (shortlists) void this.submitShortList(course as CourseHandOver);
    return {
      ...course,
      ...(shortlists && { activity_name: 'SHORTLIST' }),
      ...(query.btnType === 'frmQuickLink'
        ? { btnType: 'frmQuickLink' }
        : { btnType: 'NotFromQuickLink', institutionId: query.institutionId }),
    };
  }

  private async submitShortList(course: CourseHandOver): Promise<void> {
    try {
      await answerOf(this.institutionPage.addRemoveShortList(shortlistAfterwards(course)));
    } catch (error) {
      reportFailure('Shortlisting the course of an enquiry', error);
    }
  }
}
