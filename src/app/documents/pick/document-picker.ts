import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { Labels } from '@app/core/base/labels/labels';
import { Popups } from '@app/core/base/overlay/popups';
import { SHORT_TOAST_MS } from '@app/core/base/overlay/toasts';
import { paths } from '@app/core/base/routing/paths';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UiUtilService } from '@app/core/ui-util.service';
import { Camera, CameraPermissionError } from '@app/platform/camera';
import { FileChooser } from '@app/platform/file-chooser';
import { UPLOAD_SIZE } from '../files/image-sizes';
import { DocumentAnalytics, NO_FILES } from '../state/document-analytics';
import { append } from '../state/numbering';
import { isPassport, OpenDocument } from '../state/open-document';
import type { PickedDocument } from '../state/picked-document';
import { PickedDocuments, releaseThumbnails } from '../state/picked-documents';
import {
  acceptedTypes,
  MAX_FILES,
  PickRefused,
  type PickSource,
  type Refusal,
  refusalOf,
} from './pick-rules';
import { prepareFile } from './prepare-file';
import { UploadPopupComponent } from './upload-popup.component';

const CTA_TITLES = { camera: 'Camera', gallery: 'Gallery', chooser: 'Upload document' };
const QUALITY_PERCENT = 100;

/** From the popup with the sources to checked files in the preview. */
@Injectable({ providedIn: 'root' })
export class DocumentPicker {
  private readonly camera = inject(Camera);
  private readonly fileChooser = inject(FileChooser);
  private readonly picked = inject(PickedDocuments);
  private readonly openDocument = inject(OpenDocument);
  private readonly analytics = inject(DocumentAnalytics);
  private readonly uiUtil = inject(UiUtilService);
  private readonly popups = inject(Popups);
  private readonly labels = inject(Labels);
  private readonly router = inject(Router);
  private readonly picks = new NewestOnly();

  async open(): Promise<void> {
    await this.popups.showModal(UploadPopupComponent, {
      label: this.labels.text('uploadPopup.uploadDocument'),
      cssClass: ['upload-popup', 'uvo-short-sheet'],
      inputs: {
        documentTypeToLoad: this.picked.kind(),
        chosen: (choice: PickSource | 'cancel') => {
          this.logChoice(choice);
          if (choice !== 'cancel') void this.pick(choice);
        },
      },
    });
  }

  /** Tells the student why nothing was added. */
  refuse(refusal: Refusal): void {
    if (refusal === 'tooLarge') return this.picked.documentFileSizeError.set(true);
    const duration = refusal === 'mixedTypes' || refusal === 'invalidFormat' ? undefined : SHORT_TOAST_MS;
    void this.uiUtil.showToastbyKey(`uploadPopup.${refusal}`, 'bottom', '', duration);
  }

  private async pick(source: PickSource): Promise<void> {
    const isNewest = this.picks.start();
    const hasLeft = watchPage(this.router);
    const document = this.openDocument.listed();
    const files = await this.askDevice(source);
    if (!files.length) return;
    const held = { count: this.picked.documentsEdit().length, kind: this.picked.kind() };
    const refusal = refusalOf(files, source, held);
    if (refusal) return this.refuse(refusal);

    const prepared: PickedDocument[] = [];
    void this.uiUtil.showLoader();
    try {
      // One after the other: ten decoded photos at once would take half a gigabyte.
      for (const file of files) {
        const taken = [...this.picked.documentsEdit(), ...prepared].map(({ fileName }) => fileName);
        prepared.push(await prepareFile(file, source, isPassport(document), taken));
      }
      if (!isNewest() || !this.openDocument.is(document)) return releaseThumbnails(prepared);
      this.picked.update((list) => append(list, prepared));
      // "Get started" opens the preview later for a student who has left.
      void hasLeft().then((left) => left || this.router.navigateByUrl(paths.documentPreview));
    } catch (error) {
      releaseThumbnails(prepared);
      if (!(error instanceof PickRefused)) reportFailure('Reading a picked file', error);
      this.refuse(error instanceof PickRefused ? error.refusal : 'invalidFormat');
    } finally {
      await this.uiUtil.hideLoader();
    }
  }

  private async askDevice(source: PickSource): Promise<File[]> {
    const types = acceptedTypes(this.picked.kind());
    try {
      if (source === 'chooser') return await this.fileChooser.choose(types);
      if (source === 'gallery')
        return await this.camera.chooseFromGallery({
          limit: MAX_FILES,
          width: UPLOAD_SIZE.width,
          quality: QUALITY_PERCENT,
        });
      const photo = await this.camera.takePhoto({ ...UPLOAD_SIZE, quality: QUALITY_PERCENT });
      if (!photo) this.logFailure('image/jpg');
      return photo ? [photo] : [];
    } catch (error) {
      this.logFailure(source === 'chooser' ? types.join(',') : 'image/jpg');
      const isDenied = error instanceof CameraPermissionError;
      if (!isDenied) reportFailure('Picking files', error);
      const label = isDenied ? 'uploadPopup.noPermission' : 'commonPage.wentWrong';
      if (isDenied || source === 'camera')
        void this.uiUtil.showToastbyKey(label, 'bottom', '', SHORT_TOAST_MS);
      return [];
    }
  }

  private get pageName(): string {
    return `${this.openDocument.entry()?.documentName ?? ''}_add_mediums`;
  }

  private logChoice(choice: PickSource | 'cancel'): void {
    if (!this.openDocument.entry()) return;
    if (choice !== 'cancel') this.analytics.clicked(CTA_TITLES[choice], this.pageName);
    // The dashboards expect a "Cancel" after the gallery and the chooser too.
    if (choice !== 'camera') this.analytics.clicked('Cancel', this.pageName, NO_FILES);
  }

  private logFailure(fileType: string): void {
    if (this.openDocument.entry())
      this.analytics.viewed(
        this.pageName,
        { fileType, fileSize: '' },
        ClickStreamEventTypes.DocManagerSelectionFail,
      );
  }
}
