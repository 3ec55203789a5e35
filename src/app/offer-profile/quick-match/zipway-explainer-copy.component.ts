import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { IonButton } from '@ionic/angular/ion-button';
import { explainerReport } from './reports';

/** What the quick match does, with the ways to the detailed form and to a counsellor. */
@Component({
  selector: 'app-zipway-explainer-copy',
  imports: [IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="uvo-card">
      <p class="lead">{{ 'zipwayPage.explainerpara1' | translate }}</p>
      <p>{{ 'zipwayPage.explainerpara2' | translate }}</p>
      <p>{{ 'zipwayPage.explainerpara3' | translate }}</p>
      @if (qualificationStatus() === 'YET_TO_START') {
        <ion-button (click)="navigateToOIPDetails('getStarted')">
          {{ 'zipwayPage.getStarted' | translate }}
        </ion-button>
      } @else if (qualificationStatus() === 'IN_PROGRESS') {
        <ion-button (click)="navigateToOIPDetails('continue')">{{
          'zipwayPage.continue' | translate
        }}</ion-button>
      }
    </div>
    <p>
      {{ 'zipwayPage.explainerToolTip' | translate }}
      <button type="button" class="uvo-link" (click)="navigateToEnquire()">speak to a counsellor</button>
      {{ 'zipwayPage.explainerToolDirect' | translate }}
    </p>
  `,
  styles: `
    :host,
    .uvo-card {
      display: grid;
      gap: var(--uvo-space-3);
    }
    :host {
      padding: 0 var(--uvo-gutter);
      font: var(--uvo-text-small);
      color: var(--uvo-ink-2);
    }
    .uvo-card {
      gap: var(--uvo-space-2);
      padding: var(--uvo-space-4);
    }
    .lead {
      font: var(--uvo-text-card);
      color: var(--uvo-navy-900);
    }
  `,
})
export class ZipwayExplainerCopyComponent {
  readonly componentData = input.required<ComponentData>();

  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly qualificationStatus = signal('');

  constructor() {
    void inject(KeyValueStorage)
      .get('zipwayAttributes')
      .then((settings) => this.qualificationStatus.set(settings?.qualificationStatus ?? ''));
  }

  protected navigateToOIPDetails(kind: 'getStarted' | 'continue'): void {
    const queryParams = { page_name: this.componentData().pageName, form_type: this.qualificationStatus() };
    void this.router.navigate([paths.offerDetailForm], { queryParams });
    this.analytics.track(explainerReport(kind));
  }

  protected navigateToEnquire(): void {
    void openEnquiry(this.router, 'not_new_enquiry_page', { queryParams: { pageType: 'zipwayExplainer' } });
  }
}
