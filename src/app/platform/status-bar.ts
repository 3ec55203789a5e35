import { inject, Injectable } from '@angular/core';
import type { Style } from '@capacitor/status-bar';
import { NativePlugins } from './native-plugins';

@Injectable({ providedIn: 'root' })
export class StatusBar {
  private readonly plugins = inject(NativePlugins);

  /**
   * Puts the bar above the web view, in a dark colour with light icons. From Android 15 on only the icons follow: the
   * bar is transparent there, and the theme draws the colour under it.
   */
  async standAbove(color: string): Promise<void> {
    const bar = this.plugins.get('StatusBar');
    await bar?.setStyle({ style: 'DARK' as Style.Dark });
    await bar?.setOverlaysWebView({ overlay: false });
    await bar?.setBackgroundColor({ color });
  }
}
