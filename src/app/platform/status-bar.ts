import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { StatusBar as NativeStatusBar } from '@capacitor/status-bar';

@Injectable({ providedIn: 'root' })
export class StatusBar {
  /** Puts the bar above the web view, in one colour. */
  async standAbove(color: string): Promise<void> {
    if (!Capacitor.isPluginAvailable('StatusBar')) return;
    await NativeStatusBar.setOverlaysWebView({ overlay: false });
    await NativeStatusBar.setBackgroundColor({ color });
  }
}
