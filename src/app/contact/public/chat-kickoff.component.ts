import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { IonButton } from '@ionic/angular/ion-button';
import { ChatAnalytics, chatEvent } from '../chat/requests/chat-analytics';
import { ChatPopup } from '../chat/ui/chat-popup';
import { type ChatHomeQuery, chatHomeQuery } from './chat-home-query';

const { screen } = AnalyticsConstants;

/** Introduces the chat. A student who has not sent an enquiry yet is led to the enquiry form first. */
@Component({
  selector: 'app-chat-kickoff',
  imports: [ChatPopup, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-chat-popup
      art="speech"
      closeId="chatKickoff-closeIcon"
      [heading]="(isToolTip() ? 'p2pChat.p2pHomeTitle' : 'p2pChat.chatKickoffPopup.title') | translate"
      (closed)="closeModal()"
    >
      @if (isToolTip()) {
        <p>{{ 'p2pChat.chatKickoffPopup.toolTip' | translate }}</p>
      } @else if (hasLead) {
        <p>{{ 'p2pChat.chatKickoffPopup.leadDesc' | translate }}</p>
        <ion-button (click)="NavToChatscreen()">{{
          'p2pChat.chatKickoffPopup.leadCta' | translate
        }}</ion-button>
      } @else {
        <p>{{ 'p2pChat.chatKickoffPopup.noLeadDesc1' | translate }}</p>
        <p>{{ 'p2pChat.chatKickoffPopup.noLeadDesc2' | translate }}</p>
        <ion-button (click)="NavToEnquiryForm()">{{
          'p2pChat.chatKickoffPopup.noLeadCta' | translate
        }}</ion-button>
      }
    </app-chat-popup>
  `,
})
export class ChatKickoffComponent {
  /** "true" only explains the chat. */
  readonly fromToolTip = input<'true'>();
  readonly btnType = input<ChatHomeQuery['btnType']>();
  readonly institutionId = input<string>();

  private readonly analytics = inject(ChatAnalytics);
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);

  protected readonly hasLead = local.get('hasOrlixAppLead') !== 'N';
  protected readonly isToolTip = computed(() => this.fromToolTip() === 'true');
  private readonly query = computed(() =>
    chatHomeQuery({ btnType: this.btnType(), institutionId: this.institutionId() }),
  );
  private isClosing = false;

  constructor() {
    this.analytics.track({ screen: screen.Chat_kickoff_popup, uxcamScreen: 'Chat_Introduction_Popup' });
  }

  protected closeModal(): void {
    this.closeWith('Close icon', 'CloseClicked');
  }

  protected NavToChatscreen(): void {
    if (!this.closeWith('Get started!', 'ButtonClicked')) return;
    local.set('showP2pChatLeadPopup', 'true');
    void this.router.navigate([paths.chat], { queryParams: this.query() });
  }

  protected NavToEnquiryForm(): void {
    if (!this.closeWith('Take the First Step!', 'ButtonClicked')) return;
    const query = this.query();
    const pageType =
      query.btnType === 'frmQuickLink' ? 'chatKickOffFromQuickLink' : 'chatKickOffNotFromQuickLink';
    void openEnquiry(this.router, 'p2p_chat_page', { queryParams: { ...query, pageType } });
  }

  /** False for a second tap while the popup fades out. */
  private closeWith(CTATitle: string, eventType: 'ButtonClicked' | 'CloseClicked'): boolean {
    if (this.isClosing) return false;
    this.isClosing = true;
    const pageName = this.hasLead ? screen.Chat_kickoff_popup : screen.Chat_introduction_popup;
    if (!this.isToolTip())
      this.analytics.track({ clickStream: chatEvent({ CTATitle, pageName }, eventType) });
    void this.popups.closeModal(true);
    return true;
  }
}
