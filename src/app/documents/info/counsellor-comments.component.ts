/*
 * Shows what is known about the open document and starts the picking of files for it. The entry
 * comes from the shared `OpenDocument` state, and the picked files and the size error from
 * `PickedDocuments`, so both exist independently of this page. Opening the page discards files
 * picked earlier, adding discards them again before the picker opens, and leaving for good resets
 * the size error.
 */
import { ChangeDetectionStrategy, Component, inject, type OnDestroy } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { Labels } from '@app/core/base/labels/labels';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { paths } from '@app/core/base/routing/paths';
import { ErrorLine } from '@app/ui/error-line';
import { Icon } from '@app/ui/icon';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { informationCircleOutline } from 'ionicons/icons';
import { DocumentPicker } from '../pick/document-picker';
import { MAX_FILE_SIZE_TEXT } from '../pick/pick-rules';
import { DocumentAnalytics, NO_FILES } from '../state/document-analytics';
import { DocumentNavigation } from '../state/document-navigation';
import { OpenDocument } from '../state/open-document';
import { PickedDocuments } from '../state/picked-documents';
import { InfoPopupComponent } from './info-popup.component';

/** The counsellor's comments on the open document, and what the backend accepts for it. Only its URL leads here. */
@Component({
  selector: 'app-counsellor-comments',
  imports: [ErrorLine, Icon, IonButton, IonContent, IonFooter, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let entry = documentDetails();
    <uvo-popup-header
      icon="arrow-back"
      closeLabel="Back"
      [title]="entry?.category ?? ''"
      (closed)="navigation.backTo(paths.documentInfo)"
    />
    <ion-content>
      <div class="page">
        <div class="title">
          <h1>{{ entry?.documentType || entry?.documentName }}</h1>
          <ion-button
            class="uvo-text"
            [attr.aria-label]="'infoPopup.documentInstructionTitle' | translate"
            (click)="helpPopupOpen()"
          >
            <uvo-icon slot="icon-only" [of]="icons.informationCircleOutline" />
          </ion-button>
        </div>
        @if (picked.documentFileSizeError()) {
          <uvo-error-line>{{ 'counsellorComments.tooLarge' | translate }}</uvo-error-line>
        }
        <section>
          @if (entry?.acceptedFormats?.join(', '); as formats) {
            <p>{{ 'documentInformation.acceptedFormat' | translate }} {{ formats }},</p>
          }
          <p>{{ 'documentInformation.acceptedSize' | translate }} {{ entry?.acceptedSize || maxSize }}</p>
          <p>
            {{ 'counsellorComments.fileNameHint' | translate }}
            <uvo-icon [of]="icons.informationCircleOutline" label="info" />
            {{ 'counsellorComments.above' | translate }}
          </p>
        </section>
        @if (entry?.counsellorComments; as comments) {
          <section class="feedback">
            <h2>{{ 'counsellorComments.counsellorsCommentsHeader' | translate }}</h2>
            <p>{{ comments }}</p>
          </section>
        }
      </div>
    </ion-content>
    <ion-footer class="uvo-actions">
      <ion-button (click)="uploadPopupOpen()">{{ 'counsellorComments.addBtn' | translate }}</ion-button>
    </ion-footer>
  `,
  styleUrl: './document-info.css',
})
export class CounsellorCommentsComponent implements OnDestroy {
  protected readonly navigation = inject(DocumentNavigation);
  protected readonly picked = inject(PickedDocuments);
  /**
   * A signal, not a snapshot: the template follows the open document when it changes. It can be
   * empty, so each reader needs a fallback.
   */
  protected readonly documentDetails = inject(OpenDocument).entry;
  protected readonly paths = paths;
  /**
   * Shown only when the entry names no accepted size of its own.
   */
  protected readonly maxSize = MAX_FILE_SIZE_TEXT;
  private readonly picker = inject(DocumentPicker);
  private readonly analytics = inject(DocumentAnalytics);
  private readonly popups = inject(Popups);
  private readonly labels = inject(Labels);
  /**
   * The template can reach members of the class but not imports, so the icon is passed on through
   * a field.
   */
  protected readonly icons = { informationCircleOutline };

  /**
   * Runs once per instance of the page. The name is read at this moment, so an entry that arrives
   * later is not reported, and a missing one is reported as an empty name.
   */
  constructor() {
    this.analytics.viewed(this.documentDetails()?.documentName ?? '', NO_FILES);
    // Not awaited, because a constructor can't wait. Code that runs right after it must not count
    // on the clearing being finished.
    void this.picked.clear();
  }

  /**
   * The error belongs to the shared state and would outlive this component. Without the reset,
   * another page that reads the same signal could show an error from a visit that is over.
   */
  ngOnDestroy(): void {
    this.picked.documentFileSizeError.set(false);
  }

  /**
   * The steps of one tap stay together: old files are discarded, the tap is reported, and then the
   * picker opens. Awaiting the picker makes the call last until its promise settles, which is what
   * `oneAtATime` gets to see.
   */
  protected readonly uploadPopupOpen = oneAtATime(async () => {
    void this.picked.clear();
    // The label is the document's name with "_add" behind it, and just "_add" when no document is
    // open.
    this.analytics.clicked('Add', `${this.documentDetails()?.documentName ?? ''}_add`);
    await this.picker.open();
  });

  /**
   * The label is looked up at the tap, so it is in the language used at that time. It uses the
   * same key as the button that opens the popup.
   */
  protected async helpPopupOpen(): Promise<void> {
    await this.popups.showModal(InfoPopupComponent, {
      label: this.labels.text('infoPopup.documentInstructionTitle'),
      cssClass: ['instruction-popup', 'uvo-popup'],
    });
  }
}
