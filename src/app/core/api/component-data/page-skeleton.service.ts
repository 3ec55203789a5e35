import { inject, Injectable } from '@angular/core';
import { NetworkState } from '@app/platform/network-state';
import type { PageLayoutAnswer } from '@wire/component-data';
import { HttpBaseService } from '../../base/http/http-base.service';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local } from '../../base/storage/text-store';
import { answerOf } from '../../base/http/answer-of';

/** Downloads which widgets each page shows. */
@Injectable({ providedIn: 'root' })
export class PageSkeletonService extends HttpBaseService {
  private readonly network = inject(NetworkState);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly storage = inject(KeyValueStorage);

  /** Rejects when the download fails; the previously stored layout then stays in use. */
  async getPageSkeleton(): Promise<void> {
    if (!this.network.online) return;
    const url = this.apiEndpoint.pageLayoutStructureEndpoint(this.getUDIDService.getUuids());
    const answer = await answerOf(this.get<PageLayoutAnswer | null>(url, this.options));
    // A response without pages would leave every page empty until the next good one.
    if (!Array.isArray(answer?.result) || !answer.result.some((page) => page?.pageName)) return;
    await this.storage.set('pageLayout', answer.result);
    local.set('pageLayout', JSON.stringify(answer));
  }
}
