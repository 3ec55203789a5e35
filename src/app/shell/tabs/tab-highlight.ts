import { paths } from '@app/core/base/routing/paths';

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

/** The Courses page changes its mode by the query alone, and as "Recently Viewed" it is under no tab. null elsewhere. */
export function coursesHighlight(url: string): string | null {
  const [path, query] = url.replace(/#.*/, '').split('?');
  if (path !== paths.courseList) return null;
  return new URLSearchParams(query).get('moduleToload') === 'Recently Viewed' ? '' : 'course-list';
}
