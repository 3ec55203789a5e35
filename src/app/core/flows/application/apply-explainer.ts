import { inject, Injectable } from '@angular/core';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '../../tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '../../tracking/analytics/ux-cam-events';
import { oneAtATime } from '../../base/async/one-at-a-time';
import { Labels } from '../../base/labels/labels';
import { Popups } from '../../base/overlay/popups';
import { local } from '../../base/storage/text-store';
import { EventSubjects } from '../../base/event-bus/event-subjects';
import { VerificationChecks } from '../verification/verification-checks';

const { screen, event_name, uxCamScreen } = AnalyticsConstants;

/** Explains what "Apply" is, once before the first application. */
@Injectable({ providedIn: 'root' })
export class ApplyExplainer {
  private readonly analytics = inject(AnalyticsService);
  private readonly labels = inject(Labels);
  private readonly popups = inject(Popups);
  private readonly checks = inject(VerificationChecks);
  private readonly events = inject(EventSubjects);

  /** From a course page ("detailPage") "Get started" continues to the application. */
  async open(pageType?: string): Promise<void> {
    const record = { pageName: 'SAM_What is Apply? pop-up', actionType: 'Engagement' };
    void this.analytics.eventLogInMP(record, screen.apply, ClickStreamEventTypes.PageViewed);
    const label = (name: string) => this.labels.text(`headerPage.${name}`);
    await this.popups.showAlert({
      header: label('whatIsApply'),
      message: `${label('popup1Text')}\n\n${label('popup1Note')}`,
      cssClass: 'apply-popup-1',
      backdropDismiss: false,
      buttons: [
        { text: label('getStarted'), main: true, handler: () => void this.start(pageType) },
        { text: label('cancelIcon'), handler: () => this.popups.belliconVisiblity.next(false) },
      ],
    });
    local.set('isApplyPopup', 'true');
  }

  private readonly start = oneAtATime(async (pageType?: string) => {
    this.analytics.track({
      uxcamScreen: uxCamScreen.sam_apply_pop_up,
      uxcam: UxCamEvents.sam_get_started,
      firebase: [event_name.sam_get_started, { Category: 'SAM', Action: 'on click' }],
      clickStream: [
        { pageName: 'Get started', actionType: 'Interaction', CTATitle: 'Get Started' },
        screen.apply,
        ClickStreamEventTypes.ButtonClicked,
      ],
    });
    if (pageType !== 'detailPage') return;
    // After "dismissTrue" the verification popup has already continued the application.
    if ((await this.checks.checkPhoneOrEmail('SAM-Apply')) === 'verified')
      this.events.allowSAMApply.next(true);
  });
}
