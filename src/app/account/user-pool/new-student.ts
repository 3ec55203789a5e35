import { inject, Injectable } from '@angular/core';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import type { SignUpConsent } from '@app/core/api/account/student-registration';
import { OnboardingAnswers } from '@app/core/api/onboarding/onboarding-answers';
import { Labels } from '@app/core/base/labels/labels';
import { UiUtilService } from '@app/core/ui-util.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { IdentityClient } from '@app/platform/identity/identity-client';
import type { HasLeft } from '../page-overlay';
import { PoolFailures } from './pool-failures';
import { PoolSignUp } from './pool-sign-up';
import { type Account, SignedInStudent } from './signed-in-student';

/** The steps after a new user pool account is created. Each shows its own errors, unless the student has left. */
@Injectable({ providedIn: 'root' })
export class NewStudent {
  private readonly identity = inject(IdentityClient);
  private readonly signedIn = inject(SignedInStudent);
  private readonly signUpService = inject(SignUpService);
  private readonly onboardingAnswers = inject(OnboardingAnswers);
  private readonly poolSignUp = inject(PoolSignUp);
  private readonly failures = inject(PoolFailures);
  private readonly uiUtil = inject(UiUtilService);
  private readonly labels = inject(Labels);

  /** Null on failure. `pageName` is the page name for the firewall popup. */
  async signIn(
    username: string,
    password: string,
    pageName: string,
    hasLeft: HasLeft,
  ): Promise<Account | null> {
    try {
      const user = await this.identity.signIn(username, password);
      return (await hasLeft()) ? null : await this.signedIn.keep(user);
    } catch (error) {
      if (await hasLeft()) return null;
      const failure = await this.failures.explain(error, pageName);
      if (failure) void this.uiUtil.showToast(failure.message);
      return null;
    }
  }

  /** Finds or creates the student record and returns its id. Null on failure: the sign-up can be tried again. */
  async record({ email, sub }: Account, mobile: string, consent: SignUpConsent): Promise<string | null> {
    try {
      const studentId = await this.signUpService.getCustomerBFF(email, mobile, sub, consent);
      if (!studentId) return null;
      this.poolSignUp.finish();
      await this.onboardingAnswers.keep();
      return studentId;
    } catch (error) {
      reportFailure('Looking up the e-mail', error);
      void this.uiUtil.showToast(this.labels.text('commonPage.wentWrong'));
      return null;
    }
  }
}
