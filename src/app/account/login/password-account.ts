import { inject, Injectable } from '@angular/core';
import { oneTimePassword, userNameOf } from '@app/core/student/identity/user-name';
import { UiUtilService } from '@app/core/ui-util.service';
import { IdentityClient, PoolError } from '@app/platform/identity/identity-client';
import type { HasLeft } from '../page-overlay';
import { PoolFailures } from '../user-pool/pool-failures';
import { PoolSignUp } from '../user-pool/pool-sign-up';

const TOO_MANY_CODES = 'Sorry! Resend request can be made maximum 4 times only.';

const isNetworkError = (error: unknown) => error instanceof PoolError && error.code === 'NetworkError';

/** Gives a student who used to sign in through a social provider an account with a password. */
@Injectable({ providedIn: 'root' })
export class PasswordAccount {
  private readonly identity = inject(IdentityClient);
  private readonly poolSignUp = inject(PoolSignUp);
  private readonly failures = inject(PoolFailures);
  private readonly uiUtil = inject(UiUtilService);

  /**
   * Creates the account, once, and has the pool e-mail a code with which the student sets the password. False: the
   * network has failed, and there may be no code.
   */
  async prepare(email: string, hasLeft: HasLeft): Promise<boolean> {
    this.identity.forgetSession();
    try {
      const username = await userNameOf(email);
      await this.poolSignUp.create({ email, username, password: oneTimePassword() });
    } catch (error) {
      const failure = (await hasLeft()) ? null : await this.failures.explain(error, 'loginPage');
      if (failure?.name !== 'UsernameExistsException') {
        if (failure) void this.uiUtil.showToast(failure.message);
        return !isNetworkError(error);
      }
    }
    try {
      await this.identity.forgotPassword(email);
      return true;
    } catch (error) {
      await this.explain(error, 'loginPage', hasLeft);
      return !isNetworkError(error);
    }
  }

  async resendCode(email: string, hasLeft: HasLeft): Promise<void> {
    try {
      await this.identity.forgotPassword(email);
      if (!(await hasLeft()))
        void this.uiUtil.showToast('OTP successfully sent to your email, Please check.');
    } catch (error) {
      const isMissing = error instanceof PoolError && error.code === 'UserNotFoundException';
      // The account could not be created when the page opened.
      if (isMissing && !(await hasLeft())) await this.prepare(email, hasLeft);
      else await this.explain(error, 'forgetPassword', hasLeft);
    }
  }

  private async explain(error: unknown, pageName: string, hasLeft: HasLeft): Promise<void> {
    const failure = (await hasLeft()) ? null : await this.failures.explain(error, pageName);
    if (!failure) return;
    const isLimit = ['LimitExceededException', 'TooManyRequestsException'].includes(failure.name);
    void this.uiUtil.showToast(isLimit ? TOO_MANY_CODES : failure.message);
  }
}
