import { readdirSync, readFileSync } from 'node:fs';
import { components, operations } from './areas';
import { componentData } from './component-data';
import type { Refusal } from './operation';
import { faultsOf } from './schema';
import { Students } from './students';

interface Example {
  request?: unknown;
  query?: unknown;
  answer: unknown;
}

const FOLDER = new URL('../src/wire/examples/', import.meta.url);
/** An operation that accepts several kinds of request has an array of examples. */
const read = (name: string) =>
  [JSON.parse(readFileSync(new URL(`${name}.json`, FOLDER), 'utf8')) as Example | Example[]].flat();

const all = [...operations, componentData(components)].map((one) => ({
  ...one,
  name: `${one.method.toLowerCase()}-${one.path.replace(/^v\d\/mobile-app\//, '').replaceAll('/', '-')}`,
}));
const contents = components.map((one) => ({
  ...one,
  name: `component-${one.module}-${one.component}${one.pages ? `-on-${one.pages[0]}` : ''}`,
}));

// The examples are the contract with the backend, written by hand: a mistake in the schema that app and local backend
// share would pass every other test.
it.each(all)('the schemas of $name fit its example', ({ name, body, query, result }) => {
  for (const example of read(name)) {
    if (body) expect(faultsOf(body, example.request)).toBeNull();
    if (query) expect(faultsOf(query, example.query)).toBeNull();
    expect(faultsOf(result, example.answer)).toBeNull();
  }
});

// What an example requests may not exist here; every other response has to match the schema.
it.each(all)('$name responds to its example', async ({ name, result, handle }) => {
  const students = new Students();
  const student = students.add({ email: 'student@example.com', password: 'Horizon-26' });
  for (const { request: body, query } of read(name)) {
    const call = { body, query, student, students, email: student.email, origin: '' };
    const answer = await Promise.resolve(call)
      .then(handle)
      .catch((error: unknown) => {
        if ((error as Partial<Refusal>).status !== 404) throw error;
      });
    if (answer !== undefined) expect(faultsOf(result, answer)).toBeNull();
  }
});

it.each(contents)('the schema of $name fits its example', ({ name, result }) => {
  for (const { answer } of read(name)) expect(faultsOf(result, answer)).toBeNull();
});

it('has no example without an operation', () => {
  const known = [...all, ...contents].map(({ name }) => `${name}.json`);
  expect(readdirSync(FOLDER).filter((file) => !known.includes(file))).toEqual([]);
});
