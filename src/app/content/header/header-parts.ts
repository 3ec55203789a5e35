/** The share button, the heart and the footer. Which of the two a student gets depends on the flags. */
export const isActions = (name: string): boolean => name === 'cta' || name === 'sams-cta';

/** Students who can apply in the app get the application header; the institution page has the plain one for all. */
export function showsHeaderPart(name: string, moduleType: string, samEnabledCountry: string | null): boolean {
  if (moduleType === 'discover') return name === 'discoverTitle';
  if (name === 'sams-cta') return samEnabledCountry === 'Y';
  if (name !== 'cta') return true;
  return samEnabledCountry === 'N' || (samEnabledCountry === 'Y' && moduleType === 'institution');
}
