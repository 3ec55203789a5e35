import { formatDate } from '@angular/common';
import { ordinal } from '../formats/ordinal';

const LOCALE = 'en-US';

const partsOf = (time: string): [day: string, month: string, year: string] => {
  const day = formatDate(time, 'd', LOCALE);
  return [ordinal(day), formatDate(time, 'MMM', LOCALE), formatDate(time, 'y', LOCALE)];
};
const hourOf = (time: string): string => formatDate(time, 'h:mma', LOCALE).toLowerCase();

/** "4th Mar 2024", "4th - 6th Mar 2024", "30th Mar - 2nd Apr 2024": a shared month or year appears once. */
export function eventDays(start: string, end: string): string {
  const [day, month, year] = partsOf(start);
  const [lastDay, lastMonth, lastYear] = partsOf(end);
  const last = `${lastDay} ${lastMonth} ${lastYear}`;
  if (year !== lastYear) return `${day} ${month} ${year} - ${last}`;
  if (month !== lastMonth) return `${day} ${month} - ${last}`;
  return day === lastDay ? last : `${day} - ${last}`;
}

/** "9:30am to 5:00pm", in local time. */
export const eventHours = (start: string, end: string): string => `${hourOf(start)} to ${hourOf(end)}`;

/** "9:30am to 5:00pm, 4th Mar 2024", in local time; empty for missing or invalid dates. */
export function eventSpan(start: string, end: string): string {
  // `formatDate` would turn null into 1970.
  if (!start || !end) return '';
  try {
    return `${eventHours(start, end)}, ${eventDays(start, end)}`;
  } catch {
    return '';
  }
}
