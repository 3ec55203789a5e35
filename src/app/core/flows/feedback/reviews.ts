import { inject, Injectable } from '@angular/core';
import { DeviceInformation } from '@app/platform/device-information';
import { StoreReview } from '@app/platform/store-review';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '../../tracking/analytics/click-stream-event-types';
import { distance } from '../../base/dates/time-spans';
import { Labels } from '../../base/labels/labels';
import { ExternalLinks } from '../../base/links/external-links';
import { Popups } from '../../base/overlay/popups';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local } from '../../base/storage/text-store';
import { reportFailure } from '../../base/diagnostics/report-failure';

const { screen, event_name, category } = AnalyticsConstants;

/** The student's possible answers to whether the app is useful. */
const ANSWERS = { yes: 'Satisfied Customer', no: 'Unsatisfied Customer', skip: 'Skipped by customer' };

/**
 * The question may appear after this many starts; after a "No" or "Skip" it may return after the given number of
 * days.
 */
const STARTS_BEFORE_ASKING = 3;
const ASK_AGAIN_AFTER_DAYS = 28;

/**
 * The rating prompt. Only the store's own dialog is used, on a phone, after an offer or a message about one; nothing
 * opens the alert of `ask`.
 */
@Injectable({ providedIn: 'root' })
export class Reviews {
  private readonly storeReview = inject(StoreReview);
  private readonly device = inject(DeviceInformation);
  private readonly analytics = inject(AnalyticsService);
  private readonly labels = inject(Labels);
  private readonly popups = inject(Popups);
  private readonly storage = inject(KeyValueStorage);
  private readonly externalLinks = inject(ExternalLinks);

  async rateInStore(openStorePage: boolean): Promise<void> {
    try {
      if (this.storeReview.isSupported) {
        await this.storeReview.request();
        this.reportRating();
      }
      const page = local.get(this.device.isAndroid ? 'playStoreUrl' : 'appleStoreUrl');
      if (openStorePage && page) await this.externalLinks.open(page);
    } catch (error) {
      reportFailure('Asking for a store rating', error);
    }
  }

  async ask(): Promise<void> {
    const label = (name: string) => this.labels.text(`customerSatisfaction.${name}`);
    await this.popups.showAlert({
      header: label('heading'),
      message: label('message'),
      cssClass: 'custom_alert notification_alert',
      backdropDismiss: false,
      buttons: [
        { text: label('yes'), cssClass: 'alert_button', main: true, handler: () => this.note('yes') },
        { text: label('no'), cssClass: 'alert_button', handler: () => this.note('no') },
        { text: label('skip'), cssClass: 'skip_text', handler: () => this.note('skip') },
      ],
    });
  }

  async note(answer: keyof typeof ANSWERS): Promise<void> {
    await this.storage.set('review', answer === 'yes');
    if (answer !== 'yes') await this.storage.set('feedBackdate', new Date().toISOString());
    this.analytics.logEvent('Interaction', {
      Category: 'Customer Review',
      Action: 'Feedback',
      Label: ANSWERS[answer],
    });
  }

  /** Resets the start counter, so that the question appears again. */
  async renewCount(now = new Date()): Promise<void> {
    if (((await this.storage.get('appOpenCount')) ?? 0) < STARTS_BEFORE_ASKING) return;
    const review = await this.storage.get('review');
    if (review) return;
    const refusedAt = await this.storage.get('feedBackdate');
    if (review === false && refusedAt && distance(new Date(refusedAt), now).daysDiffer < ASK_AGAIN_AFTER_DAYS)
      return;
    await this.storage.set('appOpenCount', 0);
  }

  private reportRating(): void {
    const platform = this.device.isAndroid ? 'android' : 'iOS';
    this.analytics.track({
      firebase: [
        event_name.app_review_popup,
        { Category: category.inAppReview, Label: platform, Action: platform },
      ],
      clickStream: [
        { functionalityName: 'InAppReview', actionType: 'Engagement', pageName: 'Discover' },
        screen.Notification,
        ClickStreamEventTypes.PopupViewed,
      ],
    });
  }
}
