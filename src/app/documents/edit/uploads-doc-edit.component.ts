/*
 * Edits the one picked image that the `documentNumber` query parameter points at. The saved file
 * lives in the shared list of picked documents, while a turn stays in local state until it is
 * saved. Turning and saving run through `edit`, which lets one change in at a time, shows the
 * loader and turns a failure into a message. A save replaces the entry in the list, and the new
 * entry resets the turn to zero degrees; finishing relies on that reset to tell whether it may
 * leave the page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { Labels } from '@app/core/base/labels/labels';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { UiUtilService } from '@app/core/ui-util.service';
import { Icon } from '@app/ui/icon';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { paths } from '@app/core/base/routing/paths';
import { checkmarkCircleOutline, cropOutline, refreshOutline } from 'ionicons/icons';
import { drawImage } from '../files/draw-image';
import { contentOf } from '../files/file-content';
import { MAX_FILE_BYTES } from '../pick/pick-rules';
import { DocumentNavigation } from '../state/document-navigation';
import type { PickedDocument } from '../state/picked-document';
import { PickedDocuments } from '../state/picked-documents';
import { CropScreenComponent } from './crop-screen.component';
import { PinchZoom } from './pinch-zoom';

/** Crops, turns and magnifies one picked image. A turn is kept only by "Done" or by a crop. */
@Component({
  selector: 'app-uploads-doc-edit',
  imports: [Icon, IonButton, IonContent, IonFooter, PinchZoom, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './uploads-doc-edit.component.html',
  styles: `
    app-pinch-zoom {
      padding: var(--uvo-space-3) 0;
    }
    img {
      max-width: calc(100% - 2 * var(--uvo-gutter));
      max-height: 100%;
      box-shadow: var(--uvo-shadow-card);
    }
    ion-footer.uvo-actions ion-button {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class UploadsDocEditComponent {
  protected readonly navigation = inject(DocumentNavigation);
  private readonly picked = inject(PickedDocuments);
  private readonly uiUtil = inject(UiUtilService);
  private readonly popups = inject(Popups);
  private readonly labels = inject(Labels);
  private readonly query = toSignal(inject(ActivatedRoute).queryParamMap);

  private readonly active = computed(() => {
    // A missing parameter becomes NaN, which finds no entry. Converting null itself would give 0
    // and open the first file.
    const file = this.picked.documentsEdit()[Number(this.query()?.get('documentNumber') ?? NaN)];
    // An entry without a thumbnail, such as a PDF, has an empty `convertedSrc` and can't be edited
    // here.
    return file?.convertedSrc ? file : undefined;
  });
  /** Always drawn from the saved image, so that several turns lose no more quality than one. */
  private readonly turned = linkedSignal(() => ({ degree: 0, image: this.active()?.fileObj }));
  protected readonly imageUrl = signal('');
  protected readonly isBusy = signal(false);
  protected readonly icons = { checkmarkCircleOutline, cropOutline, refreshOutline };

  constructor() {
    // Each image gets its own object URL. The cleanup runs before the next image is shown and when
    // the component is destroyed, so old blobs are not kept in memory.
    effect((onCleanup) => {
      const { image } = this.turned();
      const url = image ? URL.createObjectURL(image) : '';
      this.imageUrl.set(url);
      onCleanup(() => url && URL.revokeObjectURL(url));
    });
  }

  protected async rotateImage(): Promise<void> {
    await this.edit(async ({ fileObj, mediaType }) => {
      // The fourth turn gives (270 + 90) % 360 = 0, and the saved file is then shown as it is,
      // without being encoded again.
      const degree = (this.turned().degree + 90) % 360;
      this.turned.set({ degree, image: degree ? await drawImage(fileObj, { mediaType, degree }) : fileObj });
    });
  }

  protected readonly cropImage = oneAtATime(async () => {
    // The crop starts from the turned image, so its result already contains the turn. The reset
    // after saving keeps that turn from being applied twice.
    const { image } = this.turned();
    if (!image || this.isBusy()) return;
    const label = this.labels.text('docEdit.crop');
    const cropped = await this.popups.openModal(CropScreenComponent, { label, inputs: { image } });
    // Any other empty result means that nothing was cropped, and the image and its turn stay as
    // they were.
    if (cropped === 'unsupported') await this.uiUtil.showToastbyKey('docEdit.notSupported');
    else if (cropped)
      await this.edit(async (file) =>
        this.save(file, await drawImage(cropped, { mediaType: file.mediaType })),
      );
  });

  protected readonly editDone = oneAtATime(async () => {
    const { degree, image } = this.turned();
    // Without a turn there is nothing to save, and the page closes without encoding the image
    // again.
    if (degree && image) await this.edit((file) => this.save(file, image));
    // The image is still turned when it could not be saved.
    if (!this.turned().degree) await this.navigation.backTo(paths.documentPreview);
  });

  /**
   * Returns without a change when there is no image or another edit is running. Errors end here,
   * so a caller must look at the state to learn whether the change was made.
   */
  private async edit(change: (file: PickedDocument) => Promise<void>): Promise<void> {
    const file = this.active();
    if (!file || this.isBusy()) return;
    // Set before the first await, so that a second tap already finds it.
    this.isBusy.set(true);
    void this.uiUtil.showLoader('image-edit');
    try {
      await change(file);
    } catch (error) {
      reportFailure('Editing an image', error);
      void this.uiUtil.showToastbyKey('commonPage.wentWrong');
    } finally {
      await this.uiUtil.hideLoader();
      this.isBusy.set(false);
    }
  }

  /**
   * A file that is too large ends in a message, not in an error: the list and the turn stay
   * unchanged, and `editDone` remains on the page.
   */
  private async save(file: PickedDocument, image: Blob): Promise<void> {
    // A passport keeps its resolution, and can outgrow the limit when it is encoded again.
    if (image.size > MAX_FILE_BYTES) return this.uiUtil.showToastbyKey('documentInformation.tooLarge');
    const content = await contentOf(image, file.mediaType);
    // The entry is found by identity. If it was replaced or removed in the meantime, nothing is
    // written.
    this.picked.update((files) => files.map((one) => (one === file ? { ...file, ...content } : one)));
  }
}
