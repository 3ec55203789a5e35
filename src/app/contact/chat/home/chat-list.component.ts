import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { PagedList } from '@app/core/base/async/paged-list';
import { routeTo } from '@app/core/base/routing/paths';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { ListEnd } from '@app/ui/list-end';
import { MessageView } from '@app/ui/message-view';
import { Avatar } from '../ui/avatar';
import { ChatAnalytics } from '../requests/chat-analytics';
import { ChatRequests, ROWS_PER_PAGE } from '../requests/chat-requests';
import { ErrorPageComponent } from '../ui/error-page.component';
import { chatRow } from './chat-row';
import { findAmbassadorClicked } from './home-reports';

/** "My chats": the student's conversations, the latest first. */
@Component({
  selector: 'app-chat-list',
  imports: [Avatar, ErrorPageComponent, ListEnd, MessageView],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './chat-list.component.html',
  styleUrl: './chat-list.component.css',
})
export class ChatListComponent {
  /** The student wants to find an ambassador. */
  readonly chatListEvent = output<void>();

  private readonly requests = inject(ChatRequests);
  private readonly analytics = inject(ChatAnalytics);
  private readonly router = inject(Router);

  protected readonly list = new PagedList<ReturnType<typeof chatRow>>('chats', async (pageNo) => {
    const fields = { pageNo, recordsPerPage: ROWS_PER_PAGE, orderBy: 'updated_at' };
    const answer = await this.requests.sendWithCountry('get_all_chats', fields);
    if (answer?.message === 'No Chats Available') return { items: [], hasMore: false };
    if (!answer?.chatList) throw new ExpectedFailure('the response has no chats');
    return { items: answer.chatList.map(chatRow), hasMore: pageNo < Number(answer.totalNumberOfPages) };
  });

  constructor() {
    inject(P2pChatService)
      .retryNowChatList$.pipe(takeUntilDestroyed())
      .subscribe(() => this.getChatList());
    this.analytics.track({ screen: 'p2p_chat_list' });
  }

  getChatList(): void {
    void this.list.reload();
  }

  protected navToChat(dialogId: string): void {
    void this.router.navigate(routeTo.conversation(dialogId, false), {
      queryParams: { frmChatList: 'frmChatList' },
    });
  }

  protected findAmbassador(): void {
    this.analytics.track(findAmbassadorClicked);
    this.chatListEvent.emit();
  }
}
