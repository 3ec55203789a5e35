import { Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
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

  /** All other pages are fetched ahead, but not before the first one is there. */
  preload(_route: Route, load: () => Observable<unknown>): Observable<unknown> {
    return from(this.entered).pipe(switchMap(load));
  }
}
