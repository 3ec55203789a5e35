import { Injectable } from '@angular/core';
import { openFileInput } from './file-input';

/** The system's file chooser. */
@Injectable({ providedIn: 'root' })
export class FileChooser {
  /** Takes media types such as "application/pdf" or "image/*". An empty list when the student cancels. */
  choose(types: string[]): Promise<File[]> {
    return openFileInput({ accept: types.join(','), multiple: true });
  }
}
