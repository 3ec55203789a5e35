import { HttpErrorResponse } from '@angular/common/http';
import { computed, inject, Injectable, type OnDestroy, signal } from '@angular/core';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { ChatConsentAnswer, ChatHistoryAnswer } from '@wire/chat';
import { Subject, Subscription, take } from 'rxjs';
import { needsConsent } from '../consent/conversation-start';
import { isHistory } from '../requests/chat-answers';
import { ChatRequests, MESSAGES_PER_PAGE } from '../requests/chat-requests';
import { ChatOutbox } from './chat-outbox';
import {
  type Conversation,
  countNewestOwn,
  fromFirstPage,
  olderPageNo,
  withClosed,
  withFrame,
  withOlderPage,
  withSentMessage,
} from './conversation';

/** The route names a conversation by its id, or by the ambassador. */
export type ConversationKey = { dialogId: string } | { ambassadorId: string };

/**
 * The conversation of one chat screen. Several screens can lie in the navigation stack and frames carry no dialog id,
 * so a session listens only between `open` and `close`.
 */
@Injectable()
export class ChatSession implements OnDestroy {
  private readonly chat = inject(P2pChatService);
  private readonly requests = inject(ChatRequests);
  private readonly outbox = inject(ChatOutbox);

  private opening: Promise<void> = Promise.resolve();
  private readonly visits = new NewestOnly();
  private isCurrentVisit = () => false;
  /** Emits with each first page, and completes with the screen. */
  private readonly reloaded = new Subject<void>();
  private key?: ConversationKey;
  private live?: Subscription;
  private readonly state = signal<Conversation | null>(null);

  /** Null until the first page has arrived. */
  readonly conversation = this.state.asReadonly();
  readonly isLoading = signal(false);
  /** The last request for the first page has failed. */
  readonly failed = signal(false);
  readonly isLoadingOlder = signal(false);
  readonly olderFailed = signal(false);
  /** A message that is written while the conversation loads waits for it. */
  readonly canSend = computed(() => this.state() !== null || this.isLoading());
  /** Where messages have just been added. */
  readonly grew$ = new Subject<'top' | 'bottom'>();
  /** A link can lead here without the consent that "Say Hello!" asks for. */
  readonly consentMissing$ = new Subject<ChatConsentAnswer>();

  /** Replaces the history with a fresh first page, then listens for new messages. */
  open(key: ConversationKey, handedOver?: ChatHistoryAnswer): Promise<void> {
    return (this.opening = this.reload(key, handedOver));
  }

  private async reload(key: ConversationKey, handedOver?: ChatHistoryAnswer): Promise<void> {
    this.close();
    this.key = key;
    const isCurrent = (this.isCurrentVisit = this.visits.start());
    this.isLoading.set(true);
    this.failed.set(false);
    const page = handedOver ?? (await this.fetchNewest(isCurrent));
    if (!isCurrent()) return;
    this.isLoading.set(false);
    if (page) {
      this.state.set(fromFirstPage(page));
      this.reloaded.next();
    }
    this.grew$.next('bottom');
    const dialogId = this.state()?.dialogId;
    if (dialogId) this.listen(dialogId);
  }

  close(): void {
    this.visits.cancel();
    this.live?.unsubscribe();
  }

  ngOnDestroy(): void {
    this.close();
    this.reloaded.complete();
  }

  readonly loadOlder = oneAtATime(async () => {
    const conversation = this.state();
    if (!conversation?.hasOlder || this.isLoading()) return;
    const isCurrent = this.isCurrentVisit;
    const pageNo = olderPageNo(conversation);
    this.isLoadingOlder.set(true);
    const page = await this.fetchPage(pageNo);
    this.isLoadingOlder.set(false);
    this.olderFailed.set(!page);
    if (page && isCurrent()) this.change('top', (shown) => withOlderPage(shown, page, pageNo));
  });

  /** False when the message did not go out. */
  async send(text: string): Promise<boolean> {
    if (!this.dialogId()) await this.opening;
    const dialogId = this.dialogId();
    if (!dialogId) return false;
    const answer = await this.outbox.queueOf(dialogId).run(() => this.sendNow(dialogId, text));
    if (answer === 'unanswered') return this.hasArrived(dialogId, text);
    if (isBlankOrNull(answer)) return false;
    this.change('bottom', (shown) => withSentMessage(shown, text, answer.time));
    return true;
  }

  private async sendNow(dialogId: string, message: string) {
    try {
      return await this.requests.sendWithCountry('send_message', { dialogId, message });
    } catch (error) {
      reportFailure('Sending a chat message', error);
      return error instanceof HttpErrorResponse && error.status === 0 ? 'unanswered' : null;
    }
  }

  /**
   * When only the response was lost, a second try would put the message there twice. The next first page tells; without
   * a network it arrives once the student is back from the offline page. It is also fetched for a screen that has closed.
   */
  private async hasArrived(dialogId: string, text: string): Promise<boolean> {
    const shown = this.state();
    if (!shown || !this.key) return false;
    const isReloaded = new Promise<boolean>((resolve) =>
      this.reloaded.pipe(take(1)).subscribe({ next: () => resolve(true), complete: () => resolve(false) }),
    );
    if (this.isCurrentVisit()) void this.open(this.key);
    if (await isReloaded) return countNewestOwn(this.state(), text) > countNewestOwn(shown, text);
    const page = await this.outbox.queueOf(dialogId).run(() => this.fetchPage(1));
    return countNewestOwn(page && fromFirstPage(page), text) > countNewestOwn(shown, text);
  }

  /** A route that names only the ambassador doesn't tell it before the first page is there. */
  private dialogId(): string | undefined {
    const { key } = this;
    return key && 'dialogId' in key ? key.dialogId : this.state()?.dialogId;
  }

  private async fetchNewest(isCurrent: () => boolean): Promise<ChatHistoryAnswer | null> {
    const fetch = async () => (isCurrent() ? this.fetchPage(1) : null);
    const dialogId = this.dialogId();
    if (dialogId) return this.outbox.queueOf(dialogId).run(fetch);
    const page = await fetch();
    // Messages of an earlier visit are still on their way.
    const queue = page && this.outbox.queueOf(page.dialogId);
    return queue?.isBusy() ? queue.run(fetch) : page;
  }

  private listen(dialogId: string): void {
    this.chat.initWebSocket(dialogId);
    this.live = new Subscription(() => this.chat.close());
    this.live.add(
      this.chat.messageChat$.subscribe((frame) =>
        this.change('bottom', (shown) => withFrame(shown, frame, new Date())),
      ),
    );
    this.live.add(
      this.chat.endChat$.subscribe(({ ending, of }) => {
        if (of === dialogId) this.change('bottom', (shown) => withClosed(shown, ending === 'end'));
      }),
    );
  }

  private change(where: 'top' | 'bottom', changed: (shown: Conversation) => Conversation): void {
    this.state.update((shown) => shown && changed(shown));
    this.grew$.next(where);
  }

  private async fetchPage(pageNo: number): Promise<ChatHistoryAnswer | null> {
    try {
      const answer = await this.requests.getMessages({
        ...this.key,
        recordsPerPage: MESSAGES_PER_PAGE,
        pageNo,
      });
      if (needsConsent(answer)) {
        this.consentMissing$.next(answer as ChatConsentAnswer);
        return null;
      }
      if (!isHistory(answer)) throw new ExpectedFailure('the response holds no history');
      return answer;
    } catch (error) {
      reportFailure('Loading chat messages', error);
      if (pageNo === 1) this.failed.set(true);
      return null;
    }
  }
}
