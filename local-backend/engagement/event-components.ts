/*
 * Answers the requests of the event screens: a student's own events, the title, the overview tabs
 * and the paged institutions. Apart from the student's own events, each handler finds its event
 * with eventOf, which refuses an unknown id, and hands it to a builder such as summaryOf or
 * participantsOf. Nothing is stored here: answers are computed per request from the shared sample
 * events.
 */
import { MicroComponentRequest } from '../../src/wire/component-data';
import {
  type EventInstitution,
  EventInstitutionsAnswer,
  EventOverviewSection,
  EventTitle,
  MyEvents,
} from '../../src/wire/events';
import { list } from '../../src/wire/record';
import { pictureOf } from '../content/library';
import { COUNTRIES } from '../courses/countries';
import { logoUrl } from '../courses/logos';
import { component, onPages, pageOf, Refusal } from '../operation';
import { events, type SampleEvent } from './events';

const HUB = 'app-module-content-hub';

function eventOf({ key_attributes }: MicroComponentRequest): SampleEvent {
  const event = events.find(({ id }) => id === key_attributes.event_id);
  if (!event) throw new Refusal(404, 'No such event');
  return event;
}

const summaryOf = (event: SampleEvent, origin: string) => ({
  event_id: event.id,
  uvoEventName: event.name,
  uvoEventType: event.type,
  imageUrl: pictureOf(event, origin),
  startDate: event.dates[0],
  endDate: event.dates[1],
});

function overviewOf({ id, about, venue, rooms }: SampleEvent): EventOverviewSection[] {
  // Room numbers in the links start at 1, so the second room of E3 ends in /E3/2.
  const meeting_links = rooms.map((meetingTitle, index) => ({
    meetingTitle,
    meetingLink: `https://meet.example.com/${id}/${index + 1}`,
  }));
  // Stays undefined without a venue, which drops the Venue tab below and keeps the other two.
  const address = venue && {
    name: venue.name,
    address1: venue.street,
    address2: venue.district,
    address3: venue.city,
  };
  return [
    { tabName: 'About the event', description: about },
    ...(address ? [{ tabName: 'Venue', ...address }] : []),
    { tabName: 'Join the event', ctaName: 'Join', meeting_links },
  ];
}

/**
 * The marks depend on the position in the event's full list: 0, 5, 10 and so on are referred, 2
 * and 5 visited, so the sixth institution is both. Filter after this step, or the marks would move
 * to other institutions.
 */
const participantsOf = (event: SampleEvent, origin: string): EventInstitution[] =>
  (event.unpublished ? [] : event.institutions).map((institution, index) => ({
    institutionId: institution.id,
    institutionName: institution.name,
    imageUrl: logoUrl(institution, origin),
    referred: index % 5 === 0,
    visitedBooth: index === 2 || index === 5,
    city: institution.city,
    countryName: COUNTRIES[institution.country].name,
    ranking: institution.ranking,
  }));

export const eventComponents = [
  // A student who has not talked to the company yet has signed up for no event.
  component('app-module-events', 'my-events', MicroComponentRequest, MyEvents, ({ student, origin }) => ({
    events: (student.flags.hasOrlixAppLead === 'N' ? [] : events).map((event) => ({
      ...summaryOf(event, origin),
      venue: event.venue?.name ?? '',
      status: new Date(event.dates[1]) < new Date() ? 'Completed' : 'Upcoming',
    })),
  })),
  onPages(
    ['event-detail'],
    component('app-module-header', 'title', MicroComponentRequest, EventTitle, ({ body, origin }) => {
      const event = eventOf(body);
      return {
        ...summaryOf(event, origin),
        city: event.venue?.city ?? '',
        country: 'India',
        venue_name: event.venue?.name ?? '',
        participating_university_count: event.institutions.length,
      };
    }),
  ),
  component(HUB, 'events-overview', MicroComponentRequest, list(EventOverviewSection), ({ body }) =>
    overviewOf(eventOf(body)),
  ),
  component(HUB, 'events-institution', MicroComponentRequest, EventInstitutionsAnswer, ({ body, origin }) => {
    const event = eventOf(body);
    const all = participantsOf(event, origin);
    const referred = all.filter((one) => one.referred);
    const visited = all.filter((one) => one.visitedBooth);
    const { filter } = body.key_attributes;
    // Any other filter value gives the full list. Filtering comes before paging, so the page count
    // fits the filtered list.
    const { entries, pages } = pageOf(
      filter === 'referred' ? referred : filter === 'visited' ? visited : all,
      body.key_attributes,
    );
    // These flags look at the whole list, not at the page or filter, so they hold steady while the
    // student switches filters.
    return {
      referred: referred.length > 0,
      visitedBooth: visited.length > 0,
      participating_univeristies: entries,
      participating_universities_present: event.institutions.length > 0,
      total_number_of_pages: pages,
    };
  }),
];
