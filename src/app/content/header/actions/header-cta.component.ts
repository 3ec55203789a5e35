/*
 * Shows the buttons of an institution page, and the footer of a course page whose student applies
 * by enquiry. On creation it loads the data into a shared state object; the footer roles are
 * computed from that data, and a successful load is followed by the view reports. A tapped role
 * leads to the enquiry, the inbox or the offer pre-check. The institution button skips the roles
 * and calls the enquiry directly, so both ways in meet in one method.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { routeTo } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { IonButton } from '@ionic/angular/ion-button';
import { PageSlots } from '../../pages/page-slots';
import { CtaControlsComponent } from './cta-controls.component';
import { CtaState, REPORT_DELAY_MS } from './cta-state';
import { ctaFooter, type FooterRole } from './footer-rules';
import { OfferPreCheck } from './offer-pre-check';
import { courseOpened, courseViewed, enquiryStarted, institutionViewed } from './reports';

/** The actions of an institution page, and of a course page for students who can't apply in the app. */
@Component({
  selector: 'app-header-cta',
  imports: [CtaControlsComponent, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-cta-controls [state]="state" [footer]="footer()" (tapped)="act($event)" (retried)="load()" />
    @if (state.isInstitution() && !state.failed()) {
      <div class="row">
        @if (state.data(); as data) {
          @if (data.enquireCta && !data.isOipableFlag) {
            <ion-button class="uvo-secondary" (click)="searchResult()">View all courses</ion-button>
          }
          <ion-button (click)="enquire('institution-profile')">{{
            'headerPage.applyWithUvo' | translate
          }}</ion-button>
        } @else {
          <span class="uvo-bone"></span>
          <span class="uvo-bone"></span>
        }
      </div>
    }
  `,
  styles: `
    .row {
      display: flex;
      flex-wrap: wrap-reverse;
      gap: var(--uvo-space-2);
      padding: var(--uvo-space-4) var(--uvo-gutter) 0;
    }
    ion-button {
      flex: 1 1 auto;
      --padding-start: 12px;
      --padding-end: 12px;
    }
    .uvo-bone {
      flex: 1;
      height: 52px;
      margin: 0;
      border-radius: var(--uvo-radius-full);
    }
  `,
})
export class HeaderCtaComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  /**
   * Gets the input signal itself and not its value, because a required input cannot be read yet
   * while the fields are initialised.
   */
  protected readonly state = new CtaState(this.componentData);
  private readonly route = this.state.context.route;
  private readonly preCheck = new OfferPreCheck(this.state.context);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly slots = inject(PageSlots);

  /**
   * Until data has arrived the rules get an empty object; its missing enquireCta keeps 'apply' out
   * of the footer.
   */
  protected readonly footer = computed(() => ctaFooter(this.state.data() ?? {}));

  protected readonly act = oneAtATime(async (role: FooterRole) => {
    const data = this.state.data() ?? {};
    // The empty page type marks an enquiry from a course; the institution button passes
    // 'institution-profile' instead.
    if (role === 'apply') await this.enquire('');
    else if (role === 'view') this.state.steps.navigateToInbox(data);
    else if (role !== 'pending') await this.preCheck.oipCheck(this.state.course, data);
  });

  /**
   * Verification comes first: a falsy result ends the enquiry before anything is reported or
   * opened. Otherwise the result travels on to the enquiry step as MobileAlone.
   */
  protected readonly enquire = oneAtATime(async (pageType: 'institution-profile' | '') => {
    const MobileAlone = await this.state.verify(this.componentData().pageName);
    if (!MobileAlone) return;
    this.analytics.track(enquiryStarted(this.route, this.state.data() ?? {}));
    const source = pageType ? 'institution_profile_apply_with_uvo' : 'course_apply_with_uvo';
    await this.state.steps.enquire(source, this.state.course, { MobileAlone, pageType });
  });

  ngOnInit(): void {
    // A shared link that was waiting for sign-in has arrived.
    local.remove('adjustURL');
    void this.load();
  }

  /**
   * Also runs on a retry, so the view is reported after whichever load brings the data.
   */
  protected async load(): Promise<void> {
    await this.state.load('cta');
    this.reportView();
  }

  protected searchResult(): void {
    const { uvoInstitutionId, institutionName } = this.state.course;
    void this.router.navigate(
      routeTo.omniResults(uvoInstitutionId, institutionName || ' ', 'institutionCourses'),
    );
  }

  private reportView(): void {
    const data = this.state.data();
    // Nothing is reported without data, nor by an instance that is not the first in the 'actions'
    // slot, so a page with several of them is not counted more than once.
    if (!data || !this.slots.isFirst('actions')) return;
    if (this.componentData().moduleType !== 'course')
      return this.analytics.track(institutionViewed(this.route, data));
    // The two or three opening reports go out at once, the view report after REPORT_DELAY_MS. The
    // timer keeps the data read above, so a later load does not change what it sends.
    for (const report of courseOpened(this.route)) this.analytics.track(report);
    setTimeout(() => this.analytics.track(courseViewed(this.route, data)), REPORT_DELAY_MS);
  }
}
