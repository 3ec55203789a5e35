import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { UiUtilService } from '@app/core/ui-util.service';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import { thumbsDownOutline, thumbsUpOutline } from 'ionicons/icons';
import { ChatAnalytics } from '../requests/chat-analytics';
import { ChatPopup } from '../ui/chat-popup';
import { ChatRequests } from '../requests/chat-requests';
import { type ChatPartner, ratingReports } from './ending-reports';

const { screen } = AnalyticsConstants;

/** Asks for a score after the first end of a conversation. The second question is optional. */
@Component({
  selector: 'app-chat-rating-popup',
  imports: [ChatPopup, Icon, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-chat-popup art="party" [heading]="'p2pChat.ChatRatingPopup.heading' | translate">
      <p id="chatRating-score">
        Your opinion matters! Rate your chat with {{ partner().ambassadorName }} and help us make our future
        conversations even better.
      </p>
      <div class="scores" role="group" aria-labelledby="chatRating-score">
        @for (score of scores; track score) {
          <button
            type="button"
            class="uvo-chip"
            [attr.aria-pressed]="score === ratingValue()"
            (click)="rate(score)"
          >
            {{ score }}
          </button>
        }
      </div>
      <p id="chatRating-liked">{{ 'p2pChat.ChatRatingPopup.desc2' | translate }}</p>
      <div class="answers" role="group" aria-labelledby="chatRating-liked">
        @for (answer of answers; track answer.value) {
          <button
            type="button"
            class="uvo-chip"
            [attr.aria-pressed]="answer.value === likedSelectedValue()"
            (click)="like(answer.value)"
          >
            <uvo-icon [of]="answer.icon" />{{ answer.text }}
          </button>
        }
      </div>
      <ion-button [class.uvo-waiting]="!ratingValue() || !likedSelectedValue()" (click)="submit()">
        {{ 'p2pChat.ChatRatingPopup.cta' | translate }}
      </ion-button>
    </app-chat-popup>
  `,
  styles: `
    p {
      font: var(--uvo-text-small);
    }
    #chatRating-liked {
      padding-top: var(--uvo-space-4);
      border-top: 1px solid var(--uvo-line);
    }
    .scores,
    .answers {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--uvo-space-2) var(--uvo-space-1);
    }
    .uvo-chip {
      justify-content: center;
      min-width: 44px;
      padding: 0;
    }
    .answers .uvo-chip {
      flex: 1;
    }
  `,
})
export class ChatRatingPopupComponent {
  readonly dialogId = input.required<string>();
  readonly partner = input.required<ChatPartner>();

  private readonly requests = inject(ChatRequests);
  private readonly analytics = inject(ChatAnalytics);
  private readonly popups = inject(Popups);
  private readonly uiUtil = inject(UiUtilService);

  protected readonly scores = Array.from({ length: 11 }, (_, score) => String(score));
  protected readonly answers = [
    { value: 'no', text: 'No', icon: thumbsDownOutline },
    { value: 'yes', text: 'Yes', icon: thumbsUpOutline },
  ] as const;
  protected readonly ratingValue = signal('');
  protected readonly likedSelectedValue = signal<'yes' | 'no' | undefined>(undefined);

  constructor() {
    this.analytics.track({ screen: screen.feedBack_rating, uxcamScreen: 'FeedBack_Rating_Popup' });
  }

  protected rate(score: string): void {
    this.ratingValue.set(score);
    this.analytics.track(ratingReports.score(score));
  }

  protected like(liked: 'yes' | 'no'): void {
    this.likedSelectedValue.set(liked);
    this.analytics.track(ratingReports.liked(liked, this.partner()));
  }

  protected readonly submit = oneAtATime(async () => {
    if (!this.ratingValue()) return;
    void this.sendFeedback(this.ratingValue());
    await this.popups.closeModal();
  });

  private async sendFeedback(score: string): Promise<void> {
    try {
      const fields = { dialogId: this.dialogId(), score, isUserLiked: this.likedSelectedValue() };
      if (await this.requests.send('feedback', fields))
        this.analytics.track(ratingReports.submitted(score, this.partner()));
    } catch (error) {
      reportFailure('Sending the chat rating', error);
      void this.uiUtil.showToast('Your rating could not be sent.');
    }
  }
}
