import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectClose } from '@app/core/base/overlay/popups';
import { ChoiceBadge } from '@app/ui/choice-badge';
import { IonButton } from '@ionic/angular/ion-button';

@Component({
  selector: 'app-swipe-help',
  imports: [ChoiceBadge, IonButton],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="uvo-popup-body">
      <h3 aria-level="2">
        <uvo-choice-badge side="right" />Swipe right to shortlist if you like the course.
      </h3>
      <h3 aria-level="2">
        <uvo-choice-badge side="left" />Swipe left to skip the course that you're not interested
      </h3>
      <ion-button (click)="closeWith()">Okay, got it</ion-button>
    </div>
  `,
  styles: `
    h3 {
      display: grid;
      grid-template-columns: auto 1fr;
      align-items: center;
      gap: var(--uvo-space-3);
    }
  `,
})
export class SwipeHelpComponent {
  readonly closeWith = injectClose<undefined>();
}
