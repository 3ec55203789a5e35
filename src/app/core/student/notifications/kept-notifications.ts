import { local } from '../../base/storage/text-store';

/** A push message as the phone keeps it for the home page. */
export interface NotificationEntry {
  id: string;
  title: string;
  message: string;
  /** When it arrived, as an ISO string. */
  time: string;
  /** The whole event of the push provider. */
  e?: unknown;
}

const listUnder = (key: 'notification' | 'notificationEntries'): NotificationEntry[] | null => {
  const stored = local.readJson<NotificationEntry[]>(key);
  return Array.isArray(stored) ? stored : null;
};

/**
 * `notification` normally holds the latest push event, which deep links use; it is the list's key only if it already
 * holds a list.
 */
const place = () => (listUnder('notification') ? 'notification' : 'notificationEntries');

/** The newest first. */
export const keptNotifications = (): NotificationEntry[] => listUnder(place()) ?? [];

/** A message that arrived since the list was read is kept. */
export function dismissNotification({ id, time }: NotificationEntry): void {
  const rest = keptNotifications().filter((kept) => kept.id !== id || kept.time !== time);
  local.set(place(), JSON.stringify(rest));
}
