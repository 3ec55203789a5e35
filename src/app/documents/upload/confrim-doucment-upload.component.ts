import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { local } from '@app/core/base/storage/text-store';
import { ValidService } from '@app/core/base/validation/valid.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { ErrorLine } from '@app/ui/error-line';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { ConfirmedPassport } from '@wire/documents';
import { DocumentAnalytics, NO_FILES, SCREEN_NAME } from '../state/document-analytics';
import { DocumentNavigation } from '../state/document-navigation';
import { OpenDocument } from '../state/open-document';
import { PickedDocuments } from '../state/picked-documents';
import { DocumentUploadService } from './document-upload.service';
import { type ResultKind, UploadResult } from './upload-result';
import { UploadSplash } from './upload-splash';

const MAX_NOTE_LENGTH = 250;

/** The note for the counsellor. "Confirm" uploads the files, or sends the details of a passport that is already up. */
@Component({
  selector: 'app-confrim-doucment-upload',
  imports: [
    ErrorLine,
    IonButton,
    IonContent,
    IonFooter,
    PopupHeader,
    ReactiveFormsModule,
    TranslatePipe,
    UploadResult,
    UploadSplash,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './confrim-doucment-upload.component.html',
  styles: `
    .uvo-form {
      gap: var(--uvo-space-2);
    }
    label {
      font: var(--uvo-text-card);
    }
    small {
      align-self: end;
      font: var(--uvo-text-small);
      color: var(--uvo-ink-2);
    }
  `,
})
export class ConfrimDoucmentUploadComponent {
  protected readonly navigation = inject(DocumentNavigation);
  private readonly uploadService = inject(DocumentUploadService);
  private readonly openDocument = inject(OpenDocument);
  private readonly analytics = inject(DocumentAnalytics);
  private readonly uiUtil = inject(UiUtilService);
  private readonly picked = inject(PickedDocuments);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly maxLength = MAX_NOTE_LENGTH;
  protected readonly yourComments = new FormControl(this.picked.note, {
    nonNullable: true,
    validators: [
      Validators.maxLength(MAX_NOTE_LENGTH),
      inject(ValidService).specialCharactersinStringExceptDotComma,
    ],
  });
  protected readonly note = toSignal(this.yourComments.valueChanges, {
    initialValue: this.yourComments.value,
  });
  protected readonly running = this.uploadService.current;
  protected readonly result = signal<ResultKind | null>(null);

  constructor() {
    // Android's Back button takes it for the success screen. A student may have left that of another document by a tab.
    local.remove('uploadSuccess');
    if (this.running()) void this.confirmUpload();
    this.yourComments.valueChanges.pipe(takeUntilDestroyed()).subscribe((note) => (this.picked.note = note));
  }

  protected readonly confirmUpload = oneAtATime(async () => {
    if (this.yourComments.invalid || this.result()) return;
    const passport = this.openDocument.passportForm();
    await (passport ? this.confirmPassport(passport) : this.upload());
  });

  protected readonly navigateToDocListPage = oneAtATime(() => {
    this.analytics.clicked('Done', SCREEN_NAME, NO_FILES);
    return this.navigation.finishUpload();
  });

  private async upload(): Promise<void> {
    if (await this.uploadService.initiateUploadDocuments(this.note())) this.show('uploaded');
  }

  private show(result: ResultKind): void {
    if (this.destroyRef.destroyed) return;
    local.set('uploadSuccess', 'inUploadSuccessScreen');
    this.result.set(result);
  }

  private async confirmPassport(passport: ConfirmedPassport): Promise<void> {
    void this.uiUtil.showLoader();
    try {
      const { message } =
        (await answerOf(this.uploadService.upDatePassportDetails(passport, this.note()))) ?? {};
      const isTooLate =
        message?.message === 'Counsellor already updated the details' || message?.status === 400;
      this.openDocument.setUnconfirmed(null);
      this.openDocument.changedDetails.clear();
      this.show(isTooLate ? 'received' : 'uploaded');
    } catch (error) {
      reportFailure('Confirming the passport', error);
      void this.uiUtil.showToastbyKey('commonPage.wentWrong');
    } finally {
      await this.uiUtil.hideLoader();
    }
  }
}
