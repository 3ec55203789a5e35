import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import type { Swiper, SwiperOptions } from 'swiper/types';
import { idle } from './idle';
import { prefersReducedMotion } from './reduced-motion';

/** Cards of their own width that run off the right edge. */
const CARDS: SwiperOptions = { slidesPerView: 'auto', spaceBetween: 12, slidesOffsetAfter: 20 };

/** By list: the slide that was in view when its slider was last seen. */
const places = new Map<string, number>();

/**
 * Slides its children, each marked with the class "swiper-slide". The first ones render at once; Swiper is loaded
 * lazily with the first page that shows a slider.
 */
@Component({
  selector: 'uvo-slider',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div #frame class="swiper" [class.uvo-cards]="!options()">
      <div class="swiper-wrapper"><ng-content /></div>
    </div>
  `,
  styleUrl: './slider.css',
  // The slides are the caller's elements, so the styles must reach them.
  encapsulation: ViewEncapsulation.None,
})
export class Slider {
  /** Options that replace the defaults for cards. */
  readonly options = input<SwiperOptions>();
  /**
   * Names the list that is shown, once it has loaded. A slider that is built anew for it goes on where the last one was;
   * cards that load later don't move it.
   */
  readonly list = input('');
  /** The index of the slide that has come into view. */
  readonly slide = output<number>();
  /** Whether the last slide has been slid into view. */
  readonly atEnd = output<boolean>();

  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');
  private readonly destroyed = inject(DestroyRef);
  private readonly swiper = signal<Swiper | undefined>(undefined);
  private isPlaced = false;

  constructor() {
    afterNextRender(() => void idle().then(() => this.start()));
    afterRenderEffect(() => {
      const [swiper, list] = [this.swiper(), this.list()];
      if (!swiper || !list || this.isPlaced) return;
      this.isPlaced = true;
      const place = places.get(list);
      if (!place) return;
      swiper.update();
      swiper.slideTo(place, 0);
    });
  }

  slideTo(index: number): void {
    this.swiper()?.slideToLoop(index);
  }

  private async start(): Promise<void> {
    const { createSwiper } = await import('./slider-engine');
    if (this.destroyed.destroyed) return;
    const still = prefersReducedMotion();
    const frame = this.frame().nativeElement;
    const swiper = createSwiper(frame, {
      ...(this.options() ?? CARDS),
      observer: true,
      // Swiper's own list has buttons too. A mouse focuses them, and could then not drag the cards that they fill.
      focusableElements: 'input, select, option, textarea, video',
      ...(still && { autoplay: false, speed: 0 }),
      on: {
        // A looping slider fires one more change while it is destroyed.
        slideChange: ({ realIndex }) => this.destroyed.destroyed || this.changed(realIndex),
        // Where all slides fit, the beginning is the end as well.
        reachEnd: ({ isBeginning }) => this.atEnd.emit(!isBeginning),
        fromEdge: () => this.atEnd.emit(false),
      },
    });
    // A mouse clicks at the end of a drag. Swiper only prevents the default, which a button does not have.
    const stopDragClick = (click: Event) => click.defaultPrevented && click.stopPropagation();
    frame.addEventListener('click', stopDragClick, { capture: true });
    this.destroyed.onDestroy(() => swiper.destroy(true, false));
    this.swiper.set(swiper);
  }

  private changed(index: number): void {
    if (this.list()) places.set(this.list(), index);
    this.slide.emit(index);
  }
}
