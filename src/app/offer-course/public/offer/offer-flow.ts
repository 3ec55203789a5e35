import { computed, inject, signal } from '@angular/core';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { paths } from '@app/core/base/routing/paths';
import { local, session } from '@app/core/base/storage/text-store';
import { VerificationChecks } from '@app/core/flows/verification/verification-checks';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { OipFormQuestion, OipShowFormResponse, OipSubmitResponse } from '@wire/offers';
import { PHONE_FIELD } from '../contact/contact-field';
import { ContactForm } from '../contact/contact-form';
import { type GateSettings, VerificationGate } from '../contact/verification-gate';
import { OipQuestionEngine, type SaveFields } from '../engine/question-engine';
import type { Slide } from '../engine/slide';
import { type ClosingField, detailFields, termsFields } from './closing-fields';
import { handOverOf, type OfferCourse } from './offer-course';
import { detailsBody, type LeadSource, type OfferBody, termsBody } from './offer-lead';
import { OfferReports } from './offer-reports';

export const PERSONAL_DETAILS = 'Personal details';

/** "SQ" and "DQ": the summary and the detailed check. "OLR": the limit of offers is reached. */
export type ResultKind =
  '' | 'SQ' | 'DQ' | 'OIPFail' | 'OLR' | 'countryFail' | 'geoCountryFail' | 'discover-match-course';

export type ClosingKind = 'details' | 'terms';

/** A questionnaire that ends in a decision: it adds the welcome, the personal details or terms, and the results. */
export abstract class OfferFlow extends OipQuestionEngine {
  protected readonly uiUtil = inject(UiUtilService);
  protected readonly utilityService = inject(UtilityService);
  private readonly checks = inject(VerificationChecks);
  private readonly gate = inject(VerificationGate);
  private readonly sharedOverlay = inject(SharedOverlay);

  readonly reports: OfferReports;
  readonly contact = new ContactForm();
  readonly face = signal<'welcome' | 'form' | 'success' | 'failure'>('welcome');
  readonly successtxtfor = signal<ResultKind>('');
  readonly successfulOipOfferCount = signal<number | undefined>(undefined);
  /** The body of a refused offer, which the failure screen can send as an enquiry. */
  readonly enquireMessageBody = signal<OfferBody | undefined>(undefined);

  protected readonly closing = signal<{
    kind: ClosingKind;
    groupName: string;
    fields: ClosingField[];
  } | null>(null);
  /** The numbers of the pages that have something to show. */
  private readonly pages = computed(() => {
    const shown = this.closing()?.fields.filter(({ hidden }) => !hidden) ?? [];
    return [...new Set(shown.map(({ pageNo }) => pageNo))].sort((a, b) => a - b);
  });
  private template: OfferBody = { businessProcessMessage: { messageBody: {} } };

  protected abstract readonly gateSettings: GateSettings;
  /** The text of the button that asks for the decision. */
  protected abstract readonly submitText: string;

  constructor(readonly course: OfferCourse) {
    super();
    this.reports = new OfferReports(course, this.requests);
  }

  /** The heading of a terms slide or personal-details page. */
  abstract headingOf(slide: Slide): string;
  /** Undoes a dial code that this page does not accept. */
  abstract phNoUpdate(): void;
  /** Leaves from a welcome or result screen. */
  abstract closeScreen(): void;

  protected abstract leadOfPage(): Promise<Pick<LeadSource, 'course' | 'plan' | 'head' | 'body'>>;
  protected abstract intakeId(): string;
  protected abstract decisionFields(): SaveFields;
  protected abstract routeDecision(response: OipSubmitResponse, body: OfferBody, from: ClosingKind): void;

  fieldsOf(slide: Slide): ClosingField[] {
    const fields = this.closing()?.fields ?? [];
    return slide.kind === 'details' ? fields.filter(({ pageNo }) => pageNo === slide.pageNo) : fields;
  }

  override hasOffer(): boolean {
    return this.face() === 'success' && this.successtxtfor() === 'DQ';
  }

