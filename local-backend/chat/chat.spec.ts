/*
 * Tests the chat through its operation handler, one real WebSocket and the Conversation class. The
 * handler is called directly, so the tests pass a student object themselves instead of signing in.
 * Conversations are kept at module level, which is why one opened through the handler can also be
 * found by the backend that a test starts in the same process.
 */
import type { AddressInfo } from 'node:net';
import { WebSocket } from 'ws';
import type { ChatFrame } from '../../src/wire/chat';
import type { Call } from '../operation';
import { createBackend } from '../server';
import { type Student, Students } from '../students';
import { conversationById } from './conversations';
import { chatOperations } from './operations';

const students = new Students();
const [chat] = chatOperations;
/**
 * Request fields that the chat handlers do not read.
 */
const ids = { studentUuid: null, email: null, deviceUuid: null, cognitoUuid: null };
const act = (student: Student, action: string, extra: object = {}) =>
  chat?.handle({ body: { ...ids, action, ...extra }, student, origin: '' } as Call<
    unknown,
    unknown
  >) as Record<string, unknown>;

/**
 * Has already accepted the general chat terms, so only the institution's notice is left to agree
 * to.
 */
const addStudent = () => {
  const student = students.add({ email: `${Math.random()}@example.com` });
  student.flags.tapTcAcceptance = 'yes';
  return student;
};
/**
 * Accepts the notice and starts the conversation in one call, or finds the one that this student
 * already has with A1.
 */
const open = (student: Student) =>
  act(student, 'get_chat_messages', { ambassadorId: 'A1', acceptedInstitutionPolicy: true });

it('starts a conversation once both consents are given, and keeps it apart from other students', () => {
  const [mine, other] = [addStudent(), addStudent()];
  // Takes back the first consent to see that it is asked for before the institution's.
  mine.flags.tapTcAcceptance = undefined;
  expect(act(mine, 'get_chat_messages', { ambassadorId: 'A1' })).toHaveProperty('isUserAcceptedTapPolicy');
  mine.flags.tapTcAcceptance = 'yes';
  expect(act(mine, 'get_chat_messages', { ambassadorId: 'A1' })).toHaveProperty(
    'isUserAcceptedInstitutionPolicy',
  );
  const { dialogId } = open(mine);
  expect(open(other)['dialogId']).not.toBe(dialogId);
  // Another student's dialogId is refused just like an unknown one.
  expect(() => act(other, 'send_message', { dialogId, message: 'Hi' })).toThrow('no such conversation');
});

it('sends the ambassador’s answer to whoever has the conversation open', async () => {
  const backend = await createBackend();
  await backend.listen({ port: 0, host: 'localhost' });
  const student = addStudent();
  const { dialogId } = open(student);
  const { port } = backend.server.address() as AddressInfo;
  const socket = new WebSocket(`ws://localhost:${port}/chat?dialogId=${dialogId}`);
  // Listens before the message is sent, so the frame cannot be missed. It comes about 1.5 seconds
  // later, after the ambassador's delay.
  const frame = new Promise<ChatFrame>((resolve) =>
    socket.on('message', (data) => resolve(JSON.parse(String(data)) as ChatFrame)),
  );
  await new Promise((resolve) => socket.on('open', resolve));
  act(student, 'send_message', { dialogId, message: 'Hi' });
  expect((await frame).data?.['Today']).toMatchObject([{ role: 'ambassador', messageType: 'text' }]);
  // The socket is still open here, so closing the backend also has to end its clients.
  await backend.close();
});

it('gives a new listener what was written after the history was read, once', () => {
  // Opening reads page 1 of the history, which empties the unread list. The greeting is therefore
  // not delivered to the listener.
  const conversation = conversationById(String(open(addStudent())['dialogId']));
  conversation?.reply('Are you there?');
  const heard: (string | undefined)[] = [];
  const listener = ({ data }: ChatFrame) => heard.push(data?.['Today']?.[0]?.text);
  // Listens and stops at once. The waiting message is handed over in between, so the second
  // listener finds nothing left.
  conversation?.listen(listener)();
  conversation?.listen(listener);
  expect(heard).toEqual(['Are you there?']);
});
