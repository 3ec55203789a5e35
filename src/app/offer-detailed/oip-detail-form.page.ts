/*
 * Hosts the quick match's questionnaire and swaps between its welcome, form, success and failure
 * screens. A single DetailedOffer holds the state; the template reads its face and hands the same
 * object to whichever screen is showing, so the screens share answers and results without talking
 * to each other. Slides that the questionnaire doesn't draw itself come back through the "own"
 * template, which draws either the start date notice or a closing slide.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { paths } from '@app/core/base/routing/paths';
import { UiUtilService } from '@app/core/ui-util.service';
import { injectVisit } from '@app/offer-course/public/engine/visits';
import { ClosingSlideComponent } from '@app/offer-course/public/offer/closing-slide.component';
import { OipFailureComponent } from '@app/offer-course/public/results/oip-failure.component';
import { QuestionnaireComponent } from '@app/offer-course/public/slides/questionnaire.component';
import { SlideHeadingDirective } from '@app/offer-course/public/slides/slide-heading.directive';
import { DetailedOffer } from './detailed-offer';
import { OipSuccessFromProfileComponent } from './oip-success-from-profile.component';
import { OipWelcomeComponent } from './oip-welcome.component';

/** The questionnaire of the quick match: all qualification questions, or the last steps to an offer for a match. */
@Component({
  selector: 'app-oip-detail-form',
  imports: [
    ClosingSlideComponent,
    OipFailureComponent,
    OipSuccessFromProfileComponent,
    OipWelcomeComponent,
    QuestionnaireComponent,
    SlideHeadingDirective,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let flow = visit();
    @switch (flow.face()) {
      @case ('welcome') {
        <app-oip-welcome [flow]="flow" />
      }
      @case ('success') {
        <app-oip-success-from-profile [flow]="flow" />
      }
      @case ('failure') {
        <app-oip-failure [flow]="flow" [isDetailedForm]="true" />
      }
      @case ('form') {
        <app-questionnaire [engine]="flow" [ownSlide]="own" [canLeave]="true" />
      }
    }
    <ng-template #own let-slide>
      @if (slide.kind === 'notice') {
        <div class="uvo-text">
          <h1 appSlideHeading>When would you like to start this course?</h1>
          <p>
            If you do not see your preferred start date above then {{ flow.course.institutionName }} has not
            set up eligibility rules for this start date yet.
            <button type="button" class="uvo-link" (click)="flow.gotoEnquire()">
              speak to your counsellor
            </button>
            to get specific advice on this course.
          </p>
        </div>
      } @else {
        <app-closing-slide [flow]="flow" [slide]="slide" />
      }
    </ng-template>
  `,
})
export class OipDetailFormPage {
  private readonly uiUtil = inject(UiUtilService);

  /**
   * DetailedOffer calls inject() in its field initialisers, so it can't be built outside an
   * injection context. That is why the visit is given a factory and not a finished object.
   */
  protected readonly visit = injectVisit(paths.offerDetailForm, (query) => new DetailedOffer(query));

  /**
   * Ionic calls this on every entry, also when it brings back a page that it kept alive, where
   * ngOnInit would not run again. The tab highlight is therefore right after each return.
   */
  ionViewWillEnter(): void {
    this.uiUtil.setVisibleTabActive('zipway');
  }
}
