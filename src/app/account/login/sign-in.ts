import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { PreferenceLoader } from '@app/core/api/account/preference-loader';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { studentRegistration } from '@app/core/api/account/student-registration';
import { OnboardingAnswers } from '@app/core/api/onboarding/onboarding-answers';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { AdjustTokens } from '@app/core/tracking/attribution/adjust-tokens';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { keepEmail } from '@app/core/student/identity/student-id';
import { QualificationCountry } from '@app/core/student/preferences/qualification-country';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { UiUtilService } from '@app/core/ui-util.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { IdentityClient, type PoolUser } from '@app/platform/identity/identity-client';
import type { HasLeft } from '../page-overlay';
import { PoolFailures } from '../user-pool/pool-failures';
import { SignedInStudent } from '../user-pool/signed-in-student';

const { screen, event_name, category, label, uxCamScreen } = AnalyticsConstants;
const about = (Label: string) => ({ Category: category.signIn, Label, pageName: screen.signIn });

/** What the sign-in screen shows after an attempt; "done" means that the student is signed in. */
export type SignInOutcome = 'done' | 'wrong password' | 'unknown e-mail' | 'failed';

interface SignInAttempt {
  email: string;
  password: string;
  /** The student has never used the app: the onboarding welcome follows in place of the home page. */
  firstVisit: boolean;
  /** The page name for the attempt's click-stream events. */
  pageName: string;
  hasLeft: HasLeft;
}

/** Signs in to the user pool, finds or creates the student record and opens the first page. */
@Injectable({ providedIn: 'root' })
export class SignIn {
  private readonly identity = inject(IdentityClient);
  private readonly signUpService = inject(SignUpService);
  private readonly analytics = inject(AnalyticsService);
  private readonly adjustService = inject(AdjustService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly country = inject(QualificationCountry);
  private readonly preferenceLoader = inject(PreferenceLoader);
  private readonly onboardingAnswers = inject(OnboardingAnswers);
  private readonly uiUtil = inject(UiUtilService);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);
  private readonly failures = inject(PoolFailures);
  private readonly signedIn = inject(SignedInStudent);

  async attempt(attempt: SignInAttempt): Promise<SignInOutcome> {
    keepEmail(attempt.email);
    const outcome = await this.enter(attempt);
    if (outcome !== 'done') return outcome;
    if (attempt.firstVisit) await this.router.navigateByUrl('/on-boarding-welcome');
    else {
      this.adjustService.adjustEventTracking(AdjustTokens.sign_in);
      await this.adjustService.homeNavigation();
    }
    return 'done';
  }

  private async enter({
    email,
    password,
    firstVisit,
    pageName,
    hasLeft,
  }: SignInAttempt): Promise<SignInOutcome> {
    let user: PoolUser | null;
    try {
      user = await this.identity.signIn(email, password, hasLeft);
    } catch (error) {
      return (await hasLeft()) ? 'failed' : this.explain(error);
    }
    if (!user) return 'failed';
    this.reportSignedIn(email, pageName);
    let studentId: string;
    try {
      studentId = await this.findStudent(email, user.attributes['sub'] ?? '');
    } catch (error) {
      // Without a student record there is no page to show.
      reportFailure('Finding or creating the student record', error);
      if (!(await hasLeft())) void this.uiUtil.showToastbyKey('commonPage.wentWrong');
      return 'failed';
    }
    if (await hasLeft()) return 'failed';
    await this.signedIn.keep(user, studentId);
    await this.signedIn.keepPasswordLogin();
    if (firstVisit) await this.onboardingAnswers.keep();
    else {
      // It may be that of somebody who has answered the onboarding questions here and stopped.
      await this.country.forget();
      await this.preferenceLoader.loadForNewSession();
      this.analytics.logEvent(event_name.signinEmail, about(label.signin));
    }
    if (await hasLeft()) return 'failed';
    this.signedIn.introduce();
    return 'done';
  }

  private async findStudent(email: string, sub: string): Promise<string> {
    const { device_uuid } = this.getUDIDService.getUuids();
    const { studentUUID } = await answerOf(this.signUpService.getStudentUdid(email, sub, device_uuid, ''));
    const id = studentUUID || (await this.createStudent(email, sub));
    if (isBlankOrNull(id)) throw new ExpectedFailure('The response has no student id');
    return id;
  }

  private async createStudent(email: string, cognito_uuid: string): Promise<string> {
    const { student_uuid, device_uuid } = this.getUDIDService.getUuids();
    const termsVersion = await this.storage.get('termsVersion');
    const registration = {
      student_uuid,
      cognito_uuid,
      ...studentRegistration({
        email,
        device_uuid,
        consent: { notificationFlag: 'no', contactMeBy: 'Phone,Email', termsFlag: 'yes', termsVersion },
      }),
    };
    return (await answerOf(this.signUpService.studentLogBff(registration))).studentUuid;
  }

  private async explain(error: unknown): Promise<SignInOutcome> {
    const failure = await this.failures.explain(error, 'loginPage');
    if (!failure) return 'failed';
    if (failure.name === 'UserNotFoundException') return 'unknown e-mail';
    if (failure.name === 'NotAuthorizedException' && failure.message === 'Incorrect username or password.') {
      this.analytics.logEvent(event_name.inCorrectPassword, about(label.signinAuthFailure));
      this.reportFailure('Incorrect password');
      return 'wrong password';
    }
    this.analytics.logEvent(event_name.signinFailureEmail, about(label.signinAuthFailure));
    if (failure.name === 'UserNotConfirmedException') {
      const text = "You're almost ready to start enjoying our app, please complete the verification";
      void this.uiUtil.showToast(text);
    } else {
      void this.uiUtil.showToast(failure.message);
      this.reportFailure(failure.message);
    }
    return 'failed';
  }

  private reportSignedIn(email: string, pageName: string): void {
    this.analytics.track({
      uxcamScreen: uxCamScreen.signIn,
      uxcam: [UxCamEvents.signin_method, { medium: '[EMAIL]' }],
      clickStream: [{ signedInMethod: 'Email' }, pageName, ClickStreamEventTypes.UVOAccount_SignedIn],
    });
    this.analytics.xtremePushTag('user.email', email);
  }

  private reportFailure(signinFailureReason: string): void {
    const record = { signedInMethod: 'Email', signinFailureReason };
    void this.analytics.eventLogInMP(record, screen.signIn, ClickStreamEventTypes.UVOAccount_SignIn_Failed);
  }
}
