import { inject, Injectable } from '@angular/core';
import type { CordovaGlobals } from './cordova-globals';
import { DeviceInformation } from './device-information';
import { NativePlugins } from './native-plugins';

type Report = (sdk: CordovaGlobals['UXCam']) => void;

/** UXCam: how students move through the screens. */
@Injectable({ providedIn: 'root' })
export class SessionAnalytics {
  private readonly plugins = inject(NativePlugins);
  private readonly device = inject(DeviceInformation);
  /** The first screen can report before the SDK has started, which would lose the report. Undefined afterwards. */
  private waiting?: Report[] = [];

  start(key: string): void {
    const waiting = this.waiting ?? [];
    this.waiting = undefined;
    this.report((sdk) => {
      if (!this.device.isAndroid) sdk.optIntoSchematicRecordings();
      sdk.startWithKey(key);
      // Screens are named by the app itself; automatic names would mix in class names.
      sdk.setAutomaticScreenNameTagging(false);
    });
    for (const send of waiting) this.report(send);
  }

  screen(name: string): void {
    this.report((sdk) => sdk.tagScreenName(name));
  }

  event(name: string, properties?: Record<string, unknown>): void {
    this.report((sdk) => (properties ? sdk.logEventWithProperties(name, properties) : sdk.logEvent(name)));
  }

  userProperty(name: string, value: string): void {
    this.report((sdk) => sdk.setUserProperty(name, value));
  }

  private report(send: Report): void {
    const sdk = this.plugins.global('UXCam');
    if (this.waiting) this.waiting.push(send);
    else if (sdk) send(sdk);
  }
}
