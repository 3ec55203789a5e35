import type { StudentEvent } from '../../src/wire/events';
import { pictureOf } from '../content/library';

/** Start and end of an event `daysFromNow` days ahead, in the venue's local time. */
function hours(daysFromNow: number, start: string, end: string): [string, string] {
  const day = new Date(Date.now() + daysFromNow * 86_400_000).toISOString().slice(0, 10);
  return [`${day}T${start}:00`, `${day}T${end}:00`];
}

const nextYear = new Date().getFullYear() + 1;

const EVENTS: [name: string, type: string, venue: string, picture: string, dates: [string, string]][] = [
  [
    'Study in Ireland open day',
    'Physical Event',
    'Harbour Hall',
    'event-open-day',
    hours(40, '09:30', '16:00'),
  ],
  ['Meet a student from New Zealand', 'Webinar Event', '', 'event-online', hours(12, '18:00', '19:00')],
  [
    'New Year study fair',
    'Physical Event',
    'City Arena',
    'event-fair',
    [`${nextYear}-12-30T10:00:00`, `${nextYear + 1}-01-02T17:00:00`],
  ],
  ['How scholarships are won', 'Physical Event', 'Uvo office', 'event-talk', hours(-20, '11:00', '12:30')],
];

export const eventsFrom = (origin: string): StudentEvent[] =>
  EVENTS.map(([uvoEventName, uvoEventType, venue, picture, [startDate, endDate]], place) => ({
    event_id: `E${place + 1}`,
    uvoEventName,
    uvoEventType,
    venue,
    imageUrl: pictureOf({ picture }, origin),
    startDate,
    endDate,
    status: new Date(endDate) < new Date() ? 'Completed' : 'Upcoming',
  }));
