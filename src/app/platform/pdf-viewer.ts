import { Injectable } from '@angular/core';

/** Long enough for the new tab to load the file. */
const URL_LIFETIME_MS = 60_000;

/** Shows a PDF outside the app. */
@Injectable({ providedIn: 'root' })
export class PdfViewer {
  async open(file: File): Promise<void> {
    // The type is fixed: a blob URL has the app's origin, so a file must never be rendered as HTML.
    const url = URL.createObjectURL(new Blob([file], { type: 'application/pdf' }));
    window.open(url, '_blank', 'noopener');
    setTimeout(() => URL.revokeObjectURL(url), URL_LIFETIME_MS);
  }
}
