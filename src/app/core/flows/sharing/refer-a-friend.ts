import { inject, Injectable } from '@angular/core';
import { DeviceInformation } from '@app/platform/device-information';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { AnalyticsService, type ReferralSource } from '../../tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '../../tracking/analytics/click-stream-event-types';
import { AdjustTokens, shareLinkBase } from '../../tracking/attribution/adjust-tokens';
import { local } from '../../base/storage/text-store';
import { Sharing } from './sharing';
import { reportFailure } from '../../base/diagnostics/report-failure';

const { screen, event_name, uxCamScreen } = AnalyticsConstants;

interface Invitation {
  text: string;
  title: string;
  /** The source's page name in the click stream. */
  pageName: string;
}

const offer = {
  text: 'Hi, I received an Offer in Principle from my university of choice in just 15 minutes! Pathora app helps you prepare for studying abroad. And, you can check if you can get in before you apply, with Uvo Tivrel. Give it a try! Link to download the app:',
  title: 'I’ve received an Offer in Principle!',
};
const INVITATIONS: Record<ReferralSource, Invitation> = {
  progressTracker: {
    text: 'Hi, I have received an Offer to study abroad!  I found this app really useful. Pathora app helps you prepare for studying abroad. And in just 15 minutes, you can check if you can get in before you apply, with Uvo Tivrel. Give it a try! Link to download the app:',
    title: ' I’ve received an Offer!',
    pageName: 'progressTracker',
  },
  oipSuccess: { ...offer, pageName: 'OIP' },
  Tivrel: { ...offer, pageName: 'Tivrel' },
};
const FROM_MENU: Invitation = {
  text: 'Hi, I found this app really useful. Pathora helps you prepare for studying abroad.And in just 15 minutes, you can check if you can get in before you apply, with Uvo Tivrel.Give it a try!',
  title: '',
  pageName: 'Hamburger menu',
};

/** Offers the share sheet with an invitation to the app, and reports the outcome. */
@Injectable({ providedIn: 'root' })
export class ReferAFriend {
  private readonly analytics = inject(AnalyticsService);
  private readonly device = inject(DeviceInformation);
  private readonly sharing = inject(Sharing);

  async offer(source?: ReferralSource): Promise<void> {
    this.analytics.screenView(screen.Refer_a_friend);
    const { text, title, pageName } = source ? INVITATIONS[source] : FROM_MENU;
    const link = `${shareLinkBase}/?${AdjustTokens.refer_friend}`;
    try {
      const { app } = await this.sharing.share(text, link, title);
      local.set('socialShareOpen', 'yes');
      this.report(pageName, app);
    } catch (error) {
      reportFailure('Sharing', error);
      local.set('socialShareOpen', 'no');
      this.report(pageName, '');
    }
  }

  /** No app means that the sheet was dismissed. */
  private report(pageName: string, app: string): void {
    const record = {
      pageName,
      functionalityName: 'Refer a friend',
      actionType: 'Interaction',
      CTATitle: 'Refer a friend',
    };
    this.analytics.track({
      clickStream: app
        ? [record, screen.Refer_a_friend, ClickStreamEventTypes.reviewPopup]
        : [{ ...record, sectionName: 'Do more' }, screen.menu, ClickStreamEventTypes.reviewPopupClose],
      firebase: [
        event_name.refer_friend,
        {
          Category: 'Menu',
          Action: app || 'app',
          Label: this.device.isAndroid ? 'Android' : 'iOS',
          pageName: screen.Refer_a_friend,
        },
      ],
      uxcamScreen: uxCamScreen.refer_a_friend,
      uxcam: [event_name.refer_friend, { action: app ? `Shared via ${app}` : 'closed' }],
    });
  }
}
