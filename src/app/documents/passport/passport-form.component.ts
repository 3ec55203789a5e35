import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { ProfilePageService } from '@app/core/api/profile/profile-page.service';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { Labels } from '@app/core/base/labels/labels';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { paths } from '@app/core/base/routing/paths';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { ConfirmedPassport, ExtractedPassport } from '@wire/documents';
import { switchMap, tap, timer } from 'rxjs';
import { DocumentAnalytics } from '../state/document-analytics';
import { DocumentNavigation } from '../state/document-navigation';
import { OpenDocument } from '../state/open-document';
import { PickedDocuments } from '../state/picked-documents';
import { DocumentUploadService } from '../upload/document-upload.service';
import { RESULT_LABELS, UploadResult } from '../upload/upload-result';
import { UploadSplash } from '../upload/upload-splash';
import { type Extraction, pollExtraction } from './extraction';
import { PassportFields } from './passport-fields';
import type { Country } from './passport-rules';

/** The backend scans the files for viruses before it starts to read them. */
const SCAN_MS = 10_000;

const TITLES = {
  uploading: 'docPreview.docPreviewTitle',
  failed: 'passportForm.reviewTitle',
  scanning: 'passportForm.scanTitle',
  fetching: 'passportForm.scanTitle',
  form: 'passportForm.reviewTitle',
  received: RESULT_LABELS.received.title,
  submitted: RESULT_LABELS.submitted.title,
};

/** Uploads the picked passport, waits for what the backend reads from it, and lets the student check that. */
@Component({
  selector: 'app-passport-form',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    MessageView,
    PassportFields,
    PopupHeader,
    TranslatePipe,
    UploadResult,
    UploadSplash,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  // While the student waits, the tab bar is covered too: a tap on it would end the reading.
  host: { '[class.uvo-full-screen]': 'isWaiting()' },
  templateUrl: './passport-form.component.html',
})
export class PassportFormComponent implements OnInit {
  protected readonly navigation = inject(DocumentNavigation);
  private readonly uploadService = inject(DocumentUploadService);
  private readonly openDocument = inject(OpenDocument);
  private readonly picked = inject(PickedDocuments);
  private readonly analytics = inject(DocumentAnalytics);
  private readonly profilePageService = inject(ProfilePageService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly popups = inject(Popups);
  private readonly labels = inject(Labels);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly stage = signal<keyof typeof TITLES>('uploading');
  protected readonly titleText = computed(() => TITLES[this.stage()]);
  protected readonly isWaiting = computed(() => ['uploading', 'scanning', 'fetching'].includes(this.stage()));
  protected readonly running = this.uploadService.current;
  protected readonly countriesList = signal<Country[]>([]);
  protected readonly extracted = signal<ExtractedPassport | undefined>(undefined);
  /** The student has yet to be told that the passport could not be read. */
  private owesAlert = false;
  private hasEntered = false;

  ngOnInit(): void {
    void this.getCountryList();
    void this.upload();
  }

  ionViewDidEnter(): void {
    this.hasEntered = true;
    this.explainEmptyForm();
  }

  protected readonly upload = oneAtATime(async () => {
    this.stage.set('uploading');
    const passport = this.openDocument.listed();
    const hasFiles = this.picked.unsent.length > 0 || Boolean(this.running());
    const isUploaded = !hasFiles || (await this.uploadService.initiateUploadDocuments(''));
    // What the student typed for an earlier scan must not replace what is read from this one.
    if (hasFiles && isUploaded) this.openDocument.changedDetails.clear();
    this.stage.set(isUploaded ? 'scanning' : 'failed');
    if (isUploaded) this.openDocument.setUnconfirmed(passport);
    if (!isUploaded || this.destroyRef.destroyed) return;
    timer(SCAN_MS)
      .pipe(
        tap(() => this.stage.set('fetching')),
        switchMap(() => pollExtraction(() => this.uploadService.getDataAiExtractData())),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((extraction) => this.show(extraction));
  });

  /** No nationality is valid without the list, so a failed request is repeated whenever the list is needed. */
  protected readonly getCountryList = oneAtATime(async () => {
    if (this.countriesList().length) return;
    try {
      const request = this.profilePageService.getOptionsList({
        ...this.getUDIDService.snakeIds(),
        options_list: ['countriesList'],
      });
      this.countriesList.set((await answerOf(request))?.result?.countriesList ?? []);
    } catch (error) {
      reportFailure('Loading the countries', error);
    }
  });

  protected readonly toConfirmPage = oneAtATime((passport: ConfirmedPassport) => {
    this.owesAlert = false;
    this.analytics.firebase('doc_manager_passport_save');
    this.analytics.clicked('Save details', 'add_passport_details');
    this.analytics.firebase('doc_manager_passport_confirm');
    this.analytics.clicked('Confirm details', 'review_passport_details');
    this.openDocument.passportForm.set(passport);
    return this.router.navigateByUrl(paths.documentConfirm);
  });

  private show(extraction: Extraction): void {
    this.stage.set(extraction.kind);
    if (extraction.kind !== 'form') return this.openDocument.setUnconfirmed(null);
    void this.getCountryList();
    this.extracted.set(extraction.passport);
    this.owesAlert = !extraction.passport;
    // Otherwise the entry does it: two alerts would lie on top of each other.
    if (this.hasEntered) this.explainEmptyForm();
  }

  /** The page stays alive behind another one, such as the offline page, where the alert would make no sense. */
  private explainEmptyForm(): void {
    if (!this.owesAlert || !this.router.url.includes('passport-form')) return;
    // A lost network closes the alert, so that only the button counts as read.
    const handler = () => void (this.owesAlert = false);
    void this.popups.showAlert({
      message: this.labels.text('passportForm.notExtracted'),
      buttons: [{ text: this.labels.text('passportForm.addDetails'), main: true, handler }],
    });
  }
}
