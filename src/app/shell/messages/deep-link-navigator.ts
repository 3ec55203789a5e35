import { inject, Injectable } from '@angular/core';
import { type NavigationExtras, Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { Popups } from '@app/core/base/overlay/popups';
import { BY_MESSAGE } from '@app/core/base/page-visits/coming-back';
import { paths } from '@app/core/base/routing/paths';
import { isSignedIn } from '@app/core/student/identity/signed-in';
import { noteEnquirySource } from '@app/core/flows/verification/open-enquiry';
import { type MessagePage, pageOfInbox, pageOfPush } from './message-pages';
import type { TappedMessage } from './tapped-message';

const { screen, event_name, category } = AnalyticsConstants;

/** Sends the student to the screen that a tapped message names. */
@Injectable({ providedIn: 'root' })
export class DeepLinkNavigator {
  private readonly router = inject(Router);
  private readonly analytics = inject(AnalyticsService);
  private readonly popups = inject(Popups);

  /**
   * A message can name a page both as a deep link and as an inbox target: both are reported, and the inbox target
   * wins.
   */
  open({ deepLink, inbox, ids }: TappedMessage): void {
    this.analytics.screenView(screen.xtremepush);
    let page: MessagePage = {};
    if (deepLink) {
      this.report(
        'notification push open',
        event_name.notification_push_open,
        ClickStreamEventTypes.PushNotificationOpen,
      );
      page = pageOfPush(deepLink, ids);
      if (page.report) this.analytics.track(page.report);
    }
    if (inbox) {
      this.report(
        'notification inbox read',
        event_name.notification_inbox_read,
        ClickStreamEventTypes.InboxNotificationRead,
      );
      page = pageOfInbox(inbox, ids);
      if (page.report) this.analytics.track(page.report);
    }
    if (page.path?.[0] === paths.enquiry) noteEnquirySource('not_new_enquiry_page');
    if (page.path) void this.show(page.path, page.extras);
    else void this.analytics.referaFriend();
  }

  /** Popups that were open when the student left the app would cover the page. */
  private async show(path: unknown[], extras?: NavigationExtras): Promise<void> {
    // The guard would lead from a half-filled sign-up or a new password to the welcome screen.
    if (!isSignedIn()) return;
    await this.popups.closeAll();
    await this.router.navigate(path, { ...extras, info: BY_MESSAGE });
  }

  private report(typeOfNotification: string, event: string, eventType: string): void {
    this.analytics.track({
      clickStream: [{ typeOfNotification }, screen.Notification, eventType],
      firebase: [event, { Category: category.notification, Label: '', pageName: screen.Notification }],
    });
  }
}
