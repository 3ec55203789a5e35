import { inject, Injectable, signal } from '@angular/core';
import { LatestResult } from '@app/core/base/async/latest-result';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { PagedList } from '@app/core/base/async/paged-list';
import { local } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { AmbassadorSummary } from '@wire/chat';
import type { ChatHomeQuery } from '../../public/chat-home-query';
import { ChatRequests, ROWS_PER_PAGE } from '../requests/chat-requests';

type ListAction = 'get_all_ambassadors' | 'get_ambassadors';

/** The ambassadors that the chat home lists, and its institution filter. */
@Injectable()
export class AmbassadorSearch {
  private readonly requests = inject(ChatRequests);
  private readonly uiUtil = inject(UiUtilService);
  private readonly filterLoads = new NewestOnly();
  private query: ChatHomeQuery = { btnType: 'frmQuickLink' };

  /** Each request has a list of its own, so further pages always continue the first one. */
  readonly list = signal(this.listFor('get_all_ambassadors'));
  readonly isFiltering = signal(false);
  /** The ids that the filter opens with. */
  readonly appliedFilter = signal<string[]>([]);
  readonly filterOptions = new LatestResult('the institutions of the chat', async () => {
    const Institution = await this.requests.send('get_university_details');
    if (!Array.isArray(Institution)) throw new ExpectedFailure('the response has no institutions');
    return { Institution };
  });

  /** Loads the first page that the route asks for, without a filter. */
  async start(query = this.query): Promise<void> {
    this.query = query;
    this.filterLoads.cancel();
    this.isFiltering.set(false);
    this.remember([]);
    void this.filterOptions.load();
    const list = this.listFor(this.routeAction(), query.institutionId);
    this.list.set(list);
    await list.loadMore();
    const [first] = list.items();
    if (first && query.institutionId && list === this.list()) this.remember([first.institutionId]);
  }

  /** No ids lists everybody. When the request fails, the entries and the filter from before stay. */
  async filter(institutionIds: string[]): Promise<void> {
    const isNewest = this.filterLoads.start();
    const list = institutionIds.length
      ? this.listFor(this.routeAction(), institutionIds)
      : this.listFor('get_all_ambassadors');
    this.isFiltering.set(true);
    await list.loadMore();
    if (!isNewest()) return;
    this.isFiltering.set(false);
    if (list.failed()) {
      void this.uiUtil.showToastbyKey('commonPage.wentWrong');
      return this.remember(this.appliedFilter());
    }
    this.list.set(list);
    this.remember(institutionIds);
  }

  private routeAction(): ListAction {
    return this.query.btnType === 'frmQuickLink' ? 'get_all_ambassadors' : 'get_ambassadors';
  }

  private listFor(action: ListAction, institutionId?: string | string[]): PagedList<AmbassadorSummary> {
    return new PagedList('ambassadors', async (pageNo) => {
      const answer = await this.requests.send(action, {
        institutionId,
        recordsPerPage: ROWS_PER_PAGE,
        pageNo,
      });
      // Nobody matches. An empty response to a request without a filter is a failure.
      const isEmpty = Array.isArray(institutionId) && answer && !Object.keys(answer).length;
      if (isEmpty || answer?.message === 'Ambassadors Not found') return { items: [], hasMore: false };
      if (!answer?.ambassadors) throw new ExpectedFailure('the response has no ambassadors');
      return { items: answer.ambassadors, hasMore: pageNo < Number(answer.totalNumberOfPages) };
    });
  }

  private remember(institutionList: string[]): void {
    this.appliedFilter.set(institutionList);
    local.set('filterValueP2p', JSON.stringify({ institutionList }));
  }
}
