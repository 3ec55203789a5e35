import { KeyValueStore } from './key-value-store';

it('gives each caller a record of its own, and the last value written to the next start', async () => {
  const store = new KeyValueStore();
  const record = { courses: ['C1'] };
  void store.set('list', record);
  record.courses.push('C2');
  const first = (await store.get('list')) as typeof record;
  first.courses.push('C3');
  expect(await store.get('list')).toEqual({ courses: ['C1'] });

  void store.set('gone', 1);
  void store.remove('gone');
  await store.set('list', 'new');
  const next = new KeyValueStore();
  expect([await next.get('list'), await next.get('gone')]).toEqual(['new', undefined]);
});
