import { FreshReads } from './fresh-reads';
import { wait } from './wait';

it('reads again when something was saved before the response arrived', async () => {
  const reads = new FreshReads();
  let stored = 'old';
  const arrivals: (() => void)[] = [];
  const result = reads.read(() => {
    const response = stored;
    return new Promise((resolve) => arrivals.push(() => resolve(response)));
  });
  await wait(0);
  await reads.save(async () => (stored = 'new'));
  arrivals[0]?.();
  await wait(0);
  arrivals[1]?.();
  expect(await result).toBe('new');
});

it('waits with a read until a running save has ended, also when that fails', async () => {
  const reads = new FreshReads();
  let fail = (): void => undefined;
  const save = reads.save(() => new Promise((_, reject) => (fail = () => reject(new Error('offline')))));
  const fetch = vi.fn(async () => 'value');
  const result = reads.read(fetch);
  await wait(0);
  expect(fetch).not.toHaveBeenCalled();
  fail();
  await expect(save).rejects.toThrow('offline');
  expect(await result).toBe('value');
});
