import type { PhoneEntry } from '@app/offer-course/public/contact/phone-entry';
import type { GateEvents } from '@app/offer-course/public/contact/verification-gate';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { numberChangeAnswered } from './reports';

/** Shows the signed-in account's number together with its own dial code. */
export function showAccountPhone(phone: PhoneEntry): void {
  const { number } = phone.account();
  if (!phone.dialCode() || !number.startsWith(phone.dialCode())) {
    const entry = phone.nationalCode().find(({ code }) => number.startsWith(code));
    if (entry) phone.chooseCountry(entry.name);
  }
  phone.restoreAccountNumber();
}

/** What both application forms do around the phone check. A confirmed code counts as another `attempt`. */
export const gateEvents = (
  phone: PhoneEntry,
  analytics: { track(report: Tracked): void },
  attempt: Tracked,
): GateEvents => ({
  onConfirmation(answer) {
    analytics.track(numberChangeAnswered(answer));
    if (answer === 'No') showAccountPhone(phone);
  },
  onCodeConfirmed: () => analytics.track(attempt),
});
