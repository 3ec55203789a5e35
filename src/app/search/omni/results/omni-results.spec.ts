/*
 * Runs `OmniResults` against fake services to check how its two kinds of loading, the page search
 * and the course filter call, affect each other. `setUp` logs the calls in `steps` and leaves each
 * search open until a test answers it, so a test can choose the order of the responses. Filter
 * calls are answered at once unless a test changes the mock.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { EventSubjects } from '@app/core/base/event-bus/event-subjects';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { HttpErrorResponse } from '@angular/common/http';
import type { MicroComponentRequest } from '@wire/component-data';
import { Subject } from 'rxjs';
import { OmniResults } from './omni-results';

/**
 * Has a course but no `selectedFilters`, so the applied filters fall back to the selection that
 * was sent.
 */
const COURSES = { result: [{ courses: [{ uvoCourseId: 'C1001' }], totalNumberofCourses: 1 }] };
/**
 * Both modules have to be in the response: with either one missing, the page would get no widgets
 * at all.
 */
const found = (title: string) => ({
  result: {
    'app-module-header': { title: { title } },
    'app-module-omni-search': { 'dynamic-omni-search-scholarship-component': { data: [{}] } },
  },
});
/**
 * A timer fires after the promise callbacks that are already queued, so chains of resolved
 * promises have run to their end by then. A search that has not been answered stays pending.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

function setUp(params = { code: 'allData', description: 'law', typeOfList: 'courses' }) {
  const steps: string[] = [];
  const searches: { request: MicroComponentRequest; response: Subject<unknown> }[] = [];
  const subjects = TestBed.runInInjectionContext(() => new EventSubjects());
  // Running in the injection context has instantiated the test module, and an instantiated module
  // can't be configured any more. The reset allows the configuration below, while `subjects` lives
  // on.
  TestBed.resetTestingModule();
  // The third argument tells the two uses apart: null loads the filter options, a selection
  // filters the courses.
  const filterCall = vi.fn((_list: null, _page: number, applied: unknown): Promise<object> => {
    steps.push(applied ? 'applied filters' : 'filter options');
    return Promise.resolve(COURSES);
  });
  // `Object.assign` extends `subjects` itself, so what a test sends through `uiUtil` and what is
  // observed through `subjects` are the same streams.
  const uiUtil = Object.assign(subjects, {
    getFilteredCoursesCall: filterCall,
    getModuleData: () => (steps.push('results'), Promise.resolve([{ moduleName: 'app-module-header' }])),
  });
  // Each request gets a subject of its own, and its index in `searches` is the order in which it
  // was sent.
  const getMicroComponentData = (request: MicroComponentRequest) => {
    const response = new Subject<unknown>();
    searches.push({ request, response });
    return response;
  };
  TestBed.configureTestingModule({
    providers: [
      OmniResults,
      { provide: UiUtilService, useValue: uiUtil },
      { provide: MicroService, useValue: { getMicroComponentData } },
      { provide: AnalyticsService, useValue: { track: vi.fn() } },
      { provide: KeyValueStorage, useValue: { get: () => Promise.resolve(null) } },
      { provide: ActivatedRoute, useValue: { snapshot: { params, queryParamMap: convertToParamMap({}) } } },
    ],
  });
  const results = TestBed.inject(OmniResults);
  // Clearing the courses sends an array, while an answer is an object and "CategoryListLoaded" a
  // string, so this logs resets only.
  subjects.filterDatafromModal.subscribe((value) => Array.isArray(value) && steps.push('reset'));
  const choose = async (sort: string, moreFilters = {}) => {
    results.choose({ listType: 'courses', sort, moreFilters });
    await settled();
  };
  const start = async () => (results.start(), settled());
  return { results, uiUtil, steps, searches, filterCall, choose, start };
}

// The choice has a filter, so it makes the filter call and no search. The repeated search must
// drop that choice, and must reset the courses last, after both loads have been started.
it('loads everything again when the search is repeated after a choice', async () => {
  const { steps, choose, start } = setUp();
  await choose('', { internship: 'Y' });
  await start();
  expect(steps).toEqual(['applied filters', 'results', 'filter options', 'reset']);
});

it('keeps the newest results when an older response comes last', async () => {
  const { results, searches, choose, start } = setUp();
  await start();
  await choose('best_match');
  // Index 1 belongs to the choice and index 0 to the first search, whose answer now comes too late
  // and has to be dropped.
  searches[1]?.response.next(found('newer'));
  searches[0]?.response.next(found('older'));
  await settled();
  expect(results.widgets()).toMatchObject([{ responseData: { title: { title: 'newer' } } }]);
});

// An answer without courses sets `courses` to null here as well. That counts as "nothing found"
// only together with applied filters, and there are none.
it('does not take the unfiltered course response for a filter', async () => {
  const { results, searches, filterCall, start } = setUp();
  filterCall.mockResolvedValue({ result: [{ courses: [] }] });
  await start();
  searches[0]?.response.next(found('bursary'));
  await settled();
  expect([results.appliedFilters(), results.foundNothing()]).toEqual([null, false]);
});

it('says that nothing matches the filters, and searches without them once they are cleared', async () => {
  const { results, searches, filterCall, choose, start } = setUp();
  await start();
  // Set after the start, so that the options load normally and just the filtered call finds
  // nothing.
  filterCall.mockResolvedValue({ result: [] });
  await choose('best_match', { internship: 'Y' });
  expect(results.foundNothing()).toBe(true);

  results.clearCourseFilters();
  await settled();
  expect(results.foundNothing()).toBe(false);
  // Filtering sends no page search, so the last entry is the one made by clearing. It keeps the
  // chosen sort and loses the internship filter.
  expect(searches.at(-1)?.request.key_attributes).toMatchObject({
    sort_option: 'best_match',
    search_criteria: { internship: [] },
  });
});

it('keeps filters that could not be applied, and applies them on the next try', async () => {
  const { results, filterCall, choose, start } = setUp();
  vi.spyOn(console, 'warn').mockReturnValue();
  await start();
  // Fails one call only. The start has already made its own, so this hits the choice, and the
  // retry gets the default answer again.
  filterCall.mockRejectedValueOnce(new HttpErrorResponse({ status: 500 }));
  await choose('best_match', { internship: 'Y' });
  expect([results.hasFailed(), results.appliedFilters()]).toEqual([true, { internship: 'Y' }]);

  // `retry` repeats the filter call rather than the search because the failed selection was kept
  // as the applied one.
  results.retry();
  await settled();
  expect([results.hasFailed(), filterCall.mock.lastCall?.[2]]).toEqual([false, { internship: 'Y' }]);
});

// Every filter call fails here, so no course list can be what switches the filters on; the failed
// load has to do it.
it('offers the course filters although they failed to load, so that the student can ask for them again', async () => {
  const { results, filterCall, start } = setUp();
  vi.spyOn(console, 'warn').mockReturnValue();
  filterCall.mockRejectedValue(new HttpErrorResponse({ status: 500 }));
  await start();
  expect(results.offersFilters()).toBe(true);
});

it("keeps an institution's filtered courses within the institution", async () => {
  const { filterCall, choose, start } = setUp({
    code: 'I101',
    description: 'Northmere',
    typeOfList: 'institutionCourses',
  });
  await start();
  await choose('', { internship: 'Y' });
  // The institution comes from the route and is merged into the selection, although the student
  // chose just the internship.
  expect(filterCall.mock.lastCall?.[2]).toEqual({ institutionList: ['I101'], internship: 'Y' });
});

it("does not offer an earlier search's institutions as filters", async () => {
  const { uiUtil, start } = setUp();
  // Stands for what an earlier results page left behind in the app-wide subject, before this
  // page's first search.
  uiUtil.passingInstitutionNames.next([{ institutionId: 'I101', institutionName: 'Northmere' }]);
  await start();
  expect(uiUtil.passingInstitutionNames.value).toEqual([]);
});

it('ignores the choices on a page above it, and those of a popup that outlasts it', async () => {
  const { results, uiUtil, steps, choose, start } = setUp();
  await start();
  results.leave();
  // Empties the array in place, because the fakes hold on to this same one. It removes what the
  // start logged, so anything found below was caused after leaving.
  steps.length = 0;
  uiUtil.omniSearchFiltersData.next({ noData: false, listType: 'courses', sort: 'best_match' });
  uiUtil.getCompDataCall.next('getComponentCall');
  await choose('best_match');
  results.clearCourseFilters();
  // Not even a reset is logged: `choose` and `clearCourseFilters` return before they touch
  // anything once the page is out of view.
  expect(steps).toEqual([]);
});
