import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { OipService } from '@app/core/api/offers/oip.service';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { StudyLevelAlert } from '@app/core/flows/alerts/study-level-alert';
import type { CourseSummary } from '@wire/courses';
import { EMPTY, type Observable, of, Subject } from 'rxjs';
import { OfferPreCheck } from './offer-pre-check';

const STORED_ANSWERS = '{"oipAcademicQualifications":{"id":"7"}}';

function setUp(answers: Observable<object>, preferredLevel?: string) {
  const router = { url: '/home/course-list', navigate: vi.fn(), currentNavigation: () => null };
  const levelAlert = { show: vi.fn() };
  const preferences = { preferredStudyLevel: preferredLevel ? [{ study_level_name: preferredLevel }] : [] };
  const storage = { get: async () => preferences, set: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: router },
      { provide: OipService, useValue: { getOipJson: () => answers } },
      { provide: StudyLevelAlert, useValue: levelAlert },
      { provide: KeyValueStorage, useValue: storage },
      { provide: Shortlist, useValue: { has: () => true } },
      { provide: SharedOverlay, useValue: { during: <T>(work: () => T) => work() } },
    ],
  });
  local.set('formInpayjson', STORED_ANSWERS);
  local.set('preOipAvailability', 'O9');
  const run = (uvoCourseId = 'C7') =>
    TestBed.inject(OfferPreCheck).preOipCheck({
      course: { uvoCourseId, studyLevel: 'Undergraduate', isShortList: false } as CourseSummary,
      list: { listId: 'L1', listTypeId: '1' },
      completionStatus: 'SUMMARY',
      report: vi.fn(),
    });
  return { router, levelAlert, storage, run };
}

it.each([
  ['the request ends without an answer', EMPTY, 'Undergraduate'],
  ['the student has no answers and no preferred level', of({}), undefined],
])('keeps the stored answers and opens the offer page once when %s', async (_, answers, level) => {
  const { router, storage, run } = setUp(answers, level);
  await Promise.all([run(), run()]);
  expect(local.get('formInpayjson')).toBe(STORED_ANSWERS);
  expect(local.get('preOipAvailability')).toBeNull();
  expect(storage.set).toHaveBeenCalledWith(
    'enquireInpayLoad',
    expect.objectContaining({ uvo_course_id: 'C7', list_id: 'L1', activity_name: 'true' }),
  );
  expect(router.navigate).toHaveBeenCalledOnce();
});

it('refreshes the answers but hands nothing over when the study levels differ', async () => {
  const { router, levelAlert, storage, run } = setUp(
    of({ oipAcademicQualifications: { studyCountry: 'IN-India' } }),
    'Postgraduate',
  );
  await run();
  expect(levelAlert.show).toHaveBeenCalledOnce();
  expect(local.get('preOipCountryCode')).toBe('IN');
  expect(storage.set).not.toHaveBeenCalledWith('enquireInpayLoad', expect.anything());
  expect(router.navigate).not.toHaveBeenCalled();
});

it('opens the course that was tapped last, and nothing else while its page loads', async () => {
  const responses = new Subject<object>();
  const { router, run } = setUp(responses);
  let arrive = (): void => undefined;
  router.navigate.mockReturnValue(new Promise<void>((resolve) => (arrive = resolve)));
  const [first, second] = [run('C1'), run('C2')];
  responses.next({});
  await first;
  await vi.waitFor(() => expect(router.navigate).toHaveBeenCalledOnce());
  await run('C3');
  arrive();
  await second;
  expect(router.navigate).toHaveBeenCalledExactlyOnceWith(expect.anything(), {
    queryParams: expect.objectContaining({ courseId: 'C2' }),
  });
});

it('does not pull back a student who has left the page meanwhile', async () => {
  const { router, run } = setUp(of({}));
  const running = run();
  router.url = '/home/discover';
  await running;
  expect(router.navigate).not.toHaveBeenCalled();
});
