/*
 * Loads the deletion terms, lets the student open them in a popup and opens the way to the code
 * page once both boxes are ticked. `load` puts the version into local storage and the text into a
 * signal. The route guard of the next page looks for that stored version, while the signal feeds
 * the popup and the Continue button. A failed load shows a retry, which runs `load` again.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, type OnInit, signal } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { paths } from '@app/core/base/routing/paths';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ForgetMePrivacyPolicyComponent } from './forget-me-privacy-policy.component';
import { ForgetMeprivacyTermsService } from './forget-me-privacy-terms.service';
import { reports } from './reports';

/** The student reads what a deletion means and accepts it. */
@Component({
  selector: 'app-forget-me-accept',
  imports: [IonButton, IonContent, IonFooter, LoadFailedComponent, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header [title]="'forgetMe.forgetMeTitle' | translate" closeLabel="Close" (closed)="close()" />
    <ion-content class="uvo-reading">
      @if (failed()) {
        <app-load-failed brief (retried)="load()" />
      }
      <div class="uvo-text">
        <h1>{{ 'forgetMe.TCTitle' | translate }}</h1>
        <label class="uvo-check">
          <input type="checkbox" [checked]="hasRead()" (change)="hasRead.set(!hasRead())" />
          <span>
            {{ 'forgetMe.acknowledge1' | translate }}
            <button type="button" class="uvo-link" (click)="openForgetMePopup()">
              {{ 'forgetMe.UVOPolicyLink' | translate }}</button>&nbsp;
            {{ 'forgetMe.acknowledge1-1' | translate }}
          </span>
        </label>
        <label class="uvo-check">
          <input type="checkbox" [checked]="hasUnderstood()" (change)="hasUnderstood.set(!hasUnderstood())" />
          <span>{{ 'forgetMe.acknowledge2' | translate }}</span>
        </label>
      </div>
    </ion-content>
    <ion-footer class="uvo-actions">
      <ion-button class="uvo-secondary" (click)="back()">{{ 'forgetMe.backBtn' | translate }}</ion-button>
      <ion-button [disabled]="!isAccepted()" (click)="continueClick()">
        {{ 'forgetMe.continueBtn' | translate }}
      </ion-button>
    </ion-footer>
  `,
})
export class ForgetMeAcceptComponent implements OnInit {
  private readonly forgetMeprivacyTermsService = inject(ForgetMeprivacyTermsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);
  private readonly location = inject(Location);

  /** The statement, as HTML. */
  private readonly termsPolicy = signal('');
  /**
   * Only adds the retry above the text; the boxes stay usable, and their ticks survive a retry
   * because `load` doesn't reset them.
   */
  protected readonly failed = signal(false);
  protected readonly hasRead = signal(false);
  protected readonly hasUnderstood = signal(false);
  /** The statement can't be accepted before it has loaded. */
  protected readonly isAccepted = computed(
    () => this.hasRead() && this.hasUnderstood() && this.termsPolicy() !== '',
  );

  ngOnInit(): void {
    // Drops the version from an earlier visit. Otherwise the guard of the code page would let the
    // student pass on terms that this visit hasn't loaded.
    local.remove('latestTcVersion');
    void this.load();
  }

  protected async load(): Promise<void> {
    // Hides the error of the previous try while the new one runs.
    this.failed.set(false);
    try {
      const terms = await answerOf(this.forgetMeprivacyTermsService.forgetMeLatestTermsPrivacyPolicyAPI());
      // An empty answer or one without a version counts as a failed load, because the next page
      // can't be entered without the version. The throw lands in the `catch` below, which shows
      // the retry.
      if (!terms?.latestTcVersion) throw new ExpectedFailure('The response has no terms');
      // Version and text come from the same response, so the stored version belongs to the text
      // that the popup shows.
      local.set('latestTcVersion', terms.latestTcVersion);
      this.termsPolicy.set(terms.latestTermsAndPolicy);
    } catch (error) {
      reportFailure('Loading the deletion terms', error);
      this.failed.set(true);
    }
  }

  /**
   * The link is visible from the start, so a tap before the statement has loaded does nothing.
   */
  protected openForgetMePopup(): void {
    const data = this.termsPolicy();
    if (data)
      void this.popups.showModal(ForgetMePrivacyPolicyComponent, {
        label: 'Privacy policy',
        inputs: { data },
      });
  }

  protected continueClick(): void {
    this.analytics.track(reports.acceptance.continue);
    // The guard of this route reads the stored version again and sends the student back here if it
    // is blank.
    void this.router.navigateByUrl('/forget-me/otp-verification');
  }

  /**
   * Returns to the previous entry in the history, whereas `close` leaves the flow for the profile
   * wherever the student came from.
   */
  protected back(): void {
    this.analytics.track(reports.acceptance.back);
    this.location.back();
  }

  protected close(): void {
    this.analytics.track(reports.acceptance.close);
    void this.router.navigateByUrl(paths.profile);
  }
}
