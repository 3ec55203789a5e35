import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { OipQualificationRecord } from '../src/wire/qualifications';
import { storeRecord } from './offers/standing';
import type { NewStudent, Students } from './students';
import { recordStatus, type StatusName } from './tracker/statuses';

/** Bends the next answers of an operation. */
export interface Switch {
  /** The end of the operation's path, for example "user/shortlist"; the empty text means every one. */
  path: string;
  status?: number;
  body?: unknown;
  /** Milliseconds. */
  delay?: number;
  /** How many answers; one unless said. */
  times?: number;
}

export interface LoggedRequest {
  method: string;
  path: string;
  query: unknown;
  headers: Record<string, unknown>;
  body: unknown;
}

/** Each test marks its browser with this cookie, so that tests side by side don't see one another. */
const RUN = /(?:^|; )test-run=([^;]+)/;
const runOf = (request: FastifyRequest): string => RUN.exec(request.headers.cookie ?? '')?.[1] ?? '';

const KEPT_REQUESTS = 500;

/** What browser tests can ask of this server beyond what the app does, below /test. */
export class TestSwitches {
  private readonly switches = new Map<string, Switch[]>();
  private readonly requests = new Map<string, LoggedRequest[]>();

  log(request: FastifyRequest, path: string): void {
    const log = this.requests.get(runOf(request)) ?? [];
    const { method, query, headers, body } = request;
    log.push({ method, path, query, headers, body });
    this.requests.set(runOf(request), log.slice(-KEPT_REQUESTS));
  }

  take(request: FastifyRequest, path: string): Switch | undefined {
    const mine = this.switches.get(runOf(request)) ?? [];
    const found = mine.find((one) => path.endsWith(one.path));
    if (!found) return undefined;
    found.times = (found.times ?? 1) - 1;
    if (found.times <= 0) mine.splice(mine.indexOf(found), 1);
    return found;
  }

  routes(app: FastifyInstance, students: Students): void {
    app.post<{ Body: Switch }>('/test/switches', (request, reply) => {
      this.switches.set(runOf(request), [...(this.switches.get(runOf(request)) ?? []), request.body]);
      return reply.send({});
    });
    app.delete('/test/switches', (request, reply) => {
      this.switches.delete(runOf(request));
      return reply.send({});
    });
    app.get<{ Querystring: { path?: string } }>('/test/requests', (request) =>
      (this.requests.get(runOf(request)) ?? []).filter(({ path }) => path.endsWith(request.query.path ?? '')),
    );
    app.post<{ Body: NewStudent }>('/test/students', (request) => students.add(request.body));
    app.post<{ Body: { email: string; record: OipQualificationRecord } }>(
      '/test/qualifications',
      ({ body }) => {
        const student = students.byEmail(body.email);
        if (student) storeRecord(student, body.record);
        return {};
      },
    );
    app.post<{ Body: { email: string; courseId: string; status: StatusName } }>(
      '/test/applications',
      ({ body }) => {
        const student = students.byEmail(body.email);
        if (student) recordStatus(student, body.courseId, body.status);
        return {};
      },
    );
    app.get<{ Querystring: { email: string } }>('/test/code', (request) => ({
      code: students.pool.lastCode(request.query.email),
    }));
  }
}
