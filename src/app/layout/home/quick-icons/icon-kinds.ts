/** Which students see an icon: all, those with or without an enquiry, or those whom an ambassador can answer. */
export type Audience = 'all' | 'enquired' | 'not enquired' | 'ambassador there';

/** An icon is recognised by one keyword in its name from the layout; the image is one of assets/art. */
const KINDS: [word: string, art: string, audience: Audience][] = [
  ['counsellor', 'headset', 'not enquired'],
  ['documents', 'folder', 'enquired'],
  ['On-arrival', 'gift', 'all'],
  ['Institutions', 'school', 'all'],
  ['events', 'calendar', 'all'],
  ['Ask a', 'graduate', 'ambassador there'],
  ['Scholarship', 'trophy', 'all'],
];

const TARGETS = [
  'events',
  'Institutions',
  'On-arrival',
  'counsellor',
  'documents',
  'Ask a',
  'Scholarship',
] as const;
export type Target = (typeof TARGETS)[number];

/**
 * A name can match several kinds, as "Ask a counsellor" does: the last one sets the image, and any one makes it
 * visible.
 */
export function iconKind(name: string): { art: string; audiences: Audience[] } {
  const fitting = KINDS.filter(([word]) => name.includes(word));
  return { art: fitting.at(-1)?.[1] ?? 'globe', audiences: fitting.map(([, , audience]) => audience) };
}

/** Where an icon leads; undefined for a name that the app does not know. */
export const targetOf = (name: string): Target | undefined => TARGETS.find((word) => name.includes(word));
