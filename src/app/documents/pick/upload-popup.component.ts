/*
 * Shows the sources a file can come from and hands the tapped one, or 'cancel', to the callback
 * the opener passes in. All buttons go through one method, which starts the closing and then calls
 * the callback in the same run of code. If the files picked before are PDFs, the camera and
 * gallery buttons are left out and the chooser remains; with no kind given, all three sources are
 * offered.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { injectClose } from '@app/core/base/overlay/popups';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import { cameraOutline, folderOutline, imageOutline } from 'ionicons/icons';
import type { DocumentKind } from '../state/picked-document';
import type { PickSource } from './pick-rules';

/** Asks where the files come from. */
@Component({
  selector: 'app-upload-popup',
  imports: [Icon, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="uvo-rows">
      @if (documentTypeToLoad() !== 'pdf') {
        <button type="button" id="uploadPopup-camera" (click)="choose('camera')">
          <uvo-icon [of]="icons.cameraOutline" />{{ 'uploadPopup.camera' | translate }}
        </button>
        <button type="button" id="uploadPopup-photoGallery" (click)="choose('gallery')">
          <uvo-icon [of]="icons.imageOutline" />{{ 'uploadPopup.photoGallery' | translate }}
        </button>
      }
      <button type="button" id="uploadPopup-uploadDoc" (click)="choose('chooser')">
        <uvo-icon [of]="icons.folderOutline" />{{ 'uploadPopup.uploadDocument' | translate }}
      </button>
    </div>
    <ion-button id="uploadPopup-cancelBtn" class="uvo-secondary" (click)="choose('cancel')">
      {{ 'uploadPopup.cancelBtn' | translate }}
    </ion-button>
  `,
  styles: `
    ion-button {
      margin: var(--uvo-space-2) var(--uvo-gutter) calc(var(--uvo-space-4) + var(--ion-safe-area-bottom, 0px));
    }
    div {
      padding: var(--uvo-space-3) var(--uvo-space-1) 0;
    }
  `,
})
export class UploadPopupComponent {
  /** The kind of the files that were picked before. */
  readonly documentTypeToLoad = input<DocumentKind>();
  /** Called within the tap: some browsers no longer open a file dialog once the closing animation is over. */
  readonly chosen = input.required<(choice: PickSource | 'cancel') => void>();

  private readonly close = injectClose<void>();
  /**
   * Set by the first tap and not reset, so one instance reports one choice. A second tap while the
   * popup is still closing is ignored, even on another button.
   */
  private isClosing = false;
  protected readonly icons = { cameraOutline, folderOutline, imageOutline };

  protected choose(choice: PickSource | 'cancel'): void {
    if (this.isClosing) return;
    this.isClosing = true;
    // Not awaited: waiting here would move the callback below out of the tap that the browser
    // requires for a file dialog.
    void this.close();
    this.chosen()(choice);
  }
}
