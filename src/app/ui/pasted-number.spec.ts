import { expect, it } from 'vitest';
import { pastedNumber } from './pasted-number';

it.each([
  ['8031234567', undefined],
  [' 803 123-4567 ', '8031234567'],
  ['+234 (803) 123 4567', '8031234567'],
  ['002348031234567', '8031234567'],
  ['2348031234567', '8031234567'],
  ['2348031234', undefined],
  ['08031234567', '08031234567'],
  ['+44 7700 900123', '+447700900123'],
  ['not a phone number', undefined],
])('takes "%s", pasted beside +234, as %s', (text, number) =>
  expect(pastedNumber(text, '+234', 10)).toBe(number),
);
