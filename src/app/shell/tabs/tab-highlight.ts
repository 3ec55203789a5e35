const ALWAYS = [
  'discover',
  'course-list',
  'search',
  'zipway',
  'profile',
  'oip-detail-form',
  'offer-in-principle',
];

/** The tab to highlight when a page's tab comes into view; null leaves the highlight as it is. */
export function tabToHighlight(tab: string, samEnabledCountry: string | null): string | null {
  const own =
    (tab === 'my-journey' && samEnabledCountry === 'N') || (tab === 'my-apply' && samEnabledCountry === 'Y');
  return own || ALWAYS.includes(tab) ? tab : null;
}

/** Whether a tap leaves the shortlist hint open: taps on the hint itself, and on things without a class of their own. */
export function keepsHint(target: Element): boolean {
  // The attribute, because a drawing's `className` is no text.
  const name = target.getAttribute('class');
  const parent = target.parentElement;
  const around = parent?.getAttribute('class') ?? '';
  return !name || name.includes('shortlist_popup') || !parent || around.includes('shortlist_popup');
}
