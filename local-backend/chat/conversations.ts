import { randomUUID } from 'node:crypto';
import type { ChatFrame, ChatMessage } from '../../src/wire/chat';
import { perStudent, type Student } from '../students';
import type { Ambassador } from './ambassadors';

const GREETING =
  "Hey! Please write your questions below, and I'll get back to you as soon as I can 😊 look forward to chatting!";

const REPLIES = [
  'Good question! It took me a few weeks to find out myself. What matters most to you?',
  'Most people here do it in their first month. I can send you a list of what you need.',
  'That depends on your course. Which one are you thinking about?',
];
const REPLY_AFTER = 1500;

const timeText = (): string => new Date().toLocaleTimeString('en-US', { hour: '2-digit', minute: '2-digit' });

type Listener = (frame: ChatFrame) => void;

/** One student's talk with one ambassador. Everything happens on the day on which this server was started. */
export class Conversation {
  readonly dialogId = randomUUID();
  readonly messages: ChatMessage[] = [];
  readonly listeners = new Set<Listener>();
  closed = false;
  rated = false;
  read = true;
  private replies = 0;

  constructor(
    readonly ambassador: Ambassador,
    private readonly avatar: string,
  ) {
    this.messages.push(this.message('ambassador', GREETING));
  }

  /** The ambassador answers a moment later. */
  say(text: string): string {
    const message = this.message('prospect', text);
    this.messages.push(message);
    const reply = REPLIES[this.replies++ % REPLIES.length] ?? '';
    setTimeout(() => this.tell(this.message('ambassador', reply)), REPLY_AFTER).unref();
    return message.time;
  }

  setClosed(closed: boolean): void {
    this.closed = closed;
    const text = closed ? 'You ended this conversation' : 'You reopened this conversation';
    this.messages.push({ ...this.message('prospect', text), messageType: closed ? 'closed' : 'reopened' });
  }

  private tell(message: ChatMessage): void {
    this.messages.push(message);
    this.read = this.listeners.size > 0;
    for (const listener of this.listeners) listener({ data: { Today: [message] } });
  }

  private message(role: ChatMessage['role'], text: string): ChatMessage {
    const own = role === 'ambassador';
    return {
      role,
      ambassadorId: own ? this.ambassador.id : null,
      ambassadorName: own ? this.ambassador.person[0] : '',
      avatar: own ? this.avatar : '',
      messageType: 'text',
      text,
      time: timeText(),
    };
  }
}

const all = new Map<string, Conversation>();
const conversationsOf = perStudent<Conversation[]>(() => []);

export const conversationById = (dialogId: string): Conversation | undefined => all.get(dialogId);

/** Newest first. */
export const ownConversations = (student: Student): Conversation[] => [...conversationsOf(student)].reverse();

export function conversationWith(student: Student, ambassador: Ambassador, avatar: string): Conversation {
  const known = conversationsOf(student).find((one) => one.ambassador === ambassador);
  if (known) return known;
  const made = new Conversation(ambassador, avatar);
  conversationsOf(student).push(made);
  all.set(made.dialogId, made);
  return made;
}
