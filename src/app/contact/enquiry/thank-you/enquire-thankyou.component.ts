import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { type Params, Router, type Routes } from '@angular/router';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { paths, routeTo } from '@app/core/base/routing/paths';
import { StepBack } from '@app/core/base/routing/step-back';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { PopupHeader } from '@app/ui/popup-header';
import { SunObject } from '@app/ui/sun-object';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { injectHandOver } from '../enquiry-hand-over';
import { ChatCountdown } from './chat-countdown';
import { type CardTarget, IN_TOUCH, type ThankYouCard, thankYouPlan } from './thank-you-plan';
import { cardReport, scholarshipCloseReport } from './thank-you-reports';

/** Thanks for an enquiry, with next steps that depend on where the form was opened. */
@Component({
  selector: 'app-enquire-thankyou',
  imports: [ChatCountdown, IonButton, IonContent, PopupHeader, SunObject],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './enquire-thankyou.component.html',
  styles: `
    .page {
      display: grid;
      align-content: center;
      gap: var(--uvo-space-3);
      min-height: 100%;
      padding: var(--uvo-space-4) var(--uvo-gutter) var(--uvo-space-6);
    }
    .thanks {
      display: grid;
      justify-items: center;
      gap: var(--uvo-space-3);
      margin-bottom: var(--uvo-space-3);
      text-align: center;
    }
    section {
      display: grid;
      gap: var(--uvo-space-2);
      padding: var(--uvo-space-4);
    }
    h1 {
      font: var(--uvo-text-section);
    }
    h2 {
      font: var(--uvo-text-card);
    }
    p {
      color: var(--uvo-ink-2);
    }
    section ion-button {
      min-height: 44px;
      margin-top: var(--uvo-space-1);
    }
  `,
})
export class EnquireThankyouComponent {
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly router = inject(Router);
  private readonly stepBack = inject(StepBack);

  private readonly handOver = injectHandOver();
  private readonly source = local.get('fromPageName');
  private readonly institutionName = this.handOver.institutionName ?? '';
  private readonly scholarshipInstitution = local.get('schlorshipUniversity') ?? '';

  protected readonly leadsToChat = this.source === 'p2p_chat_page';
  protected readonly plan = thankYouPlan({
    source: this.source,
    hasOffers: local.get('oipCountryEnabled') === 'Y',
    isStarted: !['YET_TO_START', 'SUMMARY'].includes(local.get('completionStatus') ?? ''),
    hasLead: local.get('hasOrlixAppLead') !== 'N',
    institutionName: this.institutionName,
    scholarshipInstitution: this.scholarshipInstitution,
  });
  protected readonly body = this.plan?.body ?? IN_TOUCH;

  protected readonly open: Record<CardTarget, () => Promise<unknown>> = {
    courseList: () => this.router.navigateByUrl(paths.courseList),
    institutionCourses: () =>
      this.router.navigate(
        routeTo.omniResults(this.handOver.uvo_provider_id, this.institutionName, 'institutionCourses'),
      ),
    scholarshipSearch: () =>
      this.router.navigate(routeTo.omniResults('allData', this.scholarshipInstitution, 'scholarship')),
    documents: () => this.uiUtil.navigateToProfilePage(),
    quickMatch: () => this.router.navigateByUrl(paths.quickMatch),
    intake: () =>
      this.router.navigate([paths.intake], { queryParams: local.readJson<Params>('sams_intake_payload') }),
  };

  protected readonly follow = oneAtATime((card: ThankYouCard) => {
    this.analytics.track(cardReport(card, this.source));
    return this.open[card.target]();
  });

  constructor() {
    // The student is a lead now, which the chat and the documents ask for. The plan above goes by the state before.
    void this.analytics.refreshFlags();
  }

  protected backbtn(): void {
    if (this.source === 'scholarship') this.analytics.track(scholarshipCloseReport);
    this.stepBack.go();
  }
}

export const EnquireThankyouModule: Routes = [{ path: '', component: EnquireThankyouComponent }];
