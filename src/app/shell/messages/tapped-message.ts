import { local } from '@app/core/base/storage/text-store';
import { orEmpty } from '@app/core/base/validation/blank';

/** The ids that a message carries for its page. */
export interface MessageIds {
  cf_content_type_id?: string;
  campaignId?: string;
  document_id?: string;
  article_id?: string;
  event_id?: string;
  event_notification_type?: string;
  dialog_id?: string;
}

/** The push SDK's last event for a message. */
interface StoredEvent {
  message?: {
    url?: string;
    campaignId?: string;
    data?: MessageIds & { inbox_message_url?: string };
  };
}

export interface TappedMessage {
  /** Where a push message leads; an empty string when it leads nowhere. */
  deepLink: string;
  /** Where a message of the inbox leads, or as JSON which offer or course it is about. */
  inbox: string;
  ids: MessageIds;
}

/**
 * The tapped message that the push script stored, or null. It is removed at once: another message may arrive before
 * this one's page is open.
 */
export function takeTappedMessage(): TappedMessage | null {
  const deepLink = orEmpty(local.get('deepLink'));
  const inbox = orEmpty(local.get('inbox'));
  if (!deepLink && !inbox) return null;
  const payload = local.readJson<MessageIds>('notification-in-payload') ?? {};
  const { message } = local.readJson<StoredEvent>('notification') ?? {};
  for (const key of ['deepLink', 'inbox', 'notification-in-payload'] as const) local.remove(key);
  return { deepLink, inbox, ids: idsOf(payload, message) };
}

function idsOf(payload: MessageIds, message: StoredEvent['message'] = {}): MessageIds {
  const data = message.data ?? {};
  const url = message.url || data.inbox_message_url || '';
  // The two ids belong together, so both come from the same source.
  const event = payload.event_id || payload.event_notification_type ? payload : data;
  return {
    cf_content_type_id: payload.cf_content_type_id || data.cf_content_type_id,
    campaignId: message.campaignId || payload.campaignId,
    document_id: payload.document_id || data.document_id,
    article_id: payload.article_id || data.article_id,
    event_id: event.event_id,
    event_notification_type: event.event_notification_type,
    dialog_id: payload.dialog_id || url.split('p2p/')[1],
  };
}
