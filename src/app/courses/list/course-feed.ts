import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { ListIds } from '@app/core/api/courses/omni-courses';
import { Shortlist, type ShortlistChange } from '@app/core/api/courses/shortlist';
import { LatestResult } from '@app/core/base/async/latest-result';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { PagedList } from '@app/core/base/async/paged-list';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { local } from '@app/core/base/storage/text-store';
import type { CourseFilterSelection } from '@wire/course-filters';
import type { CourseSummary, InstitutionListItem } from '@wire/courses';
import { CourseFeedRequests, type FeedMode, type FeedPage } from './course-feed-requests';

type Pages = PagedList<CourseSummary, FeedPage>;

const NO_LIST: ListIds = { listId: '', listTypeId: '' };

/** What the Courses tab shows, shared by its list view and its swipe view. */
@Injectable()
export class CourseFeed {
  private readonly requests = inject(CourseFeedRequests);

  private readonly freshLoads = new NewestOnly();
  private readonly firstPages = new NewestOnly();
  private readonly institutionLoads = new NewestOnly();

  readonly mode = signal<FeedMode>('recommended');
  /** A filter brings a list of its own, which replaces this one once its first page has arrived or failed. */
  readonly pages = signal(this.unfilteredPages());
  readonly showSkeletonLoader = signal(true);
  /** The cards of the swipe view that are still to come, the top one first. */
  readonly tinderCardsCourseList = signal<readonly CourseSummary[]>([]);
  readonly institutionDataList = signal<InstitutionListItem[]>([]);
  readonly institutionsState = signal<'loading' | 'loaded' | 'failed'>('loading');
  readonly shortListCourseCount = signal(0);
  readonly completionStatus = signal('');
  readonly courseFilterOptions = new LatestResult(
    'the filter options',
    async () => (await this.requests.filterOptions(this.listIds())) ?? {},
  );
  /** The filters chosen last and the list that they narrow, for another try when their request fails. */
  private readonly filter = signal<{ selection: CourseFilterSelection; ids: ListIds } | null>(null);

  readonly courses = computed(() => this.pages().items());
  readonly listIds = computed(() => this.pages().lastPage()?.ids ?? this.filter()?.ids ?? NO_LIST);
  readonly appliedFilters = computed(
    () => this.pages().lastPage()?.appliedFilters ?? this.filter()?.selection,
  );
  readonly answeredWithoutList = computed(
    () => this.pages().loaded() && !this.courses().length && this.listIds() === NO_LIST,
  );

  constructor() {
    inject(Shortlist)
      .changes$.pipe(takeUntilDestroyed())
      .subscribe((change) => this.count(change));
  }

  async reload(mode: FeedMode): Promise<void> {
    const isNewest = this.freshLoads.start();
    const pages = this.unfilteredPages();
    this.mode.set(mode);
    this.pages.set(pages);
    this.shortListCourseCount.set(0);
    this.courseFilterOptions.clear();
    this.filter.set(null);
    this.institutionLoads.cancel();
    this.institutionDataList.set([]);
    this.institutionsState.set('loading');

    await this.loadFirstPage(pages);
    const { ids, shortlistCount = 0 } = pages.lastPage() ?? {};
    if (!isNewest() || !ids || mode !== 'recommended') return;
    this.shortListCourseCount.set(shortlistCount);
    await this.courseFilterOptions.load();
  }

  applyFilters(selection: CourseFilterSelection): Promise<void> {
    const ids = this.listIds();
    this.filter.set({ selection, ids });
    return this.loadFirstPage(
      new PagedList('the filtered courses', (pageNo) => this.requests.filteredPage(selection, ids, pageNo)),
    );
  }

  /** After a first page that failed. */
  retry(): Promise<void> {
    return this.filter() ? this.loadFirstPage(this.pages()) : this.reload(this.mode());
  }

  async showMoreCourse(): Promise<void> {
    const pages = this.pages();
    const before = pages.lastPage();
    await pages.loadMore();
    const page = pages.lastPage();
    if (pages !== this.pages() || !page || page === before) return;
    // With cards left, an unfiltered stack starts again from the first course.
    const restarts = !page.appliedFilters && this.tinderCardsCourseList().length > 0;
    this.tinderCardsCourseList.set(restarts ? pages.items() : page.items);
    this.readCompletionStatus();
  }

  async getInstitutionList(): Promise<void> {
    const isNewest = this.institutionLoads.start();
    this.institutionsState.set('loading');
    try {
      const institutions = await this.requests.getInstitutionList();
      if (!isNewest()) return;
      this.institutionDataList.set(institutions);
      this.institutionsState.set('loaded');
    } catch (error) {
      reportFailure('Loading the institutions', error);
      if (isNewest()) this.institutionsState.set('failed');
    }
  }

  private unfilteredPages(): Pages {
    return new PagedList('the courses', (pageNo) => this.requests.getCourseListData(this.mode(), pageNo));
  }

  private async loadFirstPage(pages: Pages): Promise<void> {
    const isNewest = this.firstPages.start();
    this.showSkeletonLoader.set(true);
    await pages.loadMore();
    if (!isNewest()) return;
    this.pages.set(pages);
    this.tinderCardsCourseList.set(pages.items());
    this.readCompletionStatus();
    this.showSkeletonLoader.set(false);
  }

  readCompletionStatus(): void {
    this.completionStatus.set(local.get('completionStatus') ?? '');
  }

  /** An enquiry shortlists its course even when it is on the list already, which must not count twice. */
  private count({ isOn, wasOn }: ShortlistChange): void {
    if (wasOn !== isOn) this.shortListCourseCount.update((count) => Math.max(0, count + (isOn ? 1 : -1)));
  }
}
