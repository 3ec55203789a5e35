/*
 * Confirms a sign-up with the code a student typed, then either signs the student in and opens the
 * home page or sends them to the start page to sign in by hand. The caller learns only whether the
 * code was wrong, so that it can mark its field; other endings are dealt with here and come back
 * as 'over'. The caller also passes in hasLeft, which is asked after the pool has answered, so
 * that a student who has gone is not shown messages or moved to another page. Sending another code
 * is a separate path that changes nothing in this class.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UiUtilService } from '@app/core/ui-util.service';
import { paths } from '@app/core/base/routing/paths';
import type { PoolError } from '@app/platform/identity/identity-client';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { NewStudent } from '../user-pool/new-student';
import type { HasLeft } from '../page-overlay';
import { PoolFailures } from '../user-pool/pool-failures';
import { isFollowUpFailure } from '../user-pool/pool-sign-up';
import { SignedInStudent } from '../user-pool/signed-in-student';

const { screen, event_name, category, label } = AnalyticsConstants;
/**
 * The capital in Label matters, because the shorthand property makes the parameter's name the key
 * that is sent with the event.
 */
const about = (Label: string) => ({ Category: category.signUp, Label, pageName: screen.signup });

/** The page name for the firewall popup. */
const PAGE = 'verifyCode';

export interface CodeCheckDetails {
  /** Where the code was sent. */
  indicator?: 'email' | 'mobile_no';
  /** The user pool's name for the account. */
  username?: string;
  mobileNo?: string;
  password?: string;
  /** "no": the student signs in by hand after the confirmation. */
  isConfirm?: string;
}

const VERIFIED = {
  email: ClickStreamEventTypes.Email_Verified,
  mobile_no: ClickStreamEventTypes.Phone_Verified,
};

/** Confirms a sign-up at the user pool and signs the student in. */
@Injectable({ providedIn: 'root' })
export class CodeCheck {
  private readonly identity = inject(IdentityClient);
  private readonly failures = inject(PoolFailures);
  private readonly newStudent = inject(NewStudent);
  private readonly signedIn = inject(SignedInStudent);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly router = inject(Router);

  reportAttempt(): void {
    this.analytics.logEvent(event_name.otpVerification, about(label.signUp));
  }

  /** Shows every failure itself, except a wrong code. */
  async confirm(details: CodeCheckDetails, code: string, hasLeft: HasLeft): Promise<'wrong code' | 'over'> {
    // Turns false when the pool throws an error that counts as a follow-up failure. The account is
    // then treated as verified, but the sign-up event is not logged, and the student is signed in
    // here even if isConfirm is "no".
    let isClean = true;
    try {
      await this.identity.confirmSignUp(details.username ?? '', code);
    } catch (error) {
      // Asked before explain, which shows a toast and may navigate.
      if (await hasLeft()) return 'over';
      if (!isFollowUpFailure(error)) return this.explain(error);
      isClean = false;
    }
    this.reportVerified(details);
    // The verification has been reported by now, since it holds whether or not the student is
    // still on the page. Only the steps that move the student on depend on this answer.
    if (await hasLeft()) return 'over';
    if (isClean && details.isConfirm === 'no') await this.leave('Verified successfully.Please try login');
    else if ((await this.enter(details, hasLeft)) && isClean)
      this.analytics.logEvent(event_name.signUpEmail, about(label.signUp));
    return 'over';
  }

  /** Resolves with whether another code was sent. */
  async resend({ username = '' }: CodeCheckDetails, hasLeft: HasLeft): Promise<boolean> {
    try {
      await this.identity.resendSignUp(username);
      void this.uiUtil.showToast('Verification code resent successfully');
      return true;
    } catch (error) {
      // The error is looked up only while the student is still here. A null failure, from either
      // branch, means that no toast is shown.
      const failure = (await hasLeft()) ? null : await this.failures.explain(error, PAGE);
      if (failure) void this.uiUtil.showToast(failure.message);
      return false;
    }
  }

  private async enter(
    { indicator, username, mobileNo, password = '' }: CodeCheckDetails,
    hasLeft: HasLeft,
  ): Promise<boolean> {
    // The channel that received the code decides the sign-in name: 'email' takes username,
    // 'mobile_no' takes mobileNo. Without an indicator the lookup finds nothing and the name
    // becomes an empty string.
    const name = { email: username, mobile_no: mobileNo }[indicator as string] ?? '';
    const user = await this.newStudent.signIn(name, password, PAGE, hasLeft);
    if (!user) return false;
    // Awaited, so the student is kept before the introduction and before the home page opens.
    await this.signedIn.keep(user);
    this.signedIn.introduce();
    await this.router.navigateByUrl(paths.home);
    return true;
  }

  private async explain(error: unknown): Promise<'wrong code' | 'over'> {
    const { code, message } = error as PoolError;
    // An empty code is recognised by the exact text of the message, so that string has to match
    // the pool's wording.
    if (code === 'CodeMismatchException' || message === 'Confirmation code cannot be empty')
      return 'wrong code';
    // The pool's refusal is taken to mean that the account is confirmed already, so the student
    // goes to sign in and no failure is tracked.
    if (code === 'NotAuthorizedException') await this.leave('User already confirmed.please try login');
    else {
      void this.uiUtil.showToast(message);
      this.analytics.track({
        firebase: [event_name.signUpFailureEmail, about(label.signUpAuthFailure)],
        clickStream: [
          { signupMethod: 'Email', signupFailureReason: 'Authentication error' },
          screen.verifyOTP,
          ClickStreamEventTypes.UVOAccount_SignUp_Failed,
        ],
      });
    }
    return 'over';
  }

  private async leave(message: string): Promise<void> {
    void this.uiUtil.showToast(message);
    // Replacing the history entry keeps the back button from returning to the code form.
    await this.router.navigateByUrl('/', { replaceUrl: true });
  }

  private reportVerified({ indicator }: CodeCheckDetails): void {
    // Without an indicator the event type is undefined, and the call is still made.
    const eventType = indicator && VERIFIED[indicator];
    void this.analytics.eventLogInMP({ signupMethod: 'Email' }, screen.verifyOTP, eventType);
  }
}
