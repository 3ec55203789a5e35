import { inject, Injectable } from '@angular/core';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { LiveMessages } from '@app/platform/live-messages';
import { environment } from '@environments/environment';
import type { ChatAction, ChatActionRequest, ChatAnswers, ChatFrame, ChatHistoryAnswer } from '@wire/chat';
import type { CamelIds } from '@wire/identity';
import { BehaviorSubject, defer, type Observable, of, Subject, type Subscription } from 'rxjs';
import { flagPath } from '../../base/formats/flag-path';
import { HttpBaseService } from '../../base/http/http-base.service';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { reportFailure } from '../../base/diagnostics/report-failure';

type Extra = Partial<Omit<ChatActionRequest, keyof CamelIds | 'action'>>;
type RequestFor<Action extends ChatAction> = ChatActionRequest & { action: Action };

/** Whether a conversation has ended or continues. */
type ChatEnding = 'end' | 'closeEndPopup';
type ChatPage = '' | 'ambsdrList' | 'chatList' | 'profile';

/** Chat with student ambassadors of institutions. */
@Injectable({ providedIn: 'root' })
export class P2pChatService extends HttpBaseService {
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);
  private readonly liveMessages = inject(LiveMessages);
  private conversation?: Subscription;
  private lastLevel?: string;

  private readonly frames = new Subject<ChatFrame>();
  /** Incoming frames of the open conversation. */
  readonly messageChat$ = this.frames.asObservable();

  private readonly endings = new Subject<{ ending: ChatEnding; of: string }>();
  /** `of` is the dialog id: a slow response may arrive when another conversation is in view. */
  readonly endChat$ = this.endings.asObservable();

  private readonly btnType = new BehaviorSubject<'' | 'list' | 'profile'>('');
  /** Where the last chat was started from. */
  readonly btnType$ = this.btnType.asObservable();

  private readonly pageType = new BehaviorSubject<ChatPage>('');
  /** The current chat page. An error page retries the page with this name. */
  readonly pageType$ = this.pageType.asObservable();

  private readonly retries = {
    list: new Subject<void>(),
    chats: new Subject<void>(),
    profile: new Subject<void>(),
  };
  readonly retryNow$ = this.retries.list.asObservable();
  readonly retryNowChatList$ = this.retries.chats.asObservable();
  readonly retryAmbsdrProfile$ = this.retries.profile.asObservable();

  /** The caller that opens a conversation can put its first page here; otherwise the conversation fetches it. */
  readonly getChatMessageSubject = new BehaviorSubject<ChatHistoryAnswer | Record<string, never>>({});
  /** Emits that page only once: the next conversation must not open with these messages. */
  readonly chatMessageData$ = defer(() => {
    const handedOver = this.getChatMessageSubject.value;
    this.getChatMessageSubject.next({});
    return of(handedOver);
  });

  getCommonPayload<Action extends ChatAction>(action: Action, extra: Extra = {}): RequestFor<Action> {
    return { ...this.getUDIDService.camelIds(), action, ...extra };
  }

  p2pChatWithAmbassadorApi<Action extends ChatAction>(
    request: RequestFor<Action>,
  ): Observable<ChatAnswers[Action]> {
    return this.post(this.apiEndpoint.p2pChatEndpoint(), request, this.options);
  }

  /** Switches to one conversation and stops listening to the previous one: frames don't name their conversation. */
  initWebSocket(dialogId: string): void {
    this.close();
    const url = new URL(environment.webSocketUrl);
    url.searchParams.set('dialogId', dialogId);
    this.conversation = this.liveMessages.from(url.href).subscribe({
      next: (text) => this.receive(text),
      error: () => reportFailure('Listening for messages', new ExpectedFailure('the socket broke')),
    });
  }

  close(): void {
    this.conversation?.unsubscribe();
  }

  endChatValue(ending: ChatEnding, dialogId: string): void {
    this.endings.next({ ending, of: dialogId });
  }

  setBtnType(type: 'list' | 'profile'): void {
    this.btnType.next(type);
  }

  setPageType(page: ChatPage): void {
    this.pageType.next(page);
  }

  retryNow(): void {
    this.retries.list.next();
  }

  retryNowChatList(): void {
    this.retries.chats.next();
  }

  retryNowAmbsdrProfile(): void {
    this.retries.profile.next();
  }

  /** The student's preferred level; falls back to the last one found. */
  async getStudyLevelPreference(): Promise<string | undefined> {
    const preferences = await this.storage.get('UserPreferences');
    this.lastLevel = preferences?.preferredStudyLevel?.[0]?.study_level_name || this.lastLevel;
    return this.lastLevel;
  }

  async getSubjectNamePreference(): Promise<string> {
    const preferences = await this.storage.get('UserPreferences');
    return (preferences?.subject ?? []).map(({ subject_name }) => subject_name).join(', ');
  }

  getFlagPath(countryCode: string): string {
    return flagPath(countryCode);
  }

  private receive(text: string): void {
    let frame: ChatFrame | null;
    try {
      frame = JSON.parse(text) as ChatFrame | null;
    } catch {
      return reportFailure('Reading a live message', new ExpectedFailure('not valid JSON'));
    }
    if (frame) this.frames.next(frame);
  }
}
