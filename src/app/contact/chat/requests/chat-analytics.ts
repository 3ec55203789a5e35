import { inject, Injectable } from '@angular/core';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { AnalyticsService, type Tracked } from '@app/core/tracking/analytics/analytics.service';
import type { ClickStreamMessage } from '@wire/click-stream';

/** The click-stream page name of the lists and the profile. */
export const PEER_TO_PEER = 'Peer to peer';

/** A click-stream event of the chat. `page` defaults to the record's own page name. */
export const chatEvent = (
  record: ClickStreamMessage & { pageName: string },
  eventType: 'ButtonClicked' | 'CloseClicked' | 'PageViewed',
  page = record.pageName,
): NonNullable<Tracked['clickStream']> => [
  { actionType: 'Interaction', functionalityName: 'Peer to Peer', ...record },
  page,
  eventType,
];

/** Reports events of the chat, and adds the student's study level and subjects to each click-stream record. */
@Injectable({ providedIn: 'root' })
export class ChatAnalytics {
  private readonly analytics = inject(AnalyticsService);
  private readonly chat = inject(P2pChatService);

  track({ clickStream, ...others }: Tracked): void {
    this.analytics.track(others);
    if (clickStream) void this.trackWithPreferences(clickStream);
  }

  private async trackWithPreferences([record, ...rest]: NonNullable<Tracked['clickStream']>): Promise<void> {
    const studyLevel = await this.chat.getStudyLevelPreference();
    const subjectName = await this.chat.getSubjectNamePreference();
    this.analytics.track({ clickStream: [{ ...(record || {}), studyLevel, subjectName }, ...rest] });
  }
}
