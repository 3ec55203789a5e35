/*
 * Lays an institution's gallery entries out as a slider of cards and plays the one that is tapped.
 * The entries pass through `cardsOf`, which can drop one or turn one into two, so the index a card
 * hands to `playVideo` counts cards and not backend entries.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { Slider } from '@app/ui/slider';
import type { GalleryTab } from '@wire/detail-tabs';
import { injectPageRoute } from '../../page-route';
import type { TabEntry } from '../tab-entry';
import { MediaCardComponent } from './media-card.component';
import { cardsOf } from './video-cards';
import { VideoPlayback } from './video-playback';

/** The pictures and videos of an institution. */
@Component({
  selector: 'app-media-gallery',
  imports: [MediaCardComponent, Slider],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-slider data-no-swipe>
      @for (card of cards(); track $index) {
        <app-media-card
          class="swiper-slide"
          [id]="'institutionDetail-gallery' + $index"
          [item]="card"
          (played)="playVideo($index)"
        />
      }
    </uvo-slider>
  `,
  styles: `
    :host {
      --uvo-tile-width: 236px;
    }
  `,
})
export class MediaGalleryComponent {
  readonly componentData = input.required<TabEntry<GalleryTab>>();

  private readonly route = injectPageRoute();
  /**
   * Created in a field initializer because its own fields call `inject()`, which throws outside an
   * injection context.
   */
  private readonly playback = new VideoPlayback();

  protected readonly cards = computed(() => cardsOf(this.componentData().componentRespData.data));
  /**
   * Hands over the same `cards()` that the template numbered, so the index still fits.
   */
  protected readonly playVideo = oneAtATime((index: number) =>
    this.playback.play(this.cards(), index, {
      moduleType: this.componentData().moduleType,
      institutionId: this.route.params.institutionId,
    }),
  );
}
