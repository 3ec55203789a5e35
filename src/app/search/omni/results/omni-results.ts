import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { type OmniSearch, searchedBy } from '@app/core/api/courses/omni-courses';
import { LatestResult } from '@app/core/base/async/latest-result';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { noOmniFilters, type OmniFilterState } from '@app/core/base/event-bus/event-values';
import { answerOf } from '@app/core/base/http/answer-of';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { MicroComponentRequest, MicroComponentResponse } from '@wire/component-data';
import type { CourseFilterAnswer, CourseFilterSelection, FilteredCourses } from '@wire/course-filters';
import { heroImageOf } from '../../header/results-header';
import { resultsViewedReport } from '../reports';
import { hasAnyResult } from '../tabs/result-cards';
import { omniRequest, type OmniRoute, resultTypeOf, sortOptionOf } from './omni-request';

const HEADER = 'app-module-header';
const TABS = 'app-module-omni-search';

/** The page's modules, each with its part of the response. */
function widgetsFor(
  modules: ComponentData[],
  inPayLoad: MicroComponentRequest,
  { result }: MicroComponentResponse,
): ComponentData[] {
  if (!result?.[HEADER] || !result[TABS]) return [];
  const noSearchResults = !hasAnyResult(result[TABS]);
  return modules
    .filter(({ moduleName }) => !(noSearchResults && moduleName === TABS))
    .map((module) => ({ ...module, inPayLoad, noSearchResults, responseData: result[module.moduleName] }));
}

/**
 * The search of one results page, shared with its widgets. Of the app-wide subjects that it writes, the course filter
 * modal reads `passingInstitutionNames`, and later results pages read `enableFilter`. Nothing reads the others.
 */
@Injectable()
export class OmniResults {
  private readonly uiUtil = inject(UiUtilService);
  private readonly microService = inject(MicroService);
  private readonly analytics = inject(AnalyticsService);
  private readonly storage = inject(KeyValueStorage);
  private readonly destroyRef = inject(DestroyRef);
  private readonly snapshot = inject(ActivatedRoute).snapshot;

  private readonly resultLoads = new NewestOnly();
  private readonly filterLoads = new NewestOnly();
  private readonly isSearching = signal(true);
  private readonly isFiltering = signal(false);

  readonly route: OmniRoute = {
    ...(this.snapshot.params as OmniSearch),
    typeOfGraduation: this.snapshot.queryParamMap.get('typeOfGraduation'),
  };
  readonly isInView = signal(true);
  /** The student's last choice in the filter bar. */
  readonly filters = signal<OmniFilterState | null>(null);
  readonly widgets = signal<ComponentData[]>([]);
  readonly hasFailed = signal(false);
  readonly heroImage = signal<string | undefined>(undefined);
  /** The sections of the course filter modal, with the unfiltered courses. */
  readonly courseFilterOptions = new LatestResult('the course filters', () =>
    this.uiUtil.getFilteredCoursesCall(null, 1, null, this.route),
  );
  /** The course filters that the list on screen is filtered by. */
  readonly appliedFilters = signal<CourseFilterSelection | null>(null);
  /** The list that the course filters returned: undefined before they do, null when no course matches. */
  readonly courses = signal<FilteredCourses | null | undefined>(undefined);
  /** Stays true for the rest of the run once any results page has found courses, or couldn't load their filters. */
  readonly offersFilters = toSignal(this.uiUtil.enableFilter);

  readonly isLoading = computed(() => this.isSearching() || this.isFiltering());
  readonly foundNothing = computed(
    () =>
      Boolean(this.widgets()[0]?.noSearchResults) ||
      (this.courses() === null && this.appliedFilters() !== null),
  );
  readonly showsCategories = computed(() => this.foundNothing() || this.courses() === null);
  /** What the filter bar shows and builds its next choice on. */
  readonly filterState = computed((): OmniFilterState => ({
    noData: false,
    listType: resultTypeOf(this.route, null),
    ...this.filters(),
    sort: sortOptionOf(this.filters()),
  }));

  constructor() {
    this.destroyRef.onDestroy(() => {
      for (const loads of [this.resultLoads, this.filterLoads]) loads.cancel();
      this.courseFilterOptions.clear();
      if (this.isInView()) this.leave();
    });
  }

  /** Searches without any choices, also when the student repeats the search. */
  start(): void {
    this.filters.set(null);
    this.search({ withOptions: true });
  }

  /** Repeats what has failed: the search, or only its course filters. */
  retry(): void {
    if (this.appliedFilters()) void this.filterCourses(this.filters()?.moreFilters ?? {});
    else this.search({ withOptions: true });
  }

