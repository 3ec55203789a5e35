/*
 * Supplies the welcome screen that stands before the questionnaire. The markup lives in its own
 * template file and works on the visit passed in as an input, so the component holds no state
 * beyond a fixed list of texts.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ScreenFrameComponent } from '@app/offer-course/public/results/screen-frame.component';
import {
  DecisionWelcomeComponent,
  NeededScoresComponent,
} from '@app/offer-course/public/results/welcome-texts.component';
import { Picture } from '@app/ui/picture';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { DetailedOffer } from './detailed-offer';

/** Introduces the quick match, or the decision for a matched course. */
@Component({
  selector: 'app-oip-welcome',
  imports: [
    DecisionWelcomeComponent,
    IonButton,
    IonContent,
    IonFooter,
    NeededScoresComponent,
    Picture,
    ScreenFrameComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './oip-welcome.component.html',
  styles: `
    :host {
      display: contents;
    }
    .hero {
      position: relative;
      overflow: hidden;
    }
    uvo-picture {
      width: 100%;
      max-height: 30vh;
    }
  `,
})
export class OipWelcomeComponent {
  /**
   * The same visit object that the page later hands to the questionnaire, so whatever is started
   * from here carries on there.
   */
  readonly flow = input.required<DetailedOffer>();

  /**
   * Plain constants in display order, not translated and not dependent on the course.
   */
  protected readonly scores = [
    'Most recent (or expected) academic scores',
    'English test scores',
    'Admission test scores (if relevant)',
  ];
}
