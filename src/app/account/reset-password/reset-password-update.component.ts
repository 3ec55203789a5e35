import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { Timer } from '@app/core/base/async/timer';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { NewPasswordComponent, newPasswordChecks } from '@app/core/base/forms/new-password.component';
import { isValid } from '@app/core/base/forms/validity';
import { Labels } from '@app/core/base/labels/labels';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { UiUtilService } from '@app/core/ui-util.service';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { IdentityClient } from '@app/platform/identity/identity-client';
import { ErrorLine } from '@app/ui/error-line';
import { NextKey } from '@app/ui/next-key.directive';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NewPoolPassword } from '../user-pool/new-pool-password';
import { NoSpaces } from '../fields/no-spaces.directive';
import { pageOverlay } from '../page-overlay';
import { PoolCodeField } from '../fields/pool-code-field';
import { PoolFailures } from '../user-pool/pool-failures';
import { TermsFooter } from '../fields/terms-footer';
import { handedOn } from './reset-state';

const { screen, event_name, category } = AnalyticsConstants;
const tapped = { Category: category.signIn, Label: '', pageName: screen.signIn };

/** How long the student has to wait before requesting another code. */
const RESEND_CODE_WAIT_MS = 15_000;

/** Errors about the code itself; all others show the pool's own message. */
const CODE_REFUSED = ['CodeMismatchException', 'ExpiredCodeException'];

/** Takes the mailed code and a new password. */
@Component({
  selector: 'app-reset-password-update',
  imports: [
    PoolCodeField,
    ErrorLine,
    IonButton,
    IonContent,
    NewPasswordComponent,
    NextKey,
    NoSpaces,
    PopupHeader,
    ReactiveFormsModule,
    TermsFooter,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './reset-password-update.component.html',
  styleUrl: './reset-password-update.component.css',
})
export class ResetPasswordUpdateComponent {
  protected readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly identity = inject(IdentityClient);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly labels = inject(Labels);
  private readonly failures = inject(PoolFailures);
  private readonly poolPassword = inject(NewPoolPassword);
  private readonly underOverlay = pageOverlay();
  private readonly newPassword = viewChild.required(NewPasswordComponent);

  private readonly handedOn = handedOn(this.router);
  protected readonly email = this.handedOn?.userPasswordObj.email ?? '';
  protected readonly delivery = this.handedOn?.otpData.CodeDeliveryDetails;

  protected readonly form = new FormGroup({
    otp: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.minLength(6)],
    }),
    password: new FormControl('', { nonNullable: true, validators: newPasswordChecks() }),
  });
  protected readonly valid = isValid(this.form);
  private readonly code = toSignal(this.form.controls.otp.valueChanges, { initialValue: '' });
  private readonly submitted = signal(false);
  private readonly refused = signal(false);
  protected readonly codeProblem = computed(() => {
    if (this.refused()) return 'updatePasswordPage.wrongCode';
    if (!this.submitted() || this.code().length >= 6) return null;
    return this.code() ? 'updatePasswordPage.codeError' : 'updatePasswordPage.emptyCode';
  });

  protected readonly lockTime = RESEND_CODE_WAIT_MS;
  protected readonly locked = signal(false);
  private readonly unlock = new Timer();

  constructor() {
    this.analytics.track({ screen: screen.updatePwd });
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.refused.set(false));
    this.lock();
  }

  protected readonly submit = oneAtATime(async () => {
    this.submitted.set(true);
    this.analytics.track({
      firebase: [event_name.signin_update_password, tapped],
      clickStream: [{}, screen.signIn, ClickStreamEventTypes.OnboardSignInUpdatePasswordClicked],
    });
    if (this.form.invalid) {
      // The rules of the password show once the student is in its field.
      if (this.form.controls.otp.valid) await this.newPassword().focus();
      return;
    }
    const { otp, password } = this.form.getRawValue();
    await this.underOverlay(async (hasLeft) => {
      try {
        await this.poolPassword.set(this.email, otp, password);
        void this.uiUtil.showToast(this.labels.text('updatePasswordPage.passUpdateSuc'));
        if (await hasLeft()) return;
        await this.router.navigate(['/login'], { queryParams: { email: this.email }, replaceUrl: true });
      } catch (error) {
        const failure = (await hasLeft()) ? null : await this.failures.explain(error, 'forgetPasswordUpdate');
        if (!failure) return;
        if (CODE_REFUSED.includes(failure.name)) this.refused.set(true);
        else void this.uiUtil.showToast(failure.message);
      }
    });
  });

  protected async resend(): Promise<void> {
    this.lock();
    this.analytics.track({
      firebase: [event_name.signin_resend_verification_email, tapped],
      clickStream: [{}, screen.signIn, ClickStreamEventTypes.OnboardSignInResendVerificationEmailClicked],
    });
    try {
      await this.identity.forgotPassword(this.email);
      void this.uiUtil.showToast(this.labels.text('setPasswordPage.mobileNumExistsMsg2'));
    } catch (error) {
      const failure = await this.failures.explain(error, 'forgetPasswordUpdate');
      if (!failure) return;
      const isLimit = failure.name === 'LimitExceededException';
      const text = isLimit ? 'Sorry! You have reached the maximum limit for resending OTP.' : failure.message;
      void this.uiUtil.showToast(text);
    }
  }

  private lock(): void {
    this.locked.set(true);
    this.unlock.start(() => this.locked.set(false), RESEND_CODE_WAIT_MS);
  }
}
