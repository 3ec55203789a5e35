import { inject, Injectable } from '@angular/core';
import type { ChatAction, ChatActionRequest, ChatAnswers } from '@wire/chat';
import type { CamelIds } from '@wire/identity';
import type { Observable } from 'rxjs';
import { HttpBaseService } from '../http/http-base.service';
import { GetUDIDService } from '../identity/get-udid.service';

type Extra = Partial<Omit<ChatActionRequest, keyof CamelIds | 'action'>>;
type RequestFor<Action extends ChatAction> = ChatActionRequest & { action: Action };

/** Chat with student ambassadors of institutions. */
@Injectable({ providedIn: 'root' })
export class P2pChatService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);

  getCommonPayload<Action extends ChatAction>(action: Action, extra: Extra = {}): RequestFor<Action> {
    return { ...this.getUDIDService.camelIds(), action, ...extra };
  }

  p2pChatWithAmbassadorApi<Action extends ChatAction>(
    request: RequestFor<Action>,
  ): Observable<ChatAnswers[Action]> {
    return this.post(this.apiEndpoint.p2pChatEndpoint(), request, this.options);
  }
}
