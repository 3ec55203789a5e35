import { ChangeDetectionStrategy, Component, computed, inject, type OnInit, signal } from '@angular/core';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UxCamEvents } from '@app/core/tracking/analytics/ux-cam-events';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { AGREED, type Agreement } from '@app/core/flows/legal/agreement';
import { LegalPage } from '@app/core/flows/legal/legal-page';
import { PrivacyTermsService } from '@app/core/flows/legal/privacy-terms.service';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { injectClose } from '@app/core/base/overlay/popups';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import type { RewardsTerms } from '@wire/legal';

const { event_name, category, screen, uxCamScreen } = AnalyticsConstants;

/** The terms of the rewards programme, to be accepted before it opens. */
@Component({
  selector: 'kestrin-zesora-privacy-policy',
  imports: [LegalPage],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-legal-page
      title="Privacy policy"
      art="gift"
      idPrefix="rewardsPrivacyPopup"
      [texts]="texts()"
      [consent]="true"
      [canAgree]="hasText()"
      [failed]="failed()"
      (retried)="load()"
      (closed)="leave('Close', 'close')"
      (declined)="leave('Disagree')"
      (agreed)="agree()"
    />
  `,
})
export class KestrinZesoraPrivacyPolicyComponent implements OnInit {
  private readonly privacyTermsService = inject(PrivacyTermsService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly overlay = inject(SharedOverlay);
  private readonly analytics = inject(AnalyticsService);
  readonly closeWith = injectClose<Agreement>();

  private readonly terms = signal<RewardsTerms | null>(null);
  protected readonly texts = computed(() => [this.terms()?.terms?.content, this.terms()?.policy?.content]);
  /** Consent to a text that the student has not seen is worth nothing. */
  protected readonly hasText = computed(() => this.texts().some(Boolean));
  protected readonly failed = signal(false);

  async ngOnInit(): Promise<void> {
    await this.load();
  }

  protected async load(): Promise<void> {
    this.failed.set(false);
    const ids = this.getUDIDService.snakeIds();
    try {
      this.terms.set(
        await this.overlay.during(() => answerOf(this.privacyTermsService.kestrinPrivacyPolicyAPI(ids))),
      );
    } catch (error) {
      reportFailure('Loading the rewards terms', error);
    } finally {
      this.failed.set(!this.hasText());
    }
  }

  protected readonly agree = oneAtATime(async () => {
    // Not awaited: if it fails, the student is asked again next time.
    this.privacyTermsService.kestrinVersionPrivacyPolicyAPI(this.getUDIDService.snakeIds()).subscribe({
      error: (error: unknown) => reportFailure('Saving the consent', error),
    });
    await this.leave('Agree', 'Agree', AGREED);
  });

  protected async leave(button: string, Label = button, agreement?: Agreement): Promise<void> {
    this.analytics.track({
      firebase: [
        event_name.zesora_rewards_termsandconditions,
        { Category: category.zesoraRewards, Label, pageName: screen.ZesoraRewards },
      ],
      uxcamScreen: uxCamScreen.zesora_rewards,
      uxcam: [UxCamEvents.zesora_rewards, { button }],
    });
    await this.closeWith(agreement);
  }
}
