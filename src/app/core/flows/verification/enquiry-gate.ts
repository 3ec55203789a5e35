import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { type EnquirySource, openEnquiry } from './open-enquiry';
import { VerificationChecks } from './verification-checks';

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
  private readonly router = inject(Router);

  async enter({ pageName, fromPageName, pageType }: EnquiryOpener): Promise<void> {
    const result = await this.checks.checkPhoneOrEmail(pageName);
    if (result === 'emailNotVerified') return;
    const MobileAlone = result === 'dismissTrue' ? 'EmailMobile' : 'MobileAlone';
    await openEnquiry(this.router, fromPageName, { queryParams: { MobileAlone, pageType } });
  }
}
