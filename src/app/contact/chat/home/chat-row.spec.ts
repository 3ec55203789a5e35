import type { ChatSummary } from '@wire/chat';
import { chatRow } from './chat-row';

const chat: ChatSummary = {
  dialogId: 'D1',
  isMessageViewed: true,
  avatar: '',
  status: '',
  closed: '',
  ambassadorName: 'Mira',
  userName: 'Mira',
  lastMessage: 'Hi',
  date: '12 Mar',
};

it.each<[Partial<ChatSummary>, string[], string]>([
  [{}, ['Mira'], 'Mira: Hi'],
  [{ status: 'Group chat', ambassadorName: ['Mira', 'Sam'], userName: '' }, ['Mira, Sam'], 'You: Hi'],
  [
    { status: 'Transferred', closed: 'Closed', userName: 'ambassadorAction' },
    ['Mira (Transferred)', 'Mira (Closed)'],
    'Hi',
  ],
])('the row of %j', (fields, titles, preview) => {
  expect(chatRow({ ...chat, ...fields })).toMatchObject({ titles, preview });
});
