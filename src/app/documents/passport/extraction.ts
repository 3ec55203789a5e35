/*
 * Polls for the extracted passport data and reduces the answers to one outcome. Only the last
 * answer is interpreted, and a failure becomes an empty form, so subscribers get no error from a
 * failed request.
 */
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import type { AiExtractionResult, ExtractedPassport } from '@wire/documents';
import { catchError, defer, map, type Observable, of, repeat, takeLast, takeWhile } from 'rxjs';

const POLL_INTERVAL_MS = 2500;
const MAX_POLLS = 15;
const IN_PROGRESS = 'Extraction Initiated';
const SUCCESS = 'Extraction Success';

/** Without `passport` the student has to fill in the form by hand. */
export type Extraction = { kind: 'received' | 'submitted' } | { kind: 'form'; passport?: ExtractedPassport };

function outcomeOf(answer: AiExtractionResult | null): Extraction {
  const status = answer?.ai_extraction_status;
  // A missing status passes, because a reviewed document can be reported without one. An unknown
  // status outweighs the flags below.
  if (!answer || (status && status !== IN_PROGRESS && status !== SUCCESS)) return { kind: 'form' };
  // Checked before the review: when both flags are "YES", the outcome is "received".
  if (answer.user_data_confirmed === 'YES') return { kind: 'received' };
  if (answer.document_reviewed === 'YES') return { kind: 'submitted' };
  const passport = answer.aiTextExtract;
  return status === SUCCESS && !isBlankOrNull(passport) ? { kind: 'form', passport } : { kind: 'form' };
}

/** Asks until the backend has finished reading the passport, one request at a time. */
export function pollExtraction(request: () => Observable<AiExtractionResult | null>): Observable<Extraction> {
  // `defer` makes a new request for each round, and the pause starts when the previous one
  // completes. The first answer that is not in progress is let through and ends the polling.
  return defer(request).pipe(
    repeat({ count: MAX_POLLS, delay: POLL_INTERVAL_MS }),
    takeWhile((answer) => answer?.ai_extraction_status === IN_PROGRESS, true),
    takeLast(1),
    map(outcomeOf),
    catchError((error: unknown) => {
      reportFailure('Reading the passport', error);
      return of<Extraction>({ kind: 'form' });
    }),
  );
}
