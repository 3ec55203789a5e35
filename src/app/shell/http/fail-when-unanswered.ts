import { HttpErrorResponse, type HttpRequest } from '@angular/common/http';
import { isUpload } from '@app/core/base/http/upload';
import { REQUEST_TIMEOUT_MS } from '@app/platform/request-timeout';
import { identity, type MonoTypeOperatorFunction, throwError, timeout } from 'rxjs';

/** Aborts the request and fails with status 0, as without a network. An upload may take as long as it needs. */
export function failWhenUnanswered<T>(request: HttpRequest<unknown>): MonoTypeOperatorFunction<T> {
  if (isUpload(request)) return identity;
  const error = () => new HttpErrorResponse({ status: 0, statusText: 'Timeout', url: request.url });
  return timeout({ first: REQUEST_TIMEOUT_MS, with: () => throwError(error) });
}
