/*
 * Fills a popup with fixed, translated text. It takes no inputs and gives back no result, and it
 * leaves closing to the UI service, since the overlay around it is created by whoever opens it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { UiUtilService } from '@app/core/ui-util.service';
import { Icon } from '@app/ui/icon';
import { IonButton } from '@ionic/angular/ion-button';
import { close } from 'ionicons/icons';

/** Explains which file names are refused. */
@Component({
  selector: 'app-info-popup',
  imports: [Icon, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="uvo-popup-body">
      <div class="title">
        <h2>{{ 'infoPopup.documentInstructionTitle' | translate }}</h2>
        <ion-button class="uvo-text" aria-label="Close" (click)="uiUtil.closePopUpMethod()">
          <uvo-icon slot="icon-only" [of]="icons.close" />
        </ion-button>
      </div>
      <strong>{{ 'infoPopup.fileNames' | translate }}</strong>
      <p>{{ 'infoPopup.fileNameErrorMsg' | translate }}</p>
      <p>{{ 'infoPopup.fileNameErrorMsg1' | translate }}</p>
      <p>{{ 'infoPopup.fileNameErrorMsg2' | translate }}</p>
    </div>
  `,
  styleUrl: './document-info.css',
})
export class InfoPopupComponent {
  /**
   * Protected, not private, because the close button in the template calls it directly.
   */
  protected readonly uiUtil = inject(UiUtilService);
  /**
   * Makes the imported icon reachable for the template, which sees only members of the class.
   */
  protected readonly icons = { close };
}
