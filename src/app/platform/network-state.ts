import { Injectable } from '@angular/core';
import { first, fromEvent, map, merge, type Observable, share } from 'rxjs';

/** Whether the phone has a network connection. The web view reports it the same way on every platform. */
@Injectable({ providedIn: 'root' })
export class NetworkState {
  get online(): boolean {
    return navigator.onLine;
  }

  /** true at each connect, false at each disconnect. */
  readonly changes$: Observable<boolean> = merge(
    fromEvent(window, 'online').pipe(map(() => true)),
    fromEvent(window, 'offline').pipe(map(() => false)),
  ).pipe(share());

  nextConnect(): Promise<void> {
    return new Promise((resolve) => this.changes$.pipe(first(Boolean)).subscribe(() => resolve()));
  }
}
