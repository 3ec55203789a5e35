import compress from '@fastify/compress';
import cors from '@fastify/cors';
import serveFiles from '@fastify/static';
import fastify, { type FastifyInstance, type FastifyReply, type FastifyRequest } from 'fastify';
import { setTimeout } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { constants } from 'node:zlib';
import type { EnvironmentKeySet } from '../src/environments/environment-keys';
import { components, operations } from './areas';
import { serveLiveChat } from './chat/live';
import { chatTestRoutes } from './chat/test-routes';
import { componentData } from './component-data';
import { serveOutsideHosts } from './content/outside-hosts';
import { serveLogos } from './courses/logos';
import { serveStorage } from './documents/storage';
import { MARKUP, SPOILERS } from './faults';
import { type Call, type Operation, Refusal } from './operation';
import { addSampleStudents } from './sample-students';
import { faultsOf } from './schema';
import { Students } from './students';
import { TestControls } from './test-controls';
import { userPoolRoutes } from './user-pool/routes';

const API_ROOT = '/orlix-app';
/** Sample videos. */
const SAMPLES = fileURLToPath(new URL('samples', import.meta.url));

interface BackendOptions {
  /** The folder of a built app to serve at "/". */
  app?: string;
  /** The settings of the build that signs in, which name its user pool. By default those of `dev`. */
  keys?: EnvironmentKeySet;
}

/** The stand-in for the company's services. */
export async function createBackend({ app: folder, keys }: BackendOptions = {}): Promise<FastifyInstance> {
  const app = fastify({ bodyLimit: 30_000_000 });
  const students = new Students(keys);
  addSampleStudents(students);
  const controls = new TestControls();

  // A phone shell or a development server has another origin.
  await app.register(cors, {
    origin: /^(https?|capacitor):\/\/localhost(:\d+)?$/,
    allowedHeaders: ['authorization_token', 'x-correlation-id', 'x-amz-target', 'content-type', 'accept'],
  });
  // The best compression would take seconds for every page that a test opens.
  await app.register(compress, { brotliOptions: { params: { [constants.BROTLI_PARAM_QUALITY]: 4 } } });
  userPoolRoutes(app, students.pool);
  controls.routes(app, students);
  await serveStorage(app, controls);
  serveLiveChat(app);
  chatTestRoutes(app, students);
  serveLogos(app);
  serveOutsideHosts(app);

  for (const one of [...operations, componentData(components)]) {
    app.route({
      method: one.method,
      url: `${API_ROOT}/${one.path}`,
      handler: (request, reply) => answer(one, request, reply, students, controls),
    });
  }

  await app.register(serveFiles, { root: SAMPLES, prefix: '/samples/', decorateReply: false });
  if (folder) {
    await app.register(serveFiles, { root: folder, wildcard: true, cacheControl: true, maxAge: 0 });
    app.setNotFoundHandler((request, reply) => {
      // An e-mail in the query looks like a file extension.
      const [path = ''] = request.url.split('?');
      const isPage = request.method === 'GET' && !/\.\w+$/.test(path) && !path.startsWith(API_ROOT);
      return isPage
        ? reply.sendFile('index.html')
        : reply.code(404).send({ message: `Nothing at ${request.url}` });
    });
  }
  return app;
}

async function answer(
  one: Operation,
  request: FastifyRequest,
  reply: FastifyReply,
  students: Students,
  controls: TestControls,
): Promise<unknown> {
  controls.log(request, one.path);
  const stub = controls.take(request, one.path);
  if (stub?.delay) await setTimeout(stub.delay);
  if (stub?.status || stub?.body !== undefined) return reply.code(stub.status ?? 200).send(stub.body ?? {});
  const fault = controls.faultOf(request, one.path);
  if (fault === 'status 500') return reply.code(500).send({ message: `Server error ${MARKUP}` });
  if (fault === 'aborted') return reply.hijack().raw.destroy();
  try {
    check('request', one, one.body, request.body);
    check('query', one, one.query, request.query);
    const result = await one.handle(callOf(one, request, students));
    const faults = faultsOf(one.result, result);
    if (faults) throw new Refusal(500, `This server's own answer is wrong: ${faults}`);
    return reply.send(fault ? SPOILERS[fault](result) : result);
  } catch (error) {
    const status = error instanceof Refusal ? error.status : 500;
    const message = error instanceof Error ? error.message : String(error);
    // An app that was given spoiled ids sends them back.
    if (status !== 401 && !fault) console.warn(`${status} ${one.method} ${one.path}: ${message}`);
    return reply.code(status).send({ message });
  }
}

function check(what: string, one: Operation, schema: Operation['body'], value: unknown): void {
  const faults = schema && faultsOf(schema, value);
  if (faults) throw new Refusal(400, `Wrong ${what}: ${faults}`);
}

function callOf(one: Operation, request: FastifyRequest, students: Students): Call<unknown, unknown> {
  const token = request.headers['authorization_token'];
  const user = one.open || typeof token !== 'string' ? null : students.byToken(token);
  if (!one.open && !user) throw new Refusal(401, 'Nobody is signed in');
  return {
    body: request.body,
    query: request.query,
    students,
    email: user?.email ?? '',
    origin: `${request.protocol}://${request.host}`,
    get student() {
      if (!user?.student) throw new Refusal(404, 'There is no student record for this account');
      return user.student;
    },
  };
}
