/*
 * Presents the open document and decides where its upload button leads. Everything shown is
 * derived from the shared entry, including whether the student must first choose a test. The
 * button continues what is already under way before it starts anything new: a running upload comes
 * first, then picked files that were not sent, and only then the picker. Ionic's view hooks tidy
 * up the shared picked files and the size error as the page is entered and left.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { localDay, toDayFirst } from '@app/core/base/dates/calendar-day';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { ErrorLine } from '@app/ui/error-line';
import { Icon } from '@app/ui/icon';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { SelectField } from '@app/ui/select-field';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { checkmarkCircleOutline, documentTextOutline } from 'ionicons/icons';
import { DocumentPicker } from '../pick/document-picker';
import { FORMATS_TEXT, MAX_FILE_SIZE_TEXT } from '../pick/pick-rules';
import { DocumentAnalytics, NO_FILES } from '../state/document-analytics';
import { DocumentNavigation, documentPaths } from '../state/document-navigation';
import { OpenDocument } from '../state/open-document';
import { PickedDocuments } from '../state/picked-documents';
import { DocumentUploadService } from '../upload/document-upload.service';
import { statusTag } from './status-tag';

/** One document: its status, the counsellor's feedback, the last upload, and the start of a new one. */
@Component({
  selector: 'app-document-info',
  imports: [
    ErrorLine,
    Icon,
    IonButton,
    IonContent,
    IonFooter,
    MessageView,
    PopupHeader,
    SelectField,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './document-info.component.html',
  styleUrl: './document-info.css',
})
export class DocumentInfoComponent {
  protected readonly navigation = inject(DocumentNavigation);
  protected readonly picked = inject(PickedDocuments);
  protected readonly openDocument = inject(OpenDocument);
  private readonly picker = inject(DocumentPicker);
  private readonly uploadService = inject(DocumentUploadService);
  private readonly analytics = inject(DocumentAnalytics);
  private readonly router = inject(Router);

  protected readonly documentDetails = this.openDocument.entry;
  /**
   * Compares the exact status text, so the tests below are offered for this one status only.
   */
  protected readonly isRequired = computed(() => this.documentDetails()?.displayStatus === 'Required');
  protected readonly tests = computed(() => {
    const entry = this.documentDetails();
    const asksForTest = this.isRequired() && entry?.documentName?.includes('English Test Results');
    // Falls back to an empty list when the status or name doesn't match, or when the entry has no
    // tests. The name serves as the id too, as it is what gets compared with the document's type.
    return ((asksForTest && entry?.testList) || []).map((name) => ({ id: name, text: name }));
  });
  /** The chosen test is sent as the document's type. */
  protected readonly chosenTest = computed(
    () => this.tests().find(({ id }) => id === this.documentDetails()?.documentType)?.id ?? '',
  );
  /**
   * Blocks the button only while a test is still to be chosen. A running upload keeps it enabled,
   * because the tap then leads to that upload and needs no test.
   */
  protected readonly uploadButtonDisable = computed(
    () => this.tests().length > 0 && !this.chosenTest() && !this.uploadService.current(),
  );
  protected readonly formats = FORMATS_TEXT;
  protected readonly maxSize = MAX_FILE_SIZE_TEXT;
  protected readonly statusTag = statusTag;
  protected readonly icons = { checkmarkCircleOutline, documentTextOutline };
  protected readonly dayOf = (time: string | null | undefined) => toDayFirst(localDay(time), '/');

  /**
   * A student who comes back from the pages after this one has finished with the picked files, or given them up. One
   * who left those pages by a tab or a message finds them again.
   */
  ionViewDidEnter(): void {
    // Ionic calls this at each entry, also when it shows a kept page again and no constructor
    // runs. Files of an upload that is still running must not be cleared.
    if (this.navigation.cameBack() && !this.uploadService.current()) void this.picked.clear();
  }

  ionViewDidLeave(): void {
    // Ionic can keep a page alive after it is left, so waiting for its destruction could leave the
    // error standing at the next visit.
    this.picked.documentFileSizeError.set(false);
  }

  protected readonly confirmDetails = oneAtATime(() => this.router.navigateByUrl(documentPaths.passportForm));

  protected readonly uploadPopupOpen = oneAtATime(async () => {
    // These events are sent before the choice below, so a tap counts even when it only leads back
    // to earlier work.
    this.analytics.firebase('doc_manager_getStarted_discover', 'Document Manager');
    this.analytics.firebase('doc_manager_pending_add');
    this.analytics.clicked('Upload now', 'User Profile', {
      ...NO_FILES,
      sectionName: 'profile your documents',
    });
    // Must come before the check for unsent files, so that a student with a running upload gets to
    // its page and not to the preview.
    const running = this.uploadService.current();
    if (running) return void this.router.navigateByUrl(running.url);
    // Returning here keeps the unsent files; the lines below would discard them.
    if (this.picked.unsent.length) return void this.router.navigateByUrl(paths.documentPreview);
    void this.picked.clear();
    // Reported only when a new choice of files starts, unlike the events above.
    this.analytics.clicked('Add', `${this.documentDetails()?.documentName ?? ''}_add`);
    await this.picker.open();
  });
}
