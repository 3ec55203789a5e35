import { wait } from './wait';

const STALLED_MS = 5000;

/**
 * For a request that changes nothing and that others wait for. On a phone, one request sometimes stalls while the next
 * gets through: after five seconds it is sent again, and the first success counts.
 */
export async function withSecondTry<Result>(request: () => Promise<Result>): Promise<Result> {
  const first = request();
  const isStalled = await Promise.race([first.then(() => false), wait(STALLED_MS).then(() => true)]);
  return isStalled ? Promise.any([first, request()]).catch(() => first) : first;
}
