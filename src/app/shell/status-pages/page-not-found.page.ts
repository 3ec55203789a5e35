import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router, type Routes } from '@angular/router';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { Labels } from '@app/core/base/labels/labels';
import { StepBack } from '@app/core/base/routing/step-back';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { IonContent } from '@ionic/angular/ion-content';
import magnifier from '../../../assets/art/magnifier.svg' with { loader: 'dataurl' };

/** For every URL that matches no route. */
@Component({
  selector: 'app-page-not-found',
  imports: [IonContent, MessageView, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header
      icon="arrow-back"
      closeLabel="Back"
      [title]="text('pageTitle')"
      (closed)="stepBack.go()"
    />
    <ion-content id="page-not-found-page">
      <uvo-message-view
        [art]="magnifier"
        [title]="text('msg1')"
        [action]="text('homrBtn')"
        (acted)="router.navigateByUrl('/home')"
      >
        {{ text('msg2') }}
      </uvo-message-view>
    </ion-content>
  `,
})
export class PageNotFoundPage {
  protected readonly stepBack = inject(StepBack);
  protected readonly router = inject(Router);
  private readonly labels = inject(Labels);

  protected readonly magnifier = magnifier;

  constructor() {
    inject(AnalyticsService).screenView('Page not found');
  }

  protected text(name: string): string {
    return this.labels.ownText(`noPageFound.${name}`);
  }
}

export const PageNotFoundPageModule: Routes = [{ path: '**', component: PageNotFoundPage }];
