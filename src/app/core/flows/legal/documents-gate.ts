import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { SharedOverlay } from '../../base/overlay/loading-overlay';
import { Labels } from '../../base/labels/labels';
import { Popups } from '../../base/overlay/popups';
import { Toasts } from '../../base/overlay/toasts';
import { screens } from '../screens';
import { local } from '../../base/storage/text-store';
import { PrivacyTermsService } from './privacy-terms.service';
import { answerOf } from '../../base/http/answer-of';
import { reportFailure } from '../../base/diagnostics/report-failure';
import { paths } from '../../base/routing/paths';
import { watchPage } from '../../base/page-visits/watch-page';

/** Opens the student's documents once the latest terms of their upload are accepted. */
@Injectable({ providedIn: 'root' })
export class DocumentsGate {
  private readonly privacyTermsService = inject(PrivacyTermsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly overlay = inject(SharedOverlay);
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);
  private readonly toasts = inject(Toasts);
  private readonly labels = inject(Labels);

  async enter(): Promise<void> {
    const hasLeft = watchPage(this.router);
    try {
      const ids = this.getUDIDService.camelIds();
      const status = await this.overlay.during(() =>
        answerOf(this.privacyTermsService.uploadDocumentTermsVersionAPI(ids)),
      );
      if (await hasLeft()) return;
      if (status.userDocumentTcAcceptance === 'no') {
        local.set('docVersion', status.latestDocumentTcVersion);
        await this.askForConsent();
      } else await this.openDocuments();
    } catch (error) {
      reportFailure('Checking the document terms', error);
      if (await hasLeft()) return;
      void this.toasts.show(this.labels.text('commonPage.wentWrong'));
      await this.router.navigate([paths.profile], { queryParams: { tabToLoad: 'interests' } });
    }
  }

  /** Resolves once the popup is open; navigation follows when the student has decided. */
  async askForConsent(): Promise<void> {
    const { result } = await this.popups.showModal(await screens.documentTerms(), {
      label: 'Privacy policy',
      hidesBell: true,
    });
    void result.then((agreement) => this.leaveTerms(Boolean(agreement)));
  }

  /** Opens the documents after consent, the home page without it. */
  async leaveTerms(agreed: boolean): Promise<void> {
    if (agreed) await this.openDocuments();
    else await this.router.navigateByUrl(paths.discover, { replaceUrl: true });
  }

  /** Documents belong to the application where the country has one, else to the profile, also without the flags. */
  private async openDocuments(): Promise<boolean> {
    if (local.get('samEnabledCountry') === 'Y') {
      // This flag makes the documents page reload its list.
      local.set('DocDataFlag', 'true');
      const queryParams = { navToDoc: 'documents' };
      return this.router.navigate([paths.applyDocuments], { queryParams });
    }
    return this.router.navigate([paths.profile], { queryParams: { tabToLoad: 'documents' } });
  }
}
