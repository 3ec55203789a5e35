import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { ListIds } from '@app/core/api/courses/omni-courses';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { OipService } from '@app/core/api/offers/oip.service';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { local } from '@app/core/base/storage/text-store';
import { StudyLevelAlert } from '@app/core/flows/alerts/study-level-alert';
import {
  QualificationRecord,
  splitStudyCountry,
} from '@app/core/student/qualifications/qualification-record';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import type { CourseSummary } from '@wire/courses';
import type { OipQualificationRecord } from '@wire/qualifications';
import { academicGap, hasFinishedQualifications, needsUpdate, offerQuery } from './public/offer-rules';
import { OfferStart } from './public/offer-start';

interface OfferTap {
  course: CourseSummary;
  list: ListIds;
  completionStatus: string;
  /** Logs the tap. Called only when the offer page is about to open. */
  report(): void;
}

/** What "Check if I can get in" does on a list: it ends on the offer page or in one of two alerts. */
@Injectable({ providedIn: 'root' })
export class OfferPreCheck {
  private readonly offerStart = inject(OfferStart);
  private readonly oipService = inject(OipService);
  private readonly qualifications = inject(QualificationRecord);
  private readonly studyLevelAlert = inject(StudyLevelAlert);
  private readonly shortlist = inject(Shortlist);
  private readonly router = inject(Router);
  private readonly taps = new NewestOnly();
  private isOpening = false;

  async preOipCheck(tap: OfferTap): Promise<void> {
    // While the last tap opens a page or an alert, another one does nothing.
    if (this.isOpening) return;
    const isNewest = this.taps.start();
    const hasLeft = watchPage(this.router);
    this.offerStart.storeFailureReturn();
    const answers = await this.offerStart.fetchAnswers();
    // A late response may be older than what the student has answered for another course since.
    if (isNewest()) this.qualifications.keepOrStart(answers ?? {});
    const preferred = await this.offerStart.preferredLevel();
    // On a slow network the student may have moved on, or tapped another course.
    if ((await hasLeft()) || !isNewest()) return;
    this.isOpening = true;
    try {
      await this.open(tap, answers, preferred);
    } finally {
      this.isOpening = false;
    }
  }

  private async open(
    tap: OfferTap,
    answers: OipQualificationRecord | null,
    preferred: string | undefined,
  ): Promise<void> {
    const course = { ...tap.course, isShortList: this.shortlist.has(tap.course) };
    const gap = academicGap(answers);
    const [country] = splitStudyCountry(answers?.oipAcademicQualifications?.studyCountry ?? '');
    const facts = { level: course.studyLevel, country, preferred, live: local.get('pg_backlog_live'), gap };
    if (gap && hasFinishedQualifications(tap.completionStatus) && needsUpdate(facts))
      await this.oipService.showAlertQues(course, tap.completionStatus, 'offer-in-principle', gap);
    else await this.loadOipForm({ ...tap, course }, preferred);
  }

  private async loadOipForm(tap: OfferTap, preferredLevel: string | undefined): Promise<void> {
    const { course, list, completionStatus } = tap;
    if (preferredLevel && course.studyLevel !== preferredLevel)
      return this.studyLevelAlert.show(course, preferredLevel);
    tap.report();
    await this.offerStart.handOver(course, list);
    this.offerStart.forgetIntake();
    await this.offerStart.openOfferPage(offerQuery(course, completionStatus));
  }
}
