import { local } from '../../base/storage/text-store';

/** A push message as the phone keeps it for the home page. */
export interface NotificationEntry {
  id: string;
  title: string;
  message: string;
  /** When it came in, as ISO text. */
  time: string;
  /** The whole event of the push provider. */
  e?: unknown;
}

const listUnder = (key: 'notification' | 'notificationEntries'): NotificationEntry[] | null => {
  const stored = local.readJson<NotificationEntry[]>(key);
  return Array.isArray(stored) ? stored : null;
};

/** `notification` belongs to the latest push event, by which deep links go; only where it holds a list is that the one. */
const place = () => (listUnder('notification') ? 'notification' : 'notificationEntries');

/** The newest first. */
export const keptNotifications = (): NotificationEntry[] => listUnder(place()) ?? [];

/** Another one may have come in since the list was read: that one stays. */
export function dismissNotification({ id, time }: NotificationEntry): void {
  const rest = keptNotifications().filter((kept) => kept.id !== id || kept.time !== time);
  local.set(place(), JSON.stringify(rest));
}
