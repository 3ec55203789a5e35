import type { HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import type { ChatActionRequest } from '@wire/chat';
import { finalize } from 'rxjs';
import { wait } from '../async/wait';

/**
 * The POST requests that only read or report, by the end of their URL. Every other one counts as a save: one that is
 * missing here costs a little time, one too many would cost the student's input.
 */
const READS =
  /\/(get-component-data|get-best-match|auto-complete|search-home|course-search|course-filters|question-options|(oip-)?show-form|functional-user-attributes|user-profile|sections|blue-box|home|location|latest-version|logs-from-device|click-stream-event)$/;

/** The chat's POST requests share one URL, and their body says what they do. */
const CHAT_READS = /^(is_chat_available|get_\w+|ambassador_info)$/;

const POLL_MS = 50;
/** A queue sends its next save right after a response. */
const QUIET_MS = 200;

let pending = 0;
let saves = 0;

export const hasPendingRequest = (): boolean => pending > 0;

function savesSomething({ method, url, body }: HttpRequest<unknown>): boolean {
  if (method === 'GET' || READS.test(url)) return false;
  const { action = '', acceptedInstitutionPolicy } = (body ?? {}) as Partial<ChatActionRequest>;
  return Boolean(acceptedInstitutionPolicy) || !CHAT_READS.test(action);
}

function begin(isSave: boolean): () => void {
  const count = (change: 1 | -1) => {
    pending += change;
    if (isSave) saves += change;
    document.documentElement.classList.toggle('uvo-requesting', pending > 0);
  };
  count(1);
  return () => count(-1);
}

/** Skeletons pulse only while a request is pending, so those that a failure leaves behind stand still. */
export const countRequests: HttpInterceptorFn = (request, next) => {
  const response$ = next(request);
  return response$.pipe(finalize(begin(savesSomething(request))));
};

/** For something that is not sent by `HttpClient` alone, such as the files of a document. */
export function countAsSave<Result>(sending: Promise<Result>): Promise<Result> {
  return sending.finally(begin(true));
}

/** Resolves once nothing of the student's is being sent, or about to be. To be awaited before the page is reloaded. */
export async function savesEnded(): Promise<void> {
  for (let quietMs = 0; quietMs < QUIET_MS; quietMs = saves ? 0 : quietMs + POLL_MS) await wait(POLL_MS);
}
