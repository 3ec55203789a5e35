import { formatDate } from '@angular/common';
import type { ClickStreamMessage } from '@wire/click-stream';
import template from '../../../assets/click-stream-data/ClickStream.json';

interface MessageParts {
  user: ClickStreamMessage;
  page: ClickStreamMessage;
  /** What the screen says of the event. */
  record: ClickStreamMessage;
  eventType: string | undefined;
  now: Date;
}

/** The second is told twice ("07.7"): the backend's store expects the time in this form. */
export const eventTime = (now: Date): string => formatDate(now, 'dd-MM-yyyy HH:mm:ss.s', 'en-US', 'UTC');

/** E-mail addresses never leave in a URL. */
export const withoutAddress = (url: string | null): string => url?.split('email=')[0] ?? ' ';

/**
 * Later sources win: defaults, user, page, record, and always last the type and time of the event itself. What stays
 * blank is not sent.
 */
export function clickStreamMessage({ user, page, record, eventType, now }: MessageParts): ClickStreamMessage {
  const message: Record<string, unknown> = {
    ...template.event.Record.Data.eventMessage,
    ...user,
    ...page,
    ...record,
    eventType: eventType ?? ' ',
    eventTime: eventTime(now),
  };
  return removeEmptyOrNull(message) as ClickStreamMessage;
}

/** Deletes blank fields in place: a single blank, an absent value or null, an empty text or list. */
export function removeEmptyOrNull(fields: Record<string, unknown>): Record<string, unknown> {
  for (const [name, value] of Object.entries(fields)) {
    const empty = (typeof value === 'string' || Array.isArray(value)) && value.length === 0;
    if (value === ' ' || value === undefined || value === null || empty) delete fields[name];
  }
  return fields;
}
