/*
 * Runs one visit to the quick match's questionnaire on top of the shared offer flow, from the
 * pre-questions to the decision. Starting loads the pre-question form, and its answers then select
 * either the qualification form or, for a visit from "match-me", the closing details and terms.
 * Responses to saved slides and to the closing steps are translated into a result kind, which
 * picks the success or failure screen. The query parameters steer most branches, and the face
 * signal tells the page which screen to draw.
 */
import { computed, inject, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { OipService } from '@app/core/api/offers/oip.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { paths } from '@app/core/base/routing/paths';
import { local, session } from '@app/core/base/storage/text-store';
import { QualificationRecord } from '@app/core/student/qualifications/qualification-record';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { GATES } from '@app/offer-course/public/contact/verification-gate';
import type { FormRequest } from '@app/offer-course/public/engine/form-requests';
import { countryQuestionOf } from '@app/offer-course/public/engine/pre-questions';
import type { EngineSettings, SaveFields } from '@app/offer-course/public/engine/question-engine';
import { FORM_TITLES, type Slide } from '@app/offer-course/public/engine/slide';
import { INSTITUTION_TERMS } from '@app/offer-course/public/offer/closing-fields';
import { offerCourseOf } from '@app/offer-course/public/offer/offer-course';
import { type ClosingKind, OfferFlow, PERSONAL_DETAILS } from '@app/offer-course/public/offer/offer-flow';
import type { OfferBody } from '@app/offer-course/public/offer/offer-lead';
import type { OipShowFormResponse, OipSubmitResponse } from '@wire/offers';
import { resultKindOf } from './detailed-outcomes';

const { event_name, page_name } = AnalyticsConstants;

const FORM_TYPE = 'GREEN_LIGHT_QUAL_OIP_FORM';
const TERMS_HEADING = 'Agree to our Terms and Privacy policy';
/**
 * Indexed by page number minus one, so the order must match the order of the detail pages.
 */
const DETAIL_HEADINGS = [
  "One last thing, let's confirm some details",
  'So we can contact you',
  TERMS_HEADING,
];
/** The pages from which the student comes to complete the profile, not to ask for an offer. */
const PROFILE_PAGES = ['discover-match-course', 'match-me-qualification-incomplete'];

type DetailQuery = Partial<
  Record<
    'page_name' | 'form_type' | 'studyLevel' | 'countryCode' | 'skipWelcomeScreen' | 'hero_Image',
    string
  >
>;

/** One visit to the quick match's questionnaire. */
export class DetailedOffer extends OfferFlow {
  private readonly oipService = inject(OipService);
  private readonly qualifications = inject(QualificationRecord);

  readonly settings: EngineSettings = {
    groupKeptOut: 'Course Enquiry',
    answeredKey: '',
    ids: {
      title: 'tivrelTab-title',
      subtitle: 'tivrelTab-subtitle',
      leave: 'tivrelTab-backBtn',
      back: 'tivrelTab-nextBtn',
      label: (field) => `tivrelTab-${field}-label`,
    },
  };
  protected readonly gateSettings = GATES.detailedOffer;
  protected readonly submitText = 'Get a decision now';

  /**
   * Set only after super() has returned, so neither the base constructor nor a field initialiser
   * can read it. The computed subtitle may use it because it is evaluated later.
   */
  readonly query: DetailQuery;
  /** The backend has neither a country question nor a start date for this course. */
  private readonly hasNoPreQuestion = signal(false);
  /**
   * Filled from each response that load() fetches, and sent along with the course in leadOfPage().
   */
  private isAdviserFlag = '';

  readonly subtitle = computed(() => {
    const slide = this.slide();
    if (slide?.kind === 'terms' || (slide?.kind === 'details' && slide.pageNo === 3))
      return 'Terms and Conditions';
    // Uses || for the group name so that an empty one also falls through to the title of the form
    // type, and to an empty text if that type has no title.
    return slide?.groupName || (FORM_TITLES[this.query.form_type ?? ''] ?? '');
  });

  constructor(query: Params) {
    super(offerCourseOf(query));
    this.query = query;
  }

  /** "Get started", and with `verifies` "PROCEED". */
  async startOIP(verifies: boolean): Promise<void> {
    // The visit can end while this wait lasts, hence the check for that right after it.
    await this.started;
    if (this.requests.isOver) return;
    await this.act('Loading the pre-question', async () => {
      // If the student has to verify first and that doesn't succeed, no form data is requested and
      // the welcome screen stays.
      if (verifies && !(await this.isReachable())) return;
      await this.waiting(async () => {
        await this.answers.readRecord();
        await this.getPreOipFormData();
      });
    });
  }

  /**
   * Limits the lead-in to the country and intake slides. "IN_PROGRESS" shows it on both,
   * "YET_TO_START" leaves the choice to the base class, and other form types get none.
   */
  override showsLeadIn(slide: Slide): boolean {
    if (slide.kind !== 'country' && slide.kind !== 'intake') return false;
    const { form_type } = this.query;
    return form_type === 'IN_PROGRESS' || (form_type === 'YET_TO_START' && super.showsLeadIn(slide));
  }

  /**
   * Without a pre-question there is only the notice to cancel, so the visit closes and returns to
   * the quick match.
   */
  override async onCancel(): Promise<void> {
    return this.hasNoPreQuestion() ? this.closeScreen() : super.onCancel();
  }

  /** Returns to the quick match. */
  closeScreen(): void {
    if (this.requests.isOver) return;
    this.end();
    // Tells the subscribers of the quick match page to refresh before the navigation brings it
    // back.
    this.uiUtil.refreshZipwayPage.next(true);
    const page = 'Tivrel page';
    const record = {
      CTATitle: 'More matched courses',
      actionType: 'Interaction',
      functionalityName: 'Tivrel',
      pageName: page,
    };
    this.reports.analytics.track({
      clickStream: [record, page, ClickStreamEventTypes.ButtonClicked],
      firebase: [
        event_name.matched_courses_via_oipsuccess,
        { Action: 'on click', Label: page, pageName: 'OIP' },
      ],
    });
    void this.router.navigate([paths.quickMatch], { replaceUrl: true });
  }

  /**
   * A visit from "discover-match-course" or one not yet started goes to the discover page, and
   * others leave by the base class's route. The refresh signal is handed to afterSaves() instead
   * of being sent at once, as a refresh during a pending save could show old answers.
   */
  closepage(): void {
    if (this.requests.isOver) return;
    const { page_name, form_type = '' } = this.query;
    if (page_name === 'discover-match-course' || form_type === 'YET_TO_START') void this.goHome();
    else this.leave();
    this.afterSaves(() => this.oipService.refreshComponent.next(form_type));
  }

  /**
   * Despite the name the target is paths.discover; skipCounsellor() is the one that goes to
   * paths.home.
   */
  async goHome(): Promise<void> {
    this.end();
    await this.router.navigate([paths.discover]);
  }

  async gotoEnquire(): Promise<void> {
    await openEnquiry(this.router, 'not_new_enquiry_page', {
      queryParams: { pageType: 'oipPageNotSetEligibleRules' },
    });
  }

  headingOf(slide: Slide): string {
    // Page 1 gets the first detail heading and page 3 the terms heading. A page beyond the list
    // gets an empty heading, and slides that aren't details get the terms heading.
    return slide.kind === 'details' ? (DETAIL_HEADINGS[slide.pageNo - 1] ?? '') : TERMS_HEADING;
  }

  /** This form takes only numbers of the country in which the phone is. */
  phNoUpdate(): void {
    const { phone } = this.contact;
    // Nothing changes when the phone's country isn't in the list or its dial code is already
    // chosen. Otherwise the number is cleared before the country is switched, so digits typed for
    // one country never stand behind another's code.
    const here = phone.nationalCode().find(({ name }) => name === phone.geoCountry());
    if (!here || phone.dialCode() === here.code) return;
    phone.control.setValue('');
    phone.chooseCountry(here.name);
  }

  protected async begin(): Promise<void> {
    // Query parameters are text, so the comparison is with "true" and not with a boolean.
    if (this.query.skipWelcomeScreen === 'true') await this.getPreOipFormData();
  }

  protected override skipCounsellor(): Promise<unknown> {
    return this.router.navigate([paths.home], { replaceUrl: true });
  }

  protected override closingSlides(): Slide[] {
    // The notice takes the place of the usual closing slides, since without pre-questions the
    // questionnaire has nothing to lead up to.
    return this.hasNoPreQuestion()
      ? [{ kind: 'notice', key: 'notice', groupName: '' }]
      : super.closingSlides();
  }

  protected async afterPreQuestions(): Promise<void> {
    // The chosen country wins over the stored one. The phone's country is a fallback for the "DQ-"
    // field only: with nothing chosen or stored and geoCountry() "GB", country is "DQ-GB" while
    // graduated_from stays empty.
    const country = this.pre.countryCode() || (local.get('preOipCountryCode') ?? '');
    const request = {
      form_type: FORM_TYPE,
      country: `DQ-${country || this.requests.geoCountry()}`,
      graduation_level: this.requests.level().code,
      graduated_from: country,
    };
    if (this.query.page_name === 'match-me') await this.getOipTermsAndConditions(request);
    else
      await this.openForm(
        await this.load({ ...request, page_name: this.query.page_name, angular_live: 'Y' }),
      );
    // Runs after either branch has opened its slides, and skips past the pre-slides that the
    // student has already answered.
    await this.show(this.preSlides().length);
  }

  protected saveFields(): SaveFields {
    return {
      form_type: FORM_TYPE,
      course_availability_id: this.course.opportunity_id,
      geo_country_code: this.requests.geoCountry(),
    };
  }

  protected decisionFields(): SaveFields {
    return { form_type: FORM_TYPE, course_id: this.course.courseId };
  }

  /**
   * Prefers the start date chosen in this visit, then the course's own opportunity, then the
   * stored choice of an earlier step. The || lets empty texts fall through.
   */
  protected intakeId(): string {
    return this.pre.intakeId() || this.course.opportunity_id || (local.get('preOipAvailability') ?? '');
  }

  /**
   * A saved slide may already bring a decision. It counts only while the form is showing, so a
   * late response can't replace a result screen, and a response without a known kind lets the
   * questionnaire go on.
   */
  protected override onSlideSaved(response: OipSubmitResponse): void {
    if (this.face() !== 'form' || !resultKindOf(response)) return;
    this.utilityService.oipSuccessResponse = response;
    this.routeDecision(response);
  }

  /**
   * Any kind other than "DQ" makes the success screen thank the student for the profile. A visit
   * from another page with no exception shows nothing here.
   */
  protected finish({ type }: OipSubmitResponse): void {
    if (type === 'Exception') this.alerts.wentWrong();
    else if (PROFILE_PAGES.includes(this.query.page_name ?? ''))
      this.showResult('success', 'discover-match-course');
  }

  /**
   * Shows the screen for a decision and does nothing if the response stands for none. "ISSUED"
   * becomes "DQ" and succeeds, while "OFFER_LIMIT_REACHED" becomes "OLR" and fails.
   */
  protected routeDecision(response: OipSubmitResponse, body?: OfferBody, from?: ClosingKind): void {
    const kind = resultKindOf(response);
    if (!kind) return;
    // Only these two failures get the lead's body passed on; the country failures are shown
    // without it.
    if (kind !== 'DQ')
      return this.showResult('failure', kind, kind === 'OIPFail' || kind === 'OLR' ? body : undefined);
    // Set before the result is shown, so the success screen finds the new count when it is
    // created.
    this.successfulOipOfferCount.set(response.successfulOipOfferCount);
    this.showResult('success', kind);
    // onSlideSaved() passes no origin, so a decision reached in the middle of the questions is not
    // logged as a call-back request.
    if (from !== 'terms') return;
    const parameters = { Category: 'Call me back', pagename: page_name.tivrelEnquiry, Action: 'on click' };
    this.reports.analytics.logEvent(event_name.enquiry_call_me_back_cta, parameters);
  }

  protected leadOfPage() {
    // Undefined when there is no closing form or it lacks the institution's terms; both policy
    // links are then sent as empty texts.
    const policies = this.closing()?.fields.find(({ name }) => name === INSTITUTION_TERMS);
    return Promise.resolve({
      course: { ...this.course, isAdviserFlag: this.isAdviserFlag },
      plan: {
        country: this.query.countryCode ?? '',
        level: this.query.studyLevel ?? '',
        startDate: local.get('preOipCommencementDateDesc') ?? '',
      },
      head: { correlationId: session.get('correlation_id') },
      body: {
        institutionPrivacyPolicyUrl: policies?.privacyPolicyUrl ?? '',
        institutionAdmissionPolicyUrl: policies?.admissionsPolicyUrl ?? '',
      },
    });
  }

  protected clickSteamLog(button: string, pageName: string): void {
    // The country slide of a matched course is reported without a page name.
    const isUnnamed = this.query.form_type === 'COMPLETED' && this.slide()?.kind === 'country';
    this.reports.slideButton(button, isUnnamed ? '' : pageName, { sourcePageName: 'tivrel_page' });
  }

  /**
   * Form requests that should refresh the adviser flag go through here. A response without the
   * flag resets it to an empty text.
   */
  private async load(request: FormRequest): Promise<OipShowFormResponse> {
    const response = await this.requests.showForm(request);
    this.isAdviserFlag = String(response.isAdvertiserFlag ?? '');
    return response;
  }

  private async getPreOipFormData(): Promise<void> {
    const { page_name = '', form_type } = this.query;
    // Both conditions must hold: a "COMPLETED" form type alone still sends the general request.
    const isMatchedCourse = form_type === 'COMPLETED' && page_name.startsWith('match-me');
    // Only the form's response is used. The second entry is there for its side effect and is plain
    // false for other visits, which Promise.all accepts. Waiting for both lets recordedCountry()
    // below see a country that has just been kept.
    const [response] = await Promise.all([
      this.requests.showForm({
        correlation_id: session.get('correlation_id'),
        country: `DQ-${this.requests.geoCountry()}`,
        form_type: 'PRE_OIP_QUESTIONS',
        ...(isMatchedCourse
          ? {
              completion_status: form_type,
              course_id: this.course.courseId,
              institution_id: this.course.institutionId,
              glMatchedAvailabilityList: local.readJson('zipwayOpportunityDetails'),
            }
          : {
              completion_status: 'YET_TO_START',
              page_name,
              graduation_level: this.requests.level().code,
              angular_live: 'Y',
            }),
      }),
      isMatchedCourse && this.getOipJson(),
    ]);
    const [country, block] = [countryQuestionOf(response), response.oip_course_availabilities];
    // Candidates in order of preference: the record, the question's own answer, then the stored
    // country.
    const known = [this.recordedCountry(), country?.answers, local.get('preOipCountryCode')];
    this.pre.askForCountry(country, ...known, this.requests.geoCountry());
    // Start dates are taken from this response only if no country has to be asked and at least one
    // availability came with it.
    if (!country && block?.courseAvailabilities?.length) this.pre.intakeBlock.set(block);
    // Read after the country and the intake have been handed over, because both decide whether a
    // pre-slide exists.
    this.hasNoPreQuestion.set(!this.preSlides().length);
    // Comes last, so the questionnaire is not drawn until its first slides are known.
    this.face.set('form');
  }

  /** A matched course is not asked for the country again: it is the one that the match was made with. */
  private async getOipJson(): Promise<void> {
    try {
      const record = await this.requests.during(answerOf(this.oipService.getOipJson()));
      this.qualifications.keepCountry(record ?? {});
    } catch (error) {
      // Reported but not thrown again: a rejection would fail the Promise.all of the caller and
      // block the form for want of a prefilled country.
      reportFailure('Loading the qualifications', error);
    }
  }

  private async getOipTermsAndConditions(request: FormRequest): Promise<void> {
    const response = await this.load({
      ...request,
      completion_status: 'DETAILED',
      course_id: this.course.courseId,
      institution_id: this.course.institutionId,
      correlation_id: session.get('correlation_id'),
      course_availability_id: this.intakeId(),
    });
    const items = response.oip_qualification_form?.items;
    // The items come either as a list or as an object with one group of fields, and only the
    // object can hold personal details.
    const group = Array.isArray(items) ? undefined : items?.fields;
    // With no such group the visit goes straight to the terms. The group's name need only contain
    // the personal details title, whereas each question below is kept on an exact match.
    if (!group?.groupName?.includes(PERSONAL_DETAILS)) return this.openTerms(response);
    this.openDetails(
      group.questions.filter(({ groupName }) => groupName === PERSONAL_DETAILS),
      response,
    );
  }
}
