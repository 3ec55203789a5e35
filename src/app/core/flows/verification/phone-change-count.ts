import { distance, wholeSecond } from '../../base/dates/time-spans';
import { local } from '../../base/storage/text-store';

/** How often the student has changed the phone number since the first time. */
interface PhoneChangeCount {
  timeOnFirstUpdate: string;
  count: number;
  otpCountLimit: number;
}

/** Resets the count when the first change is at least `hours` old. */
export function renewPhoneChangeCount(hours: number, otpCountLimit: number): void {
  const counted = local.readJson<PhoneChangeCount>('mobileNumberUpDateCount');
  if (!counted || distance(new Date(counted.timeOnFirstUpdate)).hoursDiffer < hours) return;
  const renewed: PhoneChangeCount = {
    timeOnFirstUpdate: wholeSecond().toISOString(),
    count: 0,
    otpCountLimit,
  };
  local.set('mobileNumberUpDateCount', JSON.stringify(renewed));
}
