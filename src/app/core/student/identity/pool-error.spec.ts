import { poolError } from './pool-error';

const blocked = JSON.stringify({ code: 429, incident_id: 'A1' });

it.each([
  [
    { code: 'UserNotFoundException', message: 'No' },
    { kind: 'known', name: 'UserNotFoundException', message: 'No' },
  ],
  [{ code: blocked }, { kind: 'blocked', incidentId: 'A1' }],
  [{ code: '{"code":"429"}' }, { kind: 'blocked', incidentId: '' }],
  [
    { code: '{"code":500}', message: 'Oh' },
    { kind: 'other', name: '{"code":500}', message: 'Oh' },
  ],
  [{ code: 'ExpiredCodeException' }, { kind: 'other', name: 'ExpiredCodeException', message: '' }],
  ['No current user', { kind: 'other', name: '', message: '' }],
  [null, { kind: 'other', name: '', message: '' }],
])('reads %j', (error, expected) => {
  expect(poolError(error)).toEqual(expected);
});
