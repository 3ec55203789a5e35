import { TestBed } from '@angular/core/testing';
import { LayoutSlots } from '@app/core/api/component-data/layout-slots';
import { ScholarshipList } from '@app/core/api/scholarships/scholarship-list';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ScholarshipInView } from './scholarship-in-view';

/** The unanswered requests, by "block scholarship page". */
let pending: Map<string, (content: unknown) => void>;
let scholarship: ScholarshipInView;
const track = vi.fn();

const wait = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

async function respond(request: string, content: unknown): Promise<void> {
  await wait();
  expect([...pending.keys()]).toContain(request);
  pending.get(request)?.(content);
  pending.delete(request);
  await wait();
}

const similar = (id: string) => ({ records: [{ scholarship_id: id }], total_no_of_page: 3 });

beforeEach(() => {
  vi.useFakeTimers();
  pending = new Map();
  const content = (_: unknown, block: string, { scholarship_id, page_no = '' }: Record<string, string>) =>
    new Promise((resolve) => pending.set(`${block} ${scholarship_id} ${page_no}`.trim(), resolve));
  TestBed.configureTestingModule({
    providers: [
      ScholarshipInView,
      { provide: LayoutSlots, useValue: { content } },
      { provide: ScholarshipList, useValue: { preferences: async () => ({ geo_location: ['IN'] }) } },
      { provide: AnalyticsService, useValue: { track } },
    ],
  });
  scholarship = TestBed.inject(ScholarshipInView);
});

afterEach(() => vi.useRealTimers());

it('shows no late response of the first scholarship when a similar one has taken its place', async () => {
  scholarship.show('A');
  await wait(1000);
  await respond('scholarship-title A', { scholarship_id: 'A' });
  await respond('about-scholarship A', []);
  await respond('similar-scholarship A 1', similar('B'));
  void scholarship.similar.loadMore();
  scholarship.toggle('eligibility');
  await wait();

  scholarship.show('B');
  await respond('scholarship-eligibility A', [{ title: 'Study level' }]);
  await respond('similar-scholarship A 2', similar('C'));
  expect(scholarship.sections.eligibility.value()).toBeUndefined();
  expect(scholarship.similar.items()).toEqual([]);

  await wait(1000);
  await respond('scholarship-title B', { scholarship_id: 'B' });
  await respond('about-scholarship B', []);
  await respond('similar-scholarship B 1', similar('A'));
  expect(scholarship.similar.items()).toEqual([{ scholarship_id: 'A' }]);
});

it('reports no tap on About when the student leaves', async () => {
  scholarship.show('A');
  await wait(1000);
  track.mockClear();
  scholarship.leave();
  expect(scholarship.openSection()).toBeNull();
  expect(track).not.toHaveBeenCalled();
});

it('does not unfold About when the student has left within the first second', async () => {
  scholarship.show('A');
  scholarship.leave();
  await wait(1000);
  expect([...pending.keys()]).toEqual(['scholarship-title A']);
});
