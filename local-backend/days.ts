export const DAY_MS = 86_400_000;

/** Sample data is dated relative to now, so that it never grows old. A negative number gives a future date. */
export const daysAgo = (days: number): Date => new Date(Date.now() - days * DAY_MS);
