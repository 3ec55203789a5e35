import { inject, Injectable } from '@angular/core';
import { AppFiles } from './app-files';
import { ExpectedFailure } from './expected-failure';
import { errorCodeOf, NativePlugins } from './native-plugins';

/** Long enough for the new tab to load the file. */
const URL_LIFETIME_MS = 60_000;

/** Shows a PDF outside the app. */
@Injectable({ providedIn: 'root' })
export class PdfViewer {
  private readonly plugins = inject(NativePlugins);
  private readonly files = inject(AppFiles);

  async open(file: File): Promise<void> {
    const viewer = this.plugins.get('FileViewer');
    if (!viewer) return this.openInTab(file);
    const path = await this.files.save(file.name, file);
    await viewer.openDocumentFromLocalPath({ path }).catch((error: unknown) => {
      throw new ExpectedFailure(`The PDF viewer failed: ${errorCodeOf(error)}`);
    });
  }

  private openInTab(file: File): void {
    // The type is fixed: a blob URL has the app's origin, so a file must never be rendered as HTML.
    const url = URL.createObjectURL(new Blob([file], { type: 'application/pdf' }));
    window.open(url, '_blank', 'noopener');
    setTimeout(() => URL.revokeObjectURL(url), URL_LIFETIME_MS);
  }
}
