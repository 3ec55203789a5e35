import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';

/** The end of a list: loads the next page when it comes near. */
@Component({
  selector: 'app-more-rows',
  imports: [IonInfiniteScroll, IonInfiniteScrollContent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-infinite-scroll #trigger threshold="10%" (ionInfinite)="loadMore(trigger)">
      <ion-infinite-scroll-content loadingSpinner="circular" aria-hidden="true" />
    </ion-infinite-scroll>
  `,
})
export class MoreRows {
  readonly list = input.required<{ loadMore(): Promise<void> }>();

  protected async loadMore(trigger: IonInfiniteScroll): Promise<void> {
    await this.list().loadMore();
    await trigger.complete();
  }
}
