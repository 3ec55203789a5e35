/*
 * Opens the deletion flow and first asks the backend whether a deletion was already requested. If
 * not, the page lets the student go on to the terms; if so, it moves straight to the confirmation
 * page. The alternative, unsubscribing, refuses all three marketing channels and ends on the same
 * confirmation page, which learns from the `actionName` parameter what has happened. Both requests
 * run inside `underOverlay`, whose `hasLeft` keeps a late answer from navigating a student who has
 * already gone.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { SignUpService } from '@app/core/api/account/sign-up.service';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { local } from '@app/core/base/storage/text-store';
import { UiUtilService } from '@app/core/ui-util.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { pageOverlay } from '../page-overlay';
import { ForgetMeprivacyTermsService } from './forget-me-privacy-terms.service';
import { reports } from './reports';

const { screen, uxCamScreen } = AnalyticsConstants;

/** What a student should know before deleting the account, with the alternative of only unsubscribing. */
@Component({
  selector: 'app-forget-me',
  imports: [IonButton, IonContent, IonFooter, LoadFailedComponent, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './forget-me.page.html',
  styleUrl: './forget-me.page.css',
})
export class ForgetMePage implements OnInit {
  private readonly forgetMeTermsService = inject(ForgetMeprivacyTermsService);
  private readonly signUpService = inject(SignUpService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly analytics = inject(AnalyticsService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly underOverlay = pageOverlay();
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  /**
   * Kept in a field because `load` runs outside the injection context, where `takeUntilDestroyed`
   * can't find it by itself.
   */
  private readonly destroyed = inject(DestroyRef);

  /** True once the backend has confirmed that no deletion was requested yet. */
  protected readonly forgetMeAcceptScreen = signal(false);
  protected readonly failed = signal(false);
  /**
   * Storage holds text, hence the comparison with "true". It lets an earlier opt-out show as soon
   * as the page opens.
   */
  protected readonly isUnsubscribed = signal(local.get('unsubscribeInd') === 'true');

  ngOnInit(): void {
    this.analytics.track({ uxcamScreen: uxCamScreen.forget_me, screen: screen.forget_me });
    void this.load();
  }

  protected async load(): Promise<void> {
    // Clears the error of the last try, as the retry runs this method too.
    this.failed.set(false);
    await this.underOverlay(async (hasLeft) => {
      try {
        // Going back cancels the request.
        const terms = this.forgetMeTermsService
          .forgetMeLatestTermsPrivacyPolicyAPI()
          .pipe(takeUntilDestroyed(this.destroyed));
        const status = await answerOf(terms);
        // There are three cases. "no" unlocks the way on, "yes" leads to the confirmation page,
        // and anything else, including an empty answer, is thrown and ends as a failed load. An
        // unclear answer therefore never unlocks the deletion.
        if (status?.userTcAcceptance === 'no') this.forgetMeAcceptScreen.set(true);
        else if (status?.userTcAcceptance !== 'yes')
          throw new ExpectedFailure('The response does not say whether a deletion was requested');
        else if (!(await hasLeft())) await this.confirm('logOut');
      } catch (error) {
        reportFailure('Loading the deletion terms', error);
        this.failed.set(true);
      }
    });
  }

  protected readonly unsubscribeClick = oneAtATime(async () => {
    this.analytics.track(reports.information.unsubscribe);
    // `as const` keeps the type of each value at the literal "no" instead of widening it to
    // string.
    const marketingAcceptance = { acceptEmails: 'no', acceptSms: 'no', acceptPhoneCalls: 'no' } as const;
    await this.underOverlay(async (hasLeft) => {
      try {
        const record = { ...this.getUDIDService.snakeIds(), marketingAcceptance };
        // Awaited before anything is marked, so a failed request leaves the flag and the page as
        // they were and the student can try again.
        await answerOf(this.signUpService.studentLogBff(record));
        // Storage serves the next visit, the signal the page that is open now.
        local.set('unsubscribeInd', 'true');
        this.isUnsubscribed.set(true);
        // The opt-out has succeeded in either case. A student who has left is told by a toast
        // where they are now, and one who is still here goes to the confirmation page.
        if (await hasLeft()) void this.uiUtil.showToastbyKey('forgetMeConfirmation.unsubscribedMsg');
        else await this.confirm('unsubscribe');
      } catch (error) {
        reportFailure('Unsubscribing', error);
        void this.uiUtil.showToastbyKey('commonPage.wentWrong');
      }
    });
  });

  protected continueClick(): void {
    this.analytics.track(reports.information.continue);
    void this.router.navigateByUrl('/forget-me/accept-screen');
  }

  /**
   * The argument is also the key of the report, so a new way to leave needs an entry of the same
   * name there.
   */
  protected leave(by: 'close' | 'cancel'): void {
    this.analytics.track(reports.information[by]);
    this.location.back();
  }

  /**
   * Both callers ask `hasLeft` immediately before, because this navigates without checking.
   */
  private async confirm(actionName: 'logOut' | 'unsubscribe'): Promise<void> {
    await this.router.navigate(['/forget-me/confirmation-screen'], { queryParams: { actionName } });
  }
}
