import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

interface AdjustPlugin {
  create(config: { appToken: string; environment: 'Production' | 'Sandbox' }): void;
  trackEvent(token: string): void;
  setPushToken(token: string): void;
}

/** The Adjust SDK: through which link a student came to the app. */
@Injectable({ providedIn: 'root' })
export class Attribution {
  private readonly plugins = inject(NativePlugins);

  private get sdk(): AdjustPlugin | undefined {
    return this.plugins.get<AdjustPlugin>('Adjust');
  }

  start(appToken: string, production: boolean): void {
    this.sdk?.create({ appToken, environment: production ? 'Production' : 'Sandbox' });
  }

  trackEvent(token: string): void {
    this.sdk?.trackEvent(token);
  }

  setPushToken(token: string): void {
    this.sdk?.setPushToken(token);
  }
}
