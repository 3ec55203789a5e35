import { inject, Injectable } from '@angular/core';
import type { Directory } from '@capacitor/filesystem';
import { DeviceInformation } from './device-information';
import { NativePlugins } from './native-plugins';

/** Android's plugins return a path or a URL, and iOS names one folder with and without "/private". */
const plainPath = (uri: string): string => uri.replace(/^file:\/\//, '').replace(/^\/private\//, '/');

/** The copies that the camera and the pickers leave in the app's cache. One may show a passport. */
@Injectable({ providedIn: 'root' })
export class PickedCopies {
  private readonly plugins = inject(NativePlugins);
  private readonly device = inject(DeviceInformation);

  /** For a file that the plugin has just created. Never rejects: what was read from the file is usable either way. */
  async remove(uri: string | undefined): Promise<void> {
    const filesystem = this.plugins.get('Filesystem');
    if (uri) await filesystem?.deleteFile({ path: uri }).catch(() => undefined);
  }

  /** A picker may return the student's own file instead of a copy, so only files in the app's cache are removed. */
  async removeCached(uris: (string | undefined)[]): Promise<void> {
    if (!uris.length) return;
    const folders = await this.cacheFolders();
    const copies = uris.filter((uri) => uri && folders.some((folder) => plainPath(uri).startsWith(folder)));
    await Promise.all(copies.map((uri) => this.remove(uri)));
  }

  /** Each ends with a slash. */
  private async cacheFolders(): Promise<string[]> {
    const filesystem = this.plugins.get('Filesystem');
    const directories = ['CACHE', this.device.isAndroid ? 'EXTERNAL_CACHE' : 'TEMPORARY'] as Directory[];
    const folders = await Promise.all(
      directories.map((directory) => filesystem?.getUri({ directory, path: '' }).catch(() => undefined)),
    );
    return folders.flatMap((folder) => (folder?.uri ? [plainPath(folder.uri).replace(/\/?$/, '/')] : []));
  }
}
