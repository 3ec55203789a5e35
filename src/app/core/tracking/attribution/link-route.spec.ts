import { routeOfLink } from './link-route';

const host = 'https://uvo.example';

it.each([
  [
    'cuts the tracker and what follows',
    '/home/course/1/2?courseName=Law&adj_t=x&y=1',
    '/home/course/1/2?courseName=Law',
  ],
  ['has no query without a tracker behind it', '/home/article-detail/7?adj_t=x', '/home/article-detail/7?'],
  ['opens only pages of the app', '/home/forget-me?a=1&adj_t=x', null],
  ['opens no status page that names such a page', '/update-version/course?a=1&adj_t=x', null],
])('%s', (_, link, route) => {
  expect(routeOfLink(host + link, false)).toBe(route);
});

it('puts the tab bar in front of an Android path that lacks it', () => {
  expect(routeOfLink('uvo://home/course/12/34', true)).toBe('/home/course/12/34?');
  expect(routeOfLink(`${host}/home/zipway?a=1&adj_t=x`, true)).toBe('/home/zipway?a=1');
});

it('follows a link on an older web view, which has no URL.canParse and finds a host only in web URLs', () => {
  const Modern = URL;
  vi.stubGlobal('URL', function (link: string) {
    const { protocol, host, pathname, search } = new Modern(link);
    return { pathname: protocol === 'https:' ? pathname : `//${host}${pathname}`, search };
  });
  try {
    expect(routeOfLink('pathora://app.uvo.example/course/1/2', true)).toBe('/home/course/1/2?');
  } finally {
    vi.unstubAllGlobals();
  }
});

it('ignores a string that is not a link', () => {
  expect(routeOfLink('course', false)).toBeNull();
});
