/*
 * Runs the eligibility check for one course on top of `OfferFlow`. `begin` asks the pre-questions
 * that stored answers leave open, and `afterPreQuestions` picks the next step from the form
 * status: the terms, a recheck of the summary, or the questions. A matched summary moves the
 * status on, and `summaryToDet` then loads the detailed questions in the same instance. Answers to
 * the details or terms come back through `routeDecision`. Two statuses are kept: the one at entry
 * labels the reports, the current one drives the requests.
 */
import { computed, inject } from '@angular/core';
import type { Params } from '@angular/router';
import { CourseDetailService } from '@app/core/api/courses/course-detail.service';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { paths } from '@app/core/base/routing/paths';
import { local, session } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { storedCountry } from '@app/core/student/preferences/qualification-country';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { ClickStreamEventTypes as Types } from '@app/core/tracking/analytics/click-stream-event-types';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { OipSubmitResponse } from '@wire/offers';
import { needsAustralianNumber } from './australian-number';
import {
  detailsOutcome,
  type Outcome,
  recheckOutcome,
  reportDetails,
  reportLimit,
  reportSummary,
  summaryOutcome,
  termsOutcome,
} from './course-outcomes';
import { GATES } from './public/contact/verification-gate';
import { WEBSITE } from './public/engine/form-requests';
import { countryQuestionOf } from './public/engine/pre-questions';
import type { EngineSettings, SaveFields } from './public/engine/question-engine';
import type { Slide } from './public/engine/slide';
import { offerCourseOf } from './public/offer/offer-course';
import { type ClosingKind, OfferFlow, PERSONAL_DETAILS } from './public/offer/offer-flow';
import type { OfferBody } from './public/offer/offer-lead';
import { MATCH } from './public/offer/offer-reports';
import { lastAnsweredIndex } from './public/rules/sheet';

const { event_name } = AnalyticsConstants;

/**
 * `YET_TO_START` is left out because it is the fallback for a query value that is missing or not
 * listed here.
 */
const LATER_STATUSES = ['SUMMARY', 'DETAILED', 'COMPLETED'] as const;
type FormStatus = 'YET_TO_START' | (typeof LATER_STATUSES)[number];

/** One eligibility check for a course: pre-questions, summary questions, detailed questions, personal details. */
export class CourseOffer extends OfferFlow {
  private readonly courseDetailService = inject(CourseDetailService);

  readonly settings: EngineSettings = {
    groupKeptOut: PERSONAL_DETAILS,
    warnsOnLoad: true,
    labelsAreHtml: true,
  };
  protected readonly gateSettings = GATES.courseOffer;
  protected readonly submitText = 'Check if I am eligible';

  /** As the page was opened. */
  readonly entryStatus: FormStatus;
  /**
   * Starts equal to `entryStatus` and moves to `SUMMARY` when `finish` gets a match. Requests read
   * this one, so they ask for the right stage after that.
   */
  private formStatus: FormStatus;
  private readonly skipWelcomeScreen: boolean;

  /**
   * False while there is no intake block at all. An empty list means that the course was asked
   * about and offers no start date.
   */
  readonly hasNoIntakes = computed(() => this.pre.intakeBlock()?.courseAvailabilities.length === 0);

  /**
   * With two pre-questions, index 0 gives the start date title, index 1 the qualifications title,
   * and index 2 falls through to the slide's group name. The slice keeps a fixed title from
   * covering a question slide when there are fewer pre-questions.
   */
  readonly subtitle = computed(() => {
    const titles = ['Start date ', ' Academic qualifications'].slice(0, this.preSlides().length);
    return titles[this.index()] ?? this.slide()?.groupName ?? '';
  });

  constructor(query: Params) {
    super(offerCourseOf(query));
    this.entryStatus = LATER_STATUSES.find((status) => status === query['formStatus']) ?? 'YET_TO_START';
    this.formStatus = this.entryStatus;
    // Query parameters are text, so anything but the exact word `true` keeps the welcome screen.
    this.skipWelcomeScreen = query['skipWelcomeScreen'] === 'true';
    if (this.skipWelcomeScreen) this.face.set('form');
    this.reports.analytics.screenView('OIP');
  }

