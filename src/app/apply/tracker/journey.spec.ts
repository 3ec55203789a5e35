import type { ComponentData } from '@app/core/api/component-data/component-data';
import { journeyOf, landingDataOf } from './journey';

const modules = (...names: string[]) =>
  names.map((name) => ({ moduleName: `app-module-${name}` }) as ComponentData);

it.each([
  ['first', modules('header', 'a', 'b')],
  ['between the stages', modules('a', 'header', 'b')],
  ['last', modules('a', 'b', 'header')],
])('takes out only the header when it stands %s', (_, layout) => {
  const { stages, landingIndex } = journeyOf(layout, { landingStageName: 'app-module-b' });
  expect(stages.map(({ moduleName }) => moduleName)).toEqual(['app-module-a', 'app-module-b']);
  expect(landingIndex).toBe(1);
});

it.each([
  [{ inLock: 'no' as const, first: { applications: [] }, second: {} }, { applications: [] }],
  [{ inLock: 'yes' as const }, {}],
  [undefined, {}],
])('finds the first component of %j', (respData, expected) => {
  expect(landingDataOf({ respData })).toEqual(expected);
});
