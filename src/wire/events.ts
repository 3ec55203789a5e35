import { list, optional, record, text, Type, type Static } from './record';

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

export const EventTitle = record({
  event_id: text,
  uvoEventName: text,
  uvoEventType: text,
  startDate: text,
  endDate: text,
  city: optional(text),
  country: optional(text),
  imageUrl: optional(text),
  venue_name: optional(text),
  participating_university_count: optional(Type.Number()),
});
export type EventTitle = Static<typeof EventTitle>;

/** The heading `tabName` also tells which section it is, and so which of the other fields it has. */
export const EventOverviewSection = record({
  tabName: text,
  /** HTML. */
  description: optional(text),
  name: optional(text),
  address1: optional(text),
  address2: optional(text),
  address3: optional(text),
  ctaName: optional(text),
  meeting_links: optional(list(record({ meetingTitle: text, meetingLink: text }))),
});
export type EventOverviewSection = Static<typeof EventOverviewSection>;

export const EventInstitution = record({
  institutionId: text,
  institutionName: text,
  imageUrl: optional(text),
  referred: optional(Type.Boolean()),
  visitedBooth: optional(Type.Boolean()),
  city: optional(text),
  countryName: optional(text),
  ranking: optional(Type.Union([text, Type.Number()])),
});
export type EventInstitution = Static<typeof EventInstitution>;

export const EventInstitutionsAnswer = record({
  /** Whether the student was referred to, or has visited, any institution of the event. */
  referred: optional(Type.Boolean()),
  visitedBooth: optional(Type.Boolean()),
  participating_univeristies: optional(list(EventInstitution)),
  /** True without rows: the institutions are not published yet. */
  participating_universities_present: optional(Type.Boolean()),
  total_number_of_pages: optional(Type.Number()),
});
export type EventInstitutionsAnswer = Static<typeof EventInstitutionsAnswer>;

declare module './widget-answers' {
  interface WidgetAnswers {
    'event/title': EventTitle;
    'events-overview': EventOverviewSection[];
    'events-institution': EventInstitutionsAnswer;
  }
}