  /** "Get started" and "PROCEED". */
  readonly Proceed = oneAtATime(async () => {
    if (!(await this.isReachable())) return;
    const isSummary = this.entryStatus === 'YET_TO_START';
    const button = isSummary ? 'CHECK IF I CAN GET IN' : 'GET STARTED';
    this.reports.matching(Types.StudentOIPDetailedMatchingProcess_Initiated, this.entryMatch(), button, {
      byQuery: true,
    });
    this.reports.event(isSummary ? event_name.getDecisionStart : event_name.detailQualificationStart);
    // The face is read after the wait above, so a result or other face shown in the meantime is
    // not replaced by the form.
    if (this.face() === 'welcome') this.face.set('form');
  });

  closeScreen(): void {
    // The exit is reported only from the welcome screen; closing from another face goes straight
    // to `closepage`.
    if (this.face() === 'welcome') {
      this.reports.event(event_name.getDecisionClose);
      const type = Types.StudentOIPSummaryMatchingProcess_ExitedWithoutSave;
      this.reports.matching(type, this.entryMatch(), 'CLOSE', { byQuery: true });
    }
    this.closepage();
  }

  /** "CONTINUE" after a matched summary. */
  summaryToDet(): Promise<void> {
    return this.act('Loading the detailed questions', async () => {
      this.reports.event(event_name.detailQualificationStart, { pageName: 'Post summary success page' });
      const type = Types.StudentOIPDetailedMatchingProcess_Initiated;
      this.reports.matching(type, MATCH.detailed, 'CONTINUE', { byQuery: true, withLevel: true });
      // The pre-questions are answered by now. Clearing both blocks before the form loads also
      // makes `hasNoIntakes` false, so cancelling takes the normal path.
      this.pre.intakeBlock.set(undefined);
      this.pre.countryQuestion.set(undefined);
      await this.waiting(() => this.getOipFormData());
      // `getOipFormData` may have shown a country failure instead of opening the form. That result
      // must stay, so only the success face gives way to the form.
      if (this.face() === 'success') this.face.set('form');
    });
  }

  /**
   * Without intakes there is nothing to answer, so the page closes at once and the cancel handling
   * of the base class is skipped.
   */
  override async onCancel(): Promise<void> {
    return this.hasNoIntakes() ? this.closepage() : super.onCancel();
  }

  closepage(): void {
    // Keeps a second close from refreshing the course page and navigating again.
    if (this.requests.isOver) return;
    // The course page shows the new status, which the backend knows only once the last save is in.
    void this.saves.idle().then(() => this.uiUtil.refreshCoursePage.next(true));
    if (!this.skipWelcomeScreen) return this.leave();
    this.end();
    // Replacing the history entry keeps the back button from returning to the closed check.
    void this.router.navigate([paths.quickMatch], { replaceUrl: true });
  }

  /**
   * The country is forgotten before `handOver` is called, so the order decides what the state
   * passed to the enquiry is based on.
   */
  async gotoEnquire(): Promise<void> {
    await this.pre.forgetCountry();
    const state = await this.handOver();
    await openEnquiry(this.router, 'not_new_enquiry_page', {
      queryParams: { pageType: 'courseDetailOipEnquiry' },
      state: { ...state },
    });
  }

  headingOf(slide: Slide): string {
    // Details on page 1 read "let's confirm some details"; page 4, or a slide of another kind,
    // reads "One last thing, let's confirm some details".
    const isLastThing = slide.kind !== 'details' || slide.pageNo === 4;
    return `${isLastThing ? 'One last thing, ' : ''}let's confirm some details`;
  }

  /**
   * Changes nothing unless the shown number is the verified Indian one and the student is in
   * Australia; then it empties the field and selects Australia.
   */
  phNoUpdate(): void {
    const { phone } = this.contact;
    const shown = { country: phone.country(), number: phone.number() };
    if (!needsAustralianNumber(phone.geoCountry(), shown, phone.account())) return;
    phone.control.setValue('');
    phone.chooseCountry('AU');
  }

