import { inject, Injectable } from '@angular/core';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { FirstName } from '@app/core/student/identity/first-name';
import type { ChatAction, ChatAnswers } from '@wire/chat';

type ChatFields = NonNullable<Parameters<P2pChatService['getCommonPayload']>[1]>;

export const MESSAGES_PER_PAGE = 20;
export const ROWS_PER_PAGE = 10;

/** The chat's actions as promises. An empty response body resolves to null. */
@Injectable({ providedIn: 'root' })
export class ChatRequests {
  private readonly chat = inject(P2pChatService);
  private readonly storage = inject(KeyValueStorage);
  private readonly firstName = inject(FirstName);

  send<Action extends ChatAction>(action: Action, fields?: ChatFields): Promise<ChatAnswers[Action] | null> {
    return answerOf(this.chat.p2pChatWithAmbassadorApi(this.chat.getCommonPayload(action, fields)));
  }

  async sendWithCountry<Action extends ChatAction>(
    action: Action,
    fields: ChatFields,
  ): Promise<ChatAnswers[Action] | null> {
    return this.send(action, { ...fields, geoCountryCode: await this.storage.get('countryCode') });
  }

  /** Resolves to a page of the history, or to the consent that is still missing. */
  getMessages(fields: ChatFields): Promise<ChatAnswers['get_chat_messages'] | null> {
    return this.sendWithCountry('get_chat_messages', { ...fields, studentFirstName: this.firstName.value() });
  }
}
