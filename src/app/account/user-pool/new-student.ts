import { inject, Injectable } from '@angular/core';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import type { SignUpConsent } from '@app/core/api/account/student-registration';
import { OnboardingAnswers } from '@app/core/api/onboarding/onboarding-answers';
import { UiUtilService } from '@app/core/ui-util.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { IdentityClient, type PoolUser } from '@app/platform/identity/identity-client';
import type { HasLeft } from '../page-overlay';
import { PoolFailures } from './pool-failures';
import { PoolSignUp } from './pool-sign-up';
import { SignedInStudent } from './signed-in-student';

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

  /** Null on failure. `pageName` is the page name for the firewall popup. */
  async signIn(
    username: string,
    password: string,
    pageName: string,
    hasLeft: HasLeft,
  ): Promise<PoolUser | null> {
    try {
      return await this.identity.signIn(username, password, hasLeft);
    } catch (error) {
      const failure = (await hasLeft()) ? null : await this.failures.explain(error, pageName);
      if (failure) void this.uiUtil.showToast(failure.message);
      return null;
    }
  }

  /** Finds or creates the student record and returns its id. Null on failure: the sign-up can be tried again. */
  async record(
    user: PoolUser,
    email: string,
    mobile: string,
    consent: SignUpConsent,
    hasLeft: HasLeft,
  ): Promise<string | null> {
    try {
      const cognitoId = user.attributes['sub'] ?? '';
      const studentId = await this.signUpService.getCustomerBFF(email, mobile, cognitoId, consent);
      if (await hasLeft()) return null;
      this.poolSignUp.finish(email);
      await this.signedIn.keep(user, studentId);
      await this.onboardingAnswers.keep();
      return studentId;
    } catch (error) {
      reportFailure('Finding or creating the student record', error);
      if (!(await hasLeft())) void this.uiUtil.showToastbyKey('commonPage.wentWrong');
      return null;
    }
  }
}
