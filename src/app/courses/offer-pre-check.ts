import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { ListIds } from '@app/core/api/courses/omni-courses';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { OipService } from '@app/core/api/offers/oip.service';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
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

interface CheckedTap extends OfferTap {
  answers: OipQualificationRecord | null;
  /** The study level that the student prefers. */
  preferred: string | undefined;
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

  async preOipCheck(tap: OfferTap): Promise<void> {
    const isNewest = this.taps.start();
    const hasLeft = watchPage(this.router);
    this.offerStart.storeFailureReturn();
    const answers = await this.offerStart.fetchAnswers();
    this.qualifications.keepOrStart(answers ?? {});
    const preferred = await this.offerStart.preferredLevel();
    // On a slow network the student may have moved on, or tapped another course.
    if (isNewest() && !(await hasLeft())) await this.goOn({ ...tap, answers, preferred });
  }

  /** A second tap, while the first opens a page or an alert, opens nothing. */
  private readonly goOn = oneAtATime(async ({ answers, preferred, ...tap }: CheckedTap) => {
    const course = { ...tap.course, isShortList: this.shortlist.has(tap.course) };
    const gap = academicGap(answers);
    const [country] = splitStudyCountry(answers?.oipAcademicQualifications?.studyCountry ?? '');
    const facts = { level: course.studyLevel, country, preferred, live: local.get('pg_backlog_live'), gap };
    if (gap && hasFinishedQualifications(tap.completionStatus) && needsUpdate(facts))
      await this.oipService.showAlertQues(course, tap.completionStatus, 'offer-in-principle', gap);
    else await this.loadOipForm({ ...tap, course }, preferred);
  });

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
