import type { ClickStreamEventStamp, ClickStreamMessage } from '@wire/click-stream';
import template from '../../../../assets/click-stream-data/ClickStream.json';

interface MessageParts {
  user: ClickStreamMessage;
  page: ClickStreamMessage;
  /** What the screen says of the event. */
  record: ClickStreamMessage;
  stamp: ClickStreamEventStamp;
}

/** E-mail addresses never leave in a URL. */
export const withoutAddress = (url: string | null): string => url?.split('email=')[0] ?? ' ';

/**
 * Later sources win: defaults, user, page, record, and always last the stamp, the type and time of the event itself.
 * What stays blank is not sent.
 */
export function clickStreamMessage({ user, page, record, stamp }: MessageParts): ClickStreamMessage {
  const defaults = template.event.Record.Data.eventMessage;
  return removeEmptyOrNull({ ...defaults, ...user, ...page, ...record, ...stamp });
}

/** Deletes blank fields in place: a single blank, an absent value or null, an empty text or list. */
export function removeEmptyOrNull<Fields extends object>(fields: Fields): Fields {
  for (const [name, value] of Object.entries(fields) as [keyof Fields, unknown][]) {
    const empty = (typeof value === 'string' || Array.isArray(value)) && value.length === 0;
    if (value === ' ' || value === undefined || value === null || empty) delete fields[name];
  }
  return fields;
}
