import { computed, inject, Injectable } from '@angular/core';
import { componentRequest } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import type { ListIds } from '@app/core/api/courses/omni-courses';
import { type ListPage, PagedList } from '@app/core/base/async/paged-list';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import type { CourseSummary } from '@wire/courses';
import { recommendationAttributes } from '../recommendation-attributes';
import { withoutRepeats } from '../tabs/tab-answers';
import * as reports from './reports';

const PAGE_SIZE = 5;
const FIRST_LIST_IDS: ListIds = { listId: '', listTypeId: '4' };

const LISTS = {
  'app-module-shortlist-courses': { component: 'shortlist-courses', displayName: 'Shortlisted' },
  'app-module-applied-courses': { component: 'applied-courses', displayName: 'Applied' },
} as const;

export type SavedListName = keyof typeof LISTS;

interface SavedPage extends ListPage<CourseSummary> {
  ids: ListIds;
  pageNo: number;
  /** How many courses had been removed when it was requested. */
  removals: number;
  completionStatus: string;
}

/** The pages of the shortlist, or of the applied courses, for one `CourseShortlistComponent`. */
@Injectable()
export class SavedCourses {
  private readonly microService = inject(MicroService);
  private readonly analytics = inject(AnalyticsService);
  private readonly storage = inject(KeyValueStorage);

  private moduleName: SavedListName = 'app-module-shortlist-courses';
  private removals = 0;

  readonly pages: PagedList<CourseSummary, SavedPage> = new PagedList('the saved courses', () =>
    this.getShortListData(),
  );
  readonly courses = computed(() => withoutRepeats(this.pages.items()));
  readonly listIds = computed(() => this.pages.lastPage()?.ids ?? FIRST_LIST_IDS);
  readonly completionStatus = computed(() => this.pages.lastPage()?.completionStatus ?? '');

  reload(moduleName: SavedListName): Promise<void> {
    this.moduleName = moduleName;
    return this.pages.reload();
  }

  remove({ uvoCourseId }: CourseSummary): void {
    this.removals++;
    this.pages.update((courses) => courses.filter((course) => course.uvoCourseId !== uvoCourseId));
  }

  /** A removal moves the later courses up, so the page that now holds the first missing one is requested. */
  private nextPageNo(): number {
    const last = this.pages.lastPage();
    if (!last) return 1;
    return last.removals === this.removals
      ? last.pageNo + 1
      : Math.floor(this.courses().length / PAGE_SIZE) + 1;
  }

  private async getShortListData(): Promise<SavedPage> {
    const { moduleName, removals } = this;
    const { component, displayName } = LISTS[moduleName];
    const pageNo = this.nextPageNo();
    const ids = this.listIds();
    if (component === 'shortlist-courses') this.analytics.track(reports.pageRequested);
    const descriptor = {
      'api-name': 'RECOMMENDATION_ENGINE',
      'component-name': component,
      'display-name': displayName,
    };
    const request = componentRequest(
      { moduleName, moduleData: [descriptor], pageName: '' },
      {
        ...(await recommendationAttributes(this.storage)),
        destination: [],
        list_id: ids.listId,
        list_type_id: ids.listTypeId,
        page_no: String(pageNo),
        records_per_page: String(PAGE_SIZE),
      },
    );
    const list = (
      await this.microService.getComponentContent({ ...request, page_name: undefined }, component)
    )?.[0];
    return {
      items: list?.courses ?? [],
      hasMore: pageNo < (list?.totalNumberOfPages ?? 0),
      ids: list ?? ids,
      pageNo,
      removals,
      completionStatus: local.get('completionStatus') ?? '',
    };
  }
}
