import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { LiveMessages } from '@app/platform/live-messages';
import type { ChatHistoryAnswer } from '@wire/chat';
import { Observable } from 'rxjs';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { P2pChatService } from './p2p-chat.service';

/** A requested connection: its URL, a way to emit on it, and whether it is still subscribed. */
interface Connection {
  url: string;
  send: (text: string) => void;
  open: boolean;
}

function setUp() {
  const connections: Connection[] = [];
  const from = (url: string) =>
    new Observable<string>((subscriber) => {
      const connection = { url, send: (text: string) => subscriber.next(text), open: true };
      connections.push(connection);
      return () => (connection.open = false);
    });
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), { provide: LiveMessages, useValue: { from } }],
  });
  return { service: TestBed.inject(P2pChatService), connections };
}

it('listens only to the conversation that was opened last', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { service, connections } = setUp();
  const heard: unknown[] = [];
  service.messageChat$.subscribe((frame) => heard.push(frame));
  service.initWebSocket('D1');
  service.initWebSocket('D 2');
  expect(connections.map(({ open }) => open)).toEqual([false, true]);
  expect(connections[1]?.url).toMatch(/\?dialogId=D\+2$/);
  connections[1]?.send('no JSON');
  connections[1]?.send('{"data":{"Today":[]}}');
  expect(heard).toEqual([{ data: { Today: [] } }]);
  service.close();
  service.close();
  expect(connections[1]?.open).toBe(false);
});

it('hands a fetched history to one conversation only', () => {
  const { service } = setUp();
  const history = { dialogId: 'D1' } as ChatHistoryAnswer;
  const opened: unknown[] = [];
  service.getChatMessageSubject.next(history);
  service.chatMessageData$.subscribe((value) => opened.push(value));
  service.chatMessageData$.subscribe((value) => opened.push(value));
  expect(opened).toEqual([history, {}]);
});

it('names the study preferences for the reports', async () => {
  const { service } = setUp();
  expect(await service.getStudyLevelPreference()).toBeUndefined();
  expect(await service.getSubjectNamePreference()).toBe('');
  const storage = TestBed.inject(KeyValueStorage);
  await storage.set('UserPreferences', {
    preferredCountryCode: [],
    subject: [
      { subject_id: '1', subject_name: 'Law' },
      { subject_id: '2', subject_name: 'Nursing' },
    ],
    preferredStudyLevel: [{ study_level_id: '2', study_level_name: 'Postgraduate' }],
    studyPlanDate: [],
  });
  expect(await service.getStudyLevelPreference()).toBe('Postgraduate');
  expect(await service.getSubjectNamePreference()).toBe('Law, Nursing');
});
