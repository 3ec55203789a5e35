import multipart from '@fastify/multipart';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { setTimeout } from 'node:timers/promises';
import type { PreSignedForm } from '../../src/wire/documents';
import type { TestControls } from '../test-controls';
import { checkForm, type Fields, MAX_FILE_BYTES, signForm, StorageError } from './signed-form';

const PATH = 'storage/documents';

/** What `/test/storage` lists. */
export interface StoredFile {
  key: string;
  base64: string;
}

const files = new Map<string, Buffer>();
/** What to do when the file of a key arrives, like a bucket's event notification. */
const listeners = new Map<string, () => void>();

/** Signs a form for each file. `whenComplete` runs once all of them have arrived. */
export function issueForms(
  origin: string,
  wanted: (Fields & { key: string })[],
  whenComplete: () => void,
): PreSignedForm[] {
  for (const { key } of wanted)
    listeners.set(key, () => {
      listeners.delete(key);
      if (wanted.every((one) => files.has(one.key))) whenComplete();
    });
  return wanted.map((fields) => ({ url: `${origin}/${PATH}`, fields: signForm(fields) }));
}

/** Amazon S3 ignores whatever follows the file, so a form whose file is not last lacks fields. */
async function readForm(request: FastifyRequest): Promise<{ fields: Fields; content: Buffer }> {
  if (!request.isMultipart()) throw new StorageError(412, 'PreconditionFailed', 'Not a multipart form');
  const fields: Fields = {};
  let content: Buffer | undefined;
  for await (const part of request.parts()) {
    if (part.type === 'file') {
      const bytes = await part.toBuffer();
      if (part.fieldname === 'file') content ??= bytes;
    } else if (!content) fields[part.fieldname] = String(part.value);
  }
  if (!content) throw new StorageError(400, 'InvalidArgument', 'The form has no file');
  return { fields, content };
}

/** The stand-in for the Amazon S3 bucket that takes the students' documents. */
export async function serveStorage(app: FastifyInstance, controls: TestControls): Promise<void> {
  // One byte more than a policy allows, so that the policy is what refuses a large file.
  await app.register(multipart, { limits: { fileSize: MAX_FILE_BYTES + 1 }, throwFileSizeLimit: false });

  app.post(`/${PATH}`, async (request, reply) => {
    controls.log(request, PATH);
    const stub = controls.take(request, PATH);
    try {
      const { fields, content } = await readForm(request);
      if (stub?.delay) await setTimeout(stub.delay);
      if (stub?.status) return await reply.code(stub.status).send();
      checkForm(fields, content);
      const key = fields['key'] ?? '';
      files.set(key, content);
      listeners.get(key)?.();
      return await reply.code(204).send();
    } catch (error) {
      if (!(error instanceof StorageError)) throw error;
      console.warn(`${error.status} POST ${PATH}: ${error.message}`);
      return reply
        .code(error.status)
        .type('application/xml')
        .send(`<Error><Code>${error.code}</Code></Error>`);
    }
  });

  // Keys start with the student's id, and sort by upload and page.
  app.get<{ Querystring: { student: string } }>('/test/storage', ({ query }): StoredFile[] =>
    [...files]
      .filter(([key]) => key.startsWith(`${query.student}/`))
      .map(([key, content]) => ({ key, base64: content.toString('base64') }))
      .sort((a, b) => a.key.localeCompare(b.key, 'en', { numeric: true })),
  );
}
