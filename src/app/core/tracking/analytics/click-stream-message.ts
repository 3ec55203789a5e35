import type { ClickStreamEventStamp, ClickStreamMessage } from '@wire/click-stream';
import template from '../../../../assets/click-stream-data/ClickStream.json';

interface MessageParts {
  user: ClickStreamMessage;
  page: ClickStreamMessage;
  /** The fields that the screen supplies. */
  record: ClickStreamMessage;
  stamp: ClickStreamEventStamp;
}

/** E-mail addresses must never be sent as part of a URL. */
export const withoutEmail = (url: string | null): string => url?.split('email=')[0] ?? ' ';

/**
 * Later sources win: defaults, user, page, record, and finally the event's own stamp, type and time. Blank fields are
 * not sent.
 */
export function clickStreamMessage({ user, page, record, stamp }: MessageParts): ClickStreamMessage {
  const defaults = template.event.Record.Data.eventMessage;
  return removeEmptyOrNull({ ...defaults, ...user, ...page, ...record, ...stamp });
}

/** Deletes blank fields in place: a single space, undefined, null, an empty string or an empty array. */
export function removeEmptyOrNull<Fields extends object>(fields: Fields): Fields {
  for (const [name, value] of Object.entries(fields) as [keyof Fields, unknown][]) {
    const empty = (typeof value === 'string' || Array.isArray(value)) && value.length === 0;
    if (value === ' ' || value === undefined || value === null || empty) delete fields[name];
  }
  return fields;
}
