import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, effect, inject, input, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import { Labels } from '@app/core/base/labels/labels';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { UiUtilService } from '@app/core/ui-util.service';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { type CodeDelivery, IdentityClient } from '@app/platform/identity/identity-client';
import { ErrorLine } from '@app/ui/error-line';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { emailCheck, emailProblem } from '../fields/email-check';
import { EmailField } from '../fields/email-field';
import { pageOverlay } from '../page-overlay';
import { PoolFailures } from '../user-pool/pool-failures';
import type { PasswordResetState } from './reset-state';

const { screen, event_name, category } = AnalyticsConstants;

const NO_CODE = 'We couldn’t send a code to this email address. Please check it.';

/** Has the user pool send a code with which the student can set a new password. */
@Component({
  selector: 'app-reset-password',
  imports: [EmailField, ErrorLine, IonButton, IonContent, PopupHeader, ReactiveFormsModule, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './reset-password.component.html',
})
export class ResetPasswordComponent {
  /** The e-mail that was typed at sign-in. */
  readonly email = input<string>();

  protected readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly identity = inject(IdentityClient);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly labels = inject(Labels);
  private readonly failures = inject(PoolFailures);
  private readonly underOverlay = pageOverlay();

  protected readonly form = new FormGroup({
    email: new FormControl('', { nonNullable: true, validators: emailCheck }),
  });
  protected readonly problem = emailProblem(this.form.controls.email);
  protected readonly submitted = signal(false);

  constructor() {
    this.analytics.track({
      screen: [screen.forgetPwd, screen.setPwd],
      clickStream: [{}, screen.forgetPwd, ClickStreamEventTypes.ResetPasswordPage_Viewed],
    });
    effect(() => this.form.setValue({ email: this.email() ?? '' }));
  }

  protected readonly submit = oneAtATime(async () => {
    this.submitted.set(true);
    this.analytics.track({
      firebase: [
        event_name.signin_send_verification_code,
        { Category: category.signIn, Label: '', pageName: screen.signIn },
      ],
      clickStream: [{}, screen.signIn, ClickStreamEventTypes.OnboardSignInSendVerificationCodeClicked],
    });
    if (this.form.invalid) return;
    const email = this.form.controls.email.value.toLowerCase();
    await this.underOverlay(async (hasLeft) => {
      try {
        const delivery = await this.identity.forgotPassword(email);
        if (!(await hasLeft())) await this.goOn(email, delivery);
      } catch (error) {
        const failure = (await hasLeft()) ? null : await this.failures.explain(error, 'forgetPassword');
        // The pool's own message would say outright that the e-mail has no account.
        const isUnknown = failure?.name === 'UserNotFoundException';
        if (failure) void this.uiUtil.showToast(isUnknown ? NO_CODE : failure.message);
      }
    });
  });

  private async goOn(email: string, delivery: CodeDelivery): Promise<void> {
    void this.uiUtil.showToast(this.labels.text('setPasswordPage.mobileNumExistsMsg2'));
    const state: PasswordResetState = {
      userPasswordObj: { username: email, email, type: 'email', isDravoUser: false },
      otpData: { CodeDeliveryDetails: delivery },
    };
    await this.router.navigate(['/forget-password-update'], { state });
  }
}
