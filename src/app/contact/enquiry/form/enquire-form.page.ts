import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  signal,
} from '@angular/core';
import { ActivatedRoute, Router, type Routes } from '@angular/router';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { Toasts } from '@app/core/base/overlay/toasts';
import { paths } from '@app/core/base/routing/paths';
import { StepBack } from '@app/core/base/routing/step-back';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { LegalTexts } from '@app/core/flows/legal/legal-texts';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { AppLife, PAGE_BACK_PRIORITY } from '@app/platform/app-life';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { PHONE_FIELD } from '@app/offer-course/public/contact/contact-field';
import { ContactFieldComponent } from '@app/offer-course/public/contact/contact-field.component';
import { ContactForm } from '@app/offer-course/public/contact/contact-form';
import { GATES, VerificationGate } from '@app/offer-course/public/contact/verification-gate';
import { NextKey } from '@app/ui/next-key.directive';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type EnquiryFormQuery, injectHandOver } from '../enquiry-hand-over';
import { contactChannel, enquiryField, labelParts } from './enquiry-fields';
import { codeConfirmedReport, continueReport } from './enquiry-reports';
import { type Enquiry, EnquirySender, NOT_SENT } from './enquiry-sender';

const ID_ENDINGS = { TEXT_BOX: '-input', SELECT_BOX: '-select', RADIO_BUTTON: '-check', CHECKBOX: '-check1' };

const SENT = 'Your enquiry was sent.';

/** The page on which the student started the offer that was refused; empty when none led here. */
const refusedCourseUrl = (): string =>
  (local.get('oipFailure') === 'Failure' && local.get('CdUrlOipFailure')) || '';

