import { distance } from '@app/core/base/dates/time-spans';
import { local } from '@app/core/base/storage/text-store';

/** After "Not now" the offer is not repeated for this many days, counting a started day. */
const SNOOZE_DAYS = 5;

export interface SkippedUpdate {
  lastSkipDate: string;
  isSkipTrue: 'true';
}

export const skippedUpdate = (): SkippedUpdate | null => local.readJson('skipUpdates');

/** Whether the home page may offer a newer web build by itself. */
export function mayOffer(skip: SkippedUpdate | null, typeOfVersioUpdate: string | null, now: Date): boolean {
  // The app store's build takes precedence.
  if (typeOfVersioUpdate === 'MANDATORY') return false;
  if (skip?.isSkipTrue !== 'true') return true;
  return distance(new Date(skip.lastSkipDate), now).daysDiffer >= SNOOZE_DAYS;
}
