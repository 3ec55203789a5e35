import { inject, Injectable } from '@angular/core';
import type { GalleryMediaItem } from '@wire/media';
import { AppConstants } from '../../base/configuration/app-constants';
import { Popups } from '../../base/overlay/popups';

export interface VideoChoice {
  /** "chvideo": `videoName` is a full URL. Any other type is a video that comes with the app. */
  videoType?: string;
  videoName: string;
  /** Pictures and videos to swipe through, starting at this index. Without them the one video plays at once. */
  galleryData?: GalleryMediaItem[];
  videoSlideActiveIdx?: number;
}

/** The app's full-screen player. */
@Injectable({ providedIn: 'root' })
export class VideoPopup {
  private readonly popups = inject(Popups);

  /** Resolves when it has closed: with the percentage watched, or undefined after the Back button. */
  async play({
    videoType = 'chvideo',
    videoName,
    galleryData,
    videoSlideActiveIdx = 0,
  }: VideoChoice): Promise<number | undefined> {
    const { VideoComponent } = await import('./video.component');
    return this.popups.openModal(VideoComponent, {
      label: 'Video',
      inputs: {
        videoType,
        videoName: videoType === 'chvideo' ? videoName : AppConstants.baseVideoUrl + videoName,
        galleryData,
        videoSlideActiveIdx,
      },
      cssClass: videoType,
      hidesBell: true,
    });
  }
}
