import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { type ComponentData, wrapComponents } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { ValidService } from '@app/core/base/validation/valid.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import type {
  ComponentKeyAttributes,
  MicroComponentRequest,
  MicroComponentResponse,
} from '@wire/component-data';
import type { CourseListTab, CourseSummary } from '@wire/courses';
import { GetLabelJsonConstantsService } from './get-label-json-constants.service';
import { asLists, firstTabs, furtherCourses, singleTab, withoutRepeats } from './tab-answers';
import { hostRouteOf, RECENTLY_VIEWED_MODULE, TAB_HOSTS } from './tab-hosts';
import { firstPageRequest, searchPageRequest } from './tab-requests';

/** The first tab gets the network to itself for this long. */
const OTHER_TABS_DELAY_MS = 500;
/** The first page of a search need not say how many there are; the second does. */
const ASSUMED_SEARCH_PAGES = 2;
/** A shorter first page of a search is its last. */
const SEARCH_PAGE_SIZE = 10;

export interface CourseTab extends CourseListTab {
  /** The last page that has arrived. */
  pageNumber: number;
  firstPage?: 'loading' | 'failed';
  nextPage?: 'loading' | 'failed';
}

const asTab = (list: CourseListTab): CourseTab => ({ ...list, pageNumber: 1 });
const withDetails = (list: CourseListTab): CourseListTab => ({
  ...list,
  courses: list.courses.map((course) => ({ ...course, info_box: false })),
});
const hasListIds = ({ listId, listTypeId }: CourseListTab): boolean => Boolean(listId && listTypeId);
const listAttributes = ({ listId, listTypeId }: CourseListTab) => ({
  list_id: listId,
  list_type_id: listTypeId,
});

/** Loads and holds the lists of one `CoursesComponent`. */
@Injectable()
export class CourseTabsStore {
  private readonly microService = inject(MicroService);
  private readonly labelConstants = inject(GetLabelJsonConstantsService);
  private readonly storage = inject(KeyValueStorage);
  private readonly validService = inject(ValidService);
  private readonly destroyRef = inject(DestroyRef);

  /** Hosts recreate their widgets on every entry, so a snapshot is enough. */
  readonly route = hostRouteOf(inject(Router).routerState.snapshot);

  /** null until the first response; empty when there is nothing to show. */
  readonly tabs = signal<CourseTab[] | null>(null);
  readonly failed = signal(false);
  readonly recordsPerPage = signal(0);
  readonly recentlyViewedLimit = signal(0);
  /** The backend has no recommendations, and the student has named no interests. */
  readonly lacksInterests = signal(false);

  private firstRequest?: MicroComponentRequest;

  async getCourseListData(data: ComponentData): Promise<void> {
    const host = TAB_HOSTS[data.moduleType];
    this.failed.set(false);
    try {
      const [sizes, preferences, geoCountryCode] = await Promise.all([
        this.labelConstants.getJSON(),
        this.storage.get('UserPreferences'),
        this.storage.get('countryCode'),
      ]);
      const recordsPerPage = host?.recordsPerPage?.(sizes) ?? '';
      this.recordsPerPage.set(Number(recordsPerPage));
      this.recentlyViewedLimit.set(Number(sizes.RecentlyViewedInitialCount));
      this.firstRequest = firstPageRequest(data, this.route, { preferences, geoCountryCode, recordsPerPage });

      const answer = await this.send();
      if (answer?.result?.[data.moduleName]?.['isRecommendationAvailable'] === false)
        this.lacksInterests.set(await this.validService.isPreferencesEmpty());
      const lists = firstTabs(answer, data).map((list) => (host?.showsFullCards ? withDetails(list) : list));
      const hasNoHistory = data.moduleName === RECENTLY_VIEWED_MODULE && !lists[0]?.courses.length;
      this.show(data, hasNoHistory ? [] : lists.map(asTab));
    } catch (error) {
      reportFailure('Loading the course tabs', error);
      this.failed.set(true);
    }
  }

  /** The search results page has already fetched the first page. */
  getSearchCourseList(data: ComponentData): void {
    this.recordsPerPage.set(SEARCH_PAGE_SIZE);
    this.firstRequest = data.inPayLoad && {
      ...data.inPayLoad,
      ...wrapComponents(data.moduleName, data.moduleData),
    };
    const tabs = asLists(data.courseListApiResp).map(asTab);
    this.show(
      data,
      tabs.map((tab) => ({ totalNumberOfPages: ASSUMED_SEARCH_PAGES, ...tab })),
    );
  }

  /** A page that fails leaves the tab as it is and is requested again next time. */
  async loadNextPage(data: ComponentData, index: number): Promise<void> {
    const tab = this.tabs()?.[index];
    if (!tab || tab.nextPage === 'loading') return;
    const pageNumber = tab.pageNumber + 1;
    const isSearch = TAB_HOSTS[data.moduleType]?.continuesSearch;
    this.change(index, { nextPage: 'loading' });
    try {
      const answer = await (isSearch
        ? answerOf(this.microService.getMicroComponentData(searchPageRequest(data, this.route, pageNumber)))
        : this.send({ ...listAttributes(tab), page_no: String(pageNumber) }));
      if (isSearch) {
        const page = singleTab(answer, data);
        this.append(index, page?.courses ?? []);
        this.change(index, { totalNumberOfPages: page?.totalNumberOfPages ?? 0 });
      } else this.tabs()?.forEach((each, at) => this.append(at, furtherCourses(answer, data, each)));
      this.change(index, { pageNumber, nextPage: undefined });
    } catch (error) {
      reportFailure('Loading more courses', error);
      this.change(index, { nextPage: 'failed' });
    }
  }

  /** The first response holds the courses of the first tab only. */
  async loadTab(data: ComponentData, index: number): Promise<void> {
    const tab = this.tabs()?.[index];
    if (!tab) return;
    this.change(index, { firstPage: 'loading' });
    try {
      const list = singleTab(await this.send(listAttributes(tab)), data);
      this.change(index, { ...list, firstPage: undefined });
    } catch (error) {
      reportFailure('Loading a course tab', error);
      this.change(index, { firstPage: 'failed' });
    }
  }

  private show(data: ComponentData, tabs: CourseTab[]): void {
    const isWaiting = (tab: CourseTab, index: number) => index > 0 && hasListIds(tab);
    this.tabs.set(tabs.map((tab, index) => (isWaiting(tab, index) ? { ...tab, firstPage: 'loading' } : tab)));
    setTimeout(() => {
      if (this.destroyRef.destroyed) return;
      for (const [index, tab] of tabs.entries()) if (isWaiting(tab, index)) void this.loadTab(data, index);
    }, OTHER_TABS_DELAY_MS);
  }

  /** Each request is a copy of the first, so that requests running side by side keep their own values. */
  private async send(
    differences: Partial<ComponentKeyAttributes> = {},
  ): Promise<MicroComponentResponse | null> {
    if (!this.firstRequest) return null;
    const key_attributes = { ...this.firstRequest.key_attributes, ...differences };
    return answerOf(this.microService.getMicroComponentData({ ...this.firstRequest, key_attributes }));
  }

  private append(index: number, courses: CourseSummary[]): void {
    this.change(index, { courses: withoutRepeats([...(this.tabs()?.[index]?.courses ?? []), ...courses]) });
  }

  private change(index: number, fields: Partial<CourseTab>): void {
    this.tabs.update((tabs) => tabs && tabs.map((tab, at) => (at === index ? { ...tab, ...fields } : tab)));
  }
}
