import { inject, Injectable } from '@angular/core';
import { AppFiles } from './app-files';
import { ExpectedFailure } from './expected-failure';
import { NativePlugins } from './native-plugins';
import { FONT_NAME, PdfPage } from './pdf-page';
import { ShareSheet } from './share-sheet';

/** Static files: the PDF library can't embed the app's variable font. */
const FONT_FILES = {
  normal: 'assets/pdf-fonts/400Regular/Onest_400Regular.ttf',
  bold: 'assets/pdf-fonts/700Bold/Onest_700Bold.ttf',
};
/** Long enough for the browser to start the download. */
const URL_LIFETIME_MS = 60_000;

/** The bytes as a binary string, which is how the library takes a font. */
async function fetchFont(url: string): Promise<string> {
  const response = await fetch(url).catch(() => undefined);
  if (!response?.ok) throw new ExpectedFailure('The PDF font could not be fetched');
  return Array.from(new Uint8Array(await response.arrayBuffer()), (byte) => String.fromCharCode(byte)).join(
    '',
  );
}

/** Makes PDF files and hands them to the student. */
@Injectable({ providedIn: 'root' })
export class PdfFiles {
  private readonly plugins = inject(NativePlugins);
  private readonly files = inject(AppFiles);
  private readonly shareSheet = inject(ShareSheet);

  /** The library and the fonts are loaded here, not before. */
  async newPage(title: string): Promise<PdfPage> {
    const [{ jsPDF }, normal, bold] = await Promise.all([
      import('jspdf'),
      fetchFont(FONT_FILES.normal),
      fetchFont(FONT_FILES.bold),
    ]);
    const pdf = new jsPDF({ unit: 'pt', format: 'a4', compress: true, putOnlyUsedFonts: true });
    pdf.setProperties({ title });
    for (const [style, font] of Object.entries({ normal, bold })) {
      pdf.addFileToVFS(`${style}.ttf`, font);
      pdf.addFont(`${style}.ttf`, FONT_NAME, style);
    }
    return new PdfPage(pdf);
  }

  /** A phone offers the file in its share sheet; a browser downloads it. */
  async share(file: File): Promise<void> {
    if (this.plugins.get('Share')) return this.shareSheet.shareFile(await this.files.save(file.name, file));
    const link = Object.assign(document.createElement('a'), {
      href: URL.createObjectURL(file),
      download: file.name,
    });
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), URL_LIFETIME_MS);
  }
}
