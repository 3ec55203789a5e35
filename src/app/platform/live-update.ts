import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

type Progress = (percent: number) => void;

interface LiveUpdatePlugin {
  checkForUpdate(): Promise<{ available: boolean }>;
  downloadUpdate(progress: Progress): Promise<void>;
  extractUpdate(progress: Progress): Promise<void>;
  reloadApp(): Promise<void>;
}

/** Newer web builds that a phone fetches past the app store. A browser has the newest one after each reload. */
@Injectable({ providedIn: 'root' })
export class LiveUpdate {
  private readonly plugins = inject(NativePlugins);

  private get sdk(): LiveUpdatePlugin | undefined {
    return this.plugins.get<LiveUpdatePlugin>('LiveUpdate');
  }

  async isAvailable(): Promise<boolean> {
    return (await this.sdk?.checkForUpdate())?.available ?? false;
  }

  async download(progress: Progress): Promise<void> {
    await this.sdk?.downloadUpdate(progress);
  }

  async extract(progress: Progress): Promise<void> {
    await this.sdk?.extractUpdate(progress);
  }

  async reload(): Promise<void> {
    if (this.sdk) await this.sdk.reloadApp();
    else location.reload();
  }
}
