import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';
import { ServedBuild } from './served-build';

type Progress = (percent: number) => void;

interface LiveUpdatePlugin {
  checkForUpdate(): Promise<{ available: boolean } | undefined>;
  downloadUpdate(progress: Progress): Promise<void>;
  extractUpdate(progress: Progress): Promise<void>;
  reloadApp(): Promise<void>;
}

/** Newer web builds, past the app store: a phone's plugin fetches them, a browser asks the server that it came from. */
@Injectable({ providedIn: 'root' })
export class LiveUpdate {
  private readonly plugins = inject(NativePlugins);
  private readonly served = inject(ServedBuild);

  private get sdk(): LiveUpdatePlugin | undefined {
    return this.plugins.get<LiveUpdatePlugin>('LiveUpdate');
  }

  async isAvailable(): Promise<boolean> {
    if (this.sdk) return (await this.sdk.checkForUpdate())?.available ?? false;
    return (await this.served.changes()).length > 0;
  }

  /** Fails when a file does not come or is not the one that the build's manifest names. */
  async download(progress: Progress): Promise<void> {
    if (this.sdk) await this.sdk.downloadUpdate(progress);
    else await this.served.fetchChanges(progress);
  }

  async extract(progress: Progress): Promise<void> {
    await this.sdk?.extractUpdate(progress);
  }

  async reload(): Promise<void> {
    if (this.sdk) await this.sdk.reloadApp();
    else location.reload();
  }
}
