import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Params, Router } from '@angular/router';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import { isBackFromDetour } from '@app/core/base/page-visits/coming-back';
import { pageEntries } from '@app/core/base/page-visits/page-entries';
import { paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ListEnd } from '@app/ui/list-end';
import { MessageView } from '@app/ui/message-view';
import type { AmbassadorSummary } from '@wire/chat';
import { chatHomeQuery } from '../../public/chat-home-query';
import { ChatAnalytics } from '../requests/chat-analytics';
import { ErrorPageComponent } from '../ui/error-page.component';
import { type AmbassadorProfileQuery, ambassadorRef } from './ambassador';
import { AmbassadorCard } from './ambassador-card';
import { listViewed, viewProfileReport } from './ambassador-reports';
import { AmbassadorSearch } from './ambassador-search';

/** The first tab of the chat home. */
@Component({
  selector: 'app-ambassador-list',
  imports: [AmbassadorCard, ErrorPageComponent, ListEnd, MessageView],
  providers: [AmbassadorSearch],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let list = search.list();
    @if (search.isFiltering() || !(list.loaded() || list.failed())) {
      @for (card of [1, 2, 3]; track card) {
        <div class="uvo-card skeleton">
          <span class="uvo-bone photo"></span>
          @for (width of [55, 70, 85, 40]; track width) {
            <span class="uvo-bone" [style.width.%]="width"></span>
          }
          <span class="uvo-bone buttons"></span>
        </div>
      }
    } @else if (list.failed()) {
      <app-error-page />
    } @else {
      @for (ambassador of list.items(); track $index) {
        <app-ambassador-card [ambassador]="ambassador" (opened)="viewProfile(ambassador)" />
      } @empty {
        <uvo-message-view
          art="cup"
          title="Uh-oh! No student ambassadors available now."
          action="Explore courses"
          (acted)="findCourses()"
        >
          Chill in your seat! Our student ambassadors are just momentarily away. We'll have them back in a
          flash to have your back.<br /><br />In the meantime, why not check out some awesome courses?
        </uvo-message-view>
      }
      @if (list.hasMore() && slideIndex() === 0) {
        <uvo-list-end [loading]="list.loading()" (reached)="list.loadMore()"
          ><span class="uvo-bone"></span
        ></uvo-list-end>
      }
    }
  `,
  styles: `
    :host {
      --uvo-look-ahead: 10vh;
      display: flex;
      flex-direction: column;
      gap: var(--uvo-space-3);
      padding: var(--uvo-space-1) var(--uvo-gutter) var(--uvo-space-5);
    }
    /* As a page of its own. */
    :host(.ion-page) {
      overflow-y: auto;
    }
    .skeleton {
      display: grid;
      grid-template-columns: 64px 1fr;
      gap: var(--uvo-space-2) var(--uvo-space-4);
      padding: var(--uvo-space-4);
    }
    .photo {
      grid-row: span 4;
      height: 64px;
      border-radius: 50%;
    }
    .buttons {
      grid-column: 1 / -1;
      height: 44px;
      border-radius: var(--uvo-radius-full);
    }
  `,
})
export class AmbassadorListComponent {
  /** The chat home's tab in view. Further pages load only while it is this list's. */
  readonly slideIndex = input<number>();

  readonly search = inject(AmbassadorSearch);
  private readonly chat = inject(P2pChatService);
  private readonly analytics = inject(AnalyticsService);
  private readonly chatAnalytics = inject(ChatAnalytics);
  private readonly router = inject(Router);

  constructor() {
    pageEntries().subscribe((query) => this.triggerAmbassadorList(query));
    this.chat.retryNow$.pipe(takeUntilDestroyed()).subscribe(() => void this.search.start());
    this.chatAnalytics.track(listViewed);
  }

  protected viewProfile(ambassador: AmbassadorSummary): void {
    const queryParams: AmbassadorProfileQuery = {
      ...ambassadorRef(ambassador),
      ambassarType: ambassador.profileType,
      institutionId: ambassador.institutionId,
    };
    void this.router.navigate([paths.chat, 'counsellor-profile'], { queryParams });
    this.chatAnalytics.track(viewProfileReport(ambassador));
  }

  protected findCourses(): void {
    void this.router.navigateByUrl(paths.courseList);
  }

  /** Runs on every entry. A list that has just been filtered survives one return. */
  private triggerAmbassadorList(query: Params): void {
    if (this.search.list().loaded() && isBackFromDetour(this.router)) return;
    const keepsEntries = local.get('p2pBackBtn') === 'true' && this.search.list().loaded();
    if (!keepsEntries) void this.search.start(chatHomeQuery(query));
    local.set('p2pBackBtn', 'false');
    this.chat.setBtnType('list');
    this.analytics.track({ ...listViewed, screen: 'p2p_ambassador_list' });
  }
}
