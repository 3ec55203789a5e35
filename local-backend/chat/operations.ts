/*
 * Answers the chat API through one POST route, where the action in the body picks a handler from
 * ACTIONS. Handlers that need a single ambassador or conversation share two lookups, which throw a
 * 404 Refusal when nothing matches. A conversation starts in the history handler once both
 * consents are given, and the dialogId it returns is what sending, closing, reopening and feedback
 * need. Messages live in the Conversation objects; accepted privacy notices are kept here for each
 * student.
 */
import { Type } from '@sinclair/typebox';
import {
  AmbassadorInfoResponse,
  AmbassadorListAnswer,
  type ChatAction,
  ChatActionRequest,
  type ChatAnswers,
  ChatAvailability,
  ChatConsentAnswer,
  ChatHistoryAnswer,
  ChatListAnswer,
  type ChatMessage,
  type ChatSummary,
  CloseChatAnswer,
  InstitutionOption,
  ReopenChatAnswer,
  SendMessageAnswer,
} from '../../src/wire/chat';
import { type Call, operation, pageOf, Refusal } from '../operation';
import { perStudent } from '../students';
import { Received, received } from '../start/operations';
import { type Ambassador, ambassadorInfo, ambassadors, ambassadorSummary, pictureOf } from './ambassadors';
import { type Conversation, conversationWith, dayText, ownConversations } from './conversations';

type ChatCall = Call<ChatActionRequest, unknown>;

/** The institutions whose privacy notice a student has agreed to. */
const noticesAcceptedBy = perStudent(() => new Set<string>());

/**
 * Translates the request's paging names to those of pageOf. Without them it asks for page 1 with
 * 10 records.
 */
const chatPage = <T>(all: T[], { pageNo = 1, recordsPerPage = 10 }: ChatActionRequest) =>
  pageOf(all, { page_no: pageNo, records_per_page: recordsPerPage });

function ambassadorList({ body }: ChatCall): AmbassadorListAnswer {
  // Accepts one id, a list or nothing: 'x' becomes ['x'], a list stays as it is, and a missing id
  // becomes an empty list, which matches all ambassadors.
  const wanted = [body.institutionId ?? []].flat();
  const found = ambassadors.filter(({ institution }) => !wanted.length || wanted.includes(institution.id));
  // The home page only needs to know whether there is anybody, so it gets its answer before any
  // paging.
  if (body.pageName === 'home') return { isAmbassadorAvailable: found.length ? 'yes' : 'no' };
  if (!found.length) return { message: 'Ambassadors Not found' };
  const { entries: items, pages } = chatPage(found, body);
  return { ambassadors: items.map(ambassadorSummary), totalNumberOfPages: pages };
}

function ambassadorOf({ body }: ChatCall): Ambassador {
  const found = ambassadors.find(({ id }) => id === body.ambassadorId);
  if (!found) throw new Refusal(404, 'There is no such ambassador');
  return found;
}

/** Only the student's own. */
function conversationOf({ body, student }: ChatCall): Conversation {
  // Searching only this student's conversations gives the same 404 for an unknown id and for
  // somebody else's.
  const found = ownConversations(student).find(({ dialogId }) => dialogId === body.dialogId);
  if (!found) throw new Refusal(404, 'There is no such conversation');
  return found;
}

/**
 * Returns the question the app still has to put to the student, or null when both consents are
 * there. The general terms come first, then the institution's notice.
 */
function missingConsent({ body, student }: ChatCall, { institution }: Ambassador): ChatConsentAnswer | null {
  const notices = noticesAcceptedBy(student);
  // Stored before the terms are checked, so this consent is remembered even if the other one is
  // missing. It counts for every ambassador of the institution.
  if (body.acceptedInstitutionPolicy) notices.add(institution.id);
  const institutionLinks = {
    institutionPrivacyPolicyUrl: 'https://institution.example.com/privacy',
    institutionName: institution.name,
  };
  if (student.flags.tapTcAcceptance !== 'yes') {
    return {
      isUserAcceptedTapPolicy: 'no',
      tapTermsAndPolicyUrl: 'https://ambassadors.example.com/terms',
      tapPrivacyPolicyUrl: 'https://ambassadors.example.com/privacy',
      ...institutionLinks,
    };
  }
  return notices.has(institution.id) ? null : { isUserAcceptedInstitutionPolicy: 'no', ...institutionLinks };
}

/**
 * Opens a known conversation by dialogId, or finds or starts the one with an ambassador. Consent
 * is checked only on the second path, because a conversation must exist before it has a dialogId.
 */
