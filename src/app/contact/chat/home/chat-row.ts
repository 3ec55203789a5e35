import type { ChatSummary } from '@wire/chat';
import { joinNames } from '../requests/chat-answers';

/** What a row of "My chats" shows. */
export function chatRow(chat: ChatSummary) {
  const { status, userName } = chat;
  const name = joinNames(chat.ambassadorName);
  const states = [status === 'Transferred' && 'Transferred', chat.closed === 'Closed' && 'Closed'].filter(
    Boolean,
  );
  const sender = userName === 'ambassadorAction' ? '' : `${userName || 'You'}: `;
  return {
    dialogId: chat.dialogId,
    avatar: chat.avatar,
    isGroup: status === 'Group chat',
    titles: states.length ? states.map((state) => `${name} (${state})`) : [name],
    preview: chat.lastMessage ? sender + chat.lastMessage : '',
    date: chat.date,
    isUnread: chat.isMessageViewed === false,
  };
}
