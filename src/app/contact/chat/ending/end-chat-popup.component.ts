import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { IonButton } from '@ionic/angular/ion-button';
import { ChatAnalytics } from '../requests/chat-analytics';
import { ChatEndings } from './chat-endings';
import { resumeClicked } from './ending-reports';

const { screen } = AnalyticsConstants;

/** The banner that takes the place of the message box while a conversation is closed. */
@Component({
  selector: 'app-end-chat-popup',
  imports: [IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <p class="uvo-note" tabindex="0">{{ 'p2pChat.endChatPopupDesc' | translate }}</p>
    <ion-button class="uvo-secondary" (click)="resume()">{{ 'p2pChat.endChatCta' | translate }}</ion-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--uvo-space-3);
      padding-block: var(--uvo-space-1);
    }
    /* With large text it scrolls, and leaves room for the messages. */
    p {
      max-height: 22vh;
      overflow-y: auto;
    }
  `,
})
export class EndChatPopupComponent {
  readonly dialogId = input.required<string>();

  private readonly analytics = inject(ChatAnalytics);
  private readonly endings = inject(ChatEndings);

  constructor() {
    this.analytics.track({ screen: screen.End_chat_popup, uxcamScreen: 'End_chat_pop_up' });
  }

  protected readonly resume = oneAtATime(() => {
    this.analytics.track(resumeClicked);
    return this.endings.resume(this.dialogId());
  });
}
