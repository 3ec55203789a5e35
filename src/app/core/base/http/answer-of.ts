// eslint-disable-next-line @typescript-eslint/no-restricted-imports -- the one place that may use it
import { firstValueFrom, type Observable, throwIfEmpty } from 'rxjs';

/** The request ended without a response: the session was over, or its component was destroyed. */
export class RequestCancelled extends Error {}

/** Awaits a request. Rejects when it fails or is cancelled; hand the error to `reportFailure`. */
export function answerOf<Answer>(request: Observable<Answer>): Promise<Answer> {
  return firstValueFrom(request.pipe(throwIfEmpty(() => new RequestCancelled('Request cancelled'))));
}