  override nextText(slide: Slide): string {
    const isLastPage = slide.kind === 'details' && slide.pageNo === this.pages().at(-1);
    return slide.kind === 'terms' || isLastPage ? this.submitText : super.nextText(slide);
  }

  /** The counsellor link of the welcome screen. */
  async enquire(pageType: string): Promise<void> {
    const state = handOverOf(this.course, this.requests.ids());
    await openEnquiry(this.router, 'tivrel_welcome', { queryParams: { pageType }, state });
  }

  async inboxClick(): Promise<void> {
    const { oipId, oipEngineStatus: oipStatus } = this.utilityService.oipSuccessResponse ?? {};
    const queryParams = { oipId, courseId: this.course.courseId, oipStatus };
    await this.router.navigate([paths.offerMessage], { queryParams });
  }

  /** The course that the offer start has stored, unless it belongs to another offer. */
  async handOver() {
    const stored = await this.storage.get('enquireInpayLoad');
    return stored?.uvo_course_id === this.course.courseId
      ? stored
      : handOverOf(this.course, this.requests.ids());
  }

  /** Whether the student has a verified phone number or e-mail address, or verifies the address now. */
  protected async isReachable(): Promise<boolean> {
    const result = await this.checks.checkPhoneOrEmail(this.gateSettings.pageName);
    if (result === 'dismissTrue') this.uiUtil.welcomeMessage.next('EmailMobile');
    return result !== 'emailNotVerified' && !this.requests.isOver;
  }

  /** A decision must rest on the student's latest answers, also those whose save failed on an earlier visit. */
  protected async hasSavedAnswers(): Promise<boolean> {
    await this.requests.during(this.saves.idle());
    await this.recordCountry();
    if (this.answers.isSaved()) return true;
    const response = await this.requests.during(this.saveSlide());
    this.onSlideSaved(response);
    if (this.face() === 'failure') return false;
    if (response.type === 'Exception') throw new ExpectedFailure('The answers were not saved');
    return true;
  }

  /** An answer records the country that was confirmed before it. Here none may have followed. */
  private async recordCountry(): Promise<void> {
    const { confirmedCountry } = this.pre;
    if (!confirmedCountry || confirmedCountry === this.recordedCountry()) return;
    // The save replaces the whole record, and no form has brought its newest answers.
    if (!this.answers.questions().length) await this.answers.readRecord({ afresh: true });
    this.pre.keepCountry();
    this.answers.writeCountry();
  }

  protected override cancelledPreSlide(): Slide | undefined {
    return this.preSlides()[1];
  }

  protected showResult(face: 'success' | 'failure', kind = this.successtxtfor(), refused?: OfferBody): void {
    this.successtxtfor.set(kind);
    this.enquireMessageBody.set(refused);
    this.face.set(face);
  }

  protected openDetails(questions: OipFormQuestion[], response: OipShowFormResponse): void {
    const fields = detailFields(questions, this.requests.geoCountry(), this.requests.ids().email ?? '');
    this.openClosing('details', PERSONAL_DETAILS, fields, response);
    if (this.contact.asksForPhone()) void this.contact.phone.load().then(() => this.phNoUpdate());
  }

  protected openTerms(response: OipShowFormResponse): void {
    const group = [response.oip_qualification_form?.items ?? []].flat()[0]?.fields;
    if (!group?.questions?.length) throw new ExpectedFailure('The response has no terms');
    this.openClosing(
      'terms',
      group.groupName,
      termsFields(group.questions, this.requests.geoCountry()),
      response,
    );
  }

  protected override closingSlides(): Slide[] {
    const closing = this.closing();
    if (!closing) return [];
    const { kind, groupName } = closing;
    if (kind === 'terms') return [{ kind, key: kind, groupName }];
    return this.pages().map((pageNo) => ({ kind, key: `${kind} ${pageNo}`, groupName, pageNo }));
  }

  protected override isClosingSlideFilled(slide: Slide): boolean {
    return slide.kind !== 'notice' && this.contact.isFilled(this.fieldsOf(slide));
  }

