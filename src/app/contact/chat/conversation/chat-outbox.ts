import { inject, Injectable } from '@angular/core';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { onSignOut } from '@app/core/base/event-bus/on-sign-out';
import type { ChatAnswers } from '@wire/chat';
import { ChatRequests } from '../pieces/chat-requests';

/** Sends messages one after another, so that they arrive in the order in which they were written. */
@Injectable({ providedIn: 'root' })
export class ChatOutbox {
  private readonly requests = inject(ChatRequests);
  private readonly signIns = new NewestOnly();
  private isSameSignIn = this.signIns.start();
  private last: Promise<unknown> = Promise.resolve();

  constructor() {
    onSignOut(() => {
      this.isSameSignIn = this.signIns.start();
      this.last = Promise.resolve();
    });
  }

  /** Resolves to null when the request fails, or when the student has signed out before its turn. */
  send(dialogId: string, message: string): Promise<ChatAnswers['send_message'] | null> {
    const { isSameSignIn } = this;
    const sent = this.last
      .then(() =>
        isSameSignIn() ? this.requests.sendWithCountry('send_message', { dialogId, message }) : null,
      )
      .catch((error: unknown) => {
        reportFailure('Sending a chat message', error);
        return null;
      });
    this.last = sent;
    return sent;
  }

  /** Resolves once nothing is under way, so that a history fetched afterwards is complete. */
  async settled(): Promise<void> {
    await this.last;
  }
}
