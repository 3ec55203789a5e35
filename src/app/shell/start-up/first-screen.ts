import { inject, Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { isFailedImport } from '@app/core/base/diagnostics/report-failure';
import { NetworkState } from '@app/platform/network-state';
import { idle } from '@app/ui/idle';
import { catchError, EMPTY, from, type Observable, switchMap, throwError } from 'rxjs';

/** Tracks when the first page has entered. */
@Injectable({ providedIn: 'root' })
export class FirstScreen implements PreloadingStrategy {
  private readonly network = inject(NetworkState);

  readonly entered = new Promise<void>((resolve) => {
    // Ionic's page events don't bubble, so they are caught on the document in the capture phase.
    const note = ({ target }: Event) => {
      if (target instanceof Element && target.matches('app-tabs')) return;
      document.removeEventListener('ionViewDidEnter', note, true);
      document.getElementById('opening')?.remove();
      resolve();
    };
    document.addEventListener('ionViewDidEnter', note, true);
  });

  /** Resolves once the first page is on the screen. */
  readonly drawn = this.entered.then(
    () => new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve))),
  );

  /** Resolves when the phone is idle enough for work that is not visible. */
  readonly settled = this.entered.then(idle);

  private turn = this.settled;

  /**
   * Preloads all other pages after the first one has entered, one per idle period: all at once would delay the first
   * page's content on a slow phone. A route opts out with `preload: false` in its data.
   */
  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    if (route.data?.['preload'] === false) return EMPTY;
    this.turn = this.turn.then(idle).then(() => this.whenOnline());
    return from(this.turn).pipe(
      switchMap(load),
      // Nobody waits for this page yet, so it is not worth a reload. Opening it tries again.
      catchError((error: unknown) => (isFailedImport(error) ? EMPTY : throwError(() => error))),
    );
  }

  private async whenOnline(): Promise<void> {
    if (!this.network.online) await this.network.nextConnect();
  }
}
