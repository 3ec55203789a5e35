import { Injectable } from '@angular/core';
import { Browser } from '@capacitor/browser';
import { Capacitor } from '@capacitor/core';

/** Web pages that open over the app, which stays where it is. */
@Injectable({ providedIn: 'root' })
export class InAppBrowser {
  async open(url: string, toolbarColor?: string): Promise<void> {
    if (Capacitor.isNativePlatform()) await Browser.open({ url, toolbarColor });
    else window.open(url, '_blank', 'noopener');
  }

  /** In the system's own browser, or in the app that the address belongs to, as a store. */
  openOutside(url: string): void {
    window.open(url, Capacitor.isNativePlatform() ? '_system' : '_blank', 'noopener');
  }
}
