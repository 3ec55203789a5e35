import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { studentRegistration } from '@app/core/api/account/student-registration';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { AdjustTokens } from '@app/core/tracking/attribution/adjust-tokens';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { dropForeignStudentId, keepStudentId } from '@app/core/student/identity/student-id';
import { noPreferences } from '@app/core/student/preferences/study-preferences';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { UiUtilService } from '@app/core/ui-util.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { IdentityClient, type PoolUser } from '@app/platform/identity/identity-client';
import { PoolFailures } from '../pieces/pool-failures';
import { SignedInStudent } from '../pieces/signed-in-student';

const { screen, event_name, category, label, uxCamScreen } = AnalyticsConstants;
const about = (Label: string) => ({ Category: category.signIn, Label, pageName: screen.signIn });

/** What the sign-in screen shows after an attempt; "done" means that it has navigated away. */
export type SignInOutcome = 'done' | 'wrong password' | 'unknown e-mail' | 'failed';

interface SignInAttempt {
  email: string;
  password: string;
  /** The student has never used the app: the onboarding welcome follows in place of the home page. */
  firstVisit: boolean;
  /** The page name for the attempt's click-stream events. */
  pageName: string;
}

/** Signs in to the user pool, finds or creates the student record and opens the first page. */
@Injectable({ providedIn: 'root' })
export class SignIn {
  private readonly identity = inject(IdentityClient);
  private readonly signUpService = inject(SignUpService);
  private readonly analytics = inject(AnalyticsService);
  private readonly adjustService = inject(AdjustService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly storage = inject(KeyValueStorage);
  private readonly router = inject(Router);
  private readonly failures = inject(PoolFailures);
  private readonly signedIn = inject(SignedInStudent);

  async attempt({ email, password, firstVisit, pageName }: SignInAttempt): Promise<SignInOutcome> {
    dropForeignStudentId(email);
    void this.uiUtil.showLoader();
    let user: PoolUser;
    try {
      user = await this.identity.signIn(email, password);
    } catch (error) {
      await this.uiUtil.hideLoader();
      return this.explain(error);
    }
    this.reportSignedIn(email, pageName);
    const { sub } = await this.signedIn.keep(user);
    await this.signedIn.keepPasswordLogin();
    // Requested early when the record is known: the first page depends on these flags.
    void this.analytics.getFunctionalUserAttributes();
    try {
      await this.findStudent(email, sub);
    } catch (error) {
      // Signed in to the pool, but without a student record there is no page to show: the next attempt goes on here.
      await this.uiUtil.hideLoader();
      reportFailure('Finding or creating the student record', error);
      await this.uiUtil.showToastbyKey('commonPage.wentWrong');
      return 'failed';
    }
    if (!firstVisit) await this.loadPreferences();
    await this.uiUtil.hideLoader();
    this.signedIn.introduce(email);
    if (firstVisit) await this.router.navigateByUrl('/on-boarding-welcome');
    else {
      this.adjustService.adjustEventTracking(AdjustTokens.sign_in);
      await this.adjustService.homeNavigation();
    }
    return 'done';
  }

  private async findStudent(email: string, sub: string): Promise<void> {
    const { device_uuid } = this.getUDIDService.getUuids();
    const { studentUUID } = await answerOf(this.signUpService.getStudentUdid(email, sub, device_uuid, ''));
    const id = studentUUID || (await this.createStudent(email));
    if (isBlankOrNull(id)) throw new ExpectedFailure('The response has no student id');
    keepStudentId(id, email);
    this.analytics.xtrempushSetUser(id);
    this.analytics.uxCamUserProperty('student_uuid', id);
  }

  private async createStudent(email: string): Promise<string> {
    const { student_uuid, device_uuid, cognito_uuid } = this.getUDIDService.getUuids();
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

  private async loadPreferences(): Promise<void> {
    try {
      const answer = await answerOf(this.signUpService.getUserPreferences(this.getUDIDService.snakeIds()));
      const stored = answer.message === 'success' ? answer.user_preferences : undefined;
      // The backend may leave out a list in which the student has chosen nothing.
      await this.storage.set('UserPreferences', { ...noPreferences(), ...stored });
      await this.storage.remove('preferencesUnread');
    } catch (error) {
      reportFailure('Loading the study preferences', error);
      await this.storage.set('UserPreferences', noPreferences());
      await this.storage.set('preferencesUnread', true);
    }
    this.analytics.logEvent(event_name.signinEmail, about(label.signin));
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
      await this.uiUtil.showToast(text);
    } else this.reportFailure(failure.message);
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