  /**
   * Loads the pre-questions and shows those without a usable stored answer. The country sent joins
   * the stage and the location: a new check from `AU` sends `SQ-AU`, a later status `DQ-AU`.
   */
  protected async begin(): Promise<void> {
    const geoCountry = this.requests.geoCountry();
    const response = await this.requests.showForm({
      course_id: this.course.courseId,
      correlation_id: session.get('correlation_id'),
      country: `${this.stage()}-${geoCountry}`,
      form_type: 'PRE_OIP_QUESTIONS',
      completion_status: this.formStatus,
      graduation_level: this.requests.level().code,
      angular_live: 'Y',
    });
    const [block, country] = [response.oip_course_availabilities, countryQuestionOf(response)];
    // A stored intake that this course does not offer is another course's, so the question is asked again.
    const hasIntake = this.pre.checkAvailability(local.get('preOipAvailability'), block);
    // A missing list of intakes becomes an empty one, so `hasNoIntakes` recognises it. If the
    // response has no block, no intake question is set.
    if (!hasIntake && !isBlankOrNull(block))
      this.pre.intakeBlock.set({ ...block, courseAvailabilities: block.courseAvailabilities ?? [] });
    this.pre.askForCountry(country, local.get('preOipCountryCode'), this.recordedCountry(), geoCountry);

    // Pre-questions are skipped only when both the intake and a country are known; one of them
    // alone is not enough.
    if (hasIntake && (this.pre.countryCode() || storedCountry())) return this.afterPreQuestions();
    // With neither stored answers nor questions to ask, the flow has no slide to show, so it stops
    // with an expected failure.
    if (!this.preSlides().length) throw new ExpectedFailure('The response has no pre-questions');
  }

  /**
   * `DETAILED` and `YET_TO_START` go straight to the form. `SUMMARY` must first pass the recheck,
   * and a false result ends the step here, after any failure has been shown.
   */
  protected async afterPreQuestions(): Promise<void> {
    if (this.formStatus === 'COMPLETED') return this.getOipTermsAndConditions();
    if (this.formStatus === 'SUMMARY' && !(await this.checkOipSummaryForm())) return;
    await this.getOipFormData();
  }

  protected saveFields(): SaveFields {
    return {
      form_type: 'OIP_QUESTIONS',
      course_availability_id: this.intakeId(),
      course_id: this.course.courseId,
      geo_country_code: this.requests.geoCountry(),
    };
  }

  protected decisionFields(): SaveFields {
    return this.saveFields();
  }

  /**
   * The choice made on this page wins over the stored one. An empty choice also falls back, and
   * the result is an empty string when neither exists.
   */
  protected intakeId(): string {
    return this.pre.intakeId() || (local.get('preOipAvailability') ?? '');
  }

  /**
   * The face is checked so that a late exception cannot replace a result that is already on
   * screen.
   */
  protected override onSlideSaved({ type }: OipSubmitResponse): void {
    if (type === 'Exception' && this.face() === 'form') this.showResult('failure');
  }

  /**
   * The last save is checked first, because an exception there must not be followed by a match
   * request. Later statuses end here too: just the summary stage asks for its verdict this way.
   */
  protected async finish(lastSave: OipSubmitResponse): Promise<void> {
    this.onSlideSaved(lastSave);
    if (this.face() !== 'form' || this.formStatus !== 'YET_TO_START') return;
    const outcome = await this.askForMatch(summaryOutcome, { ...this.saveFields(), answered_questions: [] });
    reportSummary(this.reports, outcome);
    // Set before the result is shown, so "CONTINUE" on the success page already requests the
    // detailed stage.
    if (outcome.face === 'success') this.formStatus = 'SUMMARY';
    this.showResult(outcome.face, outcome.kind);
  }

  /**
   * An answer without an outcome changes nothing on screen. Otherwise the source decides the
   * reading and the reports: details also update the offer count, while terms report just the
   * offer limit.
   */
  protected routeDecision(response: OipSubmitResponse, body: OfferBody, from: ClosingKind): void {
    const outcome = from === 'terms' ? termsOutcome(response) : detailsOutcome(response);
    if (!outcome) return;
    if (from === 'details') {
      this.successfulOipOfferCount.set(response.successfulOipOfferCount);
      reportDetails(this.reports, outcome, response);
    } else if (outcome.kind === 'OLR') reportLimit(this.reports, { pageName: 'OIP' });
    // The body is passed on only if the outcome asks to keep it; otherwise this argument is falsy.
    this.showResult(outcome.face, outcome.kind, outcome.keepsBody && body);
  }

  /**
   * The start date comes from the course first, then from storage, then is empty. `??` falls back
   * on null or undefined, so an empty description from the course is kept.
   */
  protected async leadOfPage() {
    const found = await this.requests.during(this.courseDetailService.course(this.course));
    const plan = {
      country: found.countryCode ?? '',
      level: found.studyLevel ?? '',
      startDate: found.startDateDesc ?? local.get('preOipCommencementDateDesc') ?? '',
    };
    return { course: this.course, plan, head: {}, body: { studyLevel: this.requests.level().code } };
  }

  protected clickSteamLog(button: string, pageName: string): void {
    this.reports.slideButton(button, pageName, { sourcePageName: 'Course details page' });
  }

