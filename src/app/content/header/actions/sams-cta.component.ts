/*
 * Runs the footer of a course page for students who apply in the app. Loading asks the backend
 * twice, and the loaded data decides the footer roles. A tap then leads to the offer page, the
 * inbox, the tracker or an application. An application may first show an explanatory popup, then
 * verifies the student, and ends on the enquiry or the intake page. Which of these it is depends
 * on a flag kept from the first response.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { paths } from '@app/core/base/routing/paths';
import { local, session } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { offerQuery } from '@app/courses/public/offer-rules';
import { OfferStart } from '@app/courses/public/offer-start';
import { filter, skip, type Subscription, take, takeUntil } from 'rxjs';
import { CtaControlsComponent } from './cta-controls.component';
import { CtaState } from './cta-state';
import { type FooterRole, samFooter } from './footer-rules';
import { applicationTap, offerInterest } from './reports';

/** The actions of a course page for students who can apply in the app. */
@Component({
  selector: 'app-sams-cta',
  imports: [CtaControlsComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-cta-controls
      [state]="state"
      [footer]="footer()"
      [isWaiting]="!state.isInstitution() && !state.data()"
      (tapped)="goToSamCtaLandingPage($event)"
      (retried)="loadSamHeaderdata()"
    />
  `,
})
export class SamsCtaComponent implements OnInit {
  /** Static, because a refresh of the page can replace this component while the popup is open. */
  private static explainerWait?: Subscription;

  readonly componentData = input.required<ComponentData>();

  protected readonly state = new CtaState(this.componentData);
  private readonly route = this.state.context.route;
  private readonly analytics = inject(AnalyticsService);
  private readonly offerStart = inject(OfferStart);
  private readonly router = inject(Router);
  private readonly uiUtil = inject(UiUtilService);

  /**
   * Stays false when the first request fails on a fresh component, so the application then starts
   * at the intake page.
   */
  private startsWithEnquiry = false;
  /**
   * An institution page gets no footer from here, whatever its data says.
   */
  protected readonly footer = computed(() =>
    this.state.isInstitution() ? [] : samFooter(this.state.data() ?? {}),
  );

  protected readonly goToSamCtaLandingPage = oneAtATime(async (role: FooterRole) => {
    // Any new tap drops the wait of an earlier popup. Otherwise one "Get started" could start two
    // applications.
    SamsCtaComponent.explainerWait?.unsubscribe();
    if (role === 'check' || role === 'decision') return this.loadSamForm();
    // Only the exact text 'true' skips the popup; a missing entry shows it.
    if (role === 'apply')
      return local.get('isApplyPopup') === 'true' ? this.startApplication() : this.explain();
    // After this line only 'view' and 'applied' are left, which are roles that applicationTap()
    // accepts.
    if (role === 'pending') return;
    this.analytics.track(applicationTap(this.route, this.state.course, role));
    if (role === 'view') this.state.steps.navigateToInbox(this.state.data() ?? {});
    else
      await this.router.navigate([paths.tracker], { queryParams: { courseId: this.route.params.courseId } });
  });

  ngOnInit(): void {
    // Removes an intake id left in storage, so that a newly opened page does not begin with an old
    // choice.
    local.remove('intakeAvailabilityId');
    void this.loadSamHeaderdata();
  }

  /** A course page asks twice: the first response says where an application starts, the second fills the footer. */
  protected async loadSamHeaderdata(): Promise<void> {
    const more = { correlation_id: session.get('correlation_id') };
    if (this.state.isInstitution()) return this.state.load('cta', more);
    try {
      this.startsWithEnquiry = (await this.state.ask('sams-cta', more))?.navigateToEnquiryForm === 'Y';
    } catch (error) {
      // Reported but not passed on: the footer can still load without knowing where an application
      // starts.
      reportFailure('Loading the start of the application', error);
    }
    await this.state.load('sams-cta', more);
  }

  private async loadSamForm(): Promise<void> {
    const { course } = this.state;
    const data = this.state.data() ?? {};
    // Taken before the wait, so that leaving during prepareOffer() is noticed and no offer page
    // opens over the next one.
    const hasLeft = this.state.context.watchPage();
    const hasAnswers = await this.state.steps.prepareOffer(course);
    if (await hasLeft()) return;
    // Interest is reported only when there are answers. Without them the offer page still opens,
    // but with isShortList cleared from the query.
    if (hasAnswers) this.analytics.track(offerInterest(this.route, data));
    const query = offerQuery(course, data.completionStatus ?? '');
    await this.offerStart.openOfferPage(hasAnswers ? query : { ...query, isShortList: undefined });
  }

  /** The subject repeats its last value, and other pages feed it too: only a new "Get started" on this page counts. */
  private explain(): Promise<void> {
    // The order of the operators matters. skip(1) drops the repeated value whatever it is; after
    // the filter, a repeated false would already be gone and the first real "Get started" would be
    // skipped. Leaving the page ends the wait through NavigationStart. The subscription also has
    // to exist before the popup opens.
    SamsCtaComponent.explainerWait = this.uiUtil.allowSAMApply
      .pipe(
        skip(1),
        filter(Boolean),
        take(1),
        takeUntil(this.router.events.pipe(filter((event) => event instanceof NavigationStart))),
      )
      .subscribe(() => void this.startApplication());
    return this.uiUtil.openApplyPopup('detailPage');
  }

  /**
   * Reached directly or from the popup. The tap is reported before verification, so it counts even
   * when the student gives up there; an application that begins with an enquiry is not reported
   * here.
   */
  private async startApplication(): Promise<void> {
    if (!this.startsWithEnquiry) this.analytics.track(applicationTap(this.route, this.state.course, 'apply'));
    const MobileAlone = await this.state.verify('SAM');
    if (!MobileAlone) return;
    if (this.startsWithEnquiry) {
      // The enquiry gets the intake details through local storage, while the intake page below
      // gets the same details as query parameters.
      local.set('sams_intake_payload', JSON.stringify(this.intakeQuery()));
      const queryParams = { MobileAlone, pageType: 'samEnquiry' };
      await openEnquiry(this.router, 'sam_intake_selection', { queryParams });
      return;
    }
    // The message is sent before the navigation, and only for the result 'EmailMobile'; other
    // truthy results go straight to the intake page.
    if (MobileAlone === 'EmailMobile') this.uiUtil.welcomeMessage.next('EmailMobile');
    await this.router.navigate([paths.intake], { queryParams: this.intakeQuery() });
  }

  /**
   * Facts about the course come from the state, the list and recommendation details from the
   * page's query. Both routes of an application use this record, so a renamed key affects both.
   */
  private intakeQuery(): Record<string, string | boolean | undefined> {
    const { course } = this.state;
    const { query } = this.route;
    return {
      activity_name: String(course.isShortList),
      courseId: course.uvoCourseId,
      opportunity_id: course.opportunityId,
      uvo_provider_id: course.uvoInstitutionId,
      list_id: query.listId,
      list_type_id: query.listTypeId,
      isAdvertiserFlag: course.isAdvertiserFlag,
      algorithm_name: query.algorithmName,
      recommended_position: query.recommendedPosition,
      courseName: course.uvoCourseTitle,
    };
  }
}
