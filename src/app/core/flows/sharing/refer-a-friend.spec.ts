import { TestBed } from '@angular/core/testing';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { DeviceInformation } from '@app/platform/device-information';
import { ShareSheet } from '@app/platform/share-sheet';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { shareLinkBase } from '../../tracking/attribution/adjust-tokens';
import { local } from '../../base/storage/text-store';
import { ReferAFriend } from './refer-a-friend';

function setUp(share: () => Promise<{ app: string }>, isAndroid = false) {
  const sheet = { share: vi.fn(share) };
  const analytics = { screenView: vi.fn(), track: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: ShareSheet, useValue: sheet },
      { provide: AnalyticsService, useValue: analytics },
      { provide: DeviceInformation, useValue: { isAndroid } },
    ],
  });
  return { sheet, analytics, refer: TestBed.inject(ReferAFriend) };
}

it('passes the link separately on Android, and appends it to the text elsewhere', async () => {
  const link = `${shareLinkBase}/?adj_t=referf1`;
  for (const isAndroid of [true, false]) {
    TestBed.resetTestingModule();
    const { sheet, refer } = setUp(async () => ({ app: 'mail' }), isAndroid);
    await refer.offer('oipSuccess');
    const message = expect.stringMatching(isAndroid ? /the app:$/ : / https:.*adj_t=referf1$/);
    expect(sheet.share).toHaveBeenCalledWith(
      expect.objectContaining({ message, url: isAndroid ? link : '', subject: 'Pathora' }),
    );
  }
});

it.each([
  ['shared', async () => ({ app: 'mail' }), 'yes', 'Shared via mail', 'PopupViewed'],
  ['closed', async () => ({ app: '' }), 'yes', 'closed', 'PopupClosed'],
  ['broken', () => Promise.reject(new ExpectedFailure('No sheet')), 'no', 'closed', 'PopupClosed'],
])('reports a sheet that was %s', async (_, share, stored, action, eventType) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { analytics, refer } = setUp(share);
  await refer.offer();
  expect(local.get('socialShareOpen')).toBe(stored);
  expect(analytics.track).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({
      uxcam: ['refer_a_friend', { action }],
      clickStream: [expect.objectContaining({ pageName: 'Hamburger menu' }), expect.anything(), eventType],
    }),
  );
});
