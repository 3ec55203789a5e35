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

it('takes over, at the next start, what has changed while it could not be read', async () => {
  const store = new KeyValueStore();
  await store.set('first student', 1);
  await store.set('phone', 1);
  vi.spyOn(IDBObjectStore.prototype, 'getAll').mockImplementationOnce(() => {
    throw new Error('No room');
  });
  const unreadable = new KeyValueStore();
  expect(await unreadable.get('phone')).toBeUndefined();
  await Promise.all([unreadable.remove('first student'), unreadable.set('second student', [2])]);

  for (const start of ['the next', 'the one after']) {
    const next = new KeyValueStore();
    const values = ['first student', 'second student', 'phone'].map((key) => next.get(key));
    expect(await Promise.all(values), start).toEqual([undefined, [2], 1]);
  }
});
