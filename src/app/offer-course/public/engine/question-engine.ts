import { computed, inject, type Signal, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { RequestCancelled } from '@app/core/base/http/answer-of';
import { LoadingOverlay } from '@app/core/base/overlay/loading-overlay';
import { Popups } from '@app/core/base/overlay/popups';
import { paths } from '@app/core/base/routing/paths';
import { StepBack } from '@app/core/base/routing/step-back';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import type { PauseKey } from '@app/core/base/storage/keys';
import { session } from '@app/core/base/storage/text-store';
import { storedCountry } from '@app/core/student/preferences/qualification-country';
import { splitStudyCountry } from '@app/core/student/qualifications/qualification-record';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { OipShowFormResponse, OipSubmitResponse } from '@wire/offers';
import { currentValue, firstGap, judge } from '../rules/answers';
import { isCertificateRefused } from '../rules/choices';
import { FIELD, type Question, questionsOfForm } from '../rules/question';
import { type Draft, questionAt } from '../rules/sheet';
import { QuestionnaireAlerts } from './alerts';
import { AnswerSheet } from './answer-sheet';
import { FormRequests } from './form-requests';
import { PreQuestions } from './pre-questions';
import { SaveQueue } from './save-queue';
import type { ElementIds, Slide } from './slide';

/** The page behind the questionnaire is back in view by then. */
const RETURN_MS = 300;

/** Where the three questionnaires differ without needing code of their own. */
export interface EngineSettings {
  /** The group whose questions get no question slide. */
  groupKeptOut: 'Personal details' | 'Course Enquiry';
  /** Where the answered list is kept between visits. */
  answeredKey?: PauseKey;
  /** Another kind of qualification keeps the test results. */
  keepsTests?: true;
  /** A restored "Discontinued" is warned of again. */
  warnsOnLoad?: true;
  /** "Discontinued" stays chosen when the student answers the warning with "No". */
  keepsDiscontinued?: true;
  labelsAreHtml?: true;
  ids?: ElementIds;
}

/** The members of a slide save that are the page's own. */
export interface SaveFields {
  form_type: string;
  course_availability_id?: string | null;
  course_id?: string;
  geo_country_code?: string;
}

/**
 * One visit to a questionnaire: its slides, "Save and next", Back and Cancel. A subclass supplies its requests and what
 * happens at the end. Create it in an injection context.
 */
export abstract class OipQuestionEngine {
  protected readonly router = inject(Router);
  protected readonly storage = inject(KeyValueStorage);
  protected readonly alerts = inject(QuestionnaireAlerts);
  protected readonly saves = inject(SaveQueue);
  protected readonly popups = inject(Popups);
  private readonly stepBack = inject(StepBack);
  private readonly overlay = new LoadingOverlay();

  readonly requests = new FormRequests();
  readonly pre = new PreQuestions();
  readonly answers = new AnswerSheet(this.requests, this.pre.countryCode);
  readonly index = signal(0);
  readonly progressBarValue = signal(0);
  /** The last action failed. Without any slide the screen offers to start again. */
  readonly hasFailed = signal(false);

  /** Resolves once `start` has ended. An action before that would be dropped as a double tap. */
  protected started = Promise.resolve();
  private isWaiting = false;
  private readonly slideSaves = new NewestOnly();

  abstract readonly settings: EngineSettings;
  abstract readonly subtitle: Signal<string>;

  readonly preSlides = computed<Slide[]>(() => {
    const [block, question] = [this.pre.intakeBlock(), this.pre.countryQuestion()];
    const slides: Slide[] = [];
    if (block) slides.push({ kind: 'intake', key: 'intake', groupName: block.groupName ?? '', block });
    if (question) slides.push({ kind: 'country', key: 'country', groupName: question.groupName, question });
    return slides;
  });

  readonly slides = computed<Slide[]>(() => [
    ...this.preSlides(),
    ...this.answers.questions().map((question): Slide => {
      return {
        kind: 'question',
        key: `question ${question.questionId}`,
        groupName: question.groupName,
        question,
      };
    }),
    ...this.closingSlides(),
  ]);

  readonly slide = computed<Slide | undefined>(() => this.slides()[this.index()]);

  readonly canGoOn = computed(() => {
    const slide = this.slide();
    if (slide?.kind === 'intake') return Boolean(this.pre.intakeId());
    if (slide?.kind === 'country') return Boolean(this.pre.countryCode());
    if (slide?.kind === 'question') return judge(this.answers.situation(), slide.question).isValid;
    return Boolean(slide && this.isClosingSlideFilled(slide));
  });

  /** Runs one action at a time, so that a double tap can't skip a question or ask twice. A failure is no verdict. */
  protected readonly act = oneAtATime(async (action: string, task: () => Promise<unknown>) => {
    this.hasFailed.set(false);
    try {
      await task();
    } catch (error) {
      this.hasFailed.set(true);
      this.reportFailed(action, error);
    }
  });

  /** Starts the visit, or starts it again when no slide could be loaded. */
  start(): Promise<void> {
    this.popups.belliconVisiblity.next(true);
    this.started = this.act('Opening the questionnaire', async () => {
      await this.answers.settled();
      await this.requests.readStudent();
      await this.waiting(async () => {
        await this.answers.readRecord();
        await this.begin();
      });
    });
    return this.started;
  }

  /** Another page covers the questionnaire for a while. */
  pause(): void {
    this.requests.pause();
    void this.overlay.hide();
  }

  /** The student is back, at the same slide. */
  resume(): void {
    if (this.isWaiting) this.showOverlay();
    this.requests.resume();
  }

  /** Ends the visit. Saves that are under way still go out. */
  end(): void {
    this.requests.isOver = true;
    this.requests.resume();
    this.popups.belliconVisiblity.next(false);
    void this.overlay.hide();
    void this.saveLeftAnswers();
  }

  /** Returns to the previous page without asking or saving. */
  leave(): void {
    if (this.requests.isOver) return;
    this.end();
    this.stepBack.go();
  }

  next(): Promise<void> {
    return this.act('Going on in the questionnaire', async () => {
      const slide = this.slide();
      if (!slide || !this.canGoOn()) return;
      if (slide.kind === 'question') await this.preNextSlide(slide.question);
      else if (slide.kind === 'intake' || slide.kind === 'country') await this.loadOipScreen();
      else await this.leaveClosingSlide(slide);
    });
  }

  slidePrev(): Promise<void> {
    return this.act('Going back in the questionnaire', () => this.show(Math.max(0, this.index() - 1)));
  }

  edit(question: Question, draft: Draft): void {
    this.answers.edit(question, draft);
    if (question.mappingField === FIELD.status) void this.warnIfDiscontinued();
  }

  async onCancel(): Promise<void> {
    return this.cancel();
  }

  private readonly cancel = oneAtATime(async () => {
    if (!(await this.alerts.cancel())) return;
    const isPreQuestion = this.index() < this.preSlides().length;
    const reported = isPreQuestion ? this.cancelledPreSlide() : this.slide();
    this.clickSteamLog('Cancel Application', reported?.groupName ?? '');
    // Without questions the record on the phone has not been checked against the backend's, and must not replace it.
    if (this.answers.questions().length && !isPreQuestion)
      this.saveSlide().catch((error) => reportFailure('Saving the answers', error));
    this.closepage();
  });

  /** An offer was made: a student who returns must see it, and not the questions, which could be sent again. */
  hasOffer(): boolean {
    return false;
  }

  /** The text of the button under a slide; the empty string for none. */
  nextText(slide: Slide): string {
    const hasNoChoice =
      slide.kind === 'notice' || (slide.kind === 'intake' && !slide.block.courseAvailabilities.length);
    return hasNoChoice ? '' : 'Save and next';
  }

  showsLeadIn(slide: Slide): boolean {
    return slide.kind === 'country' && slide.question.mappingField === 'issuedCountry';
  }

  abstract closepage(): void;
  abstract gotoEnquire(): Promise<unknown>;

  /** Loads what the visit starts with. */
  protected abstract begin(): Promise<void>;
  /** Loads what follows the pre-questions. */
  protected abstract afterPreQuestions(): Promise<void>;
  protected abstract saveFields(): SaveFields;
  /** Takes the response to the save of the last slide. */
  protected abstract finish(response: OipSubmitResponse): Promise<void> | void;
  /** Sends the click-stream event of a button. */
  protected abstract clickSteamLog(button: string, pageName: string): void;

  /** Takes the response to the save of any other slide, which the student has not waited for. */
  protected onSlideSaved(_response: OipSubmitResponse): void {}

  protected onSlideNotSaved(error: unknown): void {
    this.reportFailed('Saving an answer', error);
  }

  /** "Skip" in the alert that offers a counsellor. */
  protected skipCounsellor(): Promise<unknown> | void {}

  /** The slide under whose name Cancel on a pre-question is reported. */
  protected cancelledPreSlide(): Slide | undefined {
    return this.slide();
  }

  protected closingSlides(): Slide[] {
    return [];
  }

  protected isClosingSlideFilled(_slide: Slide): boolean {
    return false;
  }

  protected async leaveClosingSlide(_slide: Slide): Promise<void> {}

  protected async waiting<T>(work: () => Promise<T>): Promise<T> {
    const isOutermost = !this.isWaiting;
    this.isWaiting = true;
    this.showOverlay();
    try {
      return await work();
    } finally {
      if (isOutermost) {
        this.isWaiting = false;
        await this.overlay.hide();
      }
    }
  }

  private showOverlay(): void {
    void this.overlay.show('fullpage', 'Please wait');
  }

  /** Builds the question slides of a form. Returns the questions kept out, or null when the country has no forms. */
  protected async openForm(response: OipShowFormResponse): Promise<Question[] | null> {
    this.answers.close();
    if (response.oip_enabled_country === 'N') {
      const name = this.pre.countryName() || (storedCountry()?.name ?? '');
      void this.offerCounsellor(this.alerts.countryNotEnabled(name));
      return null;
    }
    const { groupKeptOut, answeredKey, warnsOnLoad } = this.settings;
    const { questions, followUps } = questionsOfForm(response.oip_qualification_form);
    if (!questions.some(({ label }) => label)) throw new ExpectedFailure('The form has no questions');
    const kept = answeredKey === undefined ? null : await this.requests.during(this.storage.get(answeredKey));
    const roots = questions.filter(({ groupName }) => groupName !== groupKeptOut);
    this.answers.open(roots, followUps, response.answered_questions ?? kept ?? []);
    this.keepAnsweredList();
    if (warnsOnLoad) void this.warnIfDiscontinued();
    return questions.filter(({ groupName }) => groupName === groupKeptOut);
  }

  /** Moves to a slide. A subject question shows only with its lists: when they fail to load, the slide stays. */
  protected async show(index: number): Promise<void> {
    const slide = this.slides()[index];
    if (slide?.kind === 'question' && this.answers.needsLists(slide.question))
      await this.waiting(() => this.answers.getMultiValueData(slide.question));
    if (slide) this.index.set(index);
  }

  /** Moves to the first question that still needs an answer, if that comes before `index`. */
  protected async showGapOr(index: number): Promise<void> {
    const first = this.preSlides().length;
    for (const question of this.answers.questions().slice(0, index - first))
      if (this.answers.needsLists(question))
        await this.waiting(() => this.answers.getMultiValueData(question));
    const gap = firstGap(this.answers.situation());
    await this.show(gap < 0 ? index : Math.min(index, first + gap));
  }

  protected async saveSlide(): Promise<OipSubmitResponse> {
    const record = this.answers.record();
    const response = await this.saves.send({
      ...this.requests.ids(),
      ...this.saveFields(),
      action: 'SINGLE_FIELD_SAVE',
      request_body: record,
      answered_questions: this.answers.sheet().answered,
      correlation_id: session.get('correlation_id'),
    });
    if (response.type !== 'Exception') this.answers.noteSaved(record);
    return response;
  }

  /** Tells other screens to refresh, once they are in view and the backend has what they will ask for. */
  protected afterSaves(refresh: () => void): void {
    setTimeout(() => void this.saves.idle().then(refresh), RETURN_MS);
  }

  /** The code of the qualification country in the record. */
  protected recordedCountry(): string {
    return splitStudyCountry(this.answers.record().oipAcademicQualifications?.studyCountry ?? '')[0];
  }

  protected async forgetAnsweredList(): Promise<void> {
    const { answeredKey } = this.settings;
    if (answeredKey !== undefined) await this.storage.remove(answeredKey);
  }

  protected reportFailed(action: string, error: unknown): void {
    reportFailure(action, error);
    if (!this.requests.isOver && !(error instanceof RequestCancelled)) this.alerts.wentWrong();
  }

  /** Each save carries all answers, so the next one makes up for a failed one. A student who leaves sends no next one. */
  private async saveLeftAnswers(): Promise<void> {
    await this.saves.idle();
    if (!this.answers.hasNewest()) return;
    try {
      await this.saveSlide();
    } catch (error) {
      reportFailure('Saving the answers of a questionnaire that was left', error);
      if (!(error instanceof RequestCancelled)) this.alerts.notSaved();
    }
  }

  private async loadOipScreen(): Promise<void> {
    this.clickSteamLog('Save and next', this.pre.countryQuestion()?.groupName ?? '');
    if (this.index() < this.preSlides().length - 1) return this.show(this.index() + 1);
    this.pre.confirmedCountry = this.pre.countryCode();
    await this.forgetAnsweredList();
    await this.waiting(() => this.afterPreQuestions());
  }

  private async preNextSlide(question: Question): Promise<void> {
    if (await this.refusesCertificate()) return;
    this.clickSteamLog('Save and next', question.groupName);
    this.pre.keepCountry();
    this.answers.confirm(question, Boolean(this.settings.keepsTests));
    this.keepAnsweredList();
    const next = this.index() + 1;
    this.progressBarValue.set((next - this.preSlides().length) / this.answers.questions().length);

    const isLastQuestion = this.slides()[next]?.kind !== 'question';
    if (next === this.slides().length && firstGap(this.answers.situation()) < 0)
      return this.waiting(async () => this.finish(await this.requests.during(this.saveSlide())));
    const isNewest = this.slideSaves.start();
    this.requests.during(this.saveSlide()).then(
      (response) => this.onSlideSaved(response),
      // The next save carries this answer too.
      (error) => (isNewest() ? this.onSlideNotSaved(error) : reportFailure('Saving an answer', error)),
    );
    await (isLastQuestion ? this.showGapOr(next) : this.show(next));
  }

  private async refusesCertificate(): Promise<boolean> {
    const situation = this.answers.situation();
    const [question, certificate] = [
      questionAt(situation.sheet, FIELD.certificate),
      this.answers.certificate(),
    ];
    const type = currentValue(situation, FIELD.type);
    if (!question || !isCertificateRefused(type, certificate, situation.country)) return false;
    this.answers.edit(question, '');
    await this.showGapOr(this.index());
    void this.offerCounsellor(this.alerts.certificateNotEnabled(certificate));
    return true;
  }

  private async offerCounsellor(alert: Promise<boolean | undefined>): Promise<void> {
    const wantsCounsellor = await alert;
    if (wantsCounsellor) await this.gotoEnquire();
    else if (wantsCounsellor === false) await this.skipCounsellor();
  }

  private async warnIfDiscontinued(): Promise<void> {
    const situation = this.answers.situation();
    const question = questionAt(situation.sheet, FIELD.status);
    if (!question || currentValue(situation, FIELD.status) !== 'Discontinued') return;
    if (await this.alerts.discontinued(situation.level)) await this.router.navigate([paths.home]);
    else if (!this.settings.keepsDiscontinued) this.answers.edit(question, '');
  }

  private keepAnsweredList(): void {
    const { answeredKey } = this.settings;
    if (answeredKey !== undefined) void this.storage.set(answeredKey, this.answers.sheet().answered);
  }
}
