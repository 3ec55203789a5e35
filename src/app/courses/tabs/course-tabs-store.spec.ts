import { TestBed } from '@angular/core/testing';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import type { MicroComponentRequest } from '@wire/component-data';
import { EMPTY, of } from 'rxjs';
import { CourseTabsStore } from './course-tabs-store';
import { GetLabelJsonConstantsService } from './get-label-json-constants.service';
import { RECENTLY_VIEWED_MODULE } from './tab-hosts';

const SIZES = {
  institutionPageInitialLoadCount: '5',
  ProgressTrackerPageInitialLoadCount: '50',
  SubjectArticleDetailPageCount: '3',
};

const list = (...ids: string[]) => ({
  tabDisplayName: 'Similar courses',
  listId: 'L6',
  listTypeId: '6',
  totalNumberOfPages: 3,
  courses: ids.map((uvoCourseId) => ({ uvoCourseId })),
});

/** Each entry is the response to one request; null completes it without one. */
async function load(host: Partial<ComponentData>, ...entries: (object | null)[]) {
  const data = {
    moduleName: 'app-module-courses',
    moduleData: [{ 'component-name': 'own' }],
    moduleType: 'course',
    code: 'X1',
    pageName: 'course-detail',
    ...host,
  };
  const sent: MicroComponentRequest['key_attributes'][] = [];
  const getMicroComponentData = ({ key_attributes }: MicroComponentRequest) => {
    sent.push(key_attributes);
    const own = entries.shift();
    return own ? of({ result: { [data.moduleName]: { own } } }) : EMPTY;
  };
  TestBed.configureTestingModule({
    providers: [
      CourseTabsStore,
      { provide: MicroService, useValue: { getMicroComponentData } },
      { provide: GetLabelJsonConstantsService, useValue: { getJSON: async () => SIZES } },
      { provide: KeyValueStorage, useValue: { get: async () => null } },
    ],
  });
  const store = TestBed.inject(CourseTabsStore);
  await store.getCourseListData(data);
  const shown = () => store.tabs()?.[0]?.courses.map(({ uvoCourseId }) => uvoCourseId);
  return { store, data, sent, shown };
}

it.each([
  ['course', 'course-detail', { course_id: 'X1', records_per_page: '3' }],
  ['institution', 'institution-profile', { course_id: '', institution_id: 'X1', records_per_page: '5' }],
  [
    'subjectArticles',
    'subject-article',
    { article_id: '', search_criteria: { qualification: [{ study_level_name: 'all courses ' }] } },
  ],
  ['progressTracker', 'progress-tracker', { page_load: 'false', records_per_page: '50' }],
  ['noSearchResults', 'no-results', { records_per_page: '' }],
])('builds the request of the host "%s"', async (moduleType, pageName, expected) => {
  const { sent } = await load({ moduleType, pageName }, list('A'));
  expect(sent).toMatchObject([expected]);
});

it('keeps its courses when a page fails, asks for it again and drops repeats', async () => {
  const { store, data, sent, shown } = await load({}, list('A', 'B'), null, [list('B', 'C')]);
  await store.loadNextPage(data, 0);
  expect(shown()).toEqual(['A', 'B']);
  await store.loadNextPage(data, 0);
  expect(shown()).toEqual(['A', 'B', 'C']);
  expect(sent.map(({ page_no }) => page_no)).toEqual(['1', '2', '2']);
});

it("keeps the further pages of an institution's search within the institution", async () => {
  const inPayLoad = { key_attributes: { institution_id: 'I101' } } as MicroComponentRequest;
  const { store, data, sent } = await load({ moduleType: 'searchResults', inPayLoad }, list('A'), list('B'));
  await store.loadNextPage(data, 0);
  expect(sent.at(-1)).toMatchObject({ page_no: '2', institution_id: 'I101' });
});

it.each([
  ['an empty answer', {}, {}],
  ['an empty history', { moduleName: RECENTLY_VIEWED_MODULE }, list()],
])('shows no tabs for %s', async (_, host, entry) => {
  const { store } = await load(host, entry);
  expect(store.tabs()).toEqual([]);
});

it('keeps the other tabs when one of them fails, and loads that one on another try', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  const tabs = [list('A'), { ...list(), tabDisplayName: 'Liked courses', listId: 'L4' }];
  const { store, data, sent } = await load({}, tabs, null, list('B'));
  await vi.runAllTimersAsync();
  expect(store.tabs()?.map(({ firstPage }) => firstPage)).toEqual([undefined, 'failed']);
  await store.loadTab(data, 1);
  expect(store.tabs()?.map(({ courses }) => courses.length)).toEqual([1, 1]);
  expect(sent.map(({ list_id }) => list_id)).toEqual(['', 'L4', 'L4']);
  vi.useRealTimers();
});
