/*
 * Shows one of two success screens for a finished visit and reports that it was seen. The kind
 * stored by the flow decides: "DQ" shows the eligible screen for an issued offer, and any other
 * kind thanks the student for the completed profile. The buttons call back into the flow, which
 * does the navigation.
 */
import { ChangeDetectionStrategy, Component, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { AdjustTokens } from '@app/core/tracking/attribution/adjust-tokens';
import { EligibleComponent } from '@app/offer-course/public/results/eligible.component';
import { OutcomeComponent } from '@app/offer-course/public/results/outcome.component';
import { ScreenFrameComponent } from '@app/offer-course/public/results/screen-frame.component';
import { IonButton } from '@ionic/angular/ion-button';
import type { DetailedOffer } from './detailed-offer';

/** The profile is complete, or an offer was issued. */
@Component({
  selector: 'app-oip-success-from-profile',
  imports: [EligibleComponent, IonButton, OutcomeComponent, ScreenFrameComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  template: `
    @if (flow().successtxtfor() === 'DQ') {
      <app-eligible
        referralSource="Tivrel"
        [closeText]="'oipDetailsForm.moreMatchedCourses' | translate"
        [flow]="flow()"
      />
    } @else {
      <app-screen-frame (closed)="flow().goHome()">
        <app-outcome class="short" art="tick" [heading]="'oipDetailsForm.successThanksTitle' | translate">
          <p>{{ 'oipDetailsForm.successText' | translate }}</p>
        </app-outcome>
        <ion-button (click)="flow().closeScreen()">{{
          'oipDetailsForm.findMatchedCourses1' | translate
        }}</ion-button>
      </app-screen-frame>
    }
  `,
})
export class OipSuccessFromProfileComponent implements OnInit {
  readonly flow = input.required<DetailedOffer>();

  /**
   * Required inputs have no value yet in the constructor, so the reports wait for this hook. The
   * page view is recorded only for "COMPLETED" visits, whereas the attribution event is sent for
   * both screens, once each time the component is created.
   */
  ngOnInit(): void {
    const { reports, query } = this.flow();
    if (query.form_type === 'COMPLETED') reports.pageViewed('OIP submission screen', 'OIP submission screen');
    reports.analytics.track({ attribution: AdjustTokens.tivrel_short });
  }
}
