const UNITS: [label: string, seconds: number][] = [
  ['y', 365 * 86_400],
  ['m', 30 * 86_400],
  ['d', 86_400],
  ['h', 3600],
  ['min', 60],
  ['s', 1],
];

/** "5min ago", "3d ago"; "m" means months. A future or invalid date counts as just now. */
export function timeSince(date: Date | string | number, now = new Date()): string {
  const seconds = Math.floor((now.getTime() - new Date(date).getTime()) / 1000);
  const [label, length] = UNITS.find(([, unit]) => unit <= seconds) ?? ['s', Infinity];
  return `${Math.floor(seconds / length) || 0}${label} ago`;
}
