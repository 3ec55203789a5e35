import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { injectClose } from '@app/core/base/overlay/popups';
import { SessionEnd } from '@app/core/student/session/session-end';
import { IonButton } from '@ionic/angular/ion-button';

const { event_name, category, action, screen, uxCamScreen } = AnalyticsConstants;

/** Asks before a student is signed out. */
@Component({
  selector: 'app-logout-popup',
  imports: [IonButton],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="uvo-popup-body">
      <h2>Are you sure you want to log out?</h2>
      <div class="uvo-popup-buttons">
        <ion-button class="uvo-secondary" (click)="closeModal()">Cancel</ion-button>
        <ion-button (click)="signOut()">Log out</ion-button>
      </div>
    </div>
  `,
})
export class LogoutPopupComponent {
  private readonly analytics = inject(AnalyticsService);
  readonly closeWith = injectClose<true>();
  private readonly sessionEnd = inject(SessionEnd);

  protected async closeModal(): Promise<void> {
    this.report(event_name.logout_cancel, 'Cancel');
    await this.closeWith(true);
  }

  protected async signOut(): Promise<void> {
    this.report(event_name.logout_yes, 'Log out');
    this.analytics.track({
      uxcamScreen: uxCamScreen.menu,
      uxcam: [UxCamEvents.menuButtonClicked, { button: 'Sign out' }],
    });
    // Not after the popup has closed: the student may close the app right away.
    const ended = this.sessionEnd.end();
    await this.closeWith(true);
    await ended;
  }

  private report(event: string, CTATitle: string): void {
    this.analytics.track({
      firebase: [event, { Category: category.logout, Action: action.clicks, Pagename: 'Log_out' }],
      clickStream: [
        { CTATitle, actionType: 'Interaction', functionalityName: 'Log out', sectionName: screen.menu },
        'Log out',
        ClickStreamEventTypes.ButtonClicked,
      ],
    });
  }
}
