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
])('%s', (_, link, route) => {
  expect(routeOfLink(host + link, false)).toBe(route);
});

it('puts the tab bar in front of an Android path that lacks it', () => {
  expect(routeOfLink('uvo://home/course/12/34', true)).toBe('/home/course/12/34?');
  expect(routeOfLink(`${host}/home/zipway?a=1&adj_t=x`, true)).toBe('/home/zipway?a=1');
});

it('ignores a string that is not a link', () => {
  expect(routeOfLink('course', false)).toBeNull();
});
