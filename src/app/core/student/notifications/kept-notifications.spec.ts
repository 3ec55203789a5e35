import { local } from '../../base/storage/text-store';
import { dismissNotification, keptNotifications } from './kept-notifications';

const entry = (id: string) => ({ id, title: `Message ${id}`, message: '', time: '2026-03-05T12:00:00Z' });

it('keeps the push event that deep links use', () => {
  const event = JSON.stringify({ response: { type: 'click' } });
  local.set('notification', event);
  local.set('notificationEntries', JSON.stringify([entry('2'), entry('1')]));
  expect(keptNotifications()).toEqual([entry('2'), entry('1')]);
  dismissNotification(entry('2'));
  expect(keptNotifications()).toEqual([entry('1')]);
  expect(local.get('notification')).toBe(event);
});

it('shortens a list where it was found', () => {
  local.set('notification', JSON.stringify([entry('1'), entry('2')]));
  dismissNotification(entry('1'));
  expect(local.readJson('notification')).toEqual([entry('2')]);
});

it.each([null, 'undefined', '{broken'])('has none when the store holds %s', (stored) => {
  if (stored) local.set('notificationEntries', stored);
  expect(keptNotifications()).toEqual([]);
});