function history(call: ChatCall): ChatHistoryAnswer | ChatConsentAnswer {
  const { body, student } = call;
  let conversation: Conversation;
  if (body.dialogId) conversation = conversationOf(call);
  else {
    const ambassador = ambassadorOf(call);
    const consent = missingConsent(call, ambassador);
    if (consent) return consent;
    conversation = conversationWith(student, ambassador);
  }
  // Page 1 shows the newest messages, so they count as seen and a listener will not get them
  // again. Older pages leave the unread list alone.
  if ((body.pageNo ?? 1) === 1) conversation.unread = [];
  // Page 1 holds the newest messages.
  const { entries: items, pages } = chatPage(conversation.entries.toReversed(), {
    recordsPerPage: 20,
    ...body,
  });
  // The page arrives newest first and is turned round, so days and messages both run from old to
  // new. With 45 messages and 20 to a page, page 1 holds messages 26 to 45.
  const days = new Map<string, ChatMessage[]>();
  for (const { at, message } of items.reverse())
    days.set(dayText(at), [...(days.get(dayText(at)) ?? []), message]);
  return {
    ...conversation.heading,
    dialogId: conversation.dialogId,
    closed: conversation.closed ? 'Closed' : '',
    TransferredFrom: conversation.transferredFrom?.name,
    totalNumberOfPages: pages,
    data: [...days].map(([day, messages]) => ({ [day]: messages })),
  };
}

function chatSummary({ heading, dialogId, unread, closed, ambassador, entries }: Conversation): ChatSummary {
  // The defaults cover an empty history, though the greeting already gives each new conversation
  // one entry.
  const { at = new Date(), message } = entries.at(-1) ?? {};
  // The student's own texts give an empty userName, and closing or reopening lines give
  // 'ambassadorAction'. The date is the time for today's messages; otherwise the year is cut off,
  // so '5 Mar 2024' becomes '5 Mar'.
  return {
    ...heading,
    dialogId,
    isMessageViewed: !unread.length,
    avatar: pictureOf(ambassador),
    closed: closed ? 'Closed' : '',
    userName: message?.messageType === 'text' ? message.ambassadorName : 'ambassadorAction',
    lastMessage: message?.text ?? '',
    date: dayText(at) === 'Today' ? (message?.time ?? '') : dayText(at).replace(/ \d+$/, ''),
  };
}

function chatList({ body, student }: ChatCall): ChatListAnswer {
  const { entries: items, pages } = chatPage(ownConversations(student), body);
  return items.length
    ? { chatList: items.map(chatSummary), totalNumberOfPages: pages }
    : { message: 'No Chats Available' };
}

/**
 * The mapped type demands a handler for each ChatAction, with the answer that belongs to it.
 */
const ACTIONS: { [Action in ChatAction]: (call: ChatCall) => ChatAnswers[Action] } = {
  is_chat_available: ({ body }) => ({
    is_chat_available: ambassadors.some(({ institution }) => institution.id === body.institutionId)
      ? 'Y'
      : 'N',
  }),
  get_all_ambassadors: ambassadorList,
  get_ambassadors: ambassadorList,
  get_university_details: () => {
    // Two ambassadors can share an institution; keying the map by id leaves one option for each.
    const names = new Map(ambassadors.map(({ institution }) => [institution.id, institution.name]));
    return [...names].map(([institutionId, institutionName]) => ({ institutionId, institutionName }));
  },
  get_all_chats: chatList,
  ambassador_info: (call) => ambassadorInfo(ambassadorOf(call)),
  get_chat_messages: history,
  // The answer carries only the time of the student's message. The ambassador's reply follows
  // later through the unread list and the socket.
  send_message: (call) => {
    const conversation = conversationOf(call);
    if (conversation.closed) throw new Refusal(409, 'The conversation is closed');
    return { time: conversation.say(call.body.message ?? '') };
  },
  // Closing twice writes only one line in the history. A reply that comes due while the
  // conversation is closed is dropped.
  close(call) {
    const conversation = conversationOf(call);
    conversation.setClosed(true);
    return {
      isUserSubmittedFeedback: conversation.rated,
      ambassadorName: conversation.heading.ambassadorName,
    };
  },
  reopen(call) {
    conversationOf(call).setClosed(false);
    return { message: 'Chat reopend successfully' };
  },
  // Only the fact that feedback was given is kept, and reopening does not reset it. The close
  // action reports it.
  feedback(call) {
    conversationOf(call).rated = true;
    return received;
  },
};

export const chatOperations = [
  operation('POST', 'v4/mobile-app/peer-to-peer/chat', {
    body: ChatActionRequest,
    result: Type.Union([
      ChatAvailability,
      AmbassadorListAnswer,
      Type.Array(InstitutionOption),
      ChatListAnswer,
      AmbassadorInfoResponse,
      ChatHistoryAnswer,
      ChatConsentAnswer,
      SendMessageAnswer,
      CloseChatAnswer,
      ReopenChatAnswer,
      Received,
    ]),
    // The cast only satisfies the type checker, which cannot link the action to its answer; any
    // member of the union may come back.
    handle: (call) => ACTIONS[call.body.action](call) as AmbassadorListAnswer,
  }),
];
