import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

/** The Adjust SDK: through which link a student came to the app. */
@Injectable({ providedIn: 'root' })
export class Attribution {
  private readonly plugins = inject(NativePlugins);

  private get sdk() {
    return this.plugins.global('Adjust');
  }

  start(appToken: string, production: boolean): void {
    const Config = this.plugins.global('AdjustConfig');
    if (Config) this.sdk?.initSdk(new Config(appToken, production ? 'production' : 'sandbox'));
  }

  trackEvent(token: string): void {
    const AdjustEvent = this.plugins.global('AdjustEvent');
    if (AdjustEvent) this.sdk?.trackEvent(new AdjustEvent(token));
  }

  setPushToken(token: string): void {
    this.sdk?.setPushToken(token);
  }
}
