import { inject, Injectable } from '@angular/core';
import { type Params, Router } from '@angular/router';
import type { ListIds } from '@app/core/api/courses/omni-courses';
import { OipService } from '@app/core/api/offers/oip.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { paths } from '@app/core/base/routing/paths';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import type { OfferCourse } from '@app/core/flows/alerts/missing-answers-alert';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import type { OipQualificationRecord } from '@wire/qualifications';
import { handoverRecord } from './offer-rules';

/** The single steps towards the offer page. Screens differ in which they take, and in what order. */
@Injectable({ providedIn: 'root' })
export class OfferStart {
  private readonly oipService = inject(OipService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);

  /** Where the student returns to when the offer is refused. */
  storeFailureReturn(): void {
    local.set('CdUrlOipFailure', local.get('currentUrl'));
    local.set('OipFailurePrevsUrl', local.get('prevsUrl'));
  }

  /**
   * Forgets the stored qualification country and fetches the student's answers; null when that fails. Storing them,
   * which brings the country back, is up to the caller.
   */
  async fetchAnswers(): Promise<OipQualificationRecord | null> {
    local.remove('preOipCountryName');
    local.remove('preOipCountryCode');
    try {
      return await answerOf(this.oipService.getOipJson());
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
