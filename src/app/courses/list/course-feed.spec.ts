import { TestBed } from '@angular/core/testing';
import { Shortlist, type ShortlistChange } from '@app/core/api/courses/shortlist';
import { RequestCancelled } from '@app/core/base/http/answer-of';
import type { CourseSummary } from '@wire/courses';
import { Subject } from 'rxjs';
import { CourseFeed } from './course-feed';
import { CourseFeedRequests, type FeedPage } from './course-feed-requests';

const page = (...ids: string[]): FeedPage => ({
  items: ids.map((uvoCourseId) => ({ uvoCourseId, isShortList: uvoCourseId === 'liked' }) as CourseSummary),
  hasMore: true,
  ids: { listId: 'L1', listTypeId: '1' },
  shortlistCount: 1,
});
const idsOf = (courses: readonly CourseSummary[]) => courses.map(({ uvoCourseId }) => uvoCourseId);

function setUp() {
  const changes$ = new Subject<ShortlistChange>();
  const requests = {
    getCourseListData: vi.fn(async () => page('liked', 'A')),
    filteredPage: vi.fn(),
    filterOptions: async () => ({}),
  };
  TestBed.configureTestingModule({
    providers: [
      CourseFeed,
      { provide: CourseFeedRequests, useValue: requests },
      { provide: Shortlist, useValue: { changes$ } },
    ],
  });
  return { feed: TestBed.inject(CourseFeed), requests, changes$ };
}

it('ignores a page that was requested before a fresh load', async () => {
  const { feed, requests } = setUp();
  await feed.reload('recommended');
  let answer: (late: FeedPage) => void = () => undefined;
  requests.getCourseListData.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  const more = feed.showMoreCourse();
  await feed.reload('recommended');
  answer(page('late'));
  await more;
  expect([idsOf(feed.courses()), idsOf(feed.tinderCardsCourseList())]).toEqual([
    ['liked', 'A'],
    ['liked', 'A'],
  ]);
});

it('keeps the list when a filter fails', async () => {
  const { feed, requests } = setUp();
  await feed.reload('recommended');
  requests.filteredPage.mockRejectedValue(new RequestCancelled());
  await feed.applyFilters({ tivrel: 'Y' });
  expect([idsOf(feed.courses()), feed.appliedFilters(), feed.showSkeletonLoader()]).toEqual([
    ['liked', 'A'],
    undefined,
    false,
  ]);
});

it.each([
  [0, ['B']],
  [1, ['liked', 'A', 'B']],
])('refills a stack with %i cards left as %j', async (left, expected) => {
  const { feed, requests } = setUp();
  await feed.reload('recommended');
  feed.tinderCardsCourseList.update((cards) => cards.slice(0, left));
  requests.getCourseListData.mockResolvedValue(page('B'));
  await feed.showMoreCourse();
  expect(idsOf(feed.tinderCardsCourseList())).toEqual(expected);
});

it.each([
  ['A', true, 2],
  ['liked', true, 1],
  ['liked', false, 0],
  ['not in the list', true, 2],
])('counts a heart on "%s" that was set to %s elsewhere', async (courseId, isOn, count) => {
  const { feed, changes$ } = setUp();
  await feed.reload('recommended');
  changes$.next({ courseId, isOn, wasOn: undefined });
  expect(feed.shortListCourseCount()).toBe(count);
});
