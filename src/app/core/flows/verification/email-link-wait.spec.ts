import { local } from '../../base/storage/text-store';
import { noteResend, waitLeft } from './email-link-wait';

it('lets the student ask again 90 seconds after the last link', () => {
  expect(waitLeft(1_000)).toBe(0);
  noteResend(1_000);
  expect(waitLeft(31_000)).toBe(60_000);
  expect(waitLeft(91_000)).toBe(0);
  expect(waitLeft(500)).toBe(0);
});

it('offers the link when an earlier version of the app has left its flag in storage', () => {
  local.set('timerValue', 'below90');
  expect(waitLeft()).toBe(0);
});
