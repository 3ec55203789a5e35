import type { GateEvents } from '@app/offer-course/public/contact/verification-gate';
import type { Tracked } from '@app/core/tracking/analytics/analytics.service';
import { numberChangeAnswered } from './reports';

/** What both application forms do around the phone check. A confirmed code counts as another `attempt`. */
export const gateEvents = (analytics: { track(report: Tracked): void }, attempt: Tracked): GateEvents => ({
  onConfirmation: (answer) => analytics.track(numberChangeAnswered(answer)),
  onCodeConfirmed: () => analytics.track(attempt),
});
