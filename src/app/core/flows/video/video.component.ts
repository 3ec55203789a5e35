import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  signal,
  viewChildren,
} from '@angular/core';
import { Icon } from '@app/ui/icon';
import { Slider } from '@app/ui/slider';
import { SoundButton } from '@app/ui/sound-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { ClickStreamMessage } from '@wire/click-stream';
import type { GalleryMediaItem } from '@wire/media';
import { chevronUp, close, refresh } from 'ionicons/icons';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '../../tracking/analytics/click-stream-event-types';
import { Labels } from '../../base/labels/labels';
import { injectClose } from '../../base/overlay/popups';
import { Toasts } from '../../base/overlay/toasts';
import { reportFailure } from '../../base/diagnostics/report-failure';

const { screen } = AnalyticsConstants;

/** One item in the player. */
interface Shown {
  question?: string;
  institution?: string;
  institutionId?: string;
  picture?: string;
  video?: string;
  poster?: string;
}

/** Gallery lists end with an empty entry, which has nothing to show. */
function shownOf(gallery: GalleryMediaItem[]): (Shown & { place: number })[] {
  return gallery
    .map((item, place) => {
      const isPicture = item.externalMimeType === 'Image';
      return {
        place,
        question: item.question,
        institution: item.answeredInstitution,
        institutionId: item.answeredInstitutionId,
        picture: isPicture ? item.externalUrl : undefined,
        video: isPicture ? undefined : item.externalUrl || item.video,
        poster: item.externalThumbUrl || item.thubmnailVideoImage,
      };
    })
    .filter(({ picture, video }) => picture || video);
}

/** Plays one video, or a gallery to swipe through upwards. Only what is in view plays. */
@Component({
  selector: 'app-video',
  imports: [Icon, IonContent, Slider, SoundButton],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './video.component.html',
  styleUrl: './video.component.css',
})
export class VideoComponent {
  readonly videoType = input('');
  readonly videoName = input.required<string>();
  readonly galleryData = input<GalleryMediaItem[]>();
  readonly videoSlideActiveIdx = input(0);
  readonly closeWith = injectClose<number>();

  private readonly analytics = inject(AnalyticsService);
  private readonly toasts = inject(Toasts);
  private readonly labels = inject(Labels);

  protected readonly items = computed<Shown[]>(() => {
    const gallery = this.galleryData();
    return gallery ? shownOf(gallery) : [{ video: this.videoName() }];
  });
  private readonly start = computed(() => {
    const places = shownOf(this.galleryData() ?? []).map(({ place }) => place);
    return Math.max(0, places.indexOf(this.videoSlideActiveIdx()));
  });
  protected readonly options = computed(() => ({
    direction: 'vertical' as const,
    initialSlide: this.start(),
    loop: this.items().length > 2,
  }));

  protected readonly muted = signal(true);
  protected readonly ended = signal(false);
  protected readonly current = signal(0);
  private watchedPercentage = 0;
  /** The video in view, once its start is reported. */
  private reported: number | undefined;
  private readonly players = viewChildren<ElementRef<HTMLVideoElement>>('player');
  protected readonly icons = { chevronUp, close, refresh };

  constructor() {
    afterNextRender(() => this.show(this.start()));
  }

  /** Plays the video at this index, if it is one, and stops the others. */
  protected show(index: number): void {
    if (index !== this.reported) this.reported = undefined;
    this.current.set(index);
    this.ended.set(false);
    for (const { nativeElement: player } of this.players()) {
      if (Number(player.dataset['index']) === index) void this.play(player);
      else player.pause();
    }
  }

  protected replay(): void {
    this.reported = undefined;
    this.show(this.current());
  }

  protected noteTime({ target }: Event): void {
    const { currentTime, duration } = target as HTMLVideoElement;
    if (duration) this.watchedPercentage = Math.floor((currentTime / duration) * 100);
  }

  /** A brief network loss fails a video permanently, so the student may restart it. */
  protected noteFailure(index: number): void {
    if (index !== this.current()) return;
    this.ended.set(true);
    void this.toasts.show(this.labels.text('commonPage.wentWrong'));
  }

  protected async closeModal(): Promise<void> {
    this.report(ClickStreamEventTypes.VideoClosed, 'Close button');
    await this.closeWith(this.watchedPercentage);
  }

  private async play(player: HTMLVideoElement): Promise<void> {
    this.watchedPercentage = 0;
    // The slider also emits the slide that it starts with, whose video may need a second `play` after its move.
    if (this.galleryData() && this.reported === undefined) {
      this.reported = this.current();
      this.report(ClickStreamEventTypes.VideoPlayed);
      this.report(ClickStreamEventTypes.VideoAppeared);
    }
    if (player.error) player.load();
    try {
      await player.play();
    } catch (error) {
      reportFailure('Playing the video', error);
    }
  }

  private report(eventType: string, CTATitle?: string): void {
    const record: ClickStreamMessage = {
      actionType: 'Interaction',
      CTATitle,
      videoViewedPercentage: this.watchedPercentage,
      videoName: this.videoName(),
      videoCategory: this.videoType(),
      uvoInstitutionId: this.items()[this.current()]?.institutionId,
    };
    void this.analytics.eventLogInMP(record, screen.ask_Uvo, eventType);
  }
}
