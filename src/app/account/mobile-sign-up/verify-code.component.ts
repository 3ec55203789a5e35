/*
 * Takes the verification code for a new account and passes it to the code check, which confirms
 * the account and moves the student on. The form itself catches codes that are empty or too short,
 * and only then is the pool asked. Two separate states feed the error lines: one for a code that
 * the pool refused, one for the length. Sending another code clears both, but only if it
 * succeeded.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { Router } from '@angular/router';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { ErrorLine } from '@app/ui/error-line';
import { Icon } from '@app/ui/icon';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { arrowForward } from 'ionicons/icons';
import { pageOverlay } from '../page-overlay';
import { PoolCodeField } from '../fields/pool-code-field';
import { CodeCheck, type CodeCheckDetails } from './code-check';
import { handedOver } from './handed-over';

/** Confirms a sign-up with the code that the user pool has sent. No screen leads here at present. */
@Component({
  selector: 'app-verify-code',
  imports: [ErrorLine, Icon, IonButton, IonContent, PoolCodeField, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header
      [title]="'otpVerificationPage.getStarted' | translate"
      closeLabel="Close"
      (closed)="location.back()"
    />
    <ion-content>
      <form class="uvo-form" (submit)="verify($event)">
        <h1>{{ 'otpVerificationPage.enterVerificationCode' | translate }}</h1>
        <app-pool-code-field
          label="Verification code"
          enterkeyhint="go"
          [control]="code"
          [wrong]="errors().length > 0"
        >
          @for (label of errors(); track label) {
            <uvo-error-line>{{ label | translate }}</uvo-error-line>
          }
        </app-pool-code-field>
        <button type="button" class="uvo-link" (click)="resend()">
          {{
            (details.indicator === 'mobile_no'
              ? 'otpVerificationPage.reSendSMS'
              : 'otpVerificationPage.reSendEmail'
            ) | translate
          }}
        </button>
        <ion-button type="submit" expand="block" [class.uvo-waiting]="!typed()">
          {{ 'otpVerificationPage.continue' | translate }}
          <uvo-icon slot="end" [of]="icons.arrowForward" />
        </ion-button>
      </form>
    </ion-content>
  `,
})
export class VerifyCodeComponent {
  protected readonly location = inject(Location);
  private readonly underOverlay = pageOverlay();
  private readonly codeCheck = inject(CodeCheck);
  /**
   * Read while the component is being built, because the navigation data is gone once the
   * navigation has ended. The empty object lets the page still render without it; the resend link
   * then shows the email wording.
   */
  protected readonly details: CodeCheckDetails =
    handedOver<{ userData: CodeCheckDetails }>(inject(Router))?.userData ?? {};

  protected readonly code = new FormControl('', { nonNullable: true });
  protected readonly typed = toSignal(this.code.valueChanges, { initialValue: '' });
  /** Stays until another code has been sent, whatever is typed. */
  private readonly refused = signal(false);
  /**
   * Set anew on each submit, so a message about the length stays while the student types and goes
   * with the next attempt or a successful resend.
   */
  private readonly lengthProblem = signal<'emptyCode' | 'codelength' | null>(null);
  /**
   * Both problems can show together. After a refused code, submitting 123 gives the labels for
   * verificationCodeWrong and codelength. The filter removes false and null before the names
   * become translation keys.
   */
  protected readonly errors = computed(() =>
    [this.refused() && 'verificationCodeWrong', this.lengthProblem()]
      .filter(Boolean)
      .map((name) => `otpVerificationPage.${name}`),
  );
  protected readonly icons = { arrowForward };

  protected verify(event: Event): Promise<void> {
    event.preventDefault();
    return this.confirm();
  }

  private readonly confirm = oneAtATime(async () => {
    const code = this.code.value;
    // Comes before the length check, so attempts with an empty or short code are reported too.
    this.codeCheck.reportAttempt();
    // An empty field gives 'emptyCode', 12345 gives 'codelength', and 123456 gives null and goes
    // on to the pool. There is no upper limit here.
    this.lengthProblem.set(!code ? 'emptyCode' : code.length < 6 ? 'codelength' : null);
    if (this.lengthProblem()) return;
    const outcome = await this.underOverlay((hasLeft) => this.codeCheck.confirm(this.details, code, hasLeft));
    // The outcome 'over' needs nothing more, because the code check has already shown a message or
    // navigated where that was due.
    if (outcome === 'wrong code') this.refused.set(true);
  });

  protected readonly resend = oneAtATime(async () => {
    // False means that sending failed, and the code check has dealt with the message. The error
    // lines stay, since the student has no new code to type.
    if (!(await this.underOverlay((hasLeft) => this.codeCheck.resend(this.details, hasLeft)))) return;
    this.refused.set(false);
    this.lengthProblem.set(null);
  });
}
