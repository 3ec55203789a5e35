import { TestBed } from '@angular/core/testing';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { expect, it, vi } from 'vitest';
import { MatchPoll } from './match-poll';

const RESPONSE_MS = 3000;

/** Returns the seconds after the start at which requests went out. */
function startPolling(): number[] {
  vi.useFakeTimers({ now: 0 });
  const sentAt: number[] = [];
  const getComponentContent = () => {
    sentAt.push(Date.now() / 1000);
    return new Promise((resolve) =>
      setTimeout(resolve, RESPONSE_MS, { isPaginationNeeded: 'No', courses: [] }),
    );
  };
  TestBed.configureTestingModule({
    providers: [
      MatchPoll,
      { provide: MicroService, useValue: { getComponentContent } },
      { provide: KeyValueStorage, useValue: { get: async () => 'IN' } },
    ],
  });
  const data = { moduleName: 'courses', moduleData: [], pageName: 'match-me' } as unknown as ComponentData;
  TestBed.inject(MatchPoll).start(data, {
    totalOipMatchApiTry: '3',
    initialWaitTime: '5',
    intervalTimer: 10,
  });
  return sentAt;
}

it('waits from each response to the next request, until the budget is spent', async () => {
  const sentAt = startPolling();
  await vi.runAllTimersAsync();
  expect(sentAt).toEqual([5, 18, 31]);
});

it.each([
  ['its list is removed during a request', 6000, () => TestBed.resetTestingModule()],
  ['its list is removed between two requests', 10_000, () => TestBed.resetTestingModule()],
])('stops when %s', async (_, afterMs, end) => {
  const sentAt = startPolling();
  await vi.advanceTimersByTimeAsync(afterMs);
  end();
  await vi.runAllTimersAsync();
  expect(sentAt).toEqual([5]);
});
