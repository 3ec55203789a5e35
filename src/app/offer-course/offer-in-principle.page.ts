/*
 * Shows one of four screens for a course check, chosen by `flow.face()`, and hands each of them
 * the same `CourseOffer`. The flow holds the state, so a screen changes when the face does and not
 * by navigation. For the form, the questionnaire also receives two templates from here: the
 * closing slide, and a note about start dates whose wording depends on whether there are any
 * intakes.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { paths } from '@app/core/base/routing/paths';
import { UiUtilService } from '@app/core/ui-util.service';
import { CourseOffer } from './course-offer';
import { OipSuccessComponent } from './oip-success.component';
import { OipWelcomeComponent } from './oip-welcome.component';
import { injectVisit } from './public/engine/visits';
import { ClosingSlideComponent } from './public/offer/closing-slide.component';
import { OipFailureComponent } from './public/results/oip-failure.component';
import { QuestionnaireComponent } from './public/slides/questionnaire.component';

/** The eligibility check for one course. */
@Component({
  selector: 'app-offer-in-principle',
  imports: [
    ClosingSlideComponent,
    OipFailureComponent,
    OipSuccessComponent,
    OipWelcomeComponent,
    QuestionnaireComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let flow = visit();
    @switch (flow.face()) {
      @case ('welcome') {
        <app-oip-welcome [flow]="flow" />
      }
      @case ('success') {
        <app-oip-success [flow]="flow" />
      }
      @case ('failure') {
        <app-oip-failure [flow]="flow" />
      }
      @case ('form') {
        <app-questionnaire [engine]="flow" [ownSlide]="closing" [intakeNote]="note" />
      }
    }
    <ng-template #closing let-slide><app-closing-slide [flow]="flow" [slide]="slide" /></ng-template>
    <ng-template #note>
      <p class="uvo-note">
        <span>
          If you do not see your preferred start date above then {{ flow.course.institutionName }} has not set
          up eligibility rules for this start date yet.
          @if (!flow.hasNoIntakes()) {
            Either select another start date to check or
          }
          <button type="button" class="uvo-link" (click)="flow.gotoEnquire()">
            {{ flow.hasNoIntakes() ? 'speak to your counsellor' : 'speak to a counsellor' }}
          </button>
          to get specific advice on this course.
        </span>
      </p>
    </ng-template>
  `,
})
export class OfferInPrinciplePage {
  private readonly uiUtil = inject(UiUtilService);

  /**
   * Read as a function in the template, which binds the result once as `flow`. The callback is
   * what builds a `CourseOffer` from the query.
   */
  protected readonly visit = injectVisit(paths.offer, (query) => new CourseOffer(query));

  /**
   * Ionic calls this on each entry, also when it returns to a page it kept alive. `ngOnInit` would
   * run only once, leaving the wrong tab marked after coming back.
   */
  ionViewWillEnter(): void {
    this.uiUtil.setVisibleTabActive('offer-in-principle');
  }
}
