/*
 * Takes one submitted sign-up form through to the welcome page. `attempt` first tries a password
 * sign-in to tell a new e-mail from a known one, then has the pool account created, signs the
 * student in and creates the student record. These steps run strictly in turn, and the first that
 * doesn't succeed ends the attempt. The caller's `hasLeft` is asked again after slow steps, so
 * that a student who has gone elsewhere isn't pulled to the welcome page.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { SignUpConsent } from '@app/core/api/account/student-registration';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService, type Tracked } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { AdjustTokens } from '@app/core/tracking/attribution/adjust-tokens';
import { keepEmail } from '@app/core/student/identity/student-id';
import { userNameOf } from '@app/core/student/identity/user-name';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { UiUtilService } from '@app/core/ui-util.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { IdentityClient, type Session } from '@app/platform/identity/identity-client';
import { NewStudent } from '../user-pool/new-student';
import type { HasLeft } from '../page-overlay';
import { PoolFailures } from '../user-pool/pool-failures';
import { PoolSignUp } from '../user-pool/pool-sign-up';
import { SignedInStudent } from '../user-pool/signed-in-student';

const { screen, event_name, category, label, uxCamScreen } = AnalyticsConstants;
/**
 * The parameter has a capital letter because the shorthand property turns its name into the key
 * `Label` of the event.
 */
const about = (Label: string) => ({ Category: category.signUp, Label, pageName: screen.signup });
/**
 * Shared by the event for the new pool account and the one for the finished sign-up.
 */
const signUpMethod: Pick<Tracked, 'uxcamScreen' | 'uxcam'> = {
  uxcamScreen: uxCamScreen.signUp,
  uxcam: [UxCamEvents.signup_method, { medium: 'EMAIL' }],
};

/** The page name for the firewall popup. */
const PAGE = 'createAccount';

export interface SignUpAttempt {
  /** In lower case. */
  email: string;
  password: string;
  /**
   * The version is left out because `enter` reads it from storage just before it creates the
   * record.
   */
  consent: Omit<SignUpConsent, 'termsVersion'>;
  hasLeft: HasLeft;
}

/**
 * "failed" also covers a student who left midway, even if the account or the record exists by
 * then.
 */
type Outcome = 'known' | 'done' | 'failed';

/** Creates the user pool account and the student record, then opens the onboarding welcome. */
@Injectable({ providedIn: 'root' })
export class SignUp {
  private readonly identity = inject(IdentityClient);
  private readonly poolSignUp = inject(PoolSignUp);
  private readonly failures = inject(PoolFailures);
  private readonly newStudent = inject(NewStudent);
  private readonly signedIn = inject(SignedInStudent);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);

  /**
   * Resolves with "known" when the e-mail has an account. Any other failure has already been shown; the next attempt
   * goes on from there.
   */
  async attempt(attempt: SignUpAttempt): Promise<Outcome> {
    // Runs before the first request, so the e-mail is kept whatever the outcome.
    keepEmail(attempt.email);
    const found = await this.probe(attempt);
    // "known" and "failed" are final and go to the caller unchanged; only "new" continues.
    if (found !== 'new') return found;
    // The short circuit matters: `enter` signs in to the account that `register` has to provide
    // first.
    if (!(await this.register(attempt)) || !(await this.enter(attempt))) return 'failed';
    if (await attempt.hasLeft()) return 'failed';
    await this.router.navigateByUrl('/on-boarding-welcome');
    return 'done';
  }

  /** Signing in with what was typed shows whether the e-mail has an account. */
  private async probe({ email, password, hasLeft }: SignUpAttempt): Promise<'known' | 'new' | 'failed'> {
    let session: Session;
    try {
      session = await this.identity.checkPassword(email, password);
    } catch (error) {
      // Asked before `explain`, which gets the page name for a popup that would otherwise open
      // over another page.
      if (await hasLeft()) return 'failed';
      const failure = await this.failures.explain(error, PAGE);
      if (!failure) return 'failed';
      if (failure.name === 'UserNotFoundException') return 'new';
      // Both errors mean that the e-mail has an account: one that was never confirmed, or one with
      // a different password.
      if (['UserNotConfirmedException', 'NotAuthorizedException'].includes(failure.name)) return 'known';
      void this.uiUtil.showToast(JSON.stringify(failure.message));
      this.reportFailure(failure.message);
      return 'failed';
    }
    if (await hasLeft()) return 'failed';
    // The account of an unfinished sign-up is the student's own, not one that they have forgotten.
    if (this.poolSignUp.isUnfinished(email)) return 'new';
    // The password was right, so the probe has opened a real session. It is ended before the
    // student is told that the account exists. If that fails, it is only reported and the answer
    // stays "known".
    await this.identity
      .endEverywhere(session)
      .catch((error: unknown) => reportFailure('Signing out of the user pool', error));
    return (await hasLeft()) ? 'failed' : 'known';
  }

  private async register({ email, password, hasLeft }: SignUpAttempt): Promise<boolean> {
    try {
      const clean = await this.poolSignUp.create({ email, username: await userNameOf(email), password });
      // The event depends on the flag from `create`, but the sign-up goes on either way.
      if (clean)
        this.analytics.track({ firebase: [event_name.signUpEmail, about(label.signUp)], ...signUpMethod });
      // False here doesn't undo the account. On a later attempt with the same password, `probe`
      // signs in, finds the sign-up unfinished and answers "new", so the student gets back to this
      // step.
      return !(await hasLeft());
    } catch (error) {
      if (await hasLeft()) return false;
      const failure = await this.failures.explain(error, PAGE);
      if (!failure) return false;
      void this.uiUtil.showToast(failure.message);
      this.reportFailure(failure.message);
      return false;
    }
  }

  /** Signs the new student in and creates the record, without which no page opens. */
  private async enter({ email, password, consent, hasLeft }: SignUpAttempt): Promise<boolean> {
    // `record` below needs this user, so without one nothing is created.
    const user = await this.newStudent.signIn(email, password, PAGE, hasLeft);
    if (!user) return false;
    const agreed = { ...consent, termsVersion: await this.storage.get('termsVersion') };
    const studentId = await this.newStudent.record(user, email, '', agreed, hasLeft);
    if (!studentId) return false;
    // Reached only with a student ID, so neither the kept login nor the success event can come
    // from a half-finished sign-up.
    await this.signedIn.keepPasswordLogin();
    this.reportSignedUp(studentId);
    this.signedIn.introduce();
    return true;
  }

  private reportSignedUp(studentId: string): void {
    this.analytics.track({
      clickStream: [{ signupMethod: 'Email' }, screen.signup, ClickStreamEventTypes.UVOAccount_SignedUp],
      ...signUpMethod,
      firebase: [event_name.signUpEmail, about(label.signUp)],
      attribution: AdjustTokens.sign_up,
    });
    this.analytics.uxCamUserProperty('Sign Up', studentId);
  }

  /**
   * Sends the failure to analytics. The imported function of the same name is a different one,
   * called without `this`, so the prefix decides where a report goes.
   */
  private reportFailure(signupFailureReason: string): void {
    this.analytics.track({
      firebase: [event_name.signUpFailureEmail, about(label.signUpAuthFailure)],
      clickStream: [
        { signupMethod: 'Email', signupFailureReason },
        screen.signup,
        ClickStreamEventTypes.UVOAccount_SignUp_Failed,
      ],
    });
  }
}
