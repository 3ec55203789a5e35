import type { HttpInterceptorFn } from '@angular/common/http';
import { finalize } from 'rxjs';

let pending = 0;

export const hasPendingRequest = (): boolean => pending > 0;

function count(change: 1 | -1): void {
  pending += change;
  document.documentElement.classList.toggle('uvo-requesting', pending > 0);
}

/** Skeletons pulse only while a request is pending, so those that a failure leaves behind stand still. */
export const markPendingRequests: HttpInterceptorFn = (request, next) => {
  const response$ = next(request);
  count(1);
  return response$.pipe(finalize(() => count(-1)));
};
