import { inject, Injectable } from '@angular/core';
import { type Params, Router } from '@angular/router';
import type { ListIds } from '@app/core/api/courses/omni-courses';
import { OipService } from '@app/core/api/offers/oip.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { pathOf, paths } from '@app/core/base/routing/paths';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import type { OfferCourse } from '@app/core/flows/alerts/missing-answers-alert';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import type { OipQualificationRecord } from '@wire/qualifications';
import { handoverRecord } from './offer-rules';

const FORMS: string[] = [paths.offer, paths.enquiry, paths.enquiryThanks, paths.qualificationEditor];

/** The single steps towards the offer page. Screens differ in which they take, and in what order. */
@Injectable({ providedIn: 'root' })
export class OfferStart {
  private readonly oipService = inject(OipService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);
  private readonly overlay = inject(SharedOverlay);

  /** Where the student returns to when the offer is refused. */
  storeFailureReturn(): void {
    const [current, previous] = [local.get('currentUrl') ?? '', local.get('prevsUrl') ?? ''];
    const isRetry = pathOf(current) === pathOf(local.get('CdUrlOipFailure') ?? '');
    local.set('CdUrlOipFailure', current);
    // A form that the student has just left is no way back: a retry keeps the page before the first try.
    if (!FORMS.includes(pathOf(previous))) local.set('OipFailurePrevsUrl', previous);
    else if (!isRetry) local.set('OipFailurePrevsUrl', paths.home);
  }

  /** Fetches the student's answers; null when that fails. Storing them is up to the caller. */
  async fetchAnswers(): Promise<OipQualificationRecord | null> {
    try {
      return await this.overlay.during(() => answerOf(this.oipService.getOipJson()));
    } catch (error) {
      reportFailure('Loading the qualifications', error);
      return null;
    }
  }

  async preferredLevel(): Promise<string | undefined> {
    return (await this.storage.get('UserPreferences'))?.preferredStudyLevel?.[0]?.study_level_name;
  }

  handOver(course: OfferCourse, list: Partial<ListIds>): Promise<void> {
    return this.storage.set('enquireInpayLoad', handoverRecord(this.getUDIDService.snakeIds(), course, list));
  }

  /** Drops the intake that was chosen for an earlier offer. */
  forgetIntake(): void {
    local.remove('preOipAvailability');
    local.remove('preOipCommencementDateDesc');
    local.remove('preOipCourseStartDate');
  }

  async openOfferPage(queryParams: Params): Promise<void> {
    await this.router.navigate([paths.offer], { queryParams });
  }
}
