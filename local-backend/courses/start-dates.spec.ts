/*
 * Checks that the next three starts leave out those whose deadline is past or too near.
 */
import { nextStarts } from './start-dates';

// On 10 March the May deadline, 15 March, is less than 14 days away, so May drops out.
it.each([
  ['2026-09-01', ['January 2027', 'May 2027', 'September 2027']],
  // Applications for January closed in November.
  ['2026-12-27', ['May 2027', 'September 2027', 'January 2028']],
  ['2027-03-10', ['September 2027', 'January 2028', 'May 2028']],
])('on %s students can still apply for %j', (today, starts) => {
  expect(nextStarts(new Date(today))).toEqual(starts);
});
