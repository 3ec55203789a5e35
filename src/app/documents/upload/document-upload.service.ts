import { HttpErrorResponse } from '@angular/common/http';
import { computed, inject, Injectable, signal, type WritableSignal } from '@angular/core';
import { Router } from '@angular/router';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { HttpBaseService } from '@app/core/base/http/http-base.service';
import { countAsSave } from '@app/core/base/http/pending-requests';
import { Labels } from '@app/core/base/labels/labels';
import { Popups } from '@app/core/base/overlay/popups';
import { LONG_TOAST_MS } from '@app/core/base/overlay/toasts';
import { paths } from '@app/core/base/routing/paths';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { ValidService } from '@app/core/base/validation/valid.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { UiUtilService } from '@app/core/ui-util.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type {
  AiExtractionResult,
  ConfirmedPassport,
  DocumentTypeEntry,
  DocumentUploadFileDetail,
  DocumentUploadRequest,
  DocumentUploadResponse,
  PassportConfirmationRequest,
  PassportConfirmationResponse,
  PreSignedForm,
} from '@wire/documents';
import { type Observable, Subject } from 'rxjs';
import { extensionOf, replaceName, withoutExtension } from '../files/file-names';
import { DocumentAnalytics } from '../state/document-analytics';
import { DocumentNavigation } from '../state/document-navigation';
import { OpenDocument } from '../state/open-document';
import type { PickedDocument } from '../state/picked-document';
import { PickedDocuments } from '../state/picked-documents';
import { postToStorage } from './storage-form';

const { event_name } = AnalyticsConstants;

/** A stalled connection may never fail by itself. Ten large files on a slow network still fit. */
const UPLOAD_TIMEOUT_MS = 15 * 60_000;

/** An upload that is under way. */
interface Upload {
  document: DocumentTypeEntry | null;
  files: PickedDocument[];
  /** The page that shows it. */
  url: string;
  /** From 0 to 1. */
  progress: WritableSignal<number>;
  transfer: AbortController;
  isAccepted?: Promise<boolean>;
}

function fileDetail(
  { fileName, mediaType, contentMD5 }: PickedDocument,
  index: number,
): DocumentUploadFileDetail {
  const userFileName = fileName.toLowerCase();
  // The backend expects the extension as the subtype, so "image/jpg" too.
  const contentType = `${mediaType.split('/')[0]}/${extensionOf(userFileName)}`;
  return { sequenceNumber: index + 1, userFileName, contentType, contentMD5 };
}

function backendMessage(error: unknown): string | undefined {
  if (!(error instanceof HttpErrorResponse)) return undefined;
  const message = (error.error as { message?: { message?: unknown } } | null)?.message?.message;
  return typeof message === 'string' ? message : undefined;
}