  protected override async leaveClosingSlide(slide: Slide): Promise<void> {
    if (slide.kind === 'terms') return this.requestDecision('terms');
    this.phNoUpdate();
    if (this.index() === this.slides().length - 1) return this.submitDetails();
    this.clickSteamLog('Save and next', slide.groupName);
    if (this.contact.check(this.fieldsOf(slide))) await this.show(this.index() + 1);
  }

  private openClosing(
    kind: ClosingKind,
    groupName: string,
    fields: ClosingField[],
    response: OipShowFormResponse,
  ) {
    const template = response.oip_qualification_form?.template;
    const message = template?.businessProcessMessage;
    this.template = {
      ...template,
      businessProcessMessage: { ...message, messageBody: message?.messageBody ?? {} },
    };
    this.closing.set({ kind, groupName, fields });
    this.contact.build(fields);
  }

  private async submitDetails(): Promise<void> {
    if (!(await this.areDetailsValid())) return;
    const passing = this.sharedOverlay.during(() => this.gate.pass(this.contact.phone, this.gateSettings));
    if (await this.requests.during(passing)) return this.requestDecision('details');
    // The limit message and a restored number are shown on the page of the phone number.
    const phonePage = this.slides().findIndex((slide) => this.hasPhone(slide));
    if (this.contact.phone.limitExceedFlag() || !this.contact.isValid()) await this.show(phonePage);
  }

  private hasPhone(slide: Slide): boolean {
    return slide.kind === 'details' && this.fieldsOf(slide).some(({ name }) => name === PHONE_FIELD);
  }

  /** Leads to the first page with a wrong answer, if there is one. */
  private async areDetailsValid(): Promise<boolean> {
    if (this.contact.check()) return true;
    this.alerts.toast('enquiryFormPage.submitValidation');
    await this.show(
      this.slides().findIndex(
        (slide) => slide.kind === 'details' && !this.contact.isValid(this.fieldsOf(slide)),
      ),
    );
    return false;
  }

  private requestDecision(from: ClosingKind): Promise<void> {
    return this.waiting(async () => {
      if (!(await this.hasSavedAnswers())) return;
      const source = await this.leadSource();
      const body = from === 'terms' ? termsBody(source) : detailsBody(source);
      const decision = this.saves.send({
        ...this.requests.ids(),
        ...(from === 'details' && { ...this.decisionFields(), answered_questions: [] }),
        action: 'DETAILED_SAVE',
        request_body: body,
        course_availability_id: this.intakeId(),
        correlation_id: source.correlationId,
        geo_country_code: source.geoCountry,
      });
      const response = await this.requests.during(decision).catch(async (error: unknown) => {
        // Back works during the wait, and the backend decides all the same.
        if (this.requests.isOver) this.announce(await decision.catch(() => undefined));
        throw error;
      });
      this.utilityService.oipSuccessResponse = response;
      this.refreshLists();
      this.routeDecision(response, body, from);
      // A response without a verdict: the student can send again.
      if (this.face() === 'form') this.alerts.wentWrong();
    });
  }

  private refreshLists(): void {
    // The lists choose their offer button by these flags, and the student may be a lead now.
    void this.reports.analytics.refreshFlags();
    this.uiUtil.refreshCourseList.next(true);
  }

  private announce(decision: OipSubmitResponse | undefined): void {
    this.refreshLists();
    this.uiUtil.refreshCoursePage.next(true);
    if (decision?.message === 'ISSUED') this.alerts.offerMade(this.course.courseName);
    else if (!decision?.message) this.alerts.notDecided(this.course.courseName);
  }

  private async leadSource(): Promise<LeadSource> {
    const { student_uuid: id, email } = this.requests.ids();
    return {
      ...(await this.leadOfPage()),
      form: this.contact,
      fields: this.closing()?.fields ?? [],
      template: this.template,
      intake: { id: this.intakeId(), description: local.get('preOipCommencementDateDesc') ?? '' },
      student: { id, email },
      geoCountry: this.requests.geoCountry(),
      siteId: await this.storage.get('siteId'),
      termsVersion: await this.storage.get('termsVersion'),
      correlationId: session.get('correlation_id'),
    };
  }
}
