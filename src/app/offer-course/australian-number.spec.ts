/*
 * Covers the one case that replaces the number, then breaks one condition per row.
 */
import { expect, it } from 'vitest';
import { needsAustralianNumber } from './australian-number';

// The account holds `+919876543210`, so `9876543210` matches as its ending and `9123456780` does
// not.
it.each([
  ['the verified Indian number in Australia', 'AU', '9876543210', true, true],
  ['a newly typed Indian number', 'AU', '9123456780', true, false],
  ['an unverified number', 'AU', '9876543210', false, false],
  ['a student elsewhere', 'NZ', '9876543210', true, false],
])('%s', (_, geoCountry, number, verified, isReplaced) =>
  expect(
    needsAustralianNumber(geoCountry, { country: 'IN', number }, { number: '+919876543210', verified }),
  ).toBe(isReplaced),
);
