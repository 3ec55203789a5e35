import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { NativePlugins } from './native-plugins';

/** Web pages that open over the app without leaving it. */
@Injectable({ providedIn: 'root' })
export class InAppBrowser {
  private readonly plugins = inject(NativePlugins);

  async open(url: string, toolbarColor?: string): Promise<void> {
    const browser = this.plugins.get('Browser');
    if (browser) await browser.open({ url, toolbarColor });
    else window.open(url, '_blank', 'noopener');
  }

  /** Opens a URL in the system browser, or in the app that handles it, such as the store. */
  openOutside(url: string): void {
    window.open(url, Capacitor.isNativePlatform() ? '_system' : '_blank', 'noopener');
  }
}
