/*
 * Introduces the check before any question is asked, passing the course's flow and a fixed list of
 * the scores to have ready to its template. It keeps no state of its own.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { CourseOffer } from './course-offer';
import { ScreenFrameComponent } from './public/results/screen-frame.component';
import { DecisionWelcomeComponent, NeededScoresComponent } from './public/results/welcome-texts.component';

/** Introduces the check for one course. */
@Component({
  selector: 'app-oip-welcome',
  imports: [DecisionWelcomeComponent, IonButton, NeededScoresComponent, ScreenFrameComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  templateUrl: './oip-welcome.component.html',
})
export class OipWelcomeComponent {
  readonly flow = input.required<CourseOffer>();

  /**
   * Protected and not private, because Angular templates can't read private members.
   */
  protected readonly scores = [
    'Most recent (or predicted) academic scores',
    'English language scores',
    'Admission test scores (if relevant)',
  ];
}
