import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService, type Tracked } from '@app/core/tracking/analytics/analytics.service';
import { injectClose } from '@app/core/base/overlay/popups';
import { Toasts } from '@app/core/base/overlay/toasts';
import { local } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';
import type { PhoneScreen, VerifiedBefore } from '@app/core/flows/verification/phone-change';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { IdentityClient, PoolError } from '@app/platform/identity/identity-client';
import { CodeField } from '@app/ui/code-field';
import { ErrorLine } from '@app/ui/error-line';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { enquiryReport, phoneCodeReports } from './phone-code-reports';

const { screen, event_name, category } = AnalyticsConstants;
const WRONG_CODE = 'Invalid code provided, please request a code again.';

/**
 * Asks for the code that was sent to the student's new phone number. For a student who has just verified the e-mail
 * address (`pageName`) it only congratulates.
 */
@Component({
  selector: 'app-mobile-otp-verification',
  imports: [CodeField, ErrorLine, IonButton, IonContent, IonFooter, MessageView, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './mobile-otp-verification.component.html',
})
export class MobileOtpVerificationComponent implements OnInit {
  /** Without the dialling code. */
  readonly phoneNo = input('');
  readonly screenName = input<PhoneScreen>();
  readonly MobileAlone = input<VerifiedBefore>('MobileAlone');
  readonly pageName = input<'home' | 'user-profile'>();
  /** Called as soon as the number is verified. */
  readonly accepted = input<() => void>();

  private readonly identity = inject(IdentityClient);
  private readonly analytics = inject(AnalyticsService);
  private readonly utilityService = inject(UtilityService);
  private readonly uiUtil = inject(UiUtilService);
  readonly closeWith = injectClose<boolean>();
  private readonly toasts = inject(Toasts);
  private readonly router = inject(Router);

  protected readonly code = signal('');
  protected readonly validOTP = signal(true);
  protected readonly verifying = signal(false);
  private isAnswerLost = false;
  protected readonly verifyStatus = signal(false);
  protected readonly complete = computed(() => /^\d{6}$/.test(this.code()));
  protected readonly hiddenNumber = computed(
    () => `${this.phoneNo().slice(0, 2)}******${this.phoneNo().slice(-2)}`,
  );
  protected readonly displayMsg = computed(() =>
    this.uiUtil.welcomeMessage.value === 'EmailMobile' ? 'EmailMobile' : this.MobileAlone(),
  );

  ngOnInit(): void {
    this.analytics.screenView(screen.mobile_otp);
  }

  protected changed(code: string): void {
    this.code.set(code);
    this.validOTP.set(true);
  }

  protected async verifyOTP(): Promise<void> {
    this.analytics.screenView(screen.verifyOTP);
    this.report([phoneCodeReports.verify, enquiryReport(local.get('fromPageName')) ?? {}]);
    this.verifying.set(true);
    try {
      await this.verify();
      this.verifyStatus.set(true);
      this.accepted()?.();
      this.reportFor(phoneCodeReports.accepted);
    } catch (error) {
      await this.explain(error as { code?: unknown; message?: string });
      this.reportFor(phoneCodeReports.rejected);
    } finally {
      this.verifying.set(false);
    }
  }

  /** The boxes keep the digits of the previous code, so one of them has to change before submitting. */
  protected async resendCode(): Promise<void> {
    this.code.set('');
    this.report([phoneCodeReports.resend]);
    try {
      await this.identity.requestAttributeCode('phone_number');
      await this.toasts.show('OTP Resent Successfully');
    } catch (error) {
      const { code } = error as { code?: unknown };
      if (code === 'LimitExceededException' || code === 'TooManyRequestsException')
        await this.toasts.show('Sorry! You have reached the maximum limit for resending OTP.');
      else {
        reportFailure('Resending the code', error);
        await this.uiUtil.showToastbyKey('commonPage.wentWrong');
      }
    }
  }

  protected async done(): Promise<void> {
    this.analytics.screenView(screen.verifyOTP);
    const { tabToLoad } = this.router.parseUrl(this.router.url).queryParams;
    if (tabToLoad === 'update_phoneNumber')
      this.utilityService.firebaseCommonMethod(
        event_name.profile_phno_update_success,
        category.profile,
        '',
        'on success',
        screen.mobile_otp,
      );
    this.reportFor(phoneCodeReports.done);
    await this.closeWith(true);
  }

  protected async closeModal(): Promise<void> {
    this.reportFor(phoneCodeReports.left);
    await this.closeWith(false);
  }

  protected async home(): Promise<void> {
    await this.closeWith();
  }

  /** A code works only once. After a lost response the pool refuses it, although the number may be verified. */
  private async verify(): Promise<void> {
    const mayBeVerified = this.isAnswerLost;
    this.isAnswerLost = false;
    try {
      await this.identity.verifyAttribute('phone_number', this.code());
    } catch (error) {
      this.isAnswerLost = error instanceof PoolError && error.code === 'NetworkError';
      if (!mayBeVerified || this.isAnswerLost || !(await this.isVerified())) throw error;
    }
  }

  /** Until a new number is verified, the account may still have the old one. */
  private isVerified(): Promise<boolean> {
    return this.identity.currentUser().then(
      ({ attributes: { phone_number, phone_number_verified } }) =>
        phone_number_verified === 'true' && Boolean(phone_number?.endsWith(this.phoneNo())),
      () => false,
    );
  }

  private async explain({ code, message }: { code?: unknown; message?: string }): Promise<void> {
    if (code === 'CodeMismatchException' || message === WRONG_CODE) {
      this.validOTP.set(false);
      this.code.set('');
    } else if (message) await this.toasts.show(message);
    else await this.uiUtil.showToastbyKey('commonPage.wentWrong');
  }

  private reportFor(reports: Partial<Record<PhoneScreen, Tracked[]>>): void {
    const screenName = this.screenName();
    if (screenName) this.report(reports[screenName] ?? []);
  }

  private report(reports: Tracked[]): void {
    for (const one of reports) this.analytics.track(one);
  }
}
