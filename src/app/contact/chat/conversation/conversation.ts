import { formatDate } from '@angular/common';
import { joined } from '@app/core/base/formats/joined';
import type { ChatFrame, ChatHistoryAnswer, ChatMessage } from '@wire/chat';
import { joinNames } from '../requests/chat-answers';
import { MESSAGES_PER_PAGE } from '../requests/chat-requests';

const TODAY = 'Today';

const defaultAmbassadorMessage =
  "Hey! Please write your questions below, and I'll get back to you as soon as I can 😊 look forward to chatting!";

export interface ChatDateGroup {
  formattedDate: string;
  messages: ChatMessage[];
}

/** One conversation as it is shown. The functions below return changed copies and keep the message objects. */
export interface Conversation {
  dialogId: string;
  title: string;
  isGroup: boolean;
  /** Null unless another ambassador has handed the conversation over. */
  transferredFrom: string | null;
  isClosed: boolean;
  /** There is nothing to end while it holds only the greeting. */
  hasBegun: boolean;
  groups: ChatDateGroup[];
  /** The oldest page that has been loaded. Page 1 holds the newest messages. */
  pageNo: number;
  hasOlder: boolean;
}

const groupsOf = (days: ChatFrame['data'][]): ChatDateGroup[] =>
  days.flatMap((day) =>
    Object.entries(day ?? {}).map(([formattedDate, messages]) => ({
      formattedDate,
      messages: messages ?? [],
    })),
  );

const messagesOf = (groups: ChatDateGroup[]): ChatMessage[] => groups.flatMap(({ messages }) => messages);

/** Adds groups at the end; one whose label is already there joins that group. */
function merged(groups: ChatDateGroup[], later: ChatDateGroup[]): ChatDateGroup[] {
  const byLabel = new Map<string, ChatMessage[]>();
  for (const { formattedDate, messages } of [...groups, ...later])
    if (messages.length) byLabel.set(formattedDate, [...(byLabel.get(formattedDate) ?? []), ...messages]);
  return [...byLabel].map(([formattedDate, messages]) => ({ formattedDate, messages }));
}

const namesOf = (names: string | string[]) => ({ title: joinNames(names), isGroup: Array.isArray(names) });

const transferOf = ({ status, TransferredFrom }: ChatFrame | ChatHistoryAnswer) => ({
  transferredFrom: status === 'Transferred' ? (TransferredFrom ?? '') : null,
});

export function fromFirstPage(page: ChatHistoryAnswer): Conversation {
  const groups = merged([], groupsOf(page.data));
  const messages = messagesOf(groups);
  return {
    dialogId: page.dialogId,
    ...namesOf(page.ambassadorName),
    ...transferOf(page),
    isClosed: page.closed === 'Closed',
    hasBegun: messages.length > 1 || messages.some(({ text }) => text !== defaultAmbassadorMessage),
    groups,
    pageNo: 1,
    hasOlder: Number(page.totalNumberOfPages) > 1,
  };
}

/** Pages count from the newest message, so twenty new messages push everything shown one page back. */
export const olderPageNo = ({ groups, pageNo }: Conversation): number =>
  Math.max(pageNo, Math.floor(messagesOf(groups).length / MESSAGES_PER_PAGE)) + 1;

const isSame = (a: ChatMessage, b: ChatMessage | undefined): boolean =>
  a.text === b?.text && a.time === b.time && a.role === b.role;

/** The messages at the end of an older page that are shown already, because new ones have shifted the pages. */
function overlapOf(older: ChatMessage[], shown: ChatMessage[], pageNo: number): ChatMessage[] {
  const shift = shown.length - (pageNo - 1) * MESSAGES_PER_PAGE;
  for (let count = Math.min(shift, older.length); count > 0; count--) {
    const tail = older.slice(-count);
    if (tail.every((message, index) => isSame(message, shown[index]))) return tail;
  }
  return [];
}

export function withOlderPage(
  conversation: Conversation,
  page: ChatHistoryAnswer,
  pageNo: number,
): Conversation {
  const older = groupsOf(page.data);
  const overlap = overlapOf(messagesOf(older), messagesOf(conversation.groups), pageNo);
  const unseen = older.map((group) => ({
    ...group,
    messages: group.messages.filter((message) => !overlap.includes(message)),
  }));
  return {
    ...conversation,
    groups: merged(unseen, conversation.groups),
    pageNo,
    hasOlder: pageNo < Number(page.totalNumberOfPages),
  };
}

/** How many of the messages on the newest page are the student's and have this text. */
export const countNewestOwn = (conversation: Conversation | null, text: string): number =>
  messagesOf(conversation?.groups ?? [])
    .slice(-MESSAGES_PER_PAGE)
    .filter((message) => message.role === 'prospect' && message.text === text).length;

/** Live messages get the phone's time. */
export function withFrame(conversation: Conversation, frame: ChatFrame, now: Date): Conversation {
  const time = formatDate(now, 'hh:mm a', 'en-US');
  const { [TODAY]: today, ...otherDays } = frame.data ?? {};
  const live = groupsOf([{ [TODAY]: today ?? [] }, otherDays]).map((group) => ({
    ...group,
    messages: group.messages.map((message) => ({ ...message, time })),
  }));
  const change = today?.findLast(({ messageType }) => messageType === 'closed' || messageType === 'reopened');
  return {
    ...conversation,
    ...(frame.ambassadorName && namesOf(frame.ambassadorName)),
    ...transferOf(frame),
    isClosed: change ? change.messageType === 'closed' : conversation.isClosed,
    groups: merged(conversation.groups, live),
  };
}

function withOwn(
  conversation: Conversation,
  fields: Pick<ChatMessage, 'messageType' | 'text' | 'time'>,
): Conversation {
  const message: ChatMessage = {
    role: 'prospect',
    ambassadorId: null,
    ambassadorName: '',
    avatar: '',
    ...fields,
  };
  return {
    ...conversation,
    groups: merged(conversation.groups, [{ formattedDate: TODAY, messages: [message] }]),
  };
}

export const withSentMessage = (conversation: Conversation, text: string, time: string): Conversation =>
  withOwn({ ...conversation, hasBegun: true }, { messageType: 'text', text, time });

/** The student has ended or resumed the conversation. Nothing changes when a reload has shown that already. */
export function withClosed(conversation: Conversation, isClosed: boolean): Conversation {
  if (conversation.isClosed === isClosed) return conversation;
  const line = isClosed
    ? ({ messageType: 'closed', text: 'You ended this conversation' } as const)
    : ({ messageType: 'reopened', text: 'You reopened this conversation' } as const);
  return withOwn({ ...conversation, isClosed }, { ...line, time: '' });
}

/** A message's position among its neighbours: only the last of a run by one writer has the photo. */
export function messageRows(messages: ChatMessage[]) {
  return messages.map((message, index) => {
    const next = messages[index + 1];
    const isOwn = message.role === 'prospect';
    const continues =
      next?.messageType === 'text' &&
      next.role === message.role &&
      (isOwn || next.ambassadorId === message.ambassadorId);
    const signature = joined([message.ambassadorName, message.time], ' · ');
    return {
      message,
      isOwn,
      avatarVisible: !isOwn && message.messageType === 'text' && message.ambassadorId !== null && !continues,
      signature: continues && next.time === message.time ? '' : signature,
    };
  });
}
