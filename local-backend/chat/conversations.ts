import { randomUUID } from 'node:crypto';
import type { ChatFrame, ChatMessage } from '../../src/wire/chat';
import { perStudent, type Student } from '../students';
import { type Ambassador, pictureOf } from './ambassadors';

const GREETING =
  "Hey! Please write your questions below, and I'll get back to you as soon as I can 😊 look forward to chatting!";

const TOPICS: [asked: RegExp, reply: string][] = [
  [
    /room|hous|hall|accommod|rent/i,
    'I applied for halls right after my offer came. If you miss the date, the housing team keeps a list of checked private rooms.',
  ],
  [
    /job|work/i,
    'Most of my friends work about 15 hours a week. The campus job board is the best place to start.',
  ],
  [/visa/i, 'Mine took three weeks. Get your bank statements ready early, that was the slow part.'],
  [
    /cost|fee|money|scholarship/i,
    'Rent is the big one. Apply for the scholarships early: many close before the course deadline.',
  ],
];
const OTHER_REPLIES = [
  'Good question! It took me a few weeks to find out myself. What matters most to you?',
  'That depends on your course. Which one are you thinking about?',
  'Most people here sort that out in their first month. The welcome team helps a lot.',
];
const REPLY_AFTER_MS = 1500;

const timeText = (at: Date): string => at.toLocaleTimeString('en-US', { hour: '2-digit', minute: '2-digit' });

export const dayText = (at: Date): string =>
  at.toDateString() === new Date().toDateString()
    ? 'Today'
    : at.toLocaleDateString('en-GB', { day: 'numeric', month: 'short', year: 'numeric' });

type Listener = (frame: ChatFrame) => void;

/** One student's conversation with an ambassador, whom others may have joined. */
export class Conversation {
  readonly dialogId = randomUUID();
  /** Oldest first. */
  readonly entries: { at: Date; message: ChatMessage }[] = [];
  readonly joined: Ambassador[] = [];
  transferredFrom?: Ambassador;
  closed = false;
  rated = false;
  /** What the student has seen neither in a history nor live. */
  unread: ChatMessage[] = [];
  private readonly listeners = new Set<Listener>();

  constructor(
    readonly ambassador: Ambassador,
    startedAt = new Date(),
  ) {
    this.write(ambassador, GREETING, startedAt);
  }

  /** The fields that histories, frames and list rows share. */
  get heading() {
    const { ambassador, joined, transferredFrom } = this;
    const groupStatus = joined.length ? 'Group chat' : '';
    return {
      ambassadorName: joined.length ? [ambassador, ...joined].map(({ name }) => name) : ambassador.name,
      status: transferredFrom ? 'Transferred' : groupStatus,
    };
  }

  /** Adds a message to the history. Without a writer it is the student's. */
  write(writer: Ambassador | null, text: string, at = new Date()): ChatMessage {
    const message: ChatMessage = {
      role: writer ? 'ambassador' : 'prospect',
      ambassadorId: writer?.id ?? null,
      ambassadorName: writer?.name ?? '',
      avatar: writer ? pictureOf(writer) : '',
      messageType: 'text',
      text,
      time: timeText(at),
    };
    this.entries.push({ at, message });
    return message;
  }

  /** The student writes, and the ambassador answers a moment later. Returns the time of the message. */
  say(text: string): string {
    const reply =
      TOPICS.find(([asked]) => asked.test(text))?.[1] ??
      OTHER_REPLIES[this.entries.length % OTHER_REPLIES.length];
    setTimeout(() => this.reply(reply ?? ''), REPLY_AFTER_MS).unref();
    return this.write(null, text).time;
  }

  reply(text: string): void {
    if (this.closed) return;
    this.unread.push(this.write(this.ambassador, text));
    this.deliver();
  }

  /** Not sent as a frame: the app adds the student's own actions itself. */
  setClosed(closed: boolean, at = new Date()): void {
    if (closed === this.closed) return;
    this.closed = closed;
    const line = this.write(null, `You ${closed ? 'ended' : 'reopened'} this conversation`, at);
    line.messageType = closed ? 'closed' : 'reopened';
  }

  /** A new listener first gets what was written since the history was read. Returns what stops it. */
  listen(listener: Listener): () => void {
    this.listeners.add(listener);
    this.deliver();
    return () => this.listeners.delete(listener);
  }

  private deliver(): void {
    if (!this.listeners.size || !this.unread.length) return;
    const frame = {
      ...this.heading,
      TransferredFrom: this.transferredFrom?.name,
      data: { Today: this.unread },
    };
    this.unread = [];
    for (const listener of this.listeners) listener(frame);
  }
}

const all = new Map<string, Conversation>();
const conversationsOf = perStudent<Conversation[]>(() => []);

export const conversationById = (dialogId: string): Conversation | undefined => all.get(dialogId);

const updatedAt = ({ entries }: Conversation): number => entries.at(-1)?.at.getTime() ?? 0;

/** The one with the latest message first. */
export const ownConversations = (student: Student): Conversation[] =>
  conversationsOf(student).toSorted((a, b) => updatedAt(b) - updatedAt(a));

export function conversationWith(student: Student, ambassador: Ambassador, startedAt?: Date): Conversation {
  const known = conversationsOf(student).find((one) => one.ambassador === ambassador);
  if (known) return known;
  const made = new Conversation(ambassador, startedAt);
  conversationsOf(student).push(made);
  all.set(made.dialogId, made);
  return made;
}
