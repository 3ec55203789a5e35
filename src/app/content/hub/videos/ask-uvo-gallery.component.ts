/*
 * Shows a slider of video cards with the question of the active card above it, and reports what is
 * played. The cards are derived from the tab content, and the slider options from the number of
 * cards. The slider writes its position to `active`, which selects the question. A tap on a card
 * runs `playVideo`, which waits for the playback and then sends the analytics events with the
 * share that was watched.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { Slider } from '@app/ui/slider';
import type { GalleryTab } from '@wire/detail-tabs';
import { injectPageRoute } from '../../page-route';
import { MediaCardComponent } from './media-card.component';
import { cardsOf } from './video-cards';
import { VideoPlayback } from './video-playback';

const { screen } = AnalyticsConstants;

/**
 * A module type that is not listed here falls back to 'Askuvo'. The id goes on the host and also
 * starts the id of each slide, as in 'courseDetailAskUvo-slide0'.
 */
const ID_BY_MODULE_TYPE: Partial<Record<string, string>> = {
  institution: 'institutionDetailAskUvo',
  course: 'courseDetailAskUvo',
  articleDetail: 'articleDetailAskUvo',
  homepage: 'homePageAskUvo',
};

/** Videos in which institutions answer students' questions, under the question of the one in the centre. */
@Component({
  selector: 'app-ask-uvo-gallery',
  imports: [MediaCardComponent, Slider],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[id]': 'askUvoId()' },
  template: `
    @if (cards()[active()]?.question; as question) {
      <p>"{{ question }}"</p>
    }
    <uvo-slider data-no-swipe [options]="options()" (slide)="active.set($event)">
      @for (card of cards(); track $index) {
        <app-media-card
          class="swiper-slide"
          [id]="askUvoId() + '-slide' + $index"
          [item]="card"
          (played)="playVideo($index)"
        />
      }
    </uvo-slider>
  `,
  styles: `
    p {
      display: grid;
      place-content: center;
      min-height: 2lh;
      padding-inline: var(--uvo-gutter);
      font: var(--uvo-text-card);
      text-align: center;
      color: var(--uvo-navy-900);
    }
    app-media-card.swiper-slide {
      display: flex;
      width: min(10.375rem, var(--uvo-tile-max-width));
      height: auto;
      margin-block: var(--uvo-space-2) var(--uvo-space-3);
    }
  `,
})
export class AskUvoGalleryComponent {
  /**
   * Asks for less than a full `TabEntry`: the module data and the gallery content are enough.
   */
  readonly componentData = input.required<ComponentData & { componentRespData: GalleryTab }>();

  private readonly route = injectPageRoute();
  private readonly playback = new VideoPlayback();
  private readonly analytics = inject(AnalyticsService);

  protected readonly askUvoId = computed(
    () => ID_BY_MODULE_TYPE[this.componentData().moduleType] ?? 'Askuvo',
  );
  protected readonly cards = computed(() => cardsOf(this.componentData().componentRespData.data));
  /**
   * Starts on the second card, so that the centred one has a neighbour on both sides when there
   * are three or more. Five cards give 1 and a single card gives 0. No cards give -1, an index
   * that finds no card and so shows no question.
   */
  protected readonly options = computed(() => ({
    slidesPerView: 'auto' as const,
    centeredSlides: true,
    spaceBetween: 12,
    initialSlide: Math.min(1, this.cards().length - 1),
  }));
  /**
   * Follows the slider, but returns to the initial slide whenever the cards change, since an old
   * index could point past the end of a new list.
   */
  protected readonly active = linkedSignal(() => this.options().initialSlide);

  protected readonly playVideo = oneAtATime(async (index: number) => {
    const { moduleType } = this.componentData();
    // Read before the wait, so the events describe the card that was tapped even if the data
    // changes during playback.
    const card = this.cards()[index];
    const { institutionId } = this.route.query;
    // The events below need `watched`, so none of them is sent until the playback has ended. The
    // institution id passed here is that of the page; the record below carries the one that
    // answered the question.
    const watched = await this.playback.play(this.cards(), index, { moduleType, institutionId });
    if (moduleType === 'discover')
      this.analytics.uxCamEventLogging(UxCamEvents.ask_uvo_video_clicked, {
        answered_by: card?.answeredInstitution,
      });
    // The dashboards know these two events without a page name.
    const record = {
      pageName: '',
      actionType: 'Interaction',
      videoViewedPercentage: watched,
      uvoInstitutionId: card?.answeredInstitutionId,
    };
    // One record goes out under both event types, without waiting for either to arrive.
    for (const eventType of [ClickStreamEventTypes.VideoPlayed, ClickStreamEventTypes.VideoAppeared])
      void this.analytics.eventLogInMP(record, screen.ask_Uvo, eventType);
  });

  constructor() {
    // Counts a view when the component is created. Inside the tab slider that is when its tab
    // first becomes current, and returning to the tab doesn't count again.
    this.analytics.screenView(screen.ask_Uvo);
  }
}
