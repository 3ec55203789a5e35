/*
 * Posts upload forms over HTTP to a running storage server and checks its answers. `post` reduces
 * a response to one word, the error code or else the status, which lets one table cover success
 * and refusals. The table's forms start out correctly signed, and each refusal case spoils one
 * thing. The last test follows an upload of two files until both are stored.
 */
import fastify from 'fastify';
import { createHash, randomUUID } from 'node:crypto';
import { TestControls } from '../test-controls';
import { type Fields, MAX_FILE_BYTES, signForm } from './signed-form';
import { issueForms, serveStorage, type StoredFile } from './storage';

const app = fastify();
let origin: string;

beforeAll(async () => {
  await serveStorage(app, new TestControls());
  // Port 0 lets the system choose a free port, so the origin is known only from here on.
  origin = await app.listen({ host: '127.0.0.1', port: 0 });
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
});
afterAll(() => app.close());

const CONTENT = 'a scanned page';
/**
 * The random part of the key keeps the cases apart, and the checksum belongs to the given content
 * unless a case posts something else.
 */
const fieldsFor = (content: string, key = `${randomUUID()}/1/1-page.pdf`) => ({
  key,
  'Content-MD5': createHash('md5').update(content).digest('base64'),
});

/**
 * Multipart parts travel in the order they are appended. `fileFirst` puts the file ahead of the
 * key, which the server needs to know before the file arrives.
 */
async function post(fields: Fields, content = CONTENT, fileFirst = false): Promise<string> {
  const body = new FormData();
  if (fileFirst) body.append('file', new Blob([content]));
  for (const [name, value] of Object.entries(fields)) body.append(name, value);
  if (!fileFirst) body.append('file', new Blob([content]));
  const response = await fetch(`${origin}/storage/documents`, { method: 'POST', body });
  return /<Code>(\w+)/.exec(await response.text())?.[1] ?? String(response.status);
}

/**
 * Signs a new form at each call. Two calls differ in their key and so in their policy, which is
 * why one form's policy doesn't fit the other's signature.
 */
const valid = () => signForm(fieldsFor(CONTENT));
/**
 * Signs the checksum of the same bytes it posts, so only the size can be refused.
 */
const ofSize = (bytes: number) => post(signForm(fieldsFor('x'.repeat(bytes))), 'x'.repeat(bytes));

// The cases are functions because the table is built before `beforeAll` has set the origin. The
// expired form is signed as of an hour ago, well past its 15 minutes.
it.each<[string, () => Promise<string>, string]>([
  ['a file of the largest size', () => ofSize(MAX_FILE_BYTES), '204'],
  ['one byte more', () => ofSize(MAX_FILE_BYTES + 1), 'EntityTooLarge'],
  ['an empty file', () => ofSize(0), 'EntityTooSmall'],
  ['other bytes than announced', () => post(valid(), 'another page'), 'BadDigest'],
  ['another key', () => post({ ...valid(), key: 'somebody-else/1' }), 'AccessDenied'],
  ['an unsigned field', () => post({ ...valid(), acl: 'public-read' }), 'AccessDenied'],
  [
    'the policy of another form',
    () => post({ ...valid(), Policy: valid()['Policy'] ?? '' }),
    'SignatureDoesNotMatch',
  ],
  ['an expired form', () => post(signForm(fieldsFor(CONTENT), Date.now() - 3_600_000)), 'AccessDenied'],
  ['the file before the fields', () => post(valid(), CONTENT, true), 'InvalidArgument'],
])('answers %s', async (_, send, expected) => {
  expect(await send()).toBe(expected);
});

it('keeps the bytes, and completes an upload only with its last file', async () => {
  const completed = vi.fn();
  const [first, second] = issueForms(
    origin,
    [fieldsFor('one', 's/1/1'), fieldsFor('two', 's/1/2')],
    completed,
  );
  // The second file goes first, to show that completion depends on all files being there and not
  // on the last form being used.
  await post(second?.fields ?? {}, 'two');
  expect(completed).not.toHaveBeenCalled();
  await post(first?.fields ?? {}, 'one');
  expect(completed).toHaveBeenCalledOnce();
  const stored = (await (await fetch(`${origin}/test/storage?student=s`)).json()) as StoredFile[];
  // The files come back in the order of their forms, although "two" arrived before "one".
  expect(stored.map(({ base64 }) => atob(base64))).toEqual(['one', 'two']);
});
