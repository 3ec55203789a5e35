import { beforeEach, expect, it, vi } from 'vitest';
import { withSecondTry } from './second-try';

beforeEach(() => vi.useFakeTimers());

it('asks once while the response is quick, and once more when it stalls', async () => {
  const request = vi.fn<() => Promise<string>>().mockResolvedValueOnce('quick');
  expect(await withSecondTry(request)).toBe('quick');
  await vi.runAllTimersAsync();
  expect(request).toHaveBeenCalledOnce();

  request.mockReturnValueOnce(new Promise(() => undefined)).mockResolvedValueOnce('second');
  const stalled = withSecondTry(request);
  await vi.runAllTimersAsync();
  expect(await stalled).toBe('second');
});

it('waits for the first response when the second request fails', async () => {
  const first = new Promise<string>((resolve) => setTimeout(() => resolve('first'), 8000));
  const request = vi.fn<() => Promise<string>>().mockReturnValueOnce(first).mockRejectedValueOnce('refused');
  const stalled = withSecondTry(request);
  await vi.runAllTimersAsync();
  expect(await stalled).toBe('first');
});
