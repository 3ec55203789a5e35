const HOUR = 3_600_000;

/** How far a moment is from now, either way: started days, whole hours. */
export function distance(date: Date, now = new Date()): { daysDiffer: number; hoursDiffer: number } {
  const milliseconds = Math.abs(now.getTime() - date.getTime());
  return {
    daysDiffer: Math.ceil(milliseconds / (24 * HOUR)),
    hoursDiffer: Math.floor(milliseconds / HOUR),
  };
}

/** Now, to the whole second. */
export const wholeSecond = (now = Date.now()): Date => new Date(now - (now % 1000));
