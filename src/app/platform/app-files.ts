import { inject, Injectable } from '@angular/core';
import { DeviceInformation } from './device-information';
import { NativePlugins } from './native-plugins';

interface Place {
  path: string;
  directory?: 'DATA' | 'EXTERNAL_CACHE';
}

interface FilesystemPlugin {
  /** `data` is the content in Base64. */
  writeFile(file: Place & { data: string; recursive: true }): Promise<{ uri: string }>;
  readdir(folder: Place): Promise<{ files: { name: string; type: 'file' | 'directory' }[] }>;
  deleteFile(file: Place): Promise<void>;
  stat(file: Place): Promise<unknown>;
  rename(files: { from: string; to: string }): Promise<void>;
}

const FOLDER = 'Pathora';

/**
 * The folder in which the app keeps copies of pictures while the student works on them. A browser has no folders: a copy
 * lives there as long as the page, and the other operations find nothing to do.
 */
@Injectable({ providedIn: 'root' })
export class AppFiles {
  private readonly plugins = inject(NativePlugins);
  private readonly device = inject(DeviceInformation);

  private get filesystem(): FilesystemPlugin | undefined {
    return this.plugins.get<FilesystemPlugin>('Filesystem');
  }

  /** Takes the content in both forms, and resolves with the new file's address. */
  async save(name: string, content: Blob, base64: string): Promise<string> {
    if (!this.filesystem) return URL.createObjectURL(content);
    const { uri } = await this.filesystem.writeFile({ ...this.place(name), data: base64, recursive: true });
    return uri;
  }

  /** The names of its plain files. */
  async list(): Promise<string[]> {
    const folder = await this.filesystem?.readdir(this.place());
    return (folder?.files ?? []).filter(({ type }) => type === 'file').map(({ name }) => name);
  }

  async remove(name: string): Promise<void> {
    await this.filesystem?.deleteFile(this.place(name));
  }

  /** Takes the full address of any file. */
  async exists(address: string): Promise<boolean> {
    if (!this.filesystem) return false;
    await this.filesystem.stat({ path: address });
    return true;
  }

  async move(from: string, to: string): Promise<void> {
    if (!this.filesystem) throw new Error('A browser has no files to move');
    await this.filesystem.rename({ from, to });
  }

  private place(name?: string): Place {
    return {
      path: name ? `${FOLDER}/${name}` : FOLDER,
      directory: this.device.isAndroid ? 'EXTERNAL_CACHE' : 'DATA',
    };
  }
}
