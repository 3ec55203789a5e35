import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { local } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { paths } from '@app/core/base/routing/paths';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { CodeField } from '@app/ui/code-field';
import { ErrorLine } from '@app/ui/error-line';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { forkJoin } from 'rxjs';
import { pageOverlay } from '../page-overlay';
import { ForgetMeprivacyTermsService } from './forget-me-privacy-terms.service';
import { reports } from './reports';

/** The last step of a deletion: the student proves by a mailed code that the account is theirs. */
@Component({
  selector: 'app-forgetme-verify-email',
  imports: [
    CodeField,
    ErrorLine,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    PopupHeader,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './forgetme-verify-email.component.html',
})
export class ForgetmeVerifyEmailComponent implements OnInit {
  private readonly forgetMeprivacyTermsService = inject(ForgetMeprivacyTermsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly underOverlay = pageOverlay();
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly destroyed = inject(DestroyRef);

  private readonly boxes = viewChild(CodeField);
  /** The expected code. It lives here alone: it is never stored, shown or logged. */
  private readonly generatedOtp = signal('');
  protected readonly codeLength = computed(() => this.generatedOtp().length);
  protected readonly typed = signal('');
  /** No code has been mailed yet, so there is nothing to type. */
  protected readonly failed = signal(false);
  protected readonly inCorrectCode = signal(false);
  protected readonly incorrectCodeLength = signal(false);
  protected readonly email = this.getUDIDService.getUuids().email;

  ngOnInit(): void {
    void this.generateOTP();
  }

  protected changed(code: string): void {
    this.typed.set(code);
    if (!code) this.inCorrectCode.set(false);
    if (code.length === this.codeLength()) this.incorrectCodeLength.set(false);
  }

  protected readonly generateOTP = oneAtATime(async (mode?: 'resendCode') => {
    this.analytics.track(reports.code.requested);
    this.failed.set(false);
    await this.underOverlay(async (hasLeft) => {
      try {
        // Going back cancels the request.
        const code = this.forgetMeprivacyTermsService
          .generateOTPEndPoint()
          .pipe(takeUntilDestroyed(this.destroyed));
        const answer = await answerOf(code);
        if (!answer?.generatedOtp) throw new ExpectedFailure('The response has no code');
        this.expect(answer.generatedOtp, mode);
      } catch (error) {
        reportFailure('Requesting the deletion code', error);
        if (await hasLeft()) return;
        // An earlier code stays valid.
        if (this.codeLength()) void this.uiUtil.showToastbyKey('commonPage.wentWrong');
        else this.failed.set(true);
      }
    });
  });

  protected readonly continueClick = oneAtATime(async () => {
    const code = this.typed();
    this.incorrectCodeLength.set(code.length !== this.codeLength());
    if (this.incorrectCodeLength()) return;
    this.inCorrectCode.set(!code || code !== this.generatedOtp());
    if (!this.inCorrectCode()) await this.updateTCAndEmailTrigger();
  });

  protected back(): void {
    this.analytics.track(reports.code.back);
    this.location.back();
  }

  protected close(): void {
    this.analytics.track(reports.code.close);
    void this.router.navigateByUrl(paths.profile);
  }

  private expect(code: string, mode?: 'resendCode'): void {
    this.generatedOtp.set(code);
    this.boxes()?.clear();
    if (mode !== 'resendCode') return;
    this.inCorrectCode.set(false);
    void this.uiUtil.showToastbyKey('forgetMeVerifyEmail.codeSent');
  }

  private async updateTCAndEmailTrigger(): Promise<void> {
    const ids = this.getUDIDService.snakeIds();
    const studyRelatedUvoInfo = {
      deleteAccountTcAcceptance: 'yes' as const,
      deleteAccountTcVersion: local.get('latestTcVersion') ?? '',
      deleteAccountTcAcceptedOn: new Date().toISOString(),
    };
    await this.underOverlay(async (hasLeft) => {
      try {
        await answerOf(
          forkJoin([
            this.forgetMeprivacyTermsService.emailTrigger(ids),
            this.forgetMeprivacyTermsService.updateTermsAndConditions({
              ...ids,
              student: { studyRelatedUvoInfo },
            }),
          ]),
        );
        this.analytics.track(reports.code.accountDeleted);
        if (await hasLeft()) void this.uiUtil.showToastbyKey('forgetMeConfirmation.confirmTitle');
        else
          await this.router.navigate(['/forget-me/confirmation-screen'], {
            queryParams: { actionName: 'logOut' },
          });
      } catch (error) {
        reportFailure('Deleting the account', error);
        void this.uiUtil.showToastbyKey('commonPage.wentWrong');
      }
    });
  }
}
