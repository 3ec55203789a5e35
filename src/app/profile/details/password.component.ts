import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import {
  MAX_PASSWORD_LENGTH,
  newPasswordChecks,
  NewPasswordComponent,
} from '@app/core/base/forms/new-password.component';
import { isValid } from '@app/core/base/forms/validity';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { poolError } from '@app/core/student/identity/pool-error';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { IdentityClient, PoolError } from '@app/platform/identity/identity-client';
import { ErrorLine } from '@app/ui/error-line';
import { NextKey } from '@app/ui/next-key.directive';
import { PasswordField } from '@app/ui/password-field';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { profileReports } from '../reports';

const WRONG_PASSWORD = 'Incorrect username or password.';

/** Changes the password. Students who signed in through a social account have none. */
@Component({
  selector: 'app-password',
  imports: [
    ErrorLine,
    IonButton,
    IonInput,
    NewPasswordComponent,
    NextKey,
    PasswordField,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './password.component.html',
  styleUrl: './details-card.css',
})
export class PasswordComponent {
  readonly componentData = input<ComponentData>();

  private readonly identity = inject(IdentityClient);
  private readonly overlay = inject(SharedOverlay);
  private readonly uiUtil = inject(UiUtilService);
  private readonly analytics = inject(AnalyticsService);

  protected readonly passwordForm = inject(NonNullableFormBuilder).group({
    oldPassword: ['', Validators.required],
    newPassword: ['', [...newPasswordChecks(), Validators.maxLength(MAX_PASSWORD_LENGTH)]],
    confirmPassword: ['', Validators.required],
  });
  protected readonly isValid = isValid(this.passwordForm);
  protected readonly hasPassword = signal(false);
  protected readonly editSaveFlag = signal(false);
  protected readonly passwordError = signal(false);
  protected readonly passwordsDiffer = signal(false);
  private readonly checks = new NewestOnly();
  /** The new password whose change got no response. */
  private maybeSet?: string;

  protected readonly submitForm = oneAtATime(async () => {
    this.analytics.track(profileReports.passwordSave);
    if (this.passwordForm.invalid || this.passwordError()) return;
    const { oldPassword, newPassword, confirmPassword } = this.passwordForm.getRawValue();
    this.passwordsDiffer.set(newPassword !== confirmPassword);
    if (this.passwordsDiffer()) return;
    try {
      await this.overlay.during(() => this.change(oldPassword, newPassword));
    } catch (error) {
      return this.explain(error);
    }
    // A check that is still running would now find the old password wrong.
    this.checks.cancel();
    this.passwordError.set(false);
    this.maybeSet = undefined;
    this.editSaveFlag.set(false);
    this.passwordForm.reset();
    await this.uiUtil.showToast('Password updated successfully.');
  });

  constructor() {
    void inject(KeyValueStorage)
      .get('loginType')
      .then((loginType) => this.hasPassword.set(loginType === 'email'));
  }

  /**
   * After a lost response the password may have been changed, and the user pool refuses the old one: then the new one is
   * tried.
   */
  private async change(oldPassword: string, newPassword: string): Promise<void> {
    try {
      await this.identity.changePassword(oldPassword, newPassword);
    } catch (error) {
      if (error instanceof PoolError && error.code === 'NetworkError') this.maybeSet = newPassword;
      if (this.maybeSet !== newPassword || !(await this.isCurrent(newPassword))) throw error;
    }
  }

  private isCurrent(password: string): Promise<boolean> {
    return this.identity.checkPassword(local.get('displayUid') ?? '', password).then(
      () => true,
      () => false,
    );
  }

  private async explain(error: unknown): Promise<void> {
    const failure = poolError(error);
    if (failure.kind === 'blocked')
      return this.uiUtil.openRedShieldErrorPopUp(failure.incidentId, 'passwordPage');
    reportFailure('Changing the password', error);
    if (failure.message === WRONG_PASSWORD) this.passwordError.set(true);
    // The user pool's own messages say what to do, such as to try again later.
    else if (failure.kind === 'known') await this.uiUtil.showToast(failure.message);
    else await this.uiUtil.showToastbyKey('commonPage.wentWrong');
  }

  protected async checkPassword({ target }: Event): Promise<void> {
    const password = this.passwordForm.controls.oldPassword.value;
    // The eye button in the field loses the focus too.
    if (!password || !(target instanceof HTMLInputElement)) return;
    const isCurrent = this.checks.start();
    try {
      await this.identity.checkPassword(local.get('displayUid') ?? '', password);
      if (isCurrent()) this.passwordError.set(false);
    } catch (error) {
      const failure = poolError(error);
      if (failure.kind === 'blocked')
        await this.uiUtil.openRedShieldErrorPopUp(failure.incidentId, 'passwordPage');
      else if (failure.message !== WRONG_PASSWORD) reportFailure('Checking the password', error);
      else if (isCurrent()) this.passwordError.set(true);
    }
  }
}
