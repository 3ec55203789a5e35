/** The first match wins. Names are matched, not codes: the backend may add subjects at any time. */
const PICTURES: [name: RegExp, picture: string][] = [
  [/comput|\bIT\b|data|software/i, 'subject-computing'],
  [/health|medic|nurs/i, 'health'],
  [/business|manage|financ|econom/i, 'subject-business'],
  [/engineer|architect|construct/i, 'subject-engineering'],
  [/\blaw\b|legal/i, 'subject-law'],
  [/\barts?\b|design|creative|media/i, 'subject-arts'],
  [/educat|teach/i, 'subject-education'],
  [/psycholog|social|humanit/i, 'subject-people'],
  [/scien|math|agricult|environment/i, 'subject-science'],
  [/travel|touris|hospitality/i, 'travel'],
];

export function subjectPicture(subjectName: string): string {
  const [, picture = 'tests'] = PICTURES.find(([name]) => name.test(subjectName)) ?? [];
  return `assets/scenes/${picture}.svg`;
}
