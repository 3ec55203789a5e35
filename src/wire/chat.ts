import { camelIds } from './identity';
import { list, nullable, oneOf, optional, record, text, Type, type Static } from './record';

const names = Type.Union([text, list(text)]);
const page = {
  recordsPerPage: optional(Type.Number()),
  pageNo: optional(Type.Number()),
};

/** One endpoint serves every action of the chat; which of the other fields are there depends on it. */
export const ChatActionRequest = record({
  ...camelIds,
  action: oneOf(
    'is_chat_available',
    'get_all_ambassadors',
    'get_ambassadors',
    'get_university_details',
    'get_all_chats',
    'ambassador_info',
    'get_chat_messages',
    'send_message',
    'close',
    'reopen',
    'feedback',
  ),
  ...page,
  pageName: optional(text),
  institutionId: optional(names),
  ambassadorId: optional(text),
  dialogId: optional(text),
  geoCountryCode: optional(nullable(text)),
  studentFirstName: optional(text),
  acceptedInstitutionPolicy: optional(Type.Literal(true)),
  orderBy: optional(text),
  message: optional(text),
  /** "0" to "10". */
  score: optional(text),
  isUserLiked: optional(oneOf('yes', 'no')),
});
export type ChatActionRequest = Static<typeof ChatActionRequest>;
export type ChatAction = ChatActionRequest['action'];

export const ChatAvailability = record({ is_chat_available: oneOf('Y', 'N') });
export type ChatAvailability = Static<typeof ChatAvailability>;

export const AmbassadorSummary = record({
  id: text,
  name: text,
  avatar: text,
  /** Null: no flag is to be shown. */
  countryCode: nullable(text),
  profileType: oneOf('Student', 'Alumni', 'School/College student', 'Staff', 'Parent', 'Employee'),
  designation: text,
  universityName: text,
  institutionId: text,
  since: text,
  location: text,
});
export type AmbassadorSummary = Static<typeof AmbassadorSummary>;

/** An empty object, or the message "Ambassadors Not found", means that there are none. */
export const AmbassadorListAnswer = record({
  message: optional(text),
  ambassadors: optional(list(AmbassadorSummary)),
  totalNumberOfPages: optional(Type.Union([Type.Number(), text])),
  /** Only for the home page, which needs nothing else. */
  isAmbassadorAvailable: optional(oneOf('yes', 'no')),
});
export type AmbassadorListAnswer = Static<typeof AmbassadorListAnswer>;

export const InstitutionOption = record({ institutionId: text, institutionName: text });
export type InstitutionOption = Static<typeof InstitutionOption>;

export const ChatSummary = record({
  dialogId: text,
  isMessageViewed: Type.Boolean(),
  avatar: text,
  status: text,
  closed: text,
  ambassadorName: names,
  /** Who wrote last: empty for the student, "ambassadorAction" for an event of the conversation. */
  userName: text,
  lastMessage: text,
  date: text,
});
export type ChatSummary = Static<typeof ChatSummary>;

export const ChatListAnswer = record({
  message: optional(text),
  chatList: optional(list(ChatSummary)),
  totalNumberOfPages: optional(Type.Union([Type.Number(), text])),
});
export type ChatListAnswer = Static<typeof ChatListAnswer>;

export const AmbassadorInfoResponse = record({
  onlineStatus: text,
  profileType: text,
  since: text,
  avatar: text,
  countryCode: nullable(text),
  name: text,
  fromLocation: text,
  designation: text,
  institutionName: text,
  workLocOrRole: text,
  childAge: text,
  bio: text,
  interestAndHobbies: list(text),
});
export type AmbassadorInfoResponse = Static<typeof AmbassadorInfoResponse>;

export const ChatMessage = record({
  role: oneOf('prospect', 'ambassador'),
  ambassadorId: nullable(text),
  ambassadorName: text,
  avatar: text,
  /** Every type but "text" is an event of the conversation, and `text` its sentence. */
  messageType: oneOf('text', 'closed', 'reopened', 'ambassador_removed'),
  text,
  /** Formatted for display. */
  time: text,
});
export type ChatMessage = Static<typeof ChatMessage>;

/** Messages by the name of their day; the current one is "Today". */
const MessagesByDay = Type.Record(text, list(ChatMessage));

/** Older days and messages come first, on every page and within it. */
export const ChatHistoryAnswer = record({
  dialogId: text,
  /** "Closed", or open. */
  closed: text,
  status: optional(text),
  TransferredFrom: optional(text),
  ambassadorName: names,
  totalNumberOfPages: Type.Union([Type.Number(), text]),
  data: list(MessagesByDay),
});
export type ChatHistoryAnswer = Static<typeof ChatHistoryAnswer>;

/** A consent is missing if its field is present, whatever the value. */
export const ChatConsentAnswer = record({
  isUserAcceptedTapPolicy: optional(text),
  isUserAcceptedInstitutionPolicy: optional(text),
  tapTermsAndPolicyUrl: optional(text),
  tapPrivacyPolicyUrl: optional(text),
  institutionPrivacyPolicyUrl: optional(text),
  institutionName: optional(text),
});
export type ChatConsentAnswer = Static<typeof ChatConsentAnswer>;

/** An incoming frame of the open conversation. Frames don't name their conversation. */
export const ChatFrame = record({
  ambassadorName: optional(names),
  TransferredFrom: optional(text),
  status: optional(text),
  data: optional(MessagesByDay),
});
export type ChatFrame = Static<typeof ChatFrame>;

export const SendMessageAnswer = record({ time: text });
export const CloseChatAnswer = record({ isUserSubmittedFeedback: Type.Boolean(), ambassadorName: names });
export const ReopenChatAnswer = record({ message: text });

/** The response of each action. */
export interface ChatAnswers {
  is_chat_available: ChatAvailability;
  get_all_ambassadors: AmbassadorListAnswer;
  get_ambassadors: AmbassadorListAnswer;
  get_university_details: InstitutionOption[];
  get_all_chats: ChatListAnswer;
  ambassador_info: AmbassadorInfoResponse;
  get_chat_messages: ChatHistoryAnswer | ChatConsentAnswer;
  send_message: Static<typeof SendMessageAnswer>;
  close: Static<typeof CloseChatAnswer>;
  reopen: Static<typeof ReopenChatAnswer>;
  feedback: unknown;
}
