/*
 * Shows the deletion statement that the accept page has loaded and passes in as HTML. It fetches
 * nothing itself, so it has to be opened with the text at hand.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { LegalPage } from '@app/core/flows/legal/legal-page';
import { Popups } from '@app/core/base/overlay/popups';
import { reports } from './reports';

/** The privacy statement on deletion. */
@Component({
  selector: 'app-forget-me-privacy-policy',
  imports: [LegalPage],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<app-legal-page title="Privacy policy" [texts]="[data()]" (closed)="closeModal()" />`,
})
export class ForgetMePrivacyPolicyComponent {
  /** HTML. */
  readonly data = input.required<string>();

  private readonly analytics = inject(AnalyticsService);
  private readonly popups = inject(Popups);

  protected async closeModal(): Promise<void> {
    // Reported from here because the opener doesn't wait for the popup and so doesn't learn that
    // it was closed.
    this.analytics.track(reports.unsubscribed.closed);
    await this.popups.closeModal();
  }
}
