import { inject, Injectable } from '@angular/core';
import { ExpectedFailure } from './expected-failure';
import { openFileInput } from './file-input';
import { readNativeFile } from './native-file';
import { NativePlugins } from './native-plugins';
import { PickedCopies } from './picked-copies';

/** The system's file chooser. */
@Injectable({ providedIn: 'root' })
export class FileChooser {
  private readonly plugins = inject(NativePlugins);
  private readonly copies = inject(PickedCopies);

  /** Takes media types such as "application/pdf" or "image/*". An empty list when the student cancels. */
  async choose(types: string[]): Promise<File[]> {
    const picker = this.plugins.get('FilePicker');
    if (!picker) return openFileInput({ accept: types.join(','), multiple: true });
    const { files } = await picker.pickFiles({ types }).catch((error: unknown) => {
      // The plugin has no error codes.
      if (/cancel/i.test(String(error))) return { files: [] };
      throw new ExpectedFailure('The file chooser failed');
    });
    const reads = files.map(({ webPath, name, mimeType }) => readNativeFile(webPath, name, mimeType));
    return Promise.all(reads).finally(() => this.copies.removeCached(files.map(({ path }) => path)));
  }
}
