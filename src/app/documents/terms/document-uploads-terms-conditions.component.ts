import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import type { Routes } from '@angular/router';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { AGREED, type Agreement } from '@app/core/flows/legal/agreement';
import { DocumentsGate } from '@app/core/flows/legal/documents-gate';
import { LegalPage } from '@app/core/flows/legal/legal-page';
import { PrivacyTermsService } from '@app/core/flows/legal/privacy-terms.service';
import { injectClose, Popups } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';

/** The terms for uploading documents: shown as a popup before the documents open, and as a page with its own URL. */
@Component({
  selector: 'app-document-uploads-terms-conditions',
  imports: [LegalPage, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-legal-page
      art="folder"
      idPrefix="dmsPrivacyPopup"
      [title]="'privacyPolicy.privacyPopupTitle' | translate"
      [texts]="[termspolicy()]"
      [consent]="true"
      [canAgree]="!!termspolicy()"
      [failed]="failed()"
      (retried)="load()"
      (closed)="leave(false)"
      (declined)="leave(false)"
      (agreed)="agree()"
    />
  `,
})
export class DocumentUploadsTermsConditionsComponent implements OnInit {
  private readonly privacyTermsService = inject(PrivacyTermsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly popups = inject(Popups);
  readonly closeWith = injectClose<Agreement>();
  private readonly gate = inject(DocumentsGate);

  protected readonly termspolicy = signal<string | undefined>(undefined);
  protected readonly failed = signal(false);

  async ngOnInit(): Promise<void> {
    await this.load();
  }

  protected async load(): Promise<void> {
    this.failed.set(false);
    const ids = this.getUDIDService.camelIds();
    try {
      const answer = await answerOf(this.privacyTermsService.uploadDocumentPolicyAPI(ids));
      this.termspolicy.set(answer.documentTermsAndPolicy);
    } catch (error) {
      reportFailure('Loading the document terms', error);
    }
    this.failed.set(!this.termspolicy());
  }

  protected readonly agree = oneAtATime(async () => {
    const acceptance = {
      ...this.getUDIDService.camelIds(),
      student: {
        studyRelatedUvoInfo: {
          documentTcAcceptance: 'yes' as const,
          documentTcVersion: local.get('docVersion'),
          documentTcAcceptedOn: new Date().toISOString(),
        },
      },
    };
    // Not awaited: if it fails, the student is asked again next time.
    this.privacyTermsService.uploadDocumentPolicyVersionAPI(acceptance).subscribe({
      next: () => local.remove('docVersion'),
      error: (error: unknown) => reportFailure('Saving the consent', error),
    });
    await this.leave(true);
  });

  protected async leave(agreed: boolean): Promise<void> {
    if (await this.popups.isModalOpen()) await this.closeWith(agreed ? AGREED : undefined);
    else await this.gate.leaveTerms(agreed);
  }
}

export const DocumentTermsModule: Routes = [{ path: '', component: DocumentUploadsTermsConditionsComponent }];
