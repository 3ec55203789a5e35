import type { Static, TSchema } from '@sinclair/typebox';
import type { Student, Students } from './students';

/** One validated call of an operation, with the signed-in user. */
export interface Call<Body, Query> {
  body: Body;
  query: Query;
  students: Students;
  /** The e-mail of the signed-in account; empty for an operation that needs no sign-in. */
  email: string;
  /** The signed-in student. Reading it when there is no record responds with 404. */
  readonly student: Student;
  /** URL of this server, for links to its own pictures. */
  origin: string;
}

export interface Operation {
  method: 'GET' | 'POST' | 'PUT';
  /** Relative to the API root. */
  path: string;
  /** Works without a sign-in token. */
  open: boolean;
  body?: TSchema;
  query?: TSchema;
  result: TSchema;
  handle(call: Call<unknown, unknown>): unknown;
}

interface Declared<Body extends TSchema, Query extends TSchema, Result extends TSchema> {
  open?: true;
  body?: Body;
  query?: Query;
  /** The response schema, against which this server is validated too. */
  result: Result;
  handle(call: Call<Static<Body>, Static<Query>>): Static<Result> | Promise<Static<Result>>;
}

/** Declares an operation, as in `operation('POST', 'v4/mobile-app/user/shortlist', { ... })`. */
export function operation<Body extends TSchema, Query extends TSchema, Result extends TSchema>(
  method: Operation['method'],
  path: string,
  { open = false as true, ...rest }: Declared<Body, Query, Result>,
): Operation {
  return { method, path, open: Boolean(open), ...rest } as Operation;
}

/** Ends a call with an error status. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

/** The content of one component that "get-component-data" serves. */
export interface Component {
  module: string;
  component: string;
  /** The pages that get this content instead of the general one of the same name. */
  pages?: string[];
  result: TSchema;
  content(call: Call<unknown, unknown>): unknown;
}

export function component<Request extends TSchema, Result extends TSchema>(
  module: string,
  name: string,
  request: Request,
  result: Result,
  content: (call: Call<Static<Request>, unknown>) => Static<Result>,
): Component {
  return { module, component: name, result, content } as Component;
}

/** For a component name that means something else on these pages, such as the header's "title". */
export const onPages = (pages: string[], one: Component): Component => ({ ...one, pages });

/** The part of a list that a widget's request asks for. */
export function pageOf<T>(
  list: T[],
  { page_no, records_per_page }: { page_no: string | number; records_per_page: string | number },
): { entries: T[]; first: number; pages: number } {
  const size = Number(records_per_page) || 5;
  const first = (Number(page_no || 1) - 1) * size;
  return { entries: list.slice(first, first + size), first, pages: Math.ceil(list.length / size) };
}
