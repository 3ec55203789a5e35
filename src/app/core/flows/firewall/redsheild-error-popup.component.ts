import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { PopupActionClickStreamEvent } from '@wire/click-stream';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '../../tracking/analytics/click-stream-event-types';
import { injectClose } from '../../base/overlay/popups';
import { SessionEnd } from '../../student/session/session-end';

const { event_name, category, action, page_name } = AnalyticsConstants;

/** The firewall's support e-mail is displayed, but mail goes to the app's own. */
const FIREWALL_SUPPORT = 'security-support@uvo.example';
const APP_SUPPORT = 'app-support@uvo.example';

const REPORTED_AS: Record<string, string> = {
  'Enquire form': 'Enquire_form',
  'sam-intake': 'sam_intake',
  'offer-in-principle': 'offer_in_principle',
  'oip-detail-form': 'oip_detail_form',
};
const OFFERS_LOGOUT = [
  'verifyCode',
  'mobileNumber',
  'getUserInfo',
  'Profile',
  'Enquire_form',
  'offer_in_principle',
  'sam_intake',
  'oip_detail_form',
  'passwordPage',
];

/** Says that the firewall in front of the backend has blocked a request. */
@Component({
  selector: 'app-redsheild-error-popup',
  imports: [IonButton, IonContent, IonFooter, MessageView, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header title="" closeLabel="Close" (closed)="close()" />
    <ion-content class="uvo-reading">
      <uvo-message-view art="shield" title="Authentication Error">
        For security reasons, this action is currently restricted. Please contact our support team at
        <button type="button" class="uvo-link" (click)="writeToSupport()">{{ support }}</button>{{
          reference()
        }}
        for assistance. Thank you.
      </uvo-message-view>
    </ion-content>
    @if (offersLogout()) {
      <ion-footer class="uvo-actions">
        <ion-button (click)="logOut()">Log out</ion-button>
      </ion-footer>
    }
  `,
})
export class RedsheildErrorPopupComponent implements OnInit {
  /** Empty when the block was reported by the backend rather than by the user pool. */
  readonly incidentId = input('');
  /** The screen on which the block occurred; the interceptor passes none. */
  readonly pageName = input('');

  protected readonly support = FIREWALL_SUPPORT;
  protected readonly reference = computed(() => {
    const id = this.incidentId();
    return id && `, referencing incident ID ${id}`;
  });
  private readonly page = computed(() => REPORTED_AS[this.pageName()] ?? this.pageName());
  protected readonly offersLogout = computed(() => OFFERS_LOGOUT.includes(this.page()));

  private readonly analytics = inject(AnalyticsService);
  readonly closeWith = injectClose<true>();
  private readonly sessionEnd = inject(SessionEnd);

  ngOnInit(): void {
    this.analytics.screenView(page_name.redshield_error);
    this.logEvent(event_name.redshield_ + this.page());
  }

  protected async close(): Promise<void> {
    this.report('Close Icon', ClickStreamEventTypes.CloseClicked, event_name.redshield_close);
    await this.closeWith(true);
  }

  protected async writeToSupport(): Promise<void> {
    this.report('Email hyperlink', ClickStreamEventTypes.ButtonClicked, event_name.redshield_hyperlink);
    await this.closeWith(true);
    location.href = `mailto:${APP_SUPPORT}`;
  }

  protected async logOut(): Promise<void> {
    this.report('Log out', ClickStreamEventTypes.ButtonClicked, event_name.redshied_logout);
    await this.closeWith(true);
    await this.sessionEnd.end('rsError');
  }

  private report(CTATitle: string, eventType: string, firebaseEvent: string): void {
    const record: PopupActionClickStreamEvent = {
      CTATitle,
      actionType: 'Interaction',
      functionalityName: category.Redshield,
      pageName: this.page(),
    };
    void this.analytics.eventLogInMP(record, this.page(), eventType);
    this.logEvent(firebaseEvent);
  }

  private logEvent(name: string): void {
    const parameters = {
      Category: category.Redshield,
      pagename: page_name.redshield_error,
      Action: action.clicks,
    };
    this.analytics.logEvent(name, parameters);
  }
}
