const HOUR_MS = 3_600_000;

/** The distance from now, in either direction: days rounded up, hours rounded down. */
export function distance(date: Date, now = new Date()): { daysDiffer: number; hoursDiffer: number } {
  const milliseconds = Math.abs(now.getTime() - date.getTime());
  return {
    daysDiffer: Math.ceil(milliseconds / (24 * HOUR_MS)),
    hoursDiffer: Math.floor(milliseconds / HOUR_MS),
  };
}

/** Now, to the whole second. */
export const wholeSecond = (now = Date.now()): Date => new Date(now - (now % 1000));
