import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { StepBack } from '@app/core/base/routing/step-back';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { IonContent } from '@ionic/angular/ion-content';
import { profileReports } from '../reports';

const LOADER_MS = 500;

/** Stands in for the documents while the student has no lead: uploads need a counsellor first. */
@Component({
  selector: 'app-no-lead-err-page',
  imports: [IonContent, MessageView, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header title="" icon="arrow-back" closeLabel="Back" (closed)="stepBack.go()" />
    <ion-content>
      <uvo-message-view
        art="headset"
        title="Need expert advice?"
        action="Get expert advice"
        (acted)="navToEnquire()"
      >
        Our counselors are here to assist you with the document upload process for your application. Reach out
        for personalized support.
      </uvo-message-view>
    </ion-content>
  `,
})
export class NoLeadErrPageComponent {
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  protected readonly stepBack = inject(StepBack);

  ionViewWillEnter(): void {
    void this.uiUtil.showLoader();
    setTimeout(() => void this.uiUtil.hideLoader(), LOADER_MS);
  }

  protected navToEnquire(): void {
    this.analytics.track(profileReports.expertAdvice);
    void openEnquiry(this.router, 'dms_no_lead', { queryParams: { pageType: 'noLeadErrPage' } });
  }
}
