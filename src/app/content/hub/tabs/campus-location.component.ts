/*
 * Shows the campuses as a row of cards and a map for the card in the centre. Each campus becomes
 * address lines and a map URL once, when the tab data arrives. The slider reports the index of its
 * slide into `active`, and the template uses that index both to choose the map and to highlight
 * the card.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { BaseService } from '@app/core/base/configuration/base.service';
import { Slider } from '@app/ui/slider';
import { environment } from '@environments/environment';
import type { CampusesTab } from '@wire/detail-tabs';
import type { TabEntry } from '../tab-entry';
import { addressLines, mapUrl } from './campus-address';

/** One address card for each campus, under a map of the one in the centre. */
@Component({
  selector: 'app-campus-location',
  imports: [Slider],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { id: 'CourseDetail-location' },
  template: `
    @if (campuses()[active()]; as campus) {
      @if (campus.map) {
        <img id="location-img" [src]="campus.map" [alt]="'Map of ' + campus.name + campus.street" />
      }
    }
    <uvo-slider data-no-swipe [options]="options" (slide)="active.set($event)">
      @for (campus of campuses(); track $index) {
        <address
          class="swiper-slide uvo-card"
          [id]="'location-adress' + $index"
          [class.active]="$index === active()"
        >
          <strong [id]="'location-campusName' + $index">{{ campus.name }}</strong>
          <span [id]="'location-street' + $index">{{ campus.street }}</span>
          <span [id]="'location-state' + $index">{{ campus.state }}</span>
        </address>
      }
    </uvo-slider>
  `,
  styles: `
    img {
      display: block;
      width: calc(100% - 2 * var(--uvo-gutter));
      height: min(300px, 40vh);
      margin: 0 auto var(--uvo-space-2);
      border-radius: var(--uvo-radius-card);
      object-fit: cover;
      background: var(--uvo-fill);
    }
    address.swiper-slide {
      display: grid;
      align-content: start;
      width: 70%;
      height: auto;
      margin-block: var(--uvo-space-1) var(--uvo-space-3);
      padding: var(--uvo-space-4);
      font: var(--uvo-text-small);
    }
    address.swiper-slide:only-child {
      width: 85%;
    }
    .active {
      color: var(--uvo-surface);
      background: var(--uvo-navy-900);
    }
  `,
})
export class CampusLocationComponent {
  readonly componentData = input.required<TabEntry<CampusesTab>>();

  private readonly mapKey = inject(BaseService).geoLocationApiKey;

  /**
   * The card in the centre is the active one, so `slideToClickedSlide` lets a tap on a card at the
   * side change the map too.
   */
  protected readonly options = {
    slidesPerView: 'auto' as const,
    centeredSlides: true,
    slideToClickedSlide: true,
    spaceBetween: 15,
  };
  /**
   * An index into `campuses`. The first campus is active until the slider reports another slide.
   */
  protected readonly active = signal(0);
  /**
   * URLs are built for all campuses, but the template has one image, so a map is requested when
   * its campus becomes active. An empty URL leaves the image out. The name already ends in a comma
   * and a space, which is why the alt text can add the street directly: 'Map of City, Leeds'.
   */
  protected readonly campuses = computed(() =>
    this.componentData().componentRespData.data.map((campus) => ({
      ...addressLines(campus),
      map: mapUrl(campus, environment.staticMapUrl, this.mapKey),
    })),
  );
}
