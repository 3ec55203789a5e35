import { FreshReads } from './fresh-reads';
import { wait } from './wait';

it('reads again when a save has ended before the response arrived', async () => {
  const reads = new FreshReads();
  let stored = 'old';
  const arrivals: (() => void)[] = [];
  const result = reads.read(() => {
    const response = stored;
    return new Promise((resolve) => arrivals.push(() => resolve(response)));
  });
  await reads.save(async () => (stored = 'new'));
  arrivals[0]?.();
  await wait();
  arrivals[1]?.();
  expect(await result).toBe('new');
});

it('sends a save only once the one before has ended, also when that fails', async () => {
  const saves = new FreshReads();
  const sent: string[] = [];
  let fail = (): void => undefined;
  const first = saves.save(() => new Promise((_, reject) => (fail = () => reject(new Error('Lost')))));
  const second = saves.save(async () => sent.push('second'));
  const third = saves.save(async () => sent.push('third'));
  await wait();
  expect(sent).toEqual([]);
  fail();
  await expect(first).rejects.toThrow('Lost');
  await Promise.all([second, third]);
  expect(sent).toEqual(['second', 'third']);
});

it('reads at once during a save, and is settled after the last one of a queue, also when that fails', async () => {
  const reads = new FreshReads();
  const ends: (() => void)[] = [];
  const save = () =>
    reads.save(() => new Promise<void>((_, reject) => ends.push(reject))).catch(() => 'failed');
  const queue = save().then(save);
  expect(await reads.read(async () => 'value')).toBe('value');

  const settled = vi.fn();
  void reads.settled().then(settled);
  ends[0]?.();
  await wait(10);
  expect(settled).not.toHaveBeenCalled();
  ends[1]?.();
  expect(await queue).toBe('failed');
  await wait(10);
  expect(settled).toHaveBeenCalledWith(true);
  expect(await reads.settled()).toBe(false);
});

it('sends forms in turn, each with its check, and is settled after them, while other saves wait for no check', async () => {
  const reads = new FreshReads();
  const sent: string[] = [];
  const submit = (name: string, check?: Promise<void>) =>
    reads.submit(async () => {
      await check;
      await reads.save(async () => sent.push(name));
    });
  let pass = (): void => undefined;
  const first = submit('first', new Promise((resolve) => (pass = resolve)));
  const second = submit('second');
  await reads.save(async () => sent.push('other'));

  const settled = vi.fn(() => expect(sent).toEqual(['other', 'first', 'second']));
  void reads.settled().then(settled);
  await wait(10);
  expect(settled).not.toHaveBeenCalled();
  pass();
  await Promise.all([first, second]);
  await wait(10);
  expect(settled).toHaveBeenCalledWith(true);
});
