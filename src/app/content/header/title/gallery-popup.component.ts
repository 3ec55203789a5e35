/*
 * Shows a course's media in a slider with a strip of thumbnails, and plays its videos. One slide
 * index and one current video are the whole state: a slide change stops the video and moves the
 * strip along. Closing is reported first and then handed to the popup's close function.
 */
import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  input,
  signal,
  viewChildren,
} from '@angular/core';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { injectClose } from '@app/core/base/overlay/popups';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { Icon } from '@app/ui/icon';
import { Slider } from '@app/ui/slider';
import type { ClickStreamMessage } from '@wire/click-stream';
import type { GalleryMediaItem } from '@wire/media';
import { close, play } from 'ionicons/icons';
import { courseTap, firebaseClick } from '../../reports';

/** The pictures and videos of a course, full screen. */
@Component({
  selector: 'app-gallery-popup',
  imports: [Icon, Slider],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-on-navy' },
  templateUrl: './gallery-popup.component.html',
  styleUrl: './gallery-popup.component.css',
})
export class GalleryPopupComponent {
  readonly galleryData = input.required<GalleryMediaItem[]>();
  /** The course's fields in click-stream events. */
  readonly course = input.required<ClickStreamMessage>();
  readonly closeWith = injectClose<void>();

  private readonly analytics = inject(AnalyticsService);
  /**
   * Looked up by slide index in `onSlide`, so the template has to keep the thumbnails in the order
   * of the slides.
   */
  private readonly thumbs = viewChildren<ElementRef<HTMLElement>>('thumb');

  protected readonly imageOpts = { spaceBetween: 15, grabCursor: true };
  protected readonly thumbSlideIdx = signal(0);
  /**
   * Null while no video has been started on the current slide.
   */
  protected readonly currentVideo = signal<HTMLVideoElement | null>(null);
  protected readonly icons = { close, play };

  /**
   * Pauses before clearing, as the reference to the playing element is lost afterwards. An index
   * without a thumbnail skips the scrolling.
   */
  protected onSlide(index: number): void {
    this.currentVideo()?.pause();
    this.currentVideo.set(null);
    this.thumbSlideIdx.set(index);
    this.thumbs()[index]?.nativeElement.scrollIntoView({ inline: 'center', block: 'nearest' });
  }

  /**
   * The video becomes current at once, before playback has begun. `play()` returns a promise that
   * rejects when, for example, the browser blocks playback; the signal then goes back to null.
   */
  protected playVideo(video: HTMLVideoElement): void {
    this.currentVideo.set(video);
    video.play().catch((error: unknown) => {
      reportFailure('Playing a video', error);
      this.currentVideo.set(null);
    });
  }

  protected closeModal(): void {
    this.analytics.track({
      clickStream: courseTap('close icon', 'CloseClicked', this.course()),
      firebase: firebaseClick('course_detail_gallery_click_close', 'course detailed gallery', 'Gallery page'),
    });
    void this.closeWith();
  }
}
