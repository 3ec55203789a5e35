import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { SignUpService } from '../../api/account/sign-up.service';
import { DiscoverPageService } from '../../api/discover/discover-page.service';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { Labels } from '../../base/labels/labels';
import { SharedOverlay } from '../../base/overlay/loading-overlay';
import { Popups } from '../../base/overlay/popups';
import { LONG_TOAST_MS, Toasts } from '../../base/overlay/toasts';
import { screens } from '../screens';
import { withSecondTry } from '../../base/async/second-try';
import { local } from '../../base/storage/text-store';
import { isBlankOrNull } from '../../base/validation/blank';
import { answerOf } from '../../base/http/answer-of';
import { reportFailure } from '../../base/diagnostics/report-failure';
import { watchPage } from '../../base/page-visits/watch-page';

/** What the verification popup closes with once the e-mail is verified. */
export const VERIFIED_IN_POPUP = 'emailVerifiedfrompopup';

/** Pages that only verify the e-mail: there the popup ends with a congratulation. */
const CONGRATULATED: Record<string, 'home' | 'user-profile'> = {
  'home-popup': 'home',
  'user-profile': 'user-profile',
};

/** The result of a check. Callers go on after "verified", and after "dismissTrue", which means just verified. */
export type VerificationResult = 'verified' | 'dismissTrue' | 'emailNotVerified';

/** Ensures that the student can be reached before they expect a reply: by e-mail or, in some flows, by phone. */
@Injectable({ providedIn: 'root' })
export class VerificationChecks {
  private readonly identity = inject(IdentityClient);
  private readonly signUpService = inject(SignUpService);
  private readonly discoverPageService = inject(DiscoverPageService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly popups = inject(Popups);
  private readonly overlay = inject(SharedOverlay);
  private readonly toasts = inject(Toasts);
  private readonly labels = inject(Labels);
  private readonly router = inject(Router);

  /** Rejects when the request fails. */
  async isEmailVerified(): Promise<boolean> {
    if (local.get('email_verification') === 'off') return true;
    const { email, cognito_uuid, device_uuid } = this.getUDIDService.getUuids();
    const { result } = await withSecondTry(() =>
      answerOf(this.signUpService.getStudentUdid(email, cognito_uuid, device_uuid, '')),
    );
    // The backend sends an empty object for a student that it does not know yet.
    return !isBlankOrNull(result) && result.studentBaseInfo.primaryEmailVerified;
  }

  /**
   * One of the two is enough. For a student who leaves during the check, or after a failure, which they are told of,
   * it ends like one without verification: the caller does nothing more.
   */
  async checkPhoneOrEmail(pageName: string): Promise<VerificationResult> {
    const hasLeft = watchPage(this.router);
    try {
      const [{ attributes }, emailVerified] = await this.overlay.during(() =>
        Promise.all([this.identity.currentUser(), this.isEmailVerified()]),
      );
      if (await hasLeft()) return 'emailNotVerified';
      if (attributes['phone_number_verified'] === 'true' || emailVerified) return 'verified';
    } catch (error) {
      reportFailure('Checking phone and e-mail verification', error);
      if (!(await hasLeft()))
        void this.toasts.show(this.labels.text('commonPage.wentWrong'), 'bottom', '', LONG_TOAST_MS);
      return 'emailNotVerified';
    }
    return this.askToVerify(pageName);
  }

  /** Sends the student a link and waits in a popup until it is used, or the student gives up. */
  async askToVerify(pageName: string): Promise<Exclude<VerificationResult, 'verified'>> {
    this.sendLink();
    const { EmailVerifyOnboardComponent } = await import('./email-verify-onboard.component');
    const result = await this.popups.openModal(EmailVerifyOnboardComponent, {
      label: 'Verify your email address',
      inputs: { pageName },
      backdropDismiss: false,
    });
    if (result !== VERIFIED_IN_POPUP) return 'emailNotVerified';
    // Opens before the caller continues, or it would cover the caller's next popup.
    const congratulated = CONGRATULATED[pageName];
    if (congratulated) await this.congratulate(congratulated);
    return 'dismissTrue';
  }

  /** Offers to send the link. Resolves once the offer is open. */
  async invite(): Promise<void> {
    const { EmailVerificationComponent } = await import('./email-verification.component');
    await this.popups.showModal(EmailVerificationComponent, {
      label: 'Verify your email',
      cssClass: 'emailVerificationModal',
      backdropDismiss: false,
    });
  }

  /** Tells a student who verified the e-mail without another reason what the benefit is. */
  async congratulate(pageName: 'home' | 'user-profile'): Promise<void> {
    await this.popups.showModal(await screens.phoneCode(), {
      label: 'Congratulations',
      inputs: { pageName },
      hidesBell: true,
    });
  }

  /** A failure is not shown: the student can ask for another link. */
  sendLink(): void {
    const { email, student_uuid } = this.getUDIDService.getUuids();
    this.discoverPageService
      .sendVerificationLinkEndPoint({ primaryEmail: email, studentUuid: student_uuid })
      .subscribe({ error: (error: unknown) => reportFailure('Sending the verification link', error) });
  }
}
