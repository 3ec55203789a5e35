import { tabToHighlight } from './tab-highlight';

it.each([
  ['discover', null, 'discover'],
  ['my-journey', 'N', 'my-journey'],
  ['my-journey', 'Y', null],
  ['my-apply', 'Y', 'my-apply'],
  ['my-apply', 'N', null],
  ['article-detail', 'Y', null],
])('entering %s with in-app application "%s" highlights %s', (tab, samEnabledCountry, expected) => {
  expect(tabToHighlight(tab, samEnabledCountry)).toBe(expected);
});
