import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Platform } from '@ionic/angular/platform';
import { filter, fromEvent, map, merge, type Observable, share } from 'rxjs';
import { NativePlugins } from './native-plugins';

/** For a page with a Back of its own: before the app's handler, which would leave the page, and after open popups. */
export const PAGE_BACK_PRIORITY = 20;

/** App lifecycle events: ready, resumed, Back pressed, closed. */
@Injectable({ providedIn: 'root' })
export class AppLife {
  private readonly platform = inject(Platform);
  private readonly plugins = inject(NativePlugins);

  /** Each return to the foreground. In a browser that is the page coming back into view. */
  readonly resume$: Observable<void> = merge(
    this.platform.resume,
    fromEvent(document, 'visibilitychange').pipe(
      filter(() => !Capacitor.isNativePlatform() && document.visibilityState === 'visible'),
    ),
  ).pipe(
    map(() => undefined),
    share(),
  );

  async ready(): Promise<void> {
    await this.platform.ready();
  }

  /**
   * Registers a handler for Android's back button and returns a function that removes it. Open overlays and menus,
   * with a priority of about 100, take the press before the app's own handlers. `next` runs the one after this.
   */
  onBackButton(priority: number, handler: (next: () => void) => void): () => void {
    const listening = this.platform.backButton.subscribeWithPriority(priority, handler);
    return () => listening.unsubscribe();
  }

  /** Opens the app anew at its first page. Never resolves: whoever awaits it ends with the old page. */
  restart(): Promise<never> {
    location.replace('/');
    return new Promise(() => undefined);
  }

  async exit(): Promise<void> {
    await this.plugins.get('App')?.exitApp();
  }
}
