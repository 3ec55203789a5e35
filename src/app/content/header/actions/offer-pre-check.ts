/*
 * Decides what follows a tap on the offer check: a question about missing answers, an alert about
 * the study level, or the offer page. The gap in the stored answers is found first, then fresh
 * answers and the preferred level are fetched, and only then is the choice made. Local storage
 * under 'formInpayjson' links the steps, since the gap is read from it and a template may be
 * written to it. The level comparison and the handover happen only when no question is due.
 */
import { inject } from '@angular/core';
import { OipService } from '@app/core/api/offers/oip.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import type { OfferCourse } from '@app/core/flows/alerts/missing-answers-alert';
import { splitStudyCountry } from '@app/core/student/qualifications/qualification-record';
import { degreeTemplate, undergraduateTemplate } from '@app/core/student/qualifications/templates';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UtilityService } from '@app/core/utility.service';
import {
  academicGap,
  hasFinishedQualifications,
  needsUpdate,
  offerQuery,
} from '@app/courses/public/offer-rules';
import { OfferStart } from '@app/courses/public/offer-start';
import type { HeaderCtaData } from '@wire/detail-header';
import type { OipQualificationRecord } from '@wire/qualifications';
import type { WidgetContext } from '../../widget-context';
import { checkTapped, offerInterest } from './reports';

const RECENTLY_VIEWED_EVENT = 'recently_viewed_check_if_you_can_get_in';

/** From "Check if I can get in" to the offer page, or to what is missing first. Create it in an injection context. */
export class OfferPreCheck {
  private readonly analytics = inject(AnalyticsService);
  private readonly offerStart = inject(OfferStart);
  private readonly oipService = inject(OipService);
  private readonly storage = inject(KeyValueStorage);
  private readonly utilityService = inject(UtilityService);

  constructor(private readonly context: Pick<WidgetContext, 'route' | 'watchPage'>) {}

  async oipCheck(course: OfferCourse, data: HeaderCtaData): Promise<void> {
    const status = data.completionStatus ?? '';
    this.offerStart.storeFailureReturn();
    // Must be read before refreshAnswers(), which may write an empty template under the same key;
    // the gap has to describe what the student had stored before the tap.
    const gap = academicGap(local.readJson<OipQualificationRecord>('formInpayjson'));
    if (this.context.route.query.fromRecentlyviewed === 'Recently Viewed')
      this.utilityService.firebaseCommonMethod(
        RECENTLY_VIEWED_EVENT,
        'Recently_viewed',
        RECENTLY_VIEWED_EVENT,
        'on click',
      );
    // The watch starts before the requests and is asked after them. A student who has moved on
    // meanwhile gets neither an alert nor a sudden change of page.
    const hasLeft = this.context.watchPage();
    const country = await this.refreshAnswers();
    const preferred = await this.offerStart.preferredLevel();
    if (await hasLeft()) return;
    const facts = { level: data.studyLevel, country, preferred, live: local.get('pg_backlog_live'), gap };
    // All three must hold. With status 'SUMMARY' the offer page opens even if a backlog count is
    // missing, because the qualifications are not finished.
    if (gap && hasFinishedQualifications(status) && needsUpdate(facts))
      await this.oipService.showAlertQues(course, status, 'offer-in-principle', gap);
    else await this.loadOipForm(course, data);
  }

  /** Resolves with the code of the qualification country; empty when it is not known. */
  private async refreshAnswers(): Promise<string> {
    const answers = await this.offerStart.fetchAnswers();
    if (answers) {
      this.utilityService.loadDefaultQualificationJson(answers);
      // The first part is the code: a studyCountry of 'IN-India' gives 'IN'. Without a study
      // country the split gets an empty text.
      return splitStudyCountry(answers.oipAcademicQualifications?.studyCountry ?? '')[0];
    }
    // Never over stored answers: the offer page would save the empty template in their place.
    if (isBlankOrNull(local.get('formInpayjson'))) {
      // The match is case-sensitive, and a missing 'studyLevel' falls to the degree template.
      const template = local.get('studyLevel')?.includes('Under')
        ? undergraduateTemplate()
        : degreeTemplate();
      local.set('formInpayjson', JSON.stringify(template));
    }
    return '';
  }

  private async loadOipForm(course: OfferCourse, data: HeaderCtaData): Promise<void> {
    const { route } = this.context;
    const level = (await this.storage.get('UserPreferences'))?.preferredStudyLevel?.[0];
    const { studyLevel } = data;
    // Both levels must be known to differ. A preference for 'Undergraduate' on a 'Postgraduate'
    // course ends here with the alert, before anything is reported or handed over; without a
    // preference the offer page opens.
    if (level && studyLevel && level.study_level_name !== studyLevel) {
      const uvoCourseTitle = course.uvoCourseTitle ?? 'this';
      return this.utilityService.showAlert({ uvoCourseTitle, studyLevel }, level.study_level_name);
    }
    this.analytics.track(checkTapped(route, local.get('student_uuid'), level));
    // The handover is awaited before the intake is forgotten and the page opens, so the page does
    // not start ahead of it.
    await this.offerStart.handOver(course, route.query);
    this.offerStart.forgetIntake();
    this.analytics.track(offerInterest(route, data));
    const query = offerQuery(course, data.completionStatus ?? '');
    await this.offerStart.openOfferPage({ ...query, countryName: route.query.countryName });
  }
}
