import { local } from '@app/core/base/storage/text-store';
import { takeTappedMessage } from './tapped-message';

const store = (payload: unknown, notification: unknown) => {
  local.set('deepLink', '/event/');
  local.set('notification-in-payload', JSON.stringify(payload));
  local.set('notification', JSON.stringify(notification));
};

it('is returned once, and only after a tap', () => {
  expect(takeTappedMessage()).toBeNull();
  store({ document_id: 'd1' }, null);
  expect(takeTappedMessage()).toMatchObject({ deepLink: '/event/', inbox: '', ids: { document_id: 'd1' } });
  expect(takeTappedMessage()).toBeNull();
  expect(local.get('notification-in-payload')).toBeNull();
});

it.each([
  [
    'takes the two facts of an event from one place',
    { event_id: 'e1' },
    { message: { data: { event_id: 'e2', event_notification_type: 'talk' } } },
    { event_id: 'e1', event_notification_type: undefined },
  ],
  [
    'finds a conversation in the link',
    { document_id: 'd1' },
    { message: { url: 'pathora://app.uvo.example/p2p/g1' } },
    { dialog_id: 'g1' },
  ],
  ['survives a stored list', undefined, [{ id: 1 }], { event_id: undefined }],
])('%s', (_, payload, notification, ids) => {
  store(payload, notification);
  expect(takeTappedMessage()?.ids).toMatchObject(ids);
});