/** Asks a counsellor to get in touch. The backend defines the questions. */
@Component({
  selector: 'app-enquire-form',
  imports: [
    ContactFieldComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    NextKey,
    PopupHeader,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './enquire-form.page.html',
})
export class EnquireFormPage {
  protected readonly legalTexts = inject(LegalTexts);
  protected readonly sender = inject(EnquirySender);
  private readonly gate = inject(VerificationGate);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly toasts = inject(Toasts);
  private readonly overlay = inject(SharedOverlay);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);
  private readonly stepBack = inject(StepBack);
  private readonly appLife = inject(AppLife);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  private readonly query: EnquiryFormQuery = inject(ActivatedRoute).snapshot.queryParams;
  private readonly course = injectHandOver();
  private isFromCoursePage?: boolean;
  private freeBackButton?: () => void;

  protected readonly titleKey =
    local.get('fromPageName') === 'p2p_chat_page'
      ? 'enquiryFormPage.p2pEnquiryTitle'
      : 'enquiryFormPage.title';
  protected readonly form = new ContactForm();
  /** Null while there is nothing to send. */
  protected readonly message = signal<Pick<Enquiry, 'template' | 'contactMeBy'> | null>(null);
  protected readonly failed = signal(false);
  /** Shown in place of the button when the enquiry arrived while another page was in view. */
  protected readonly sentText = signal('');
  protected readonly rows = computed(() =>
    this.form
      .fields()
      .filter(({ hidden }) => !hidden)
      .map((field) => ({ field, id: field.name + ID_ENDINGS[field.kind], label: labelParts(field.label) })),
  );

  constructor() {
    this.analytics.screenView('Enquire form');
    void this.showEnquiryForm();
    // Also after the system's Back, or the back arrow of the next form would jump to this course.
    if (this.query.isInbox !== 'true') this.destroyRef.onDestroy(() => local.remove('oipFailure'));
  }

  ionViewWillEnter(): void {
    // Only the first entry counts: a later one comes from the no-connection page.
    this.isFromCoursePage ??= local.get('prevsUrl')?.includes('/home/course');
    // One step back would lead to the refused offer.
    if (refusedCourseUrl())
      this.freeBackButton = this.appLife.onBackButton(PAGE_BACK_PRIORITY, () => this.backbtn());
  }

  ionViewWillLeave(): void {
    this.freeBackButton?.();
  }

  protected readonly enquirySubmitForm = oneAtATime(async () => {
    const message = this.message();
    if (!message) return;
    const hasLeft = watchPage(this.router, this.destroyRef);
    this.analytics.track(continueReport(local.get('fromPageName')));
    if (!this.form.check()) return this.showProblems();
    const { query, course, isFromCoursePage = false } = this;
    void this.toasts.close();
    const enquiry = { ...message, answers: this.form.lead(), query, course, isFromCoursePage };
    try {
      await this.send(enquiry, hasLeft);
    } catch (error) {
      reportFailure('Checking the contact details', error);
      void this.uiUtil.showToastbyKey((await hasLeft()) ? NOT_SENT : 'commonPage.wentWrong');
    }
  });

  protected backbtn(): void {
    const courseUrl = refusedCourseUrl();
    if (this.query.isInbox === 'true') void this.router.navigateByUrl(paths.discover, { replaceUrl: true });
    else if (courseUrl) this.backToCourse(courseUrl);
    else this.stepBack.go();
  }

  private backToCourse(url: string): void {
    const target = this.router.parseUrl(url);
    target.queryParams = { ...target.queryParams, fromOipFailure: 'fromOipFailure' };
    void this.router.navigateByUrl(target);
    local.set('oipFailure', '');
  }

  private async send(enquiry: Enquiry, hasLeft: () => Promise<boolean>): Promise<void> {
    const events = {
      emailJustVerified: this.query.MobileAlone === 'EmailMobile',
      onCodeConfirmed: () => this.analytics.track(codeConfirmedReport),
    };
    const submit = () => this.sender.submitEnquireData(enquiry, hasLeft);
    const state = await this.overlay.during(() =>
      this.gate.send(this.form.phone, GATES.enquiry, events, submit),
    );
    if (!state) return;
    this.form.sent();
    this.message.set(null);
    if (await hasLeft()) {
      this.sentText.set(SENT);
      // The thank-you page would do it: a first enquiry opens the chat.
      void this.analytics.refreshFlags();
      return this.uiUtil.showToast(SENT);
    }
    // In place of the form, so that Back does not lead to a second enquiry.
    await this.router.navigate([paths.enquiryThanks], { state, replaceUrl: true });
  }

  private async showProblems(): Promise<void> {
    await this.uiUtil.showToastbyKey('enquiryFormPage.submitValidation');
    this.host.querySelector('uvo-error-line')?.scrollIntoView({ block: 'center' });
  }

  protected async showEnquiryForm(): Promise<void> {
    const hasLeft = watchPage(this.router, this.destroyRef);
    this.failed.set(false);
    void this.form.phone.load();
    const isAway = (await this.sender.record.settled()) && (await hasLeft());
    try {
      const definition = (await this.overlay.during(() => this.sender.loadForm(), isAway))?.enquiry_form;
      const questions = (definition?.items ?? [])
        .map(({ fields }) => fields.question)
        .filter(({ mapping_field }) => mapping_field);
      if (!questions.some(({ display_format }) => display_format.value in ID_ENDINGS))
        throw new ExpectedFailure('The form has no questions that can be shown');
      const countryCode = await this.storage.get('countryCode');
      const student = { countryCode, email: local.get('displayUid') ?? '' };
      this.form.build(
        questions.map((question) => enquiryField(question, student)),
        {
          phoneCountry: questions.find(({ mapping_field }) => mapping_field === PHONE_FIELD)?.country_id,
          keepAs: `enquiry/${this.course.uvo_course_id ?? this.query.institutionId ?? ''}`,
        },
      );
      if (definition?.title)
        this.message.set({
          template: definition.template.businessProcessMessage,
          contactMeBy: contactChannel(questions),
        });
    } catch (error) {
      reportFailure('Loading the enquiry form', error);
      this.failed.set(true);
    }
  }
}

export const EnquireFormPageModule: Routes = [{ path: '', component: EnquireFormPage }];
