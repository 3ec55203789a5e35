import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { Popups } from '@app/core/base/overlay/popups';
import { routeTo } from '@app/core/base/routing/paths';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { UiUtilService } from '@app/core/ui-util.service';
import type { ChatAnswers, ChatConsentAnswer, ChatHistoryAnswer } from '@wire/chat';
import { type AmbassadorRecord, ambassadorRef } from '../ambassadors/ambassador';
import { isHistory } from '../requests/chat-answers';
import { ChatRequests, MESSAGES_PER_PAGE } from '../requests/chat-requests';
import type { ChatConsent } from './chat-consent';
import { InstitutionTermsAndConditionPopupComponent } from './institution-terms-and-condition-popup.component';
import { TermsAndConditionsComponent } from './terms-and-conditions.component';

/** In this order: the platform's consent includes the institution's. A key counts whatever its value is. */
const CONSENTS = [
  { key: 'isUserAcceptedTapPolicy', popup: TermsAndConditionsComponent, cssClass: 'appChatModal' },
  {
    key: 'isUserAcceptedInstitutionPolicy',
    popup: InstitutionTermsAndConditionPopupComponent,
    cssClass: 'reportModal',
  },
];

const consentOf = (answer: object) => CONSENTS.find(({ key }) => key in answer);

export const needsConsent = (answer: object | null): boolean =>
  answer !== null && consentOf(answer) !== undefined;

/** Opens the conversation with an ambassador. The backend decides each time whether a consent has to come first. */
@Injectable({ providedIn: 'root' })
export class ConversationStart {
  private readonly chat = inject(P2pChatService);
  private readonly requests = inject(ChatRequests);
  private readonly overlay = inject(SharedOverlay);
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);
  private readonly uiUtil = inject(UiUtilService);
  private readonly starts = new NewestOnly();

  async sayHello(ambassador: AmbassadorRecord): Promise<void> {
    const { ambassadorId, ...names } = ambassadorRef(ambassador);
    const answer = await this.ask(ambassadorId, String(ambassador.institutionId ?? ''));
    if (!answer) return;
    if (needsConsent(answer)) {
      const history = await this.askForConsent(answer as ChatConsentAnswer, ambassador);
      if (history) await this.open(ambassadorId, names, history);
    } else await this.open(ambassadorId, { ...names, ambassadorId });
  }

  /** Resolves to the conversation's first page, or to undefined when the student doesn't consent. */
  async askForConsent(
    answer: ChatConsentAnswer,
    ambassador: AmbassadorRecord,
  ): Promise<ChatHistoryAnswer | undefined> {
    const consent = consentOf(answer);
    if (!consent) return undefined;
    return this.popups.openModal<ChatConsent>(consent.popup, {
      label: 'Terms and Conditions',
      cssClass: ['uvo-popup', consent.cssClass],
      backdropDismiss: false,
      inputs: {
        dialogId: ambassadorRef(ambassador).ambassadorId,
        responseData: answer,
        ambassadorDetails: ambassador,
      },
    });
  }

  /** Null after a failure, which a toast shows, and when the student has gone elsewhere or tapped another button. */
  private async ask(
    ambassadorId: string,
    institutionId: string,
  ): Promise<ChatAnswers['get_chat_messages'] | null> {
    const isNewest = this.starts.start();
    const hasLeft = watchPage(this.router);
    const fields = { ambassadorId, institutionId, recordsPerPage: MESSAGES_PER_PAGE, pageNo: 1 };
    const answer = await this.overlay
      .during(() => this.requests.getMessages(fields))
      .catch((error: unknown) => {
        reportFailure('Starting a conversation', error);
        return null;
      });
    if (!isNewest() || (await hasLeft())) return null;
    if (isHistory(answer) || needsConsent(answer)) return answer;
    void this.uiUtil.showToastbyKey('commonPage.wentWrong');
    return null;
  }

  private async open(ambassadorId: string, queryParams: object, history?: ChatHistoryAnswer): Promise<void> {
    this.chat.getChatMessageSubject.next(history ?? {});
    try {
      await this.router.navigate(routeTo.conversation(ambassadorId, true), { queryParams });
    } finally {
      // If the screen never opened, the next conversation must not find these messages.
      this.chat.getChatMessageSubject.next({});
    }
  }
}
