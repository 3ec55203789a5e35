import { inject, Injectable, type Type } from '@angular/core';
import { Router } from '@angular/router';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { type ModalOptions, Popups } from '@app/core/base/overlay/popups';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { UiUtilService } from '@app/core/ui-util.service';
import type { ChatAnswers } from '@wire/chat';
import { joinNames } from '../requests/chat-answers';
import { ChatRequests } from '../requests/chat-requests';
import { ChatRatingPopupComponent } from './chat-rating-popup.component';
import { EndChatConfirmPopupComponent } from './end-chat-confirm-popup.component';
import type { ChatPartner } from './ending-reports';

/** Ends and resumes conversations, each after a confirmation, and tells the chat screen the outcome. */
@Injectable({ providedIn: 'root' })
export class ChatEndings {
  private readonly chat = inject(P2pChatService);
  private readonly requests = inject(ChatRequests);
  private readonly popups = inject(Popups);
  private readonly overlay = inject(SharedOverlay);
  private readonly uiUtil = inject(UiUtilService);
  private readonly router = inject(Router);

  async end(dialogId: string, partner: ChatPartner): Promise<void> {
    const hasLeft = watchPage(this.router);
    // Not the popup's result: Back can close the popup while the request is under way.
    let closing = Promise.resolve<ChatAnswers['close'] | null>(null);
    const confirm = async () => (await (closing = this.request('close', dialogId))) !== null;
    await this.open(EndChatConfirmPopupComponent, 'End the chat', { value: 'end', partner, confirm });
    const answer = await closing;
    if (!answer) return;
    if (!answer.isUserSubmittedFeedback && !(await hasLeft())) {
      const rated = { ...partner, ambassadorName: joinNames(answer.ambassadorName) };
      await this.open(ChatRatingPopupComponent, 'Rate the chat', { dialogId, partner: rated });
    }
    this.chat.endChatValue('end', dialogId);
  }

  async resume(dialogId: string): Promise<void> {
    if (!(await this.open(EndChatConfirmPopupComponent, 'Resume the chat', { value: 'resume' }))) return;
    const answer = await this.request('reopen', dialogId);
    if (answer?.message === 'Chat reopend successfully') this.chat.endChatValue('closeEndPopup', dialogId);
    else if (answer) this.sayWentWrong();
  }

  private open<Popup>(popup: Type<Popup>, label: string, inputs: ModalOptions<NoInfer<Popup>>['inputs']) {
    return this.popups.openModal(popup, { label, inputs, cssClass: 'uvo-popup', backdropDismiss: false });
  }

  /** Null for a failure or an empty response, which a toast shows. */
  private async request<Action extends 'close' | 'reopen'>(
    action: Action,
    dialogId: string,
  ): Promise<ChatAnswers[Action] | null> {
    const answer = await this.overlay
      .during(() => this.requests.send(action, { dialogId }))
      .catch((error: unknown) => {
        reportFailure(`The chat action "${action}"`, error);
        return null;
      });
    if (!isBlankOrNull(answer)) return answer;
    this.sayWentWrong();
    return null;
  }

  private sayWentWrong(): void {
    void this.uiUtil.showToastbyKey('commonPage.wentWrong');
  }
}
