/* eslint-disable no-console -- the one place that writes failures to the console */
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler } from '@angular/core';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { Subject } from 'rxjs';
import { RequestCancelled } from '../http/answer-of';

/** What Chromium and WebKit say when a lazy script can't be fetched. */
const FAILED_IMPORT = /dynamically imported module|Importing a module script failed/;
/** The browser refuses to play, share or copy, or the user cancels it. */
const BROWSER_REFUSALS = ['AbortError', 'NotAllowedError', 'NotSupportedError'];

export const isFailedImport = (error: unknown): boolean =>
  error instanceof TypeError && FAILED_IMPORT.test(error.message);

/** Emits for each reported failure to fetch a lazy script; the shell recovers from it. */
export const failedImports$ = new Subject<void>();

let errorHandler = new ErrorHandler();

/** Called once at start-up, so that plain functions can report without an injection context. */
export function sendFailuresTo(handler: ErrorHandler): void {
  errorHandler = handler;
}

/** A short reason that is safe to log, or null for what looks like a programming error. */
function expectedReason(error: unknown): string | null {
  // The query and the body can hold an e-mail or a one-time code.
  if (error instanceof HttpErrorResponse) return `status ${error.status} ${error.url?.split('?')[0] ?? ''}`;
  if (error instanceof ExpectedFailure) return error.message;
  if (error === 'No current user') return error;
  if (error instanceof SyntaxError && error.message.includes('JSON')) return 'not valid JSON';
  if (error instanceof DOMException && BROWSER_REFUSALS.includes(error.name)) return error.name;
  if (isFailedImport(error)) return 'a script could not be fetched';
  return null;
}

/**
 * For every caught error. A failed request or a refusal from outside is a warning; anything else goes to the
 * `ErrorHandler`, where tests and the device log see it. `action` reads like "Loading courses".
 */
export function reportFailure(action: string, error: unknown): void {
  if (error instanceof RequestCancelled) return;
  if (isFailedImport(error)) failedImports$.next();
  const reason = expectedReason(error);
  if (reason === null) errorHandler.handleError(error);
  else console.warn(`${action} failed: ${reason}`);
}
