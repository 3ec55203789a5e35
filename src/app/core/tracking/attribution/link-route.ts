/** The pages that a link from outside may open, by a word of their path. */
const PAGES = ['article-detail', 'course', 'institution', 'scholarship', 'zipway', 'my-apply', 'p2p-chat'];

/** Everything from here on tells where the student found the link, and is no part of the page's address. */
const TRACKER = '&adj_t=';

/**
 * The route that a link from outside leads to; null when the app has no page for it. Android can hand over a path
 * without the part that stands for the tab bar.
 */
export function routeOfLink(link: string, isAndroid: boolean): string | null {
  if (!URL.canParse(link)) return null;
  const { pathname, search } = new URL(link);
  if (!PAGES.some((page) => pathname.includes(page))) return null;
  const path = isAndroid && !pathname.startsWith('/home/') ? `/home${pathname}` : pathname;
  const query = search.slice(1);
  return `${path}?${query.includes(TRACKER) ? query.slice(0, query.indexOf(TRACKER)) : ''}`;
}
