import { inject, Injectable } from '@angular/core';
import { LiveUpdate } from '@app/platform/live-update';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { AppLogTrackService } from '../../base/diagnostics/app-log-track.service';
import { savesEnded } from '../../base/http/pending-requests';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { local } from '../../base/storage/text-store';

const { event_name } = AnalyticsConstants;

/** Fetches a newer web build and starts the app from it. */
@Injectable({ providedIn: 'root' })
export class FeatureUpdate {
  private readonly liveUpdate = inject(LiveUpdate);
  private readonly analytics = inject(AnalyticsService);
  private readonly appLogTrackService = inject(AppLogTrackService);
  private readonly getUDIDService = inject(GetUDIDService);

  /** Rejects at the first failed step; the app then keeps its current build. */
  async apply(): Promise<void> {
    await this.download();
    // The reload would cut them off.
    await savesEnded();
    await this.liveUpdate.reload();
  }

  /** The new build runs from the next start. */
  async download(): Promise<void> {
    local.remove('skipUpdates');
    await this.liveUpdate.download((percent) => {
      if (percent === 100) this.reportDownloaded();
    });
  }

  private reportDownloaded(): void {
    this.appLogTrackService.pluginFailureLog({
      ...this.getUDIDService.snakeIds(),
      // JSON-quoted, as the diagnostics expect.
      error_log: JSON.stringify('CHECK UPDATES COMPLETE 100%100'),
    });
    this.analytics.logEvent(event_name.bg_completion_status, {
      Category: 'Bg Push',
      Action: 'Update percentage',
      pagename: 'Bg Push',
    });
  }
}
