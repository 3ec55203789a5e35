import type { EventTileTexts } from '@app/ui/event-tile';
import type { StudentEvent } from '@wire/events';
import { eventSpan } from '../../base/dates/event-span';

export const eventTileOf = ({ status, ...event }: StudentEvent): EventTileTexts => ({
  title: event.uvoEventName,
  picture: event.imageUrl ?? '',
  time: eventSpan(event.startDate, event.endDate),
  place: [event.uvoEventType, event.venue].filter(Boolean).join(' | '),
  tag: status === 'Completed' ? status : '',
});
