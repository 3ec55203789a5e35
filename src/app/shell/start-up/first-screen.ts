import { Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { idle } from '@app/ui/idle';
import { from, type Observable, switchMap } from 'rxjs';

/** The moment at which the first page has entered. */
@Injectable({ providedIn: 'root' })
export class FirstScreen implements PreloadingStrategy {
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
    this.turn = this.turn.then(idle);
    return from(this.turn).pipe(switchMap(load));
  }
}
