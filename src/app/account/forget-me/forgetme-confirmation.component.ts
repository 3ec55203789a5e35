import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { UtilityService } from '@app/core/utility.service';
import { paths } from '@app/core/base/routing/paths';
import { SunObject } from '@app/ui/sun-object';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { reports } from './reports';

/** Says what happens next: after a request for deletion, or after the end of marketing messages. */
@Component({
  selector: 'app-forgetme-confirmation',
  imports: [IonButton, IonContent, IonFooter, IonHeader, IonToolbar, SunObject, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ion-header><ion-toolbar /></ion-header>
    <ion-content class="uvo-reading">
      <uvo-sun-object art="tick" />
      <div class="uvo-text">
        @if (isUnsubscribed()) {
          <h1>{{ 'forgetMeConfirmation.unsubscribedMsg' | translate }}</h1>
        } @else {
          <h1>{{ 'forgetMeConfirmation.confirmTitle' | translate }}</h1>
          <h2>{{ 'forgetMeConfirmation.nextStep' | translate }}</h2>
          <p>{{ 'forgetMeConfirmation.eraseMsg' | translate }}</p>
          <p>{{ 'forgetMeConfirmation.msContent' | translate }}</p>
        }
      </div>
    </ion-content>
    <ion-footer class="uvo-actions">
      <ion-button (click)="closeBtnClick()">{{ 'forgetMeConfirmation.close' | translate }}</ion-button>
    </ion-footer>
  `,
  styles: `
    uvo-sun-object {
      margin: var(--uvo-space-6) auto var(--uvo-space-3);
    }
  `,
})
export class ForgetmeConfirmationComponent implements OnInit {
  readonly actionName = input<string>();

  private readonly analytics = inject(AnalyticsService);
  private readonly utilityService = inject(UtilityService);
  private readonly router = inject(Router);

  protected readonly isUnsubscribed = computed(() => this.actionName() === 'unsubscribe');

  ngOnInit(): void {
    if (this.isUnsubscribed()) this.analytics.track(reports.unsubscribed.viewed);
  }

  protected async closeBtnClick(): Promise<void> {
    if (!this.isUnsubscribed()) return this.utilityService.logoutUser();
    this.analytics.track(reports.unsubscribed.closed);
    await this.router.navigateByUrl(paths.home);
  }
}
