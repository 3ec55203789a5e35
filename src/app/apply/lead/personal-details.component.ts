import { HttpErrorResponse } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { Router } from '@angular/router';
import { CourseDetailService } from '@app/core/api/courses/course-detail.service';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { LONG_TOAST_MS, Toasts } from '@app/core/base/overlay/toasts';
import { StepBack } from '@app/core/base/routing/step-back';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ContactFieldComponent } from '@app/offer-course/public/contact/contact-field.component';
import { ContactForm } from '@app/offer-course/public/contact/contact-form';
import { type GateEvents, GATES, VerificationGate } from '@app/offer-course/public/contact/verification-gate';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { NextKey } from '@app/ui/next-key.directive';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { gateEvents } from '../gate-events';
import { ApplicationRequests } from '../application-requests';
import { applyPaths, injectQuery } from '../apply-navigation';
import { leadAccepted, leadLeft, leadSubmitted, type ReportedCourse } from '../reports';
import type { SamGenericFormQuery } from './hand-over';
import { leadFields } from './lead-fields';
import { LeadSender } from './lead-sender';

const ID_ENDINGS = { TEXT_BOX: 'input', SELECT_BOX: 'select', RADIO_BUTTON: 'radio', CHECKBOX: 'checkbox' };

function backendMessage(error: unknown): string | undefined {
  const message: unknown = error instanceof HttpErrorResponse && error.status && error.error?.message;
  return typeof message === 'string' ? message : undefined;
}

/** Who applies and how to reach them: the second page of an application for one course. */
@Component({
  selector: 'app-personal-details',
  imports: [
    ContactFieldComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    NextKey,
    PopupHeader,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './personal-details.component.html',
})
export class PersonalDetailsComponent {
  protected readonly requests = inject(ApplicationRequests);
  private readonly courseDetailService = inject(CourseDetailService);
  private readonly sender = inject(LeadSender);
  private readonly gate = inject(VerificationGate);
  private readonly overlay = inject(SharedOverlay);
  private readonly uiUtil = inject(UiUtilService);
  private readonly toasts = inject(Toasts);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly stepBack = inject(StepBack);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly query = injectQuery<SamGenericFormQuery>();
  private readonly loads = new NewestOnly();

  protected readonly form = new ContactForm();
  protected readonly failed = signal(false);
  protected readonly idEndings = ID_ENDINGS;
  protected readonly isReady = computed(() => this.form.fields().length > 0 && this.form.isValid());

  protected readonly samApplicationSubmitForm = oneAtATime(async () => {
    if (!this.form.fields().length) return;
    if (!this.form.check()) return this.showProblems();
    const attempt = leadSubmitted(this.reportedCourse());
    this.analytics.track(attempt);
    const hasLeft = watchPage(this.router, this.destroyRef);
    void this.toasts.close();
    try {
      await this.overlay.during(() => this.send(gateEvents(this.analytics, attempt), hasLeft));
    } catch (error) {
      reportFailure('Sending the personal details', error);
      // Opening the next page may be what has failed.
      if (!this.sender.hasSent(this.query()))
        void this.say(backendMessage(error) ?? 'Your application wasn’t sent. Please try again.');
    }
  });

  constructor() {
    effect(() => {
      this.query();
      untracked(() => void this.showsamApplication());
    });
  }

  ionViewWillEnter(): void {
    if (this.sender.hasSent(this.query())) void this.openSuccess();
  }

  protected backButton(): void {
    this.analytics.track(leadLeft(this.reportedCourse()));
    this.stepBack.go();
  }

  protected async showsamApplication(): Promise<void> {
    const isNewest = this.loads.start();
    const hasLeft = watchPage(this.router, this.destroyRef);
    this.failed.set(false);
    // An earlier visit to this page may still be sending them.
    const isAway = (await this.requests.record.settled()) && (await hasLeft());
    if (!isNewest()) return;
    const { phone } = this.form;
    const studyPlanDate = local.get('customStudyplanDate') ?? '';
    try {
      const [course, questions] = await this.overlay.during(async () => {
        const found = await this.courseDetailService.course(this.query());
        const asked = this.requests.leadQuestions({
          preferredCountryCode: [{ country_id: found.countryId ?? '' }],
          preferredStudyLevel: [{ study_level_id: found.studyLevelId ?? '' }],
          studyPlanDate: [{ intake_year_id: studyPlanDate }],
        });
        return Promise.all([found, asked, phone.load()]);
      }, isAway);
      if (!isNewest()) return;
      // An earlier visit to this page has sent them, and the response came only now.
      if (this.sender.hasSent(this.query())) {
        if (!(await hasLeft())) await this.openSuccess();
        return;
      }
      if (!questions?.length) throw new ExpectedFailure('The response has no personal details');
      const email = local.get('displayUid') ?? '';
      this.form.build(
        leadFields(questions, { course, studyPlanDate, email, geoCountry: phone.geoCountry() }),
        { keepAs: `application details/${this.query().intakeYear}` },
      );
      if (this.form.asksForPhone() && !phone.number()) phone.restoreAccountNumber();
    } catch (error) {
      reportFailure('Loading the personal details', error);
      if (isNewest()) this.failed.set(true);
    }
  }

  private async send(events: GateEvents, hasLeft: () => Promise<boolean>): Promise<void> {
    const query = this.query();
    const submit = () => this.sender.submitSamApplication(this.form.lead(), query);
    if ((await this.gate.send(this.form.phone, GATES.applicationDetails, events, submit)) === false) return;
    this.form.sent();
    this.analytics.track(leadAccepted);
    if (await hasLeft()) return this.say(`Your application for ${query.courseName} has started`);
    // The e-mail popup leaves its confirmation open, which would cover the success page.
    if (this.form.phone.emailVerifiedHere) await this.uiUtil.closePopUpMethod();
    await this.openSuccess();
  }

  /** In place of the form, so that Back does not lead to sending it again. */
  private openSuccess(): Promise<boolean> {
    return this.router.navigate([applyPaths.success], { queryParams: this.query(), replaceUrl: true });
  }

  private say(message: string): Promise<void> {
    return this.toasts.show(message, 'bottom', '', LONG_TOAST_MS);
  }

  private async showProblems(): Promise<void> {
    await this.uiUtil.showToastbyKey('enquiryFormPage.submitValidation');
    this.host.querySelector('uvo-error-line')?.scrollIntoView({ block: 'center' });
  }

  private reportedCourse(): ReportedCourse {
    const { courseId, courseName, intakeLocation, opportunity_id } = this.query();
    return {
      uvoCourseId: courseId,
      uvoCourseName: courseName,
      campusName: intakeLocation,
      courseAvailabilityId: opportunity_id,
    };
  }
}
