import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '../../tracking/analytics/click-stream-event-types';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { SharedOverlay } from '../../base/overlay/loading-overlay';
import { Popups } from '../../base/overlay/popups';
import { screens } from '../screens';
import type { Agreement } from './agreement';
import { PrivacyTermsService } from './privacy-terms.service';
import { answerOf } from '../../base/http/answer-of';
import { reportFailure } from '../../base/diagnostics/report-failure';
import { paths } from '../../base/routing/paths';
import { watchPage } from '../../base/page-visits/watch-page';

const { event_name, category, screen } = AnalyticsConstants;

/** Opens the rewards programme to students who have accepted its latest terms. */
@Injectable({ providedIn: 'root' })
export class RewardsGate {
  private readonly privacyTermsService = inject(PrivacyTermsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly analytics = inject(AnalyticsService);
  private readonly overlay = inject(SharedOverlay);
  private readonly popups = inject(Popups);
  private readonly menu = inject(MenuController);
  private readonly router = inject(Router);

  /** Resolves with false when the terms could not be checked. */
  async enter(): Promise<boolean> {
    const hasLeft = watchPage(this.router);
    this.analytics.track({
      clickStream: ['', screen.ZesoraRewards, ClickStreamEventTypes.ZesoraRewards],
      firebase: [
        event_name.zesora_rewards,
        { Category: category.zesoraRewards, pageName: screen.ZesoraRewards },
      ],
    });
    try {
      const ids = this.getUDIDService.snakeIds();
      const status = await this.overlay.during(() =>
        answerOf(this.privacyTermsService.kestrinLatestTermsPrivacyPolicyAPI(ids)),
      );
      if (await hasLeft()) return true;
      if (status?.latestVersionAccepted === false) {
        void this.menu.close('menu-wrapper');
        await this.askForConsent();
      } else await this.openRewards({ fromPop: 'true' });
      return true;
    } catch (error) {
      reportFailure('Checking the rewards terms', error);
      return hasLeft();
    }
  }

  /** Resolves once the popup is open; navigation follows when the student has decided. */
  async askForConsent(): Promise<void> {
    const { result } = await this.popups.showModal(await screens.rewardsTerms(), {
      label: 'Privacy policy',
      hidesBell: true,
    });
    void result.then((agreement) =>
      agreement
        ? this.openRewards(agreement)
        : this.router.navigateByUrl(paths.discover, { replaceUrl: true }),
    );
  }

  private openRewards({ fromPop }: Agreement): Promise<boolean> {
    // Going back to the URL that ran the gate would lead straight here again.
    const replaceUrl = this.router.url.startsWith(paths.rewards);
    return this.router.navigate([paths.rewards], { queryParams: { fromPop }, replaceUrl });
  }
}
