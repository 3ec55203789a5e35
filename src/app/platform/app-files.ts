import { inject, Injectable } from '@angular/core';
import type { Directory } from '@capacitor/filesystem';
import { DeviceInformation } from './device-information';
import { errorCodeOf, NativePlugins } from './native-plugins';

const FOLDER = 'Pathora';
const DOES_NOT_EXIST = 'OS-PLUG-FILE-0008';

function base64Of(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^.*,/, ''));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
}

/**
 * The folder in which the app keeps copies of files while the student works on them. A browser has no folders: a copy
 * lives there as long as the page, and the other operations find nothing to do.
 */
@Injectable({ providedIn: 'root' })
export class AppFiles {
  private readonly plugins = inject(NativePlugins);
  private readonly device = inject(DeviceInformation);

  private get filesystem() {
    return this.plugins.get('Filesystem');
  }

  /** Resolves with the new file's URL. A caller that has the content in Base64 already can pass that too. */
  async save(name: string, content: Blob, base64?: string): Promise<string> {
    if (!this.filesystem) return URL.createObjectURL(content);
    const data = base64 ?? (await base64Of(content));
    const { uri } = await this.filesystem.writeFile({ ...this.place(name), data, recursive: true });
    return uri;
  }

  /** The names of its plain files. */
  async list(): Promise<string[]> {
    const folder = await this.filesystem?.readdir(this.place()).catch((error: unknown) => {
      // The folder is created with its first file.
      if (errorCodeOf(error) !== DOES_NOT_EXIST) throw error;
    });
    return (folder?.files ?? []).filter(({ type }) => type === 'file').map(({ name }) => name);
  }

  async remove(name: string): Promise<void> {
    await this.filesystem?.deleteFile(this.place(name));
  }

  /** Takes the full URL of any file. */
  async exists(url: string): Promise<boolean> {
    if (!this.filesystem) return false;
    await this.filesystem.stat({ path: url });
    return true;
  }

  async move(from: string, to: string): Promise<void> {
    if (!this.filesystem) throw new Error('A browser has no files to move');
    await this.filesystem.rename({ from, to });
  }

  private place(name?: string) {
    return {
      // A name can come from a picked file, and must not lead out of the folder.
      path: name ? `${FOLDER}/${name.replace(/[/\\]/g, '_')}` : FOLDER,
      directory: (this.device.isAndroid ? 'EXTERNAL_CACHE' : 'DATA') as Directory,
    };
  }
}
