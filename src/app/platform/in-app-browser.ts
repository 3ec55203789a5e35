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
}
