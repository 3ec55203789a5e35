import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { isTouched } from '@app/core/base/forms/validity';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { UiUtilService } from '@app/core/ui-util.service';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { ErrorLine } from '@app/ui/error-line';
import { NextKey } from '@app/ui/next-key.directive';
import { PasswordField } from '@app/ui/password-field';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';
import { emailCheck, emailProblem, storedEmail } from '../fields/email-check';
import { EmailField } from '../fields/email-field';
import { MetBefore } from '../user-pool/met-before';
import { NewPoolPassword } from '../user-pool/new-pool-password';
import { NoSpaces } from '../fields/no-spaces.directive';
import { pageOverlay } from '../page-overlay';
import { PoolCodeField } from '../fields/pool-code-field';
import { PoolFailures } from '../user-pool/pool-failures';
import { TermsFooter } from '../fields/terms-footer';
import { PasswordAccount } from './password-account';
import { SignIn, type SignInOutcome } from './sign-in';

const { screen, event_name, category, label, uxCamScreen } = AnalyticsConstants;

const CODE_ERRORS: { CodeMismatchException: string; [name: string]: string | undefined } = {
  ExpiredCodeException: 'Code expired',
  CodeMismatchException: 'Incorrect code',
};

/** Signs a student in by password, and lets a student with a former social sign-in set one. */
@Component({
  selector: 'app-login',
  imports: [
    PoolCodeField,
    EmailField,
    ErrorLine,
    IonButton,
    IonContent,
    NextKey,
    NoSpaces,
    PasswordField,
    PopupHeader,
    ReactiveFormsModule,
    TermsFooter,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './login.component.html',
})
export class LoginComponent {
  readonly email = input<string>();
  readonly isSocialUser = input<string>();
  /** "no" for a student who has never signed in on the app. */
  readonly mobileLastLoginDate = input<string>();
  readonly loginPopupShowed = input<string>();

  private readonly analytics = inject(AnalyticsService);
  private readonly poolPassword = inject(NewPoolPassword);
  private readonly underOverlay = pageOverlay();
  private readonly uiUtil = inject(UiUtilService);
  private readonly failures = inject(PoolFailures);
  private readonly metBefore = inject(MetBefore);
  private readonly passwordAccount = inject(PasswordAccount);
  private readonly signIn = inject(SignIn);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly form = new FormGroup({
    email: new FormControl(storedEmail(), { nonNullable: true, validators: emailCheck }),
    otp: new FormControl('', { nonNullable: true }),
    password: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });
  /**
   * The e-mail of a student who has never used the app. After a password reset the student returns with only the
   * e-mail; without this they would skip the onboarding welcome, the only place that saves their onboarding answers.
   */
  private newcomer: string | null = null;
  /** The network failed while a former social student's code was requested, so there may be none. */
  private lacksCode = false;
  protected readonly emailFieldError = emailProblem(this.form.controls.email);
  protected readonly formerSocial = signal(false);
  protected readonly submitted = signal(false);
  protected readonly outcome = signal<SignInOutcome | null>(null);
  protected readonly codeError = signal<string | null>(null);
  protected readonly passwordTouched = isTouched(this.form.controls.password);
  protected readonly passwordEmpty = toSignal(
    this.form.controls.password.valueChanges.pipe(map((text) => !text)),
    {
      initialValue: true,
    },
  );

  constructor() {
    this.analytics.track({ screen: [screen.signIn, 'Login'] });
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.outcome.set(null));
    effect(() => {
      const email = this.email();
      const isFormerSocial = this.isSocialUser() === 'true';
      const isNewcomer = this.mobileLastLoginDate() === 'no';
      // Watching the page reads the current navigation, whose end would count as another arrival.
      if (email) untracked(() => void this.arrive(email, isFormerSocial, isNewcomer));
    });
  }

  protected readonly submit = oneAtATime(async () => {
    this.submitted.set(true);
    if (!this.formerSocial()) return this.attempt(screen.signIn);
    if (!(await this.setPassword())) return;
    const parameters = { Category: category.signIn, Label: label.signin, pageName: screen.signIn };
    this.analytics.logEvent(event_name.signinEmail, parameters);
    await this.attempt(screen.signin_social_to_normal);
    // The code is used up and the password set: a second try is a plain sign-in.
    if (this.outcome() !== 'done') this.formerSocial.set(false);
  });

  protected readonly resendCode = oneAtATime(() => {
    this.lacksCode = false;
    return this.passwordAccount.resendCode(this.lowerCaseEmail(), watchPage(this.router, this.destroyRef));
  });

  /** Also when the offline page has closed. */
  ionViewDidEnter(): void {
    if (this.lacksCode) void this.requestCode();
  }

  protected async forgotPassword(): Promise<void> {
    this.analytics.track({
      firebase: [
        event_name.signin_forgotten_password,
        { Category: category.signIn, Label: '', pageName: screen.signIn },
      ],
      uxcamScreen: uxCamScreen.signIn,
      uxcam: UxCamEvents.signin_reset_your_password,
      clickStream: [{}, screen.signIn, ClickStreamEventTypes.OnboardSignInForgotPasswordClicked],
    });
    await this.router.navigate(['/forget-password'], { queryParams: { email: this.lowerCaseEmail() } });
    this.form.controls.password.reset();
  }

  protected open(path: string, replaceUrl = false): void {
    void this.router.navigateByUrl(path, { replaceUrl });
  }

  private async attempt(pageName: string): Promise<void> {
    const email = this.lowerCaseEmail();
    const password = this.typedPassword();
    const outcome = await this.underOverlay((hasLeft) =>
      this.signIn.attempt({ email, password, firstVisit: email === this.newcomer, pageName, hasLeft }),
    );
    // Ionic keeps this page under the ones that follow.
    if (outcome === 'done') this.form.controls.password.reset();
    this.outcome.set(outcome);
  }

  /** Sets the typed password with the mailed code. */
  private async setPassword(): Promise<boolean> {
    const otp = this.form.controls.otp.value;
    const password = this.typedPassword();
    this.form.controls.password.markAsTouched();
    this.codeError.set(otp ? null : CODE_ERRORS.CodeMismatchException);
    if (!otp || !password) return false;
    return this.underOverlay(async (hasLeft) => {
      try {
        await this.poolPassword.set(this.lowerCaseEmail(), otp, password);
        return !(await hasLeft());
      } catch (error) {
        const failure = (await hasLeft()) ? null : await this.failures.explain(error, 'loginPage');
        const codeError = failure && CODE_ERRORS[failure.name];
        if (codeError) this.codeError.set(codeError);
        else if (failure) void this.uiUtil.showToast(failure.message);
        return false;
      }
    });
  }

  private async arrive(email: string, formerSocial: boolean, isNewcomer: boolean): Promise<void> {
    this.form.reset({ email });
    this.formerSocial.set(formerSocial);
    if (isNewcomer) this.newcomer = this.lowerCaseEmail();
    if (isNewcomer && this.loginPopupShowed() !== 'true') await this.metBefore.say();
    if (formerSocial) await this.requestCode();
  }

  private async requestCode(): Promise<void> {
    this.lacksCode = false;
    const hasLeft = watchPage(this.router, this.destroyRef);
    this.lacksCode = !(await this.passwordAccount.prepare(this.lowerCaseEmail(), hasLeft));
  }

  /** A password has no spaces, but a pasted one often comes with one at its end. */
  private typedPassword(): string {
    return this.form.controls.password.value.trim();
  }

  /** The user pool and the backend know every e-mail in lower case. */
  private lowerCaseEmail(): string {
    return this.form.controls.email.value.toLowerCase();
  }
}
