import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

interface UxCamPlugin {
  optIntoSchematicRecordings(): void;
  startWithKey(key: string): void;
  setAutomaticScreenNameTagging(on: boolean): void;
  tagScreenName(name: string): void;
  logEvent(name: string): void;
  logEventWithProperties(name: string, properties: Record<string, unknown>): void;
  setUserProperty(name: string, value: string): void;
}

/** UXCam: how students move through the screens. */
@Injectable({ providedIn: 'root' })
export class SessionAnalytics {
  private readonly plugins = inject(NativePlugins);

  private get sdk(): UxCamPlugin | undefined {
    return this.plugins.get<UxCamPlugin>('UXCam');
  }

  start(key: string): void {
    this.sdk?.optIntoSchematicRecordings();
    this.sdk?.startWithKey(key);
    // Screens are named by the app itself; automatic names would mix in class names.
    this.sdk?.setAutomaticScreenNameTagging(false);
  }

  screen(name: string): void {
    this.sdk?.tagScreenName(name);
  }

  event(name: string, properties?: Record<string, unknown>): void {
    if (properties) this.sdk?.logEventWithProperties(name, properties);
    else this.sdk?.logEvent(name);
  }

  userProperty(name: string, value: string): void {
    this.sdk?.setUserProperty(name, value);
  }
}
