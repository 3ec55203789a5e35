import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

/** What a picture card shows until its content is there. */
@Component({
  selector: 'uvo-waiting-card',
  imports: [IonSkeletonText],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true', style: 'display: contents' },
  template: `
    <ion-skeleton-text animated class="picture" />
    <div class="uvo-tile-text">
      <ion-skeleton-text animated />
      <ion-skeleton-text animated style="width: 60%" />
    </div>
  `,
  styles: `
    ion-skeleton-text {
      height: 16px;
      margin: 2px 0;
    }
    .picture {
      aspect-ratio: 8 / 5;
      height: auto;
      margin: 0;
      border-radius: 0;
    }
  `,
})
export class WaitingCard {}
