import { timeSince } from './relative-time';

const now = new Date('2024-03-05T12:00:00Z');
const secondsAgo = (seconds: number) => new Date(now.getTime() - seconds * 1000);

it.each([
  [59, '59s ago'],
  [61, '1min ago'],
  [7200, '2h ago'],
  [31 * 86_400, '1m ago'],
  [800 * 86_400, '2y ago'],
  [0, '0s ago'],
  [-2, '0s ago'],
])('%i seconds are "%s"', (seconds, expected) => {
  expect(timeSince(secondsAgo(seconds), now)).toBe(expected);
});

it('treats an invalid date as now', () => {
  expect(timeSince('soon', now)).toBe('0s ago');
});
