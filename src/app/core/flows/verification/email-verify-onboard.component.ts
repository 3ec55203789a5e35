import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { ErrorLine } from '@app/ui/error-line';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Timer } from '../../base/async/timer';
import { AnalyticsConstants } from '../../tracking/analytics/analytics-constants';
import { AnalyticsService } from '../../tracking/analytics/analytics.service';
import { injectClose } from '../../base/overlay/popups';
import { EventSubjects } from '../../base/event-bus/event-subjects';
import { Labels } from '../../base/labels/labels';
import { LONG_TOAST_MS, Toasts } from '../../base/overlay/toasts';
import { noteResend, waitLeft } from './email-link-wait';
import { VERIFIED_IN_POPUP, VerificationChecks } from './verification-checks';
import { reportFailure } from '../../base/diagnostics/report-failure';

const { event_name, category } = AnalyticsConstants;

const OPENED: Record<string, string> = {
  'user-profile': event_name.email_verify_profile,
  'Welcome-Onboard': event_name.send_verify_email_popup,
  OIP: event_name.email_verify_offer_in_principle,
  'OIP-Detail': event_name.email_verify_OIP_Detail,
  enquiry: event_name.email_verify_enquiry,
  Home: event_name.email_verify_home_feature_icon,
  SAM: event_name.email_verify_home_feature_SAM_Apply_CTA,
};

/** Waits until the student has followed the link in the verification e-mail. */
@Component({
  selector: 'app-email-verify-onboard',
  imports: [ErrorLine, IonButton, IonContent, IonFooter, MessageView, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header title="Verify" closeLabel="Back" icon="arrow-back" (closed)="back()" />
    <ion-content class="uvo-reading">
      <uvo-message-view art="envelope" title="Verify your email address" />
      <div class="uvo-text">
        @if (reminded()) {
          <uvo-error-line>
            Make sure that you have verified your email address to proceed further.
          </uvo-error-line>
        }
        <h2>How do I verify my email address?</h2>
        <p>To verify your email address, click the link in the email we have sent you.</p>
        <p>
          We recommend keeping the app open while you verify your email address for a smoother experience.
        </p>
        @if (canResend()) {
          <button type="button" class="uvo-link" (click)="resend()">Resend verification mail</button>
        } @else {
          <p>Resend verification mail in 90 seconds</p>
        }
        <h2>Why is verification important?</h2>
        <p>
          Verification helps us to ensure that the email address you provided is accurate and belongs to you.
        </p>
        <p>
          ** You only need to verify your email address once. Once this is done, you can continue your journey
          without interruption.
        </p>
      </div>
    </ion-content>
    <ion-footer class="uvo-actions">
      <ion-button [disabled]="checking()" (click)="checkVerified()">I've verified</ion-button>
    </ion-footer>
  `,
})
export class EmailVerifyOnboardComponent implements OnInit {
  /** The screen that asked for the check. */
  readonly pageName = input('');

  private readonly checks = inject(VerificationChecks);
  private readonly analytics = inject(AnalyticsService);
  readonly closeWith = injectClose<typeof VERIFIED_IN_POPUP>();
  private readonly events = inject(EventSubjects);
  private readonly toasts = inject(Toasts);
  private readonly labels = inject(Labels);
  private readonly destroyed = inject(DestroyRef);
  private readonly resendTimer = new Timer();

  protected readonly reminded = signal(false);
  protected readonly canResend = signal(true);
  protected readonly checking = signal(false);

  ngOnInit(): void {
    this.report(OPENED[this.pageName()] ?? '');
    this.offerResendLater();
  }

  protected async checkVerified(): Promise<void> {
    this.checking.set(true);
    try {
      const verified = await this.checks.isEmailVerified();
      this.report(event_name.email_i_have_verified);
      this.reminded.set(!verified);
      // If the student has gone back meanwhile, another popup is on top, or none.
      if (verified && !this.destroyed.destroyed) await this.leaveVerified();
    } catch (error) {
      reportFailure('Checking the e-mail verification', error);
      void this.toasts.show(this.labels.text('commonPage.wentWrong'), 'bottom', '', LONG_TOAST_MS);
    } finally {
      this.checking.set(false);
    }
  }

  protected resend(): void {
    this.checks.sendLink();
    this.report(event_name.send_new_verify_email);
    noteResend();
    this.offerResendLater();
  }

  protected async back(): Promise<void> {
    this.report(event_name.email_verify_back_btn);
    await this.closeWith();
  }

  private async leaveVerified(): Promise<void> {
    await this.closeWith(VERIFIED_IN_POPUP);
    this.events.allowSAMApply.next(true);
  }

  private offerResendLater(): void {
    const wait = waitLeft();
    this.canResend.set(wait === 0);
    if (!wait) return;
    this.resendTimer.start(() => this.canResend.set(true), wait);
  }

  private report(event: string): void {
    this.analytics.logEvent(event, { Category: category.emailVerification });
  }
}
