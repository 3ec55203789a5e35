/** The pages that a deep link may open, by how their path begins. A status page would show the sender's own text. */
const PAGES = /^(\/home)?\/(article-detail|course|institution|scholarship|zipway|my-apply|p2p-chat)/;

/** Everything from here on is tracking data, not part of the page's URL. */
const TRACKER = '&adj_t=';

const ORIGIN = /^[a-z][a-z\d+.-]*:\/\/[^/?#]*/i;

/**
 * The route for a deep link; null when the app has no page for it. Android can pass a path without the tab bar's
 * segment.
 */
export function routeOfLink(link: string, isAndroid: boolean): string | null {
  const origin = ORIGIN.exec(link)?.[0];
  if (!origin) return null;
  // Android's web view before version 130 takes the host for a part of the path, unless it knows the scheme.
  const { pathname, search } = new URL(`https://app${link.slice(origin.length)}`);
  if (!PAGES.test(pathname)) return null;
  const path = isAndroid && !pathname.startsWith('/home/') ? `/home${pathname}` : pathname;
  const query = search.slice(1);
  return `${path}?${query.includes(TRACKER) ? query.slice(0, query.indexOf(TRACKER)) : ''}`;
}
