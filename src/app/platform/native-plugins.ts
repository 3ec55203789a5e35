import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

/** The vendors' phone SDKs, which only a phone shell brings. */
@Injectable({ providedIn: 'root' })
export class NativePlugins {
  /** The plugin of that name, or undefined where the app runs without it, as in a browser. */
  get<T>(name: string): T | undefined {
    return Capacitor.isPluginAvailable(name) ? registerPlugin<T>(name) : undefined;
  }
}
