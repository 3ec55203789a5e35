import { keepsHint, tabToHighlight } from './tab-highlight';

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

it('closes the shortlist hint only for taps outside it', () => {
  document.body.innerHTML = `
    <div class="shortlist_popup card"><p class="text">Hint</p></div>
    <div class="bar"><b class="label">Tab</b><i>no class</i><svg><path class="line" /></svg></div>`;
  const keeps = (selector: string) => keepsHint(document.querySelector(selector) as Element);
  expect([keeps('.shortlist_popup'), keeps('.text'), keeps('.label'), keeps('i'), keeps('path')]).toEqual([
    true,
    true,
    false,
    true,
    false,
  ]);
});
