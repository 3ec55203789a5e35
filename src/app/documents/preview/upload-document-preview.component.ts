/*
 * Turns taps on the tiles into changes of the shared list in PickedDocuments, and leads on to the
 * picker, the edit page, the PDF viewer or the next step of the upload. List changes go through
 * the functions of numbering.ts, which return new arrays and keep the numbers free of gaps. The
 * component itself holds just the active tile and the last deletion. Before leaving by Next or
 * Back it stores the file types and sizes, because later analytics events read them from local
 * storage.
 */
import { ChangeDetectionStrategy, Component, inject, type OnDestroy, signal } from '@angular/core';
import { Router } from '@angular/router';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { PdfViewer } from '@app/platform/pdf-viewer';
import { ErrorLine } from '@app/ui/error-line';
import { Icon } from '@app/ui/icon';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { add, close, createOutline, documentTextOutline, eyeOutline } from 'ionicons/icons';
import { DocumentPicker } from '../pick/document-picker';
import { MAX_FILES } from '../pick/pick-rules';
import { DocumentAnalytics } from '../state/document-analytics';
import { DocumentNavigation, documentPaths } from '../state/document-navigation';
import { inUploadOrder, removeAt, toggleNumber } from '../state/numbering';
import { OpenDocument } from '../state/open-document';
import type { PickedDocument } from '../state/picked-document';
import { PickedDocuments } from '../state/picked-documents';
import { DocumentUploadService } from '../upload/document-upload.service';

const PAGE_NAME = 'upload_document';
const DOUBLE_TAP_MS = 500;

/** The picked files as tiles. The student adds, deletes and edits them, and taps them into the upload order. */
@Component({
  selector: 'app-upload-document-preview',
  imports: [ErrorLine, Icon, IonButton, IonContent, IonFooter, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './upload-document-preview.component.html',
  styleUrl: './upload-document-preview.component.css',
})
export class UploadDocumentPreviewComponent implements OnDestroy {
  protected readonly picked = inject(PickedDocuments);
  private readonly openDocument = inject(OpenDocument);
  private readonly picker = inject(DocumentPicker);
  private readonly analytics = inject(DocumentAnalytics);
  private readonly navigation = inject(DocumentNavigation);
  private readonly uploadService = inject(DocumentUploadService);
  private readonly pdfViewer = inject(PdfViewer);
  private readonly router = inject(Router);

  protected readonly documentArray = this.picked.documentsEdit;
  protected readonly activeImageIndex = signal(0);
  /**
   * Position -1 matches no tile, so the first deletion can't be mistaken for the second tap of a
   * double tap.
   */
  private lastDelete = { position: -1, at: 0 };
  protected readonly icons = { add, close, createOutline, documentTextOutline, eyeOutline };

  constructor() {
    // Must come before the view event below, which takes its file types and sizes from what was
    // remembered last.
    this.analytics.rememberFiles(this.documentArray());
    if (this.openDocument.entry()) this.analytics.viewed(PAGE_NAME);
  }

  /**
   * Ionic also calls this when it returns to a page it kept alive, where the constructor doesn't
   * run again. An upload started further on is therefore cancelled on the way back too.
   */
  ionViewWillEnter(): void {
    this.uploadService.cancelUpload();
  }

  /**
   * The flag lives in the shared PickedDocuments and would outlast this page, so an old error
   * could show up again later.
   */
  ngOnDestroy(): void {
    this.picked.documentFileSizeError.set(false);
  }

  protected getActiveImage(position: number): void {
    // With tiles numbered 1, 2, 3, a tap on the first leaves it without a number and makes the
    // others 1 and 2. Another tap gives it 3, the next free number.
    this.picked.update((files) => toggleNumber(files, position));
    this.activeImageIndex.set(position);
  }

  protected deleteDoc(position: number): void {
    const { lastDelete } = this;
    // The next file is now in the same place, and the second tap of a double tap would delete that too.
    if (position === lastDelete.position && Date.now() - lastDelete.at < DOUBLE_TAP_MS) return;
    // Stored only for deletions that go ahead, so an ignored tap doesn't extend the 500 ms. After
    // deleting position 1, a tap there 300 ms later is dropped, while one after 600 ms, or at
    // position 2, deletes.
    this.lastDelete = { position, at: Date.now() };
    this.picked.update((files) => removeAt(files, position));
    // Deleting the active tile at 2 makes 1 active. At 0 the index stays, and the file that moves
    // up becomes the active one.
    if (position > 0 && position === this.activeImageIndex()) this.activeImageIndex.set(position - 1);
  }

  protected readonly uploadPopupOpen = oneAtATime(async () => {
    this.picked.documentFileSizeError.set(false);
    if (!this.documentArray().length) void this.picked.clear();
    // A full list is refused before the picker opens, so no upload event is logged for it.
    if (this.documentArray().length >= MAX_FILES) return this.picker.refuse('tooManyFiles');
    this.analytics.firebase('doc_manager_upload');
    await this.picker.open();
  });

  protected readonly navToDocEdit = oneAtATime((position: number) => {
    const active = this.documentArray()[this.activeImageIndex()];
    // These fields override the remembered ones, so the event describes a single file instead of
    // the joined lists of all files.
    const file = { fileType: active?.mediaType ?? '', fileSize: active?.size ?? '' };
    this.analytics.clicked('EditSymbol', 'edit_document', file);
    return this.router.navigate([documentPaths.edit], { queryParams: { documentNumber: position } });
  });

  protected async openPDF({ fileObj, fileName, mediaType }: PickedDocument): Promise<void> {
    try {
      // The viewer gets a new File made from the stored content, name and type. If opening fails,
      // the error is reported and the student stays on this page.
      await this.pdfViewer.open(new File([fileObj], fileName, { type: mediaType }));
    } catch (error) {
      reportFailure('Opening a PDF', error);
    }
  }

  protected readonly navToUploadDoc = oneAtATime(() => {
    this.picked.documentFileSizeError.set(false);
    this.analytics.rememberFiles(this.documentArray());
    // Unnumbered files go first and the rest follow by number: tiles numbered 2, none, 1 become
    // none, 1, 2. The new order is written to the shared list, so the pages after this one find it
    // there.
    this.picked.update(inUploadOrder);
    this.analytics.clicked('Next', PAGE_NAME);
    const documentName = this.openDocument.entry()?.documentName ?? '';
    // Case-sensitive on purpose: a "Copy of passport stamps" has no details to confirm.
    if (!documentName.includes('Passport'))
      return this.router.navigate([paths.documentConfirm], { queryParams: { documentName } });
    this.analytics.firebase('doc_manager_passport_start');
    return this.router.navigateByUrl(documentPaths.passportIntro);
  });

  /**
   * Nothing here clears or reorders the picked files, so their numbers are still in the shared
   * state after going back.
   */
  protected readonly backbtn = oneAtATime(() => {
    this.picked.documentFileSizeError.set(false);
    this.analytics.rememberFiles(this.documentArray());
    this.analytics.clicked('Back', PAGE_NAME, {}, ClickStreamEventTypes.DocManagerBackButtonClicked);
    return this.navigation.backTo(paths.documentInfo);
  });
}