@Injectable({ providedIn: 'root' })
export class DocumentUploadService extends HttpBaseService {
  private readonly openDocument = inject(OpenDocument);
  private readonly picked = inject(PickedDocuments);
  private readonly analytics = inject(DocumentAnalytics);
  private readonly navigation = inject(DocumentNavigation);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly validService = inject(ValidService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly popups = inject(Popups);
  private readonly labels = inject(Labels);
  private readonly router = inject(Router);

  private readonly uploads = signal<Upload[]>([]);
  /** The upload of the open document. */
  readonly current = computed(() => this.uploads().find(({ document }) => this.openDocument.is(document)));
  readonly completed$ = new Subject<void>();

  /**
   * Uploads the picked files of the open document, unless its upload is running already, and resolves with whether the
   * storage has accepted every one. Otherwise the student has seen a message or has cancelled, and the files stay
   * picked.
   */
  async initiateUploadDocuments(note: string): Promise<boolean> {
    const running = this.current();
    if (running) return Boolean(await running.isAccepted);
    const files = this.picked.unsent;
    if (!files.length) {
      void this.navigation.backTo(paths.documentInfo);
      return false;
    }
    const refused = files
      .map(({ fileName }) => fileName)
      .filter((name) => this.validService.isValidFilename(withoutExtension(name)));
    if (refused.length) {
      void this.showAlert(refused);
      return false;
    }

    const upload: Upload = {
      document: this.openDocument.listed(),
      files,
      url: this.router.url,
      progress: signal(0),
      transfer: new AbortController(),
    };
    this.uploads.update((all) => [...all, upload]);
    upload.isAccepted = countAsSave(this.send(upload, note));
    return upload.isAccepted;
  }

  /** For a page that Back leads to during an upload: from there the same files could be sent a second time. */
  cancelUpload(): void {
    const running = this.current();
    if (running) this.forget(running);
    running?.transfer.abort();
  }

  getDataAiExtractData(): Observable<AiExtractionResult> {
    const query = { documentId: this.openDocument.entry()?.documentId, ...this.getUDIDService.camelIds() };
    return this.get(this.apiEndpoint.getAiExtractDataEndPoint(query), this.options);
  }

  upDatePassportDetails(
    userConfirmedData: ConfirmedPassport,
    studentComments: string,
  ): Observable<PassportConfirmationResponse | null> {
    const { documentId, documentName, category, documentType } = this.openDocument.entry() ?? {};
    const request: PassportConfirmationRequest = {
      ...this.getUDIDService.snakeIds(),
      document_id: documentId,
      documents: [{ documentName, category, documentType, studentComments, userConfirmedData }],
    };
    return this.put(this.apiEndpoint.updatePassportFormEndpoint(), request, this.options);
  }

  private forget(upload: Upload): void {
    this.uploads.update((all) => all.filter((one) => one !== upload));
  }

  private async send(upload: Upload, note: string): Promise<boolean> {
    const name = upload.document?.documentName ?? '';
    const hasLeft = watchPage(this.router);
    const timeout = setTimeout(() => upload.transfer.abort(), UPLOAD_TIMEOUT_MS);
    try {
      await this.sendFiles(upload, await this.requestForms(upload, note));
      this.complete(upload.files);
      void hasLeft().then((left) => left && this.say('confirmDocument.uploadedLater', name));
      return true;
    } catch (error) {
      reportFailure('Uploading a document', error);
      const isCancelled = !this.uploads().includes(upload);
      if (!isCancelled)
        void hasLeft().then((left) => this.showFailure(left ? name : '', backendMessage(error)));
      return false;
    } finally {
      clearTimeout(timeout);
      this.forget(upload);
    }
  }

  private async requestForms({ document, files }: Upload, comments: string): Promise<PreSignedForm[]> {
    const entry = this.openDocument.entry();
    const ids = this.getUDIDService.camelIds();
    const request: DocumentUploadRequest = {
      ...ids,
      documentUploadDetails: {
        documents: [
          {
            studentId: ids.studentUuid,
            documentId: entry?.documentId ?? '',
            channel: 'Pathora App',
            fileDetails: files.map(fileDetail),
            documentName: entry?.documentName ?? '',
            category: entry?.category,
            comments,
            documentType: entry?.documentType,
            expiryDate: '',
            uploadedBy: 'Student',
            totalFiles: files.length,
          },
        ],
      },
    };
    const url = this.apiEndpoint.documentUploadEndPoint();
    const answer = await answerOf(this.post<DocumentUploadResponse | null>(url, request, this.options));
    const { documentId, preSignedUrls } = answer?.documents?.[0] ?? {};
    // The student may have opened another document while the request was under way.
    if (entry && this.openDocument.is(document) && isBlankOrNull(entry.documentId))
      this.openDocument.update({ documentId: documentId ?? '' });
    return preSignedUrls ?? [];
  }

  /** Waits for every transfer, also after one has failed, so that a second attempt never overlaps the first. */
  private async sendFiles({ files, progress, transfer }: Upload, forms: PreSignedForm[]): Promise<void> {
    let uploadedFileCount = 0;
    const results = await Promise.allSettled(
      files.map(async (file, index) => {
        const form = forms[index];
        // Without a URL the file would be posted to the app's own origin, which may well respond with 200.
        if (!form?.url || form.fields?.['x-amz-meta-userfilename'] !== file.fileName.toLowerCase())
          throw new ExpectedFailure('a file has no matching form');
        await postToStorage(form, file, transfer.signal);
        progress.set(++uploadedFileCount / files.length);
      }),
    );
    for (const result of results) if (result.status === 'rejected') throw result.reason;
  }

  private complete(files: PickedDocument[]): void {
    this.analytics.firebase(event_name.doc_manager_upload_name_confirm);
    this.analytics.firebase(event_name.doc_manager_upload_name_done);
    this.analytics.clicked('Confirm', 'document_submit');
    this.analytics.viewed('document_upload_success');
    // However the student returns to the list, it waits until the upload is in it.
    local.set('confirmPage', 'true');
    this.completed$.next();
    // Meanwhile the student may have picked files for another document, and those are not sent.
    if (files !== this.picked.documentsEdit()) return;
    this.analytics.forgetFiles();
    void this.picked.markSent(files);
  }

  /** `name` is that of the document, for a student who has gone to another page. */
  private showFailure(name: string, message: string | undefined): void {
    if (name) this.say('confirmDocument.notUploaded', name);
    else void (message ? this.uiUtil.showToast(message) : this.uiUtil.showToastbyKey('commonPage.wentWrong'));
  }

  private say(key: string, name: string): void {
    void this.uiUtil.showToast(
      this.labels.text(key).replace('{name}', () => name),
      'bottom',
      '',
      LONG_TOAST_MS,
    );
  }

  private showAlert(refusedNames: string[]): Promise<void> {
    const names = refusedNames.map(replaceName).join(',');
    return this.popups.showAlert({
      message: this.labels.text('confirmDocument.rename').replace('{names}', () => names),
      cssClass: 'custom_alert oip_alert',
      buttons: [{ text: 'Ok', main: true, handler: () => void this.navigation.backTo(paths.documentInfo) }],
    });
  }
}
