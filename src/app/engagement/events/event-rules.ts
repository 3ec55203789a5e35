import { eventDays, eventHours, eventSpan } from '@app/core/base/dates/event-span';
import { joined } from '@app/core/base/formats/joined';
import type { EventOverviewSection, EventTitle } from '@wire/events';
import { bookmarkOutline, calendarOutline, locationOutline, videocamOutline } from 'ionicons/icons';

const PHYSICAL = 'Physical Event';
const HYBRID = 'Hybrid Event';

interface EventFact {
  icon: string;
  text: string;
}

export const hasVenue = (type: string): boolean => type === PHYSICAL || type === HYBRID;
export const isOnlineOnly = (type: string): boolean => type === 'Virtual Event' || type === 'Webinar Event';

export const placeLine = ({ city, country, uvoEventType }: EventTitle): string =>
  joined([joined([city, country]), uvoEventType], ' | ');

/** The lines under an event's name. A hybrid event's hours are those of its venue, so they are shown with it. */
export function eventFacts(event: EventTitle): EventFact[] {
  const {
    startDate,
    endDate,
    uvoEventType: type,
    venue_name: venue,
    participating_university_count: count,
  } = event;
  // Empty when the dates can't be read.
  const span = eventSpan(startDate, endDate);
  const facts: EventFact[] =
    type === HYBRID
      ? [
          { icon: calendarOutline, text: span && eventDays(startDate, endDate) },
          {
            icon: locationOutline,
            text: joined([span ? `${PHYSICAL} (${eventHours(startDate, endDate)})` : PHYSICAL, venue], '\n'),
          },
          { icon: videocamOutline, text: 'Virtual Event' },
        ]
      : [
          { icon: calendarOutline, text: span },
          { icon: locationOutline, text: type === PHYSICAL ? (venue ?? '') : '' },
        ];
  facts.push({ icon: bookmarkOutline, text: count ? `${count} Participating Institutions` : '' });
  return facts.filter(({ text }) => text);
}

/** The sections that an event of this type shows. The backend marks them only by words in their headings. */
export function overviewBlocks(
  sections: EventOverviewSection[],
  type: string,
): Partial<Record<'venue' | 'about' | 'join', EventOverviewSection>> {
  const find = (words: string) => sections.find(({ tabName }) => tabName?.includes(words));
  const about = find('About');
  return {
    venue: hasVenue(type) ? find('Venue') : undefined,
    about: about?.description ? about : undefined,
    join: type === PHYSICAL ? undefined : find('Join the event'),
  };
}
