import type { ChatHistoryAnswer, ChatMessage } from '@wire/chat';
import {
  type Conversation,
  fromFirstPage,
  messageRows,
  olderPageNo,
  withClosed,
  withFrame,
  withOlderPage,
  withSentMessage,
} from './conversation';

const GREETING =
  "Hey! Please write your questions below, and I'll get back to you as soon as I can 😊 look forward to chatting!";

const message = (text: string, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  role: 'ambassador',
  ambassadorId: '7',
  ambassadorName: 'Mira',
  avatar: '',
  messageType: 'text',
  text,
  time: '09:00 AM',
  ...fields,
});

const page = (
  data: ChatHistoryAnswer['data'],
  fields: Partial<ChatHistoryAnswer> = {},
): ChatHistoryAnswer => ({
  dialogId: 'D1',
  closed: '',
  ambassadorName: 'Mira',
  totalNumberOfPages: '2',
  data,
  ...fields,
});

const outline = ({ groups }: Conversation) =>
  groups.map(
    ({ formattedDate, messages }) => `${formattedDate}: ${messages.map(({ text }) => text).join(' ')}`,
  );

it.each([
  [[GREETING], false],
  [[GREETING, GREETING], true],
  [['Hello'], true],
])('a history of %j can be ended: %s', (texts, hasBegun) => {
  expect(fromFirstPage(page([{ Today: texts.map((text) => message(text)) }])).hasBegun).toBe(hasBegun);
});

it('puts an older page on top, joins a day that both pages share, and keeps the state of the first', () => {
  const first = fromFirstPage(page([{ Tue: [message('d')] }, { Today: [message('e')] }]));
  const older = page([{ Sun: [message('a')], Mon: [message('b')] }, { Tue: [message('c')] }], {
    closed: 'Closed',
    ambassadorName: 'Somebody else',
  });
  const both = withOlderPage(first, older, 2);
  expect(outline(both)).toEqual(['Sun: a', 'Mon: b', 'Tue: c d', 'Today: e']);
  expect(both).toMatchObject({ title: 'Mira', isClosed: false, hasOlder: false });
});

it.each([0, 1, 19, 20, 27, 45])(
  'shows every message once when %i new ones have shifted the pages',
  (added) => {
    const stored = Array.from({ length: 60 }, (_, index) => `m${index}`);
    const fetchPage = (pageNo: number) => {
      const texts = stored.slice(-pageNo * 20, stored.length - (pageNo - 1) * 20);
      return page([{ Today: texts.map((text) => message(text)) }], {
        totalNumberOfPages: Math.ceil(stored.length / 20),
      });
    };
    let conversation = fromFirstPage(fetchPage(1));
    for (let count = 0; count < added; count++) {
      stored.push(`new${count}`);
      conversation = withSentMessage(conversation, `new${count}`, '10:00 AM');
    }
    while (conversation.hasOlder) {
      const pageNo = olderPageNo(conversation);
      conversation = withOlderPage(conversation, fetchPage(pageNo), pageNo);
    }
    expect(outline(conversation)).toEqual([`Today: ${stored.join(' ')}`]);
  },
);

it('takes names, transfer, state and messages from live frames', () => {
  const now = new Date(2026, 2, 12, 16, 5);
  const start = fromFirstPage(
    page([{ Mon: [message('a')] }], { status: 'Transferred', TransferredFrom: 'Linh' }),
  );
  expect(start.transferredFrom).toBe('Linh');

  const ended = [message('b'), message('bye', { messageType: 'closed' })];
  const closed = withFrame(start, { ambassadorName: ['Mira', 'Sam'], data: { Today: ended } }, now);
  expect(closed).toMatchObject({ title: 'Mira, Sam', isGroup: true, transferredFrom: null, isClosed: true });
  expect(outline(closed)).toEqual(['Mon: a', 'Today: b bye']);
  expect(closed.groups[1]?.messages[0]?.time).toBe('04:05 PM');
  for (const empty of ['{}', '{"data":{"Today":null}}'])
    expect(withFrame(closed, JSON.parse(empty), now)).toEqual(closed);

  const reopened = withFrame(
    closed,
    { data: { Today: [message('back', { messageType: 'reopened' })] } },
    now,
  );
  expect(reopened).toMatchObject({ title: 'Mira, Sam', isClosed: false });
});

it('adds one line for each change between closed and open', () => {
  const closedTwice = withClosed(withClosed(fromFirstPage(page([])), true), true);
  expect(outline(withClosed(closedTwice, false))).toEqual([
    'Today: You ended this conversation You reopened this conversation',
  ]);
});

it('shows the photo on the last message of each run', () => {
  const rows = messageRows([
    message('a'),
    message('b'),
    message('c', { ambassadorId: '9' }),
    message('left', { ambassadorId: '9', messageType: 'ambassador_removed' }),
    message('d', { ambassadorId: null }),
    message('e', { role: 'prospect' }),
  ]);
  expect(rows.map(({ avatarVisible }) => avatarVisible)).toEqual([false, true, true, false, false, false]);
});
