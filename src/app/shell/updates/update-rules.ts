import { distance } from '@app/core/base/dates/time-spans';
import { local } from '@app/core/base/storage/text-store';

/** A student who has said "Not now" is left alone for so many days, the started one included. */
const PATIENCE = 5;

export interface SkippedUpdate {
  lastSkipDate: string;
  isSkipTrue: 'true';
}

export const skippedUpdate = (): SkippedUpdate | null => local.readJson('skipUpdates');

/** Whether the home page may offer a newer web build by itself. */
export function mayOffer(skip: SkippedUpdate | null, typeOfVersioUpdate: string | null, now: Date): boolean {
  // The app store's build comes first.
  if (typeOfVersioUpdate === 'MANDATORY') return false;
  if (skip?.isSkipTrue !== 'true') return true;
  return distance(new Date(skip.lastSkipDate), now).daysDiffer >= PATIENCE;
}
