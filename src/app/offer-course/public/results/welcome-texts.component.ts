import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { OfferCourse } from '../offer/offer-course';
import { OutcomeComponent } from './outcome.component';

const ARTS = ['school', 'speech', 'clipboard'];

/** What the student should have at hand: academic, English and admission scores. */
@Component({
  selector: 'app-needed-scores',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-card uvo-rows', role: 'list', style: 'display: block; align-self: stretch' },
  template: `
    @for (text of texts(); track text) {
      <div role="listitem">
        <img alt="" width="32" height="32" [src]="'assets/art/' + arts[$index] + '.svg'" />{{ text }}
      </div>
    }
  `,
})
export class NeededScoresComponent {
  readonly texts = input.required<readonly string[]>();
  protected readonly arts = ARTS;
}

/** The welcome of a student whose answers are complete. */
@Component({
  selector: 'app-decision-welcome',
  imports: [OutcomeComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  template: `
    <app-outcome art="rocket" heading="Get a decision">
      <p>
        Based on your academic profile, <b>{{ course().institutionName }}</b> has indicated it would be
        interested to give you an, in principle, offer for <b>{{ course().courseName }}</b> today.
      </p>
      <p>
        This offer in principle doesn’t commit you to applying and we always recommend speaking to a
        counsellor to get a full view of your options. However, it does mean that Uvo will tivrel the
        application with the institution to ensure the process is as simple as possible and give you maximum
        chances of success.
      </p>
    </app-outcome>
  `,
})
export class DecisionWelcomeComponent {
  readonly course = input.required<OfferCourse>();
}
