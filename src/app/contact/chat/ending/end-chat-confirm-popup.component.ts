import { ChangeDetectionStrategy, Component, DestroyRef, inject, input } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { injectClose } from '@app/core/base/overlay/popups';
import { IonButton } from '@ionic/angular/ion-button';
import { ChatAnalytics } from '../requests/chat-analytics';
import { ChatPopup } from '../ui/chat-popup';
import { answerReport, type ChatPartner, type EndingQuestion } from './ending-reports';

/** Asks before a conversation is ended or resumed. Closes with true after "Yes". */
@Component({
  selector: 'app-end-chat-confirm-popup',
  imports: [ChatPopup, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let isEnd = value() === 'end';
    <app-chat-popup
      closeId="endChat-closeIcon"
      [heading]="
        (isEnd ? 'p2pChat.confirmPopup.endChatTitle' : 'p2pChat.confirmPopup.resumeChat') | translate
      "
      (closed)="answer('Close icon')"
    >
      <p>
        {{ (isEnd ? 'p2pChat.confirmPopup.endChatDesc' : 'p2pChat.confirmPopup.resumeDesc') | translate }}
      </p>
      <div class="uvo-popup-buttons">
        <ion-button class="uvo-secondary" (click)="answer(isEnd ? 'Yes' : 'No')">
          {{ (isEnd ? 'p2pChat.yesCta' : 'p2pChat.confirmPopup.resumeCta') | translate }}
        </ion-button>
        <ion-button (click)="answer(isEnd ? 'No' : 'Yes')">
          {{ (isEnd ? 'p2pChat.confirmPopup.endCta' : 'p2pChat.yesCta') | translate }}
        </ion-button>
      </div>
    </app-chat-popup>
  `,
  styles: `
    .uvo-popup-buttons ion-button {
      flex: auto;
    }
  `,
})
export class EndChatConfirmPopupComponent {
  readonly value = input.required<EndingQuestion>();
  readonly partner = input<ChatPartner>({});
  /** Runs after "Yes". The popup stays open for another try when it resolves to false. */
  readonly confirm = input<() => Promise<boolean>>(async () => true);
  readonly closeWith = injectClose<boolean>();

  private readonly analytics = inject(ChatAnalytics);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    this.analytics.track({
      screen: 'End chat confirmation pop up',
      uxcamScreen: 'End_chat_confirmation_pop_up',
    });
  }

  protected readonly answer = oneAtATime(async (choice: 'Yes' | 'No' | 'Close icon') => {
    this.analytics.track(answerReport(this.value(), choice, this.partner()));
    if (choice === 'Yes' && !(await this.confirm()())) return;
    if (!this.destroyRef.destroyed) await this.closeWith(choice === 'Yes');
  });
}
