import { readdirSync, readFileSync } from 'node:fs';
import { components, operations } from './areas';
import { componentData } from './component-data';
import { faultsOf } from './schema';

interface Example {
  request?: unknown;
  query?: unknown;
  answer: unknown;
}

const FOLDER = new URL('../src/wire/examples/', import.meta.url);
const read = (name: string) => JSON.parse(readFileSync(new URL(`${name}.json`, FOLDER), 'utf8')) as Example;

const all = [...operations, componentData(components)].map((one) => ({
  ...one,
  name: `${one.method.toLowerCase()}-${one.path.replace(/^v\d\/mobile-app\//, '').replaceAll('/', '-')}`,
}));
const contents = components.map((one) => ({ ...one, name: `component-${one.module}-${one.component}` }));

// The examples are the agreement with the backend, written by hand: a slip in the one declaration that app and local
// backend share would pass everywhere else.
it.each(all)('the schemas of $name fit its example', ({ name, body, query, result }) => {
  const example = read(name);
  if (body) expect(faultsOf(body, example.request)).toBeNull();
  if (query) expect(faultsOf(query, example.query)).toBeNull();
  expect(faultsOf(result, example.answer)).toBeNull();
});

it.each(contents)('the schema of $name fits its example', ({ name, result }) => {
  expect(faultsOf(result, read(name).answer)).toBeNull();
});

it('has no example without an operation', () => {
  const known = [...all, ...contents].map(({ name }) => `${name}.json`);
  expect(readdirSync(FOLDER).filter((file) => !known.includes(file))).toEqual([]);
});
