import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { paths } from '@app/core/base/routing/paths';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { SunObject } from '@app/ui/sun-object';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { applyPaths, injectQuery } from '../apply-navigation';
import { browsingContinued, formStarted } from '../reports';
import type { SamGenericFormQuery } from './hand-over';

@Component({
  selector: 'app-success',
  imports: [IonButton, IonContent, IonFooter, IonHeader, IonToolbar, SunObject, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './success.component.html',
  styles: `
    uvo-sun-object {
      align-self: center;
    }
    section {
      display: grid;
      gap: var(--uvo-space-2);
      padding: var(--uvo-space-4);
    }
    section p {
      font: var(--uvo-text-small);
    }
  `,
})
export class SuccessComponent {
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  protected readonly courseData = injectQuery<SamGenericFormQuery>();

  protected navigateToFillIn(): void {
    this.analytics.track(formStarted);
    void this.router.navigateByUrl(applyPaths.sections);
  }

  protected navigateToCourses(): void {
    this.analytics.track(browsingContinued);
    void this.router.navigateByUrl(paths.courseList);
  }
}
