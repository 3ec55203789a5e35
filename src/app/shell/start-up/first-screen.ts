import { inject, Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { isFailedImport } from '@app/core/base/diagnostics/report-failure';
import { NetworkState } from '@app/platform/network-state';
import { idle } from '@app/ui/idle';
import { catchError, EMPTY, from, type Observable, switchMap, throwError } from 'rxjs';

/** The moment at which the first page has entered. */
@Injectable({ providedIn: 'root' })
export class FirstScreen implements PreloadingStrategy {
  private readonly network = inject(NetworkState);

  readonly entered = new Promise<void>((resolve) => {
    // Ionic's page events don't bubble, but every event passes the document on its way down.
    const note = ({ target }: Event) => {
      if (target instanceof Element && target.matches('app-tabs')) return;
      document.removeEventListener('ionViewDidEnter', note, true);
      document.getElementById('opening')?.remove();
      resolve();
    };
    document.addEventListener('ionViewDidEnter', note, true);
  });

  /** From here on the phone has time for what is not in view. */
  readonly settled = this.entered.then(idle);

  private turn = this.settled;

  /**
   * All other pages are fetched ahead, but not before the first one is there, and each in an idle moment of its own:
   * all at once would keep a slow phone from showing what the first one still loads.
   */
  preload(_route: Route, load: () => Observable<unknown>): Observable<unknown> {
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
