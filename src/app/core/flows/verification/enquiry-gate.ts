import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Labels } from '../../base/labels/labels';
import { SharedOverlay } from '../../base/overlay/loading-overlay';
import { Toasts } from '../../base/overlay/toasts';
import { type EnquirySource, openEnquiry } from './open-enquiry';
import { VerificationChecks } from './verification-checks';
import { reportFailure } from '../../base/diagnostics/report-failure';
import { watchPage } from '../../base/routing/watch-page';

/** Where the enquiry form is opened from, under the name that each consumer expects. */
interface EnquiryOpener {
  /** For the verification popup. */
  pageName: string;
  /** For the form's analytics and its thank-you text. */
  fromPageName: EnquirySource;
  /** For the form itself. */
  pageType: string;
}

/** Opens the enquiry form for students whom a counsellor can reach. */
@Injectable({ providedIn: 'root' })
export class EnquiryGate {
  private readonly checks = inject(VerificationChecks);
  private readonly overlay = inject(SharedOverlay);
  private readonly toasts = inject(Toasts);
  private readonly labels = inject(Labels);
  private readonly router = inject(Router);

  /** Does not navigate if the student verifies nothing, or if the check fails. */
  async enter({ pageName, fromPageName, pageType }: EnquiryOpener): Promise<void> {
    const hasLeft = watchPage(this.router);
    try {
      // Without the overlay, a slow response would open the form over whatever the student has opened meanwhile.
      const result = await this.overlay.during(() => this.checks.checkPhoneOrEmail(pageName));
      if (result === 'emailNotVerified' || (await hasLeft())) return;
      const MobileAlone = result === 'dismissTrue' ? 'EmailMobile' : 'MobileAlone';
      await openEnquiry(this.router, fromPageName, { queryParams: { MobileAlone, pageType } });
    } catch (error) {
      reportFailure('Checking phone and e-mail verification', error);
      void this.toasts.show(this.labels.text('commonPage.wentWrong'));
    }
  }
}
