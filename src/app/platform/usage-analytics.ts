import { inject, Injectable } from '@angular/core';
import type { FirebaseAnalyticsPlugin } from '@capacitor-firebase/analytics';
import { NativePlugins } from './native-plugins';

export type UsageParameters = Record<string, unknown>;

/** Firebase Analytics. A failed report is silently dropped. */
@Injectable({ providedIn: 'root' })
export class UsageAnalytics {
  private readonly plugins = inject(NativePlugins);

  logEvent(name: string, parameters: UsageParameters): void {
    this.report((sdk) => sdk.logEvent({ name, params: parameters }));
  }

  setUserProperty(name: string, value: string): void {
    this.report((sdk) => sdk.setUserProperty({ key: name, value }));
  }

  setCurrentScreen(name: string): void {
    this.report((sdk) => sdk.setCurrentScreen({ screenName: name }));
  }

  setUserId(id: string): void {
    this.report((sdk) => sdk.setUserId({ userId: id }));
  }

  private report(send: (sdk: FirebaseAnalyticsPlugin) => Promise<void>): void {
    const sdk = this.plugins.get('FirebaseAnalytics');
    // eslint-disable-next-line no-console -- platform/ lies below `reportFailure`
    if (sdk) void send(sdk).catch((error: unknown) => console.warn('Usage report failed', error));
  }
}
