/*
 * Shows the success screen in one of two forms and reports the page view. While `successtxtfor()`
 * is SQ, the student is invited to go on to the detailed questions through `summaryToDet()`;
 * otherwise the eligible screen is shown. The template follows that value as it changes, but the
 * report is sent once, when the component is created.
 */
import { ChangeDetectionStrategy, Component, input, type OnInit } from '@angular/core';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AdjustTokens } from '@app/core/tracking/attribution/adjust-tokens';
import { IonButton } from '@ionic/angular/ion-button';
import type { CourseOffer } from './course-offer';
import { EligibleComponent } from './public/results/eligible.component';
import { OutcomeComponent } from './public/results/outcome.component';
import { ScreenFrameComponent } from './public/results/screen-frame.component';

const { screen } = AnalyticsConstants;

/** The summary has matched, or an offer was issued. */
@Component({
  selector: 'app-oip-success',
  imports: [EligibleComponent, IonButton, OutcomeComponent, ScreenFrameComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  template: `
    @if (flow().successtxtfor() === 'SQ') {
      <app-screen-frame heading="Get a decision" [closable]="false">
        <app-outcome art="rocket" heading="Great progress">
          <p>
            Based on your answers, you meet the basic eligibility requirements to apply for an immediate
            decision today. Complete a few more detailed questions to receive an immediate answer from
            {{ flow().course.institutionName }} that will shortcut your route to an application with Uvo.
          </p>
          <p>
            You’ll now get some more questions with the opportunity to review what you’ve already entered.
            We’ve saved data to your profile so you won’t need to enter this every time.
          </p>
        </app-outcome>
        <ion-button (click)="flow().summaryToDet()">CONTINUE</ion-button>
      </app-screen-frame>
    } @else {
      <app-eligible closeText="CLOSE" referralSource="oipSuccess" [flow]="flow()" />
    }
  `,
})
export class OipSuccessComponent implements OnInit {
  readonly flow = input.required<CourseOffer>();

  /**
   * A required input can't be read in the constructor, where Angular throws, so the report waits
   * until the flow is set.
   */
  ngOnInit(): void {
    const { reports, successtxtfor } = this.flow();
    // `successtxtfor` was taken off the flow and is called without it, so it must stay a signal or
    // another function that doesn't rely on `this`.
    const [page, source] =
      successtxtfor() === 'SQ'
        ? [screen.Post_Summary_page, 'Post Summary page']
        : [screen.Post_detail_page, 'Post detail page'];
    // Both calls must describe the same page, which is why the screen and its source are picked
    // together as a pair: SQ gives the post summary page, anything else the post detail page.
    reports.analytics.track({ screen: page, attribution: AdjustTokens.tivrel_long });
    reports.pageViewed(page, source);
  }
}
