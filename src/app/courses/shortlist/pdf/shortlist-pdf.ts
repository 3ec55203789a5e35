import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { PdfFiles } from '@app/platform/pdf-files';
import type { CourseSummary } from '@wire/courses';
import { loadPictures, themeColors } from './pictures';
import { SHEET_TITLE, ShortlistSheet } from './shortlist-sheet';

@Injectable({ providedIn: 'root' })
export class ShortlistPdf {
  private readonly pdfFiles = inject(PdfFiles);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);

  async share(courses: CourseSummary[]): Promise<void> {
    const hasLeft = watchPage(this.router);
    const colors = themeColors();
    const [page, pictures, preferences] = await Promise.all([
      this.pdfFiles.newPage(SHEET_TITLE),
      loadPictures(courses, colors),
      this.storage.get('UserPreferences'),
    ]);
    new ShortlistSheet(page, colors, pictures).draw(courses, preferences);
    if (!(await hasLeft())) await this.pdfFiles.share(page.toFile('my-shortlist.pdf'));
  }
}
