import { inject, Injectable } from '@angular/core';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { ScholarshipPage, ScholarshipRecord } from '@wire/scholarships';
import type { ListPage } from '../../base/async/paged-list';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { userPreferenceBlock } from '../../student/preferences/study-preferences';
import { type LayoutSlot, LayoutSlots } from '../component-data/layout-slots';

const LIST: LayoutSlot = ['scholarship-listing', 1, 'app-module', 1];

export const scholarshipListPage = (page: ScholarshipPage, pageNo: number): ListPage<ScholarshipRecord> => ({
  items: page.records ?? [],
  hasMore: pageNo < page.total_no_of_page,
});

/** The scholarships that the backend picks for the student's preferences. */
@Injectable({ providedIn: 'root' })
export class ScholarshipList {
  private readonly slots = inject(LayoutSlots);
  private readonly storage = inject(KeyValueStorage);

  async page(pageNo: number): Promise<ListPage<ScholarshipRecord>> {
    const paging = { page_no: pageNo, records_per_page: '5' };
    const page = await this.slots.content(LIST, 'scholarship', paging, await this.preferences());
    // Only an empty list means that there are none.
    const isUsable = page.records?.length === 0 || page.records?.some((one) => one.scholarship_id);
    if (pageNo === 1 && !isUsable) throw new ExpectedFailure('The response has no list of scholarships');
    return scholarshipListPage(page, pageNo);
  }

  async preferences(): Promise<ReturnType<typeof userPreferenceBlock>> {
    const countryCode = (await this.storage.get('countryCode')) ?? '';
    return userPreferenceBlock(await this.storage.get('UserPreferences'), countryCode);
  }
}
