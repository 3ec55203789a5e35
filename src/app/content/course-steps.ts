import { inject } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import type { OfferCourse } from '@app/core/flows/alerts/missing-answers-alert';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { QualificationRecord } from '@app/core/student/qualifications/qualification-record';
import { type EnquirySource, openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { handoverRecord } from '@app/courses/public/offer-rules';
import { OfferStart } from '@app/courses/public/offer-start';
import type { OfferState } from '@wire/detail-header';
import { courseNameOf, injectPageRoute } from './page-route';

/** Starts enquiries and offers for the course page's header and tabs. Create it in an injection context. */
export class CourseSteps {
  private readonly route = injectPageRoute();
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly offerStart = inject(OfferStart);
  private readonly qualifications = inject(QualificationRecord);
  private readonly router = inject(Router);

  /** The page's course as a tab knows it. The header has stored the advertiser flag. */
  courseOf(providerId: string): OfferCourse {
    const { params, query } = this.route;
    // A link from outside may not name the course; the title block has stored what it shows.
    const shown = local.readJson<{ courseTitle?: string; institutionName?: string }>('courseData');
    return {
      uvoCourseId: params.courseId,
      opportunityId: params.opportunityId,
      uvoInstitutionId: providerId,
      uvoCourseTitle: courseNameOf(this.route) ?? shown?.courseTitle,
      institutionName: query.institutionName ?? shown?.institutionName,
      isShortList: query.isShortList === 'true',
      isAdvertiserFlag: local.get('isAdvertiserFlag') === 'true',
    };
  }

  async enquire(source: EnquirySource, course: OfferCourse, queryParams?: Params): Promise<void> {
    const record = handoverRecord(this.getUDIDService.snakeIds(), course, this.route.query);
    const state = course.isShortList === undefined ? { ...record, activity_name: undefined } : record;
    await openEnquiry(this.router, source, { queryParams, state });
  }

  enquireFromTab(source: EnquirySource, providerId: string, queryParams?: Params): void {
    const course = this.courseOf(providerId);
    // A tab knows it only from the URL. A course that isn't known to be off the shortlist is not put there.
    if (this.route.query.isShortList === undefined) delete course.isShortList;
    void this.enquire(source, course, queryParams);
  }

  /** Stores what the offer page reads, without the header's pre-check. False when the answers could not be fetched. */
  async prepareOffer(course: OfferCourse, intakeId?: string): Promise<boolean> {
    this.offerStart.storeFailureReturn();
    await this.offerStart.handOver(course, this.route.query);
    this.offerStart.forgetIntake();
    if (intakeId) local.set('preOipAvailability', intakeId);
    const answers = await this.offerStart.fetchAnswers();
    this.qualifications.keepOrStart(answers ?? {});
    return answers !== null;
  }

  navigateToInbox({ oipId, oipEngineStatus }: OfferState): void {
    const queryParams = { oipId, courseId: this.route.params.courseId, oipStatus: oipEngineStatus };
    void this.router.navigate([paths.offerMessage], { queryParams });
  }
}
