import { signal } from '@angular/core';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { catchError, defer, EMPTY, map, type Observable, startWith, Subject, switchMap } from 'rxjs';
import { reportFailure } from '../diagnostics/report-failure';

/** The state behind "Try again" for a page whose content is an observable. */
export class Retryable {
  private readonly retries$ = new Subject<void>();
  private readonly hasFailed = signal(false);

  readonly failed = this.hasFailed.asReadonly();

  /** `action` is for the failure log and reads like "Loading the message". */
  constructor(private readonly action: string) {}

  /** Sends the request now and at every `retry`. Emits only content; a response without any counts as a failure. */
  load<Content>(request: () => Observable<Content | null | undefined>): Observable<Content> {
    const attempt$ = defer(() => {
      this.hasFailed.set(false);
      return request();
    }).pipe(
      map((content) => {
        if (!content) throw new ExpectedFailure('The response has no content');
        return content;
      }),
      catchError((error: unknown) => {
        reportFailure(this.action, error);
        this.hasFailed.set(true);
        return EMPTY;
      }),
    );
    return this.retries$.pipe(
      startWith(undefined),
      switchMap(() => attempt$),
    );
  }

  retry(): void {
    this.retries$.next();
  }
}
