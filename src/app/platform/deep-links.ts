import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';
import { Observable, share } from 'rxjs';

/** Links from outside that open the app on a phone. In a browser they open as what they are: pages. */
@Injectable({ providedIn: 'root' })
export class DeepLinks {
  /** A link that has started the app is kept for the first listener. */
  readonly opened$ = new Observable<string>((subscriber) => {
    if (!Capacitor.isNativePlatform()) return undefined;
    const listener = App.addListener('appUrlOpen', ({ url }) => subscriber.next(url));
    return () => void listener.then((handle) => handle.remove());
  }).pipe(share());
}
