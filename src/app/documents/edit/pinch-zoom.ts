/*
 * Wraps projected content in the markup that Swiper's zoom module expects and uses Swiper for the
 * pinch gesture alone, with a single slide. The instance is created after the first render, and
 * the touch handlers on the host zoom out again.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
} from '@angular/core';
import Swiper from 'swiper';
import { Zoom } from 'swiper/modules';

/**
 * The upper limit of the magnification, passed to Swiper as `maxRatio`.
 */
const MAX_ZOOM_FACTOR = 60;

/** Magnifies the image inside it for as long as two fingers hold it. */
@Component({
  selector: 'app-pinch-zoom',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(touchend)': 'zoomOutAfter($event)', '(touchcancel)': 'zoomOutAfter($event)' },
  template: `
    <div class="swiper-wrapper">
      <div class="swiper-slide">
        <div class="swiper-zoom-container"><ng-content /></div>
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      touch-action: none;
    }
    :host,
    div {
      width: 100%;
      height: 100%;
    }
    .swiper-zoom-container {
      display: flex;
      align-items: center;
      justify-content: center;
    }
  `,
})
export class PinchZoom {
  /**
   * Undefined until the first render, hence the optional calls below.
   */
  private swiper?: Swiper;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      // Swiper looks for its wrapper and slide inside the host, so they have to be rendered first.
      // `toggle: false` switches off zooming by double tap.
      this.swiper = new Swiper(host, { modules: [Zoom], zoom: { maxRatio: MAX_ZOOM_FACTOR, toggle: false } });
    });
    inject(DestroyRef).onDestroy(() => this.swiper?.destroy());
  }

  /**
   * `touches` holds the fingers still on the screen. Lifting one of two leaves a length of 1 and
   * keeps the zoom; lifting the last one resets it.
   */
  protected zoomOutAfter({ touches }: TouchEvent): void {
    if (!touches.length) this.swiper?.zoom.out();
  }
}
