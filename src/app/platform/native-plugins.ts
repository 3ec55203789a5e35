import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

/** The vendors' phone SDKs, which only a phone shell brings. */
@Injectable({ providedIn: 'root' })
export class NativePlugins {
  private readonly plugins = new Map<string, unknown>();

  /** The plugin of that name, or undefined where the app runs without it, as in a browser. */
  get<T>(name: string): T | undefined {
    if (!Capacitor.isPluginAvailable(name)) return undefined;
    if (!this.plugins.has(name)) this.plugins.set(name, registerPlugin<T>(name));
    return this.plugins.get(name) as T;
  }
}
