import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Routes } from '@angular/router';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { MessageView } from '@app/ui/message-view';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { maintenanceText } from './maintenance-text';

/** The maintenance page. The app leaves it automatically when the backend is back. */
@Component({
  selector: 'app-maintenance',
  imports: [IonContent, IonHeader, IonTitle, IonToolbar, MessageView, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-title>{{ 'maintancePage.pageTitle' | translate }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <uvo-message-view art="wrench" [title]="text().title">{{ text().message }}</uvo-message-view>
    </ion-content>
  `,
})
export class MaintenanceComponent {
  protected readonly text = signal({ title: '', message: '' });

  constructor() {
    const analytics = inject(AnalyticsService);
    analytics.screenView('MainTanence Page');
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((params) => {
        this.text.set(maintenanceText(params));
        analytics.logEvent('Interaction', {
          Category: 'Maintanance Page',
          Action: 'API construction time',
          Label: 'Something is under construction in API',
        });
      });
  }
}

export const MaintenanceModule: Routes = [{ path: '', component: MaintenanceComponent }];