  leave(): void {
    this.isInView.set(false);
    local.remove('omniSearchFilter');
    this.uiUtil.omniSearchFiltersData.next(noOmniFilters());
  }

  /** Searches again with a choice from the filter bar. A filter popup can outlast the page, and changes nothing then. */
  choose(change: Partial<OmniFilterState>): void {
    if (!this.isInView()) return;
    const filters = { moreFilters: {}, ...this.filterState(), ...change };
    const isCourses = filters.listType === 'courses';
    this.filters.set(filters);
    this.uiUtil.omniSearchFiltersData.next(filters);
    if (isCourses && !isBlankOrNull(filters.moreFilters)) void this.filterCourses(filters.moreFilters);
    else this.search({ withOptions: isCourses });
  }

  clearCourseFilters(): void {
    if (!this.isInView()) return;
    this.filters.update((filters) => filters && { ...filters, moreFilters: {} });
    this.uiUtil.getCompDataCall.next('getComponentCall');
    this.search({ withOptions: false });
  }

  private search({ withOptions }: { withOptions: boolean }): void {
    this.filterLoads.cancel();
    this.isFiltering.set(false);
    this.appliedFilters.set(null);
    // Otherwise the filter modal would offer the institutions of the search before.
    this.uiUtil.passingInstitutionNames.next([]);
    void this.getSearchResults();
    if (withOptions) void this.loadFilterOptions();
    this.clearCourses();
  }

  private async getSearchResults(): Promise<void> {
    const isNewest = this.resultLoads.start();
    this.isSearching.set(true);
    this.hasFailed.set(false);
    this.widgets.set([]);
    try {
      const [modules, preferences, countryCode] = await Promise.all([
        this.uiUtil.getModuleData('app-page-omni-search', '', 'omni-search'),
        this.storage.get('UserPreferences'),
        this.storage.get('countryCode'),
      ]);
      if (!modules) throw new ExpectedFailure('There is no page layout');
      if (!isNewest()) return;
      const request = omniRequest(modules, this.route, this.filters(), { preferences, countryCode });
      this.analytics.track(resultsViewedReport(this.route.description));
      const answer = await answerOf(this.microService.getMicroComponentData(request));
      if (!answer?.result) throw new ExpectedFailure('The response has no results');
      if (!isNewest()) return;
      this.heroImage.set(heroImageOf({ headerApiResp: answer.result?.[HEADER] }));
      this.widgets.set(widgetsFor(modules, request, answer));
    } catch (error) {
      reportFailure('Searching', error);
      if (isNewest()) this.hasFailed.set(true);
    } finally {
      if (isNewest()) this.isSearching.set(false);
    }
  }

  private async loadFilterOptions(): Promise<void> {
    const answer = await this.courseFilterOptions.load();
    // The filter modal says so, and loads them again.
    if (this.courseFilterOptions.failed()) this.uiUtil.enableFilter.next(true);
    if (answer?.result?.length && !this.appliedFilters()) this.showCourses(answer);
  }

  private async filterCourses(chosen: CourseFilterSelection): Promise<void> {
    const isNewest = this.filterLoads.start();
    // An applied request names an institution only through its filters.
    const { institutionList } = searchedBy(this.route);
    const selection = institutionList.length ? { institutionList, ...chosen } : chosen;
    this.isFiltering.set(true);
    this.hasFailed.set(false);
    try {
      const answer = await this.uiUtil.getFilteredCoursesCall(null, 1, selection, this.route);
      if (!isNewest()) return;
      this.appliedFilters.set(answer.selectedFilters ?? selection);
      this.showCourses(answer);
    } catch (error) {
      reportFailure('Filtering the courses', error);
      if (isNewest()) this.showFailedFilter(selection);
    } finally {
      if (isNewest()) this.isFiltering.set(false);
    }
  }

  /** The choice stays, without courses: those on screen are not what the student has asked for. */
  private showFailedFilter(selection: CourseFilterSelection): void {
    this.appliedFilters.set(selection);
    this.hasFailed.set(true);
    this.clearCourses();
  }

  private showCourses(answer: CourseFilterAnswer): void {
    const [list] = answer.result ?? [];
    const hasCourses = Boolean(list?.courses?.length);
    this.courses.set(hasCourses ? list : null);
    if (list?.heroImage) this.heroImage.set(list.heroImage);
    if (hasCourses) this.uiUtil.enableFilter.next(true);
    if (list) this.uiUtil.filterDatafromModal.next(answer);
    if (!hasCourses) this.uiUtil.filterDatafromModal.next('CategoryListLoaded');
  }

  private clearCourses(): void {
    this.courses.set(undefined);
    this.uiUtil.filterDatafromModal.next([]);
  }
}
