import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { Popups } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
import { FeatureUpdate } from '@app/core/flows/updates/feature-update';
import { UiUtilService } from '@app/core/ui-util.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { LiveUpdate } from '@app/platform/live-update';
import { isHome } from '../navigation/is-home';
import { mayOffer, skippedUpdate } from './update-rules';

const { event_name, category, action } = AnalyticsConstants;

/** Newer web builds, which the app can fetch without the app store. */
@Injectable({ providedIn: 'root' })
export class UpdateOffer {
  private readonly liveUpdate = inject(LiveUpdate);
  private readonly featureUpdate = inject(FeatureUpdate);
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);

  private considering?: Promise<void>;
  private isFetched = false;

  /** At each visit to the home page: fetches the build where the backend says so, else asks, if it is time to. */
  consider(): Promise<void> {
    this.considering ??= this.look()
      .catch((error: unknown) => reportFailure('Fetching a newer build', error))
      .finally(() => (this.considering = undefined));
    return this.considering;
  }

  private async look(): Promise<void> {
    if (this.isFetched || !(await this.liveUpdate.isAvailable().catch(() => false))) return;
    if (local.get('auto_bg_push') === 'Y') {
      const parameters = { Category: category.Auto_BG_Push, Label: '', Action: action.auto };
      this.analytics.logEvent(event_name.auto_bg_push_update, parameters);
      // It runs from the next start: a reload would lose what the student types or sends.
      await this.featureUpdate.download();
      this.isFetched = true;
      return;
    }
    // A student who has left the home page meanwhile is not interrupted.
    if (!isHome(this.router.url) || (await this.popups.isModalOpen())) return;
    if (mayOffer(skippedUpdate(), local.get('typeOfVersioUpdate'), new Date())) await this.ask();
  }

  /** Also on request from the side menu. */
  async ask(): Promise<void> {
    this.analytics.track({
      firebase: [
        event_name.hamburger_bg_push_update,
        { Category: category.BG_Push_from_hamburger, Label: '', Action: action.on_click },
      ],
      clickStream: [
        {
          CTATitle: 'New app version available',
          actionType: 'Interaction',
          pageName: 'Hamburger Menu',
        },
        '',
        ClickStreamEventTypes.ButtonClicked,
      ],
    });
    const { AppVersionComponent } = await import('./app-version.component');
    await this.popups.showModal(AppVersionComponent, {
      label: 'New version',
      cssClass: ['appVersionModal', 'uvo-popup'],
      backdropDismiss: false,
    });
  }

  /** Ends with the app's reload, once nothing is being sent. If the update fails, the current build keeps running. */
  async apply(): Promise<void> {
    this.uiUtil.bgPushLoaderFlag.next(true);
    try {
      await this.uiUtil.updateToNewFeatures();
    } catch (error) {
      reportFailure('Updating the app', error);
    } finally {
      this.uiUtil.bgPushLoaderFlag.next(false);
    }
  }
}
