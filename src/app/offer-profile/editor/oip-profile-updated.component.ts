/*
 * Thanks the student after a profile update and offers two ways on. Closing the frame navigates to
 * the discover page from here, while the button only emits an event and leaves the return to the
 * profile to the parent.
 */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { Router } from '@angular/router';
import { paths } from '@app/core/base/routing/paths';
import { OutcomeComponent } from '@app/offer-course/public/results/outcome.component';
import { ScreenFrameComponent } from '@app/offer-course/public/results/screen-frame.component';
import { IonButton } from '@ionic/angular/ion-button';

/**
 * The success screen of the detailed offer has the same selector. Angular matches selectors
 * against each component's own imports, so the two don't clash as long as no component imports
 * both.
 */
@Component({
  selector: 'app-oip-success-from-profile',
  imports: [IonButton, OutcomeComponent, ScreenFrameComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  template: `
    <app-screen-frame closeId="profileOipThankYou-closeBtn" (closed)="goToDiscover()">
      <app-outcome
        class="short"
        art="tick"
        heading="Thank you for updating your profile"
        headingId="profileOipThankYou-title"
      >
        <p id="profileOipThankYou-desc">
          The more information you provide, the easier it becomes to match you with the perfect course
          recommendations.
        </p>
      </app-outcome>
      <ion-button id="profileOipThankYou-returnToYourProfileBtn" (click)="close.emit()">
        Return to your profile
      </ion-button>
    </app-screen-frame>
  `,
})
export class OipProfileUpdatedComponent {
  private readonly router = inject(Router);

  /**
   * Carries no value; the editor page answers it by calling closepage() on its editor.
   */
  readonly close = output<void>();

  protected goToDiscover(): void {
    void this.router.navigate([paths.discover]);
  }
}
