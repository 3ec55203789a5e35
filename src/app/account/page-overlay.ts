import { DestroyRef, inject } from '@angular/core';
import { Router } from '@angular/router';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { watchPage } from '@app/core/base/page-visits/watch-page';

/** Has the student left the page on which the request began? After that nothing more is stored, shown or opened. */
export type HasLeft = () => Promise<boolean>;

/** For a page: returns a function that runs requests under the loading overlay. */
export function pageOverlay() {
  const overlay = inject(SharedOverlay);
  const router = inject(Router);
  const page = inject(DestroyRef);

  return <Result>(send: (hasLeft: HasLeft) => Promise<Result>): Promise<Result> =>
    overlay.during(() => send(watchPage(router, page)));
}
