import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';
import { PublishedBundle } from './published-bundle';
import { ServedBuild } from './served-build';

/** Newer web builds, past the app store: a phone asks the update host, a browser the server that it came from. */
@Injectable({ providedIn: 'root' })
export class LiveUpdate {
  private readonly plugin = inject(NativePlugins).get('LiveUpdate');
  private readonly published = inject(PublishedBundle);
  private readonly served = inject(ServedBuild);

  /** To be called at each start. Without it a phone takes the build for broken, and rolls it back. */
  async confirmStart(): Promise<void> {
    await this.plugin?.ready();
  }

  async isAvailable(): Promise<boolean> {
    if (this.plugin) return (await this.published.newer(this.plugin)) !== undefined;
    return (await this.served.changes()).length > 0;
  }

  /** Rejects when a file can't be fetched or does not match the build's manifest. */
  async download(onProgress: (percent: number) => void): Promise<void> {
    if (this.plugin) await this.published.install(this.plugin, onProgress);
    else await this.served.fetchChanges(onProgress);
  }

  async reload(): Promise<void> {
    if (this.plugin) await this.plugin.reload();
    else location.reload();
  }
}
