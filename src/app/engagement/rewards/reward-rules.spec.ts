import type { ComponentData } from '@app/core/api/component-data/component-data';
import { isLinkOfApp, offersPage, rewardsEntry } from './reward-rules';

it.each([
  [{ type: 'uvo-reward', isInbox: 'true' }, 'AU', 'uvo-rewards'],
  [{ isInbox: 'true' }, 'IN', 'gate'],
  [{ isInbox: 'false', fromPop: 'true' }, 'IN', 'gate'],
  [{ fromPop: 'true' }, 'AU', 'zesora-rewards'],
  [{}, null, 'zesora-rewards'],
  [{}, 'AU', 'gate'],
])('leads the query %o in %s to %s', (query, country, entry) => {
  expect(rewardsEntry(query, country)).toBe(entry);
});

const programme = { 'kestrin-rewards': { offers: [{ offerTitle: 'SIM' }], totalNumberofPages: 1 } };
const uvo = { 'uvo-rewards': { offers: [{ offerTitle: 'Test' }], totalNumberofPages: 2 } };

it.each([
  ['uvo-rewards', { ...programme, ...uvo }, ['Test'], true, false],
  ['uvo-rewards', programme, ['SIM'], false, false],
  ['uvo-rewards', { 'uvo-rewards': { offers: [], tanvo_app_present: true } }, [], false, true],
  ['userProfile', { ...programme, ...uvo }, ['SIM'], false, false],
  ['zesora-rewards', {}, [], false, false],
])('reads the offers of the host %s from %j', (moduleType, blocks, titles, hasMore, hidesEmptyText) => {
  const page = offersPage(
    { result: { rewards: blocks } },
    { moduleName: 'rewards', moduleType } as ComponentData,
    1,
  );
  expect(page.items.map(({ offerTitle }) => offerTitle)).toEqual(titles);
  expect(page).toMatchObject({ hasMore, hidesEmptyText });
});

it.each([
  ['https://tests.example/a', 'tests.example', true],
  ['https://shop.example/a', 'tests.example', false],
  ['https://shop.example/a', '', false],
])('tells whether %s belongs to the domain "%s"', (url, domain, belongs) => {
  expect(isLinkOfApp(url, domain)).toBe(belongs);
});
