import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

interface PdfGeneratorPlugin {
  fromData(input: string, options: { type: string; base64String1: string }): Promise<unknown>;
}

/** Android lets the PDF plugin write files only when the student has agreed once. */
@Injectable({ providedIn: 'root' })
export class PdfPermission {
  private readonly plugins = inject(NativePlugins);

  async ask(): Promise<void> {
    const options = { type: 'GetPermission', base64String1: '' };
    await this.plugins.get<PdfGeneratorPlugin>('PDFGenerator')?.fromData('Base64ToPdf', options);
  }
}