  private stage(): 'SQ' | 'DQ' {
    return this.formStatus === 'YET_TO_START' ? 'SQ' : 'DQ';
  }

  /**
   * Uses the entry status, unlike `stage`, so the label stays the same after a summary match
   * during this visit.
   */
  private entryMatch() {
    return this.entryStatus === 'YET_TO_START' ? MATCH.summary : MATCH.detailed;
  }

  /**
   * Sends a summary save and lets `read` turn the response into an outcome. Fields written after
   * the two spreads win, so a caller cannot override the action or the intake. A response without
   * an outcome throws instead of leaving the page undecided.
   */
  private async askForMatch(
    read: typeof summaryOutcome,
    fields: Partial<SaveFields> & { answered_questions?: [] } = {},
  ): Promise<Outcome> {
    const response = await this.requests.during(
      this.saves.send({
        ...this.requests.ids(),
        ...fields,
        action: 'SUMMARY_SAVE',
        request_body: { channel: WEBSITE },
        course_availability_id: this.intakeId(),
        correlation_id: session.get('correlation_id'),
        geo_country_code: this.requests.geoCountry(),
      }),
    );
    const outcome = read(response);
    if (!outcome) throw new ExpectedFailure('The response has no verdict');
    return outcome;
  }

  /**
   * Without saved answers no match is requested. A failure is shown here, so the caller needs just
   * the boolean to know whether to open the form.
   */
  private async checkOipSummaryForm(): Promise<boolean> {
    if (!(await this.hasSavedAnswers())) return false;
    const { face, kind } = await this.askForMatch(recheckOutcome);
    if (face === 'failure') this.showResult(face, kind);
    return face === 'success';
  }

  private async getOipFormData(): Promise<void> {
    // If both sources are empty, the location stands in for the country in the request's
    // `country`, but `graduated_from` stays without a value.
    const country = this.pre.countryCode() || local.get('preOipCountryCode');
    const response = await this.requests.showForm({
      form_type: '',
      country: `${this.stage()}-${country || this.requests.geoCountry()}`,
      completion_status: this.formStatus,
      institution_id: this.course.institutionId,
      course_availability_id: this.intakeId(),
      graduation_level: this.requests.level().code,
      graduated_from: country,
      angular_live: 'Y',
    });
    const rules = response.qualification_country_oip_rules_available;
    // A rule value of `false` fails the country, while `true` as a boolean or as text passes, and
    // so does a blank one. With `N` as the enabled flag the rules are not consulted.
    if (response.oip_enabled_country !== 'N' && !isBlankOrNull(rules) && String(rules) !== 'true')
      return this.showResult('failure', 'countryFail');

    this.closing.set(null);
    // No result from `openForm` ends the load; an empty list goes on, just without personal
    // details.
    const details = await this.openForm(response);
    if (!details) return;
    if (details.length) this.openDetails(details, response);
    this.answers.intakeStart.set(local.get('preOipCourseStartDate'));

    const [count, last] = [this.answers.questions().length, lastAnsweredIndex(this.answers.sheet())];
    // With 10 questions and a last answered index of 3, the form resumes at 3. In the `DETAILED`
    // status with details present it resumes at 10, just past the questions. The lower bound turns
    // an index of -1 into 0.
    const resumeAt = this.formStatus === 'DETAILED' && details.length ? count : Math.max(0, last);
    // The index counts from 0, so 3 of 10 questions gives (3 + 1) / 10 = 0.4. An empty form gives
    // 0 rather than a division by zero.
    this.progressBarValue.set(count ? (last + 1) / count : 0);
    // Until then the slide in view must be one that exists in the new form.
    this.index.set(Math.max(0, this.preSlides().length - 1));
    // Positions count the pre-questions first: with 2 of them and a resume point of 3, the target
    // is 5.
    await this.showGapOr(this.preSlides().length + resumeAt);
  }

  /**
   * Serves a check that is already completed, so the stage is fixed to `DQ` and no questions are
   * loaded. The slide shown is the first after the pre-questions.
   */
  private async getOipTermsAndConditions(): Promise<void> {
    this.openTerms(
      await this.requests.showForm({
        course_id: this.course.courseId,
        correlation_id: session.get('correlation_id'),
        country: `DQ-${this.requests.geoCountry()}`,
        completion_status: 'COMPLETED',
        institution_id: this.course.institutionId,
      }),
    );
    await this.show(this.preSlides().length);
  }
}
