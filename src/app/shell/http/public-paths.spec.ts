import { isPublic } from './public-paths';

it.each([
  ['https://api/v4/mobile-app/user/location', true],
  ['https://api/v4/mobile-app/user/cp-uuids?email=a/b', true],
  ['assets/i18n/en.json', true],
  ['https://api/v2/mobile-app/search/course-detail/12', false],
  ['https://api/v4/mobile-app/get-component-data', false],
])('%s is open to everyone: %s', (url, expected) => {
  expect(isPublic(url)).toBe(expected);
});
