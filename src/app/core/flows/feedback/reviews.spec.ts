import { TestBed } from '@angular/core/testing';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { Popups } from '../../base/overlay/popups';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { Reviews } from './reviews';

const now = new Date('2024-03-29T12:00:00Z');
const daysBefore = (days: number) => new Date(now.getTime() - days * 86_400_000).toISOString();

it.each([
  ['after two starts', 2, undefined, undefined, 2],
  ['without any answer', 3, undefined, undefined, 0],
  ['27 days after a refusal', 3, false, 26.9, 3],
  ['28 days after a refusal', 3, false, 27.1, 0],
  ['after a "Yes"', 9, true, undefined, 9],
])('%s leaves the right count', async (_, count, review, refused, expected) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: AnalyticsService, useValue: {} },
      { provide: Popups, useValue: {} },
    ],
  });
  const storage = TestBed.inject(KeyValueStorage);
  await storage.set('appOpenCount', count);
  if (review === undefined) await storage.remove('review');
  else await storage.set('review', review);
  if (refused) await storage.set('feedBackdate', daysBefore(refused));
  await TestBed.inject(Reviews).renewCount(now);
  expect(await storage.get('appOpenCount')).toBe(expected);
});
