import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { DeepLinks } from '@app/platform/deep-links';
import { DeviceInformation } from '@app/platform/device-information';
import { ShareSheet } from '@app/platform/share-sheet';
import { Subject } from 'rxjs';
import { AnalyticsService } from '../analytics/analytics.service';
import { Popups } from '../../base/overlay/popups';
import { local } from '../../base/storage/text-store';
import { AdjustTokens, shareLinkBase } from './adjust-tokens';
import { AdjustService } from './adjust.service';

function setUp() {
  const opened$ = new Subject<string>();
  const router = { navigateByUrl: vi.fn() };
  const sheet = { share: vi.fn(async () => ({ app: 'mail' })) };
  const analytics = { track: vi.fn() };
  const popups = { closeAll: vi.fn(() => Promise.resolve()) };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      { provide: DeepLinks, useValue: { opened$ } },
      { provide: DeviceInformation, useValue: { isBrowser: false, isAndroid: true, facts: {} } },
      { provide: Router, useValue: router },
      { provide: ShareSheet, useValue: sheet },
      { provide: AnalyticsService, useValue: analytics },
      { provide: Popups, useValue: popups },
    ],
  });
  return { service: TestBed.inject(AdjustService), opened$, router, sheet, analytics, popups };
}

const link = 'https://uvo.example/home/scholarship?id=1&adj_t=x';

it('keeps a link until somebody has signed in, then lands there', async () => {
  const { service, opened$, router } = setUp();
  service.setupDeepLink();
  service.setupDeepLink();
  local.set('student_uuid', 'S1');
  opened$.next(link);
  expect(router.navigateByUrl).not.toHaveBeenCalled();
  await service.homeNavigation();
  expect(router.navigateByUrl).toHaveBeenCalledExactlyOnceWith('/home/scholarship?id=1');
});

it('opens a link at once for a signed-in student, in place of an open popup', async () => {
  const { service, opened$, router, popups } = setUp();
  for (const key of ['displayUid', 'student_uuid', 'cognito_uuid'] as const) local.set(key, 'x');
  service.setupDeepLink();
  popups.closeAll.mockImplementation(async () => expect(router.navigateByUrl).not.toHaveBeenCalled());
  opened$.next(link);
  await vi.waitFor(() =>
    expect(router.navigateByUrl).toHaveBeenCalledExactlyOnceWith('/home/scholarship?id=1'),
  );
  expect(popups.closeAll).toHaveBeenCalledTimes(1);
  expect(local.get('adjustURL')).toBeNull();
});

it.each([
  ['/home/article-detail/7', '?'],
  ['/home/article-detail/7?from=search', '&'],
])('shares %s under a link that opens it again', async (url, joint) => {
  const { service, sheet, analytics } = setUp();
  const pageData = { articleId: '7', topic: 'Money' };
  await service.shareData({ page: 'article', url, title: 'Share', message: 'Read this', pageData });
  const link = `${shareLinkBase}${url}${joint}${AdjustTokens.article_share}`;
  expect(sheet.share).toHaveBeenCalledWith(expect.objectContaining({ message: 'Read this', url: link }));
  expect(analytics.track).toHaveBeenCalledWith({
    clickStream: [{ articleID: '7', articleTopic: 'Money' }, 'Article Detail', 'ButtonClicked'],
    firebase: ['article_detail_share', { Category: 'Article Detail', Action: 'mail', Label: 'Android' }],
  });
});

it('maps a repeated key of a query to all its values', () => {
  expect(setUp().service.convertStringtoParams('a=1&b=2&a=3')).toEqual({ a: ['1', '3'], b: '2' });
});
