import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { OipQualificationRecord } from '../src/wire/qualifications';
import type { Fault, FaultName } from './faults';
import { storeRecord } from './offers/standing';
import type { NewStudent, Students } from './students';
import { recordStatus, type StatusName } from './tracker/statuses';

/** Overrides the next responses of an operation. */
export interface Stub {
  /** The end of the operation's path, for example "user/shortlist"; an empty string matches every operation. */
  path: string;
  /** Only for requests whose JSON body contains this: all widgets share one operation. */
  inBody?: string;
  status?: number;
  body?: unknown;
  /** Milliseconds. */
  delay?: number;
  /** How many responses; defaults to one. */
  times?: number;
}

export interface LoggedRequest {
  method: string;
  path: string;
  query: unknown;
  headers: Record<string, unknown>;
  body: unknown;
}

/** Each test marks its browser with this cookie, so that parallel tests don't affect each other. */
const RUN = /(?:^|; )test-run=([^;]+)/;
const runOf = (request: FastifyRequest): string => RUN.exec(request.headers.cookie ?? '')?.[1] ?? '';

const KEPT_REQUESTS = 500;

/** The endpoints under /test, through which browser tests control this server. */
export class TestControls {
  private readonly stubs = new Map<string, Stub[]>();
  private readonly faults = new Map<string, Fault>();
  private readonly requests = new Map<string, LoggedRequest[]>();

  log(request: FastifyRequest, path: string): void {
    const log = this.requests.get(runOf(request)) ?? [];
    const { method, query, headers, body } = request;
    log.push({ method, path, query, headers, body });
    this.requests.set(runOf(request), log.slice(-KEPT_REQUESTS));
  }

  take(request: FastifyRequest, path: string): Stub | undefined {
    const mine = this.stubs.get(runOf(request)) ?? [];
    const isInBody = (text: string) => JSON.stringify(request.body ?? {}).includes(text);
    const found = mine.find((one) => path.endsWith(one.path) && (!one.inBody || isInBody(one.inBody)));
    if (!found) return undefined;
    found.times = (found.times ?? 1) - 1;
    if (found.times <= 0) mine.splice(mine.indexOf(found), 1);
    return found;
  }

  faultOf(request: FastifyRequest, path: string): FaultName | undefined {
    const fault = this.faults.get(runOf(request));
    return fault?.spared?.some((end) => path.endsWith(end)) ? undefined : fault?.name;
  }

  routes(app: FastifyInstance, students: Students): void {
    app.post<{ Body: Stub }>('/test/stubs', (request, reply) => {
      this.stubs.set(runOf(request), [...(this.stubs.get(runOf(request)) ?? []), request.body]);
      return reply.send({});
    });
    app.post<{ Body: Fault }>('/test/fault', (request, reply) => {
      this.faults.set(runOf(request), request.body);
      return reply.send({});
    });
    app.delete('/test/stubs', (request, reply) => {
      this.faults.delete(runOf(request));
      this.stubs.delete(runOf(request));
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
