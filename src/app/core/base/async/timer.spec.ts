import { TestBed } from '@angular/core/testing';
import { Timer } from './timer';

const destroyOwner = () => TestBed.resetTestingModule();
let timer: Timer;

beforeEach(() => {
  vi.useFakeTimers();
  timer = TestBed.runInInjectionContext(() => new Timer());
});
afterEach(() => vi.useRealTimers());

it('runs only the last action, a full delay after it was started', () => {
  const ran: string[] = [];
  timer.start(() => ran.push('first'), 500);
  vi.advanceTimersByTime(400);
  timer.start(() => ran.push('second'), 500);
  vi.advanceTimersByTime(499);
  expect(ran).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(ran).toEqual(['second']);
});

it('runs nothing after its owner is destroyed, even when a late response starts it again', () => {
  const action = vi.fn();
  timer.start(action, 500);
  destroyOwner();
  vi.advanceTimersByTime(500);
  timer.start(action, 500);
  vi.advanceTimersByTime(500);
  expect(action).not.toHaveBeenCalled();
});
