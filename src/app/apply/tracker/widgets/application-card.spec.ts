/*
 * Pins down how a fee is written and what a card holds when its item has no application.
 */
import { applicationCardOf, TONES } from './application-card';

it.each([
  ['AUD', 41000, 'AUD 41000'],
  [null, '9,250', '9,250'],
  ['AUD', 0, ''],
  ['AUD', '', ''],
  ['AUD', null, ''],
])('shows the fee %j %j as %j', (annualTuitionFeeCurrencyCode, annualTuitionFeeAmount, fee) => {
  const courseselection = [{ annualTuitionFee: { annualTuitionFeeCurrencyCode, annualTuitionFeeAmount } }];
  expect(applicationCardOf({ application: { courseselection } }, TONES).fee).toBe(fee);
});

it('makes an empty card of an item without an application', () => {
  // The tone is split off because it has a fallback word; the other fields must be empty strings,
  // so the filter has to leave nothing.
  const { tone, ...texts } = applicationCardOf({}, TONES);
  expect(tone).toBe('quiet');
  expect(Object.values(texts).filter((text) => text !== '')).toEqual([]);
});
