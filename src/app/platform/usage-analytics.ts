import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

export type UsageParameters = Record<string, unknown>;

interface FirebaseAnalyticsPlugin {
  logEvent(name: string, parameters: UsageParameters): Promise<void>;
  setUserProperty(name: string, value: string): Promise<void>;
  setCurrentScreen(name: string): Promise<void>;
  setUserId(id: string): Promise<void>;
}

/** Firebase Analytics. A report that fails is lost and disturbs nobody. */
@Injectable({ providedIn: 'root' })
export class UsageAnalytics {
  private readonly plugins = inject(NativePlugins);

  logEvent(name: string, parameters: UsageParameters): void {
    this.report((sdk) => sdk.logEvent(name, parameters));
  }

  setUserProperty(name: string, value: string): void {
    this.report((sdk) => sdk.setUserProperty(name, value));
  }

  setCurrentScreen(name: string): void {
    this.report((sdk) => sdk.setCurrentScreen(name));
  }

  setUserId(id: string): void {
    this.report((sdk) => sdk.setUserId(id));
  }

  private report(send: (sdk: FirebaseAnalyticsPlugin) => Promise<void>): void {
    const sdk = this.plugins.get<FirebaseAnalyticsPlugin>('FirebaseAnalytics');
    // eslint-disable-next-line no-console -- platform/ lies below `reportFailure`
    if (sdk) void send(sdk).catch((error: unknown) => console.warn('Usage report failed', error));
  }
}
