import { TestBed } from '@angular/core/testing';
import { Shortlist, type ShortlistChange } from '@app/core/api/courses/shortlist';
import { RequestCancelled } from '@app/core/base/http/answer-of';
import type { CourseSummary } from '@wire/courses';
import { Subject } from 'rxjs';
import { CourseFeed } from './course-feed';
import { CourseFeedRequests, type FeedPage } from './course-feed-requests';

const page = (...ids: string[]): FeedPage => ({
  items: ids.map((uvoCourseId) => ({ uvoCourseId }) as CourseSummary),
  hasMore: true,
  ids: { listId: 'L1', listTypeId: '1' },
  shortlistCount: 1,
});
const idsOf = (courses: readonly CourseSummary[]) => courses.map(({ uvoCourseId }) => uvoCourseId);

function setUp() {
  const changes$ = new Subject<ShortlistChange>();
  const requests = {
    getCourseListData: vi.fn(async () => page('A', 'B')),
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
    ['A', 'B'],
    ['A', 'B'],
  ]);
});

it('keeps the choice when a filter fails, and sends it again for the same list', async () => {
  const { feed, requests } = setUp();
  await feed.reload('recommended');
  requests.filteredPage.mockRejectedValueOnce(new RequestCancelled()).mockResolvedValue(page('B'));
  await feed.applyFilters({ tivrel: 'Y' });
  expect([idsOf(feed.courses()), feed.appliedFilters(), feed.pages().failed()]).toEqual([
    [],
    { tivrel: 'Y' },
    true,
  ]);
  await feed.retry();
  expect(idsOf(feed.courses())).toEqual(['B']);
  const sent = [{ tivrel: 'Y' }, { listId: 'L1', listTypeId: '1' }, 1];
  expect(requests.filteredPage.mock.calls).toEqual([sent, sent]);
});

it.each([
  [0, ['C']],
  [1, ['A', 'B', 'C']],
])('refills a stack with %i cards left as %j', async (left, expected) => {
  const { feed, requests } = setUp();
  await feed.reload('recommended');
  feed.tinderCardsCourseList.update((cards) => cards.slice(0, left));
  requests.getCourseListData.mockResolvedValue(page('C'));
  await feed.showMoreCourse();
  expect(idsOf(feed.tinderCardsCourseList())).toEqual(expected);
});

it.each([
  [undefined, true, 2],
  [false, true, 2],
  [true, true, 1],
  [true, false, 0],
])('counts a heart that was %s and is set to %s elsewhere', async (wasOn, isOn, count) => {
  const { feed, changes$ } = setUp();
  await feed.reload('recommended');
  changes$.next({ courseId: 'A', isOn, wasOn });
  expect(feed.shortListCourseCount()).toBe(count);
});
