import { ChangeDetectionStrategy, Component, effect, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/analytics/click-stream-event-types';
import { UxCamEvents } from '@app/core/analytics/ux-cam-events';
import { Labels } from '@app/core/labels/labels';
import { TranslatePipe } from '@app/core/labels/translate.pipe';
import { Popups } from '@app/core/overlay/popups';
import { local } from '@app/core/storage/text-store';
import { isBlankOrNull } from '@app/core/validation/blank';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { ErrorLine } from '@app/ui/error-line';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { addIcons } from 'ionicons';
import { eye, eyeOff } from 'ionicons/icons';
import { map } from 'rxjs';
import { emailCheck } from '../pieces/email-check';
import { NoSpaces } from '../pieces/no-spaces.directive';
import { TermsFooter } from '../pieces/terms-footer';
import { PasswordAccount } from './password-account';
import { SignIn, type SignInOutcome } from './sign-in';

const { screen, event_name, category, label, uxCamScreen } = AnalyticsConstants;

const CODE_ERRORS: Record<string, string> = {
  ExpiredCodeException: 'Code expired',
  CodeMismatchException: 'Incorrect code',
};

/** Signs a student in by password, and gives students of former social sign-ins one. */
@Component({
  selector: 'app-login',
  imports: [
    ErrorLine,
    IonButton,
    IonContent,
    IonIcon,
    IonInput,
    NoSpaces,
    PopupHeader,
    ReactiveFormsModule,
    TermsFooter,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './login.component.html',
  styleUrl: './login.component.css',
})
export class LoginComponent {
  readonly email = input<string>();
  readonly isSocialUser = input<string>();
  /** "no" for a student who has never signed in on the app. */
  readonly mobileLastLoginDate = input<string>();
  readonly loginPopupShowed = input<string>();

  private readonly analytics = inject(AnalyticsService);
  private readonly identity = inject(IdentityClient);
  private readonly labels = inject(Labels);
  private readonly popups = inject(Popups);
  private readonly passwordAccount = inject(PasswordAccount);
  private readonly signIn = inject(SignIn);
  private readonly router = inject(Router);

  protected readonly form = new FormGroup({
    email: new FormControl(storedAddress(), { nonNullable: true, validators: emailCheck }),
    otp: new FormControl('', { nonNullable: true }),
    password: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });
  protected readonly formerSocial = signal(false);
  protected readonly submitted = signal(false);
  protected readonly outcome = signal<SignInOutcome | null>(null);
  protected readonly codeError = signal<string | null>(null);
  protected readonly passwordShown = signal(false);
  protected readonly passwordTouched = signal(false);
  protected readonly passwordEmpty = toSignal(
    this.form.controls.password.valueChanges.pipe(map((text) => !text)),
    {
      initialValue: true,
    },
  );

  constructor() {
    addIcons({ eye, eyeOff });
    this.analytics.track({ screen: [screen.signIn, 'Login'] });
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.outcome.set(null));
    effect(() => {
      const email = this.email();
      if (email) void this.arrive(email, this.isSocialUser() === 'true');
    });
  }

  protected async submit(): Promise<void> {
    this.submitted.set(true);
    if (!this.formerSocial()) return this.attempt(screen.signIn);
    const { otp, password } = this.form.getRawValue();
    try {
      await this.identity.confirmPassword(this.address(), otp, password);
    } catch (error) {
      const { code } = error as { code?: string };
      this.codeError.update((text) => CODE_ERRORS[code ?? ''] ?? text ?? '');
      return;
    }
    this.codeError.set(null);
    const parameters = { Category: category.signIn, Label: label.signin, pageName: screen.signIn };
    this.analytics.logEvent(event_name.signinEmail, parameters);
    await this.attempt(screen.signin_social_to_normal);
  }

  protected resendCode(): Promise<void> {
    return this.passwordAccount.resendCode(this.address());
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
    await this.router.navigate(['/forget-password'], { queryParams: { email: this.address() } });
  }

  protected open(path: string): void {
    void this.router.navigateByUrl(path);
  }

  private async attempt(pageName: string): Promise<void> {
    const outcome = await this.signIn.attempt({
      email: this.address(),
      password: this.form.controls.password.value,
      firstVisit: this.mobileLastLoginDate() === 'no',
      pageName,
    });
    this.outcome.set(outcome);
  }

  private async arrive(email: string, formerSocial: boolean): Promise<void> {
    this.form.setValue({ email, otp: '', password: '' });
    this.formerSocial.set(formerSocial);
    if (this.mobileLastLoginDate() === 'no' && this.loginPopupShowed() !== 'true') await this.sayWeHaveMet();
    if (formerSocial) await this.passwordAccount.prepare(this.address());
  }

  private async sayWeHaveMet(): Promise<void> {
    await this.popups.showAlert({
      header: this.labels.text('registerPage.emailPopupTitle'),
      message: this.labels.text('registerPage.emailPopupContent'),
      backdropDismiss: false,
      buttons: [{ text: this.labels.text('registerPage.loginBtn'), main: true }, { text: 'X' }],
    });
  }

  /** The user pool and the backend know every address in lower case. */
  private address(): string {
    return this.form.controls.email.value.toLowerCase();
  }
}

function storedAddress(): string {
  const stored = local.get('displayUid');
  return isBlankOrNull(stored) ? '' : stored;
}
