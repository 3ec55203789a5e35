import { inject } from '@angular/core';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UiUtilService } from '@app/core/ui-util.service';
import type { GalleryMediaItem } from '@wire/media';
import { injectPageRoute } from '../../page-route';
import { storedCourse } from '../../reports';

/** Plays a card of a video strip and reports it as viewed. Create it in an injection context. */
export class VideoPlayback {
  private readonly route = injectPageRoute();
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);

  /** Resolves with the percentage watched once the player has closed; undefined after the Back button. */
  async play(
    cards: GalleryMediaItem[],
    index: number,
    page: { moduleType: string; institutionId?: string },
  ): Promise<number | undefined> {
    const videoName = cards[index]?.externalUrl ?? '';
    const watched = await this.uiUtil.showVideoPopUp({
      videoName,
      galleryData: cards,
      videoSlideActiveIdx: index,
    });
    const course = storedCourse(this.route, local.get('isAdvertiserFlag') === 'true');
    const isCourse = page.moduleType === 'course';
    const record = {
      ...(isCourse ? course : { institutionName: course.institutionName, isAdvertiser: course.isAdvertiser }),
      institutionId: page.institutionId,
      videoName,
      videoPercentageViewed: watched,
    };
    void this.analytics.eventLogInMP(
      record,
      isCourse ? 'Course' : 'Instituition',
      ClickStreamEventTypes.Video_Viewed,
    );
    return watched;
  }
}
