import { local } from '../../base/storage/text-store';

const RESEND_LINK_WAIT_MS = 90_000;

/**
 * How many milliseconds are left until the student may ask for another link; the wait survives closing the popup and
 * the app.
 */
export function waitLeft(now = Date.now()): number {
  const since = now - Number(local.get('timerValue') ?? NaN);
  // A clock that was set back must not make the wait longer.
  return since >= 0 && since < RESEND_LINK_WAIT_MS ? RESEND_LINK_WAIT_MS - since : 0;
}

export function noteResend(now = Date.now()): void {
  local.set('timerValue', now);
}
