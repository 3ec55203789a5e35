import { inject, Injectable } from '@angular/core';
import { Observable, share } from 'rxjs';
import { NativePlugins } from './native-plugins';

declare global {
  interface Window {
    /** Defined by the push script. A Cordova shell calls it by itself, Capacitor does not. */
    handleOpenURL?: (url: string) => void;
  }
}

/** Deep links that open the app on a phone. In a browser they are ordinary page loads. */
@Injectable({ providedIn: 'root' })
export class DeepLinks {
  private readonly plugins = inject(NativePlugins);

  /** A link that has started the app is kept for the first listener. */
  readonly opened$ = new Observable<string>((subscriber) => {
    const listener = this.plugins.get('App')?.addListener('appUrlOpen', ({ url }) => {
      window.handleOpenURL?.(url);
      subscriber.next(url);
    });
    return () => void listener?.then((handle) => handle.remove());
  }).pipe(share());
}
