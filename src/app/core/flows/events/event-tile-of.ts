import type { EventTileTexts } from '@app/ui/event-tile';
import type { StudentEvent } from '@wire/events';
import { eventSpan } from '../../base/dates/event-span';
import { joined } from '../../base/formats/joined';

export const eventTileOf = ({ status, ...event }: StudentEvent): EventTileTexts => ({
  title: event.uvoEventName,
  picture: event.imageUrl ?? '',
  time: eventSpan(event.startDate, event.endDate),
  place: joined([event.uvoEventType, event.venue], ' | '),
  tag: status === 'Completed' ? status : '',
});
