import { computed, inject, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { OipService } from '@app/core/api/offers/oip.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { paths } from '@app/core/base/routing/paths';
import { PAUSE_KEYS } from '@app/core/base/storage/keys';
import { local, session } from '@app/core/base/storage/text-store';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { countryQuestionOf } from '@app/offer-course/public/engine/pre-questions';
import {
  type EngineSettings,
  OipQuestionEngine,
  type SaveFields,
} from '@app/offer-course/public/engine/question-engine';
import { type ElementIds, FORM_TITLES } from '@app/offer-course/public/engine/slide';
import { OfferReports } from '@app/offer-course/public/offer/offer-reports';
import type { OipSubmitResponse } from '@wire/offers';

const IDS: ElementIds = {
  title: 'profileOip-title',
  subtitle: 'profileOip-subTitle',
  cancel: 'profileOip-cancelBtn',
  leadIn: 'profileOip-desc',
  arrow: ({ kind }) => (kind === 'question' ? 'profileOip-backIcon' : 'profileOip-nextIcon'),
  next: ({ kind }) => (kind === 'question' ? 'profileOip-saveAndNext1' : 'profileOip-saveAndNext2'),
  label: (field, { kind }) => `profileOip-${field}${kind === 'question' ? '-label' : ''}`,
  help: (field) => `profileOip-${field}-helpText`,
};

type EditorQuery = Partial<Record<'form_type' | 'pause_ques' | 'navigateTo' | 'opportunity_id', string>>;

/** One visit to the profile's questionnaire. It saves every answer and decides nothing. */
export class QualificationEditor extends OipQuestionEngine {
  private readonly oipService = inject(OipService);
  private readonly reports = new OfferReports({ courseName: '', institutionName: '' }, this.requests);
  private readonly query: EditorQuery;
  private readonly formType: string;

  readonly settings: EngineSettings;
  readonly subtitle = computed(() => FORM_TITLES[this.formType] ?? '');
  readonly success_flag = signal(false);

  constructor(query: Params) {
    super();
    this.query = query;
    this.formType = this.query.form_type ?? '';
    this.settings = {
      groupKeptOut: 'Course Enquiry',
      // The key comes from the URL: any other would let a link overwrite what the app has stored.
      answeredKey: PAUSE_KEYS.find((key) => key === this.query.pause_ques),
      keepsTests: true,
      warnsOnLoad: true,
      keepsDiscontinued: true,
      ids: IDS,
    };
  }

  closepage(): void {
    if (this.requests.isOver) return;
    this.leave();
    this.afterSaves(() => {
      this.oipService.refreshComponent.next(this.formType);
      // A card that subscribes later must not confirm the update again.
      this.oipService.refreshComponent.next('');
    });
  }

  gotoEnquire(): Promise<unknown> {
    return openEnquiry(this.router, 'not_new_enquiry_page', { queryParams: { pageType: 'unFortunatePage' } });
  }

  protected override skipCounsellor(): Promise<unknown> {
    return this.router.navigate([paths.profile]);
  }

  protected async begin(): Promise<void> {
    if (this.formType === 'ACADEMIC_EDUCATION') await this.getPreOipFormData();
    if (!this.preSlides().length) await this.afterPreQuestions();
  }

  protected async afterPreQuestions(): Promise<void> {
    const country = this.pre.countryCode();
    await this.openForm(
      await this.requests.showForm({
        page_name: 'user-profile',
        form_type: this.formType,
        country: `DQ-${country || this.requests.geoCountry()}`,
        graduation_level: this.requests.level().code,
        graduated_from: country,
        angular_live: 'Y',
      }),
    );
    await this.show(this.preSlides().length);
  }

  protected saveFields(): SaveFields {
    return { form_type: this.formType, course_availability_id: this.query.opportunity_id };
  }

  /** The next save carries the whole record again, so there is nothing for the student to do. */
  protected override onSlideNotSaved(error: unknown): void {
    reportFailure('Saving an answer', error);
  }

  protected async finish({ type }: OipSubmitResponse): Promise<void> {
    if (type === 'Exception') return this.alerts.wentWrong();
    await this.forgetAnsweredList();
    const { navigateTo } = this.query;
    if (navigateTo !== 'oip-detail-form' && navigateTo !== 'offer-in-principle')
      return this.success_flag.set(true);
    // Ending later would bring back the bell that the next questionnaire has just hidden.
    this.end();
    if (navigateTo === 'oip-detail-form') this.oipService.navigateToOipDetailForm();
    else this.oipService.navigateToOipInPrinciple();
  }

  protected clickSteamLog(button: string, pageName: string): void {
    const fields = {
      sectionName: 'Profile',
      sourcePageName: 'User profile page',
      courseAvailabilityIsOipable: '',
    };
    this.reports.slideButton(button, pageName, fields);
  }

  private async getPreOipFormData(): Promise<void> {
    const response = await this.requests.showForm({
      correlation_id: session.get('correlation_id'),
      country: `DQ-${this.requests.geoCountry()}`,
      form_type: 'PRE_OIP_QUESTIONS',
      completion_status: '',
      page_name: 'user-profile',
      graduation_level: this.requests.level().code,
      angular_live: 'Y',
    });
    const known = [this.recordedCountry(), local.get('preOipCountryCode'), this.requests.geoCountry()];
    this.pre.askForCountry(countryQuestionOf(response), ...known);
  }
}
