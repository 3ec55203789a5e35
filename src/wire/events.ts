import { list, optional, record, text, type Static } from './record';

export const StudentEvent = record({
  event_id: text,
  uvoEventName: text,
  /** For example "Physical Event". */
  uvoEventType: text,
  /** "Completed" for one that is over. */
  status: optional(text),
  imageUrl: optional(text),
  startDate: text,
  endDate: text,
  /** Empty for one without a place. */
  venue: text,
});
export type StudentEvent = Static<typeof StudentEvent>;

/** The student's own events. */
export const MyEvents = record({ events: list(StudentEvent) });
export type MyEvents = Static<typeof MyEvents>;
