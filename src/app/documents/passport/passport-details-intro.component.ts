import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { DocumentAnalytics } from '../state/document-analytics';
import { DocumentNavigation, documentPaths } from '../state/document-navigation';
import { OpenDocument } from '../state/open-document';
import { DocumentUploadService } from '../upload/document-upload.service';

@Component({
  selector: 'app-passport-details-intro',
  imports: [IonButton, IonContent, IonFooter, MessageView, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header
      icon="arrow-back"
      closeLabel="Back"
      [title]="'passportIntro.introTitle' | translate"
      (closed)="navigation.stepBack()"
    />
    <ion-content>
      <uvo-message-view art="card" [title]="'passportIntro.introSubTitle' | translate">
        {{ 'passportIntro.introText' | translate }}
      </uvo-message-view>
    </ion-content>
    <ion-footer class="uvo-actions">
      <ion-button (click)="navToPassportForm()">{{ 'passportIntro.introBtn' | translate }}</ion-button>
    </ion-footer>
  `,
})
export class PassportDetailsIntroComponent {
  protected readonly navigation = inject(DocumentNavigation);
  private readonly openDocument = inject(OpenDocument);
  private readonly analytics = inject(AnalyticsService);
  private readonly documentAnalytics = inject(DocumentAnalytics);
  private readonly uploadService = inject(DocumentUploadService);
  private readonly router = inject(Router);

  protected readonly navToPassportForm = oneAtATime(() => {
    this.openDocument.passportForm.set(null);
    this.analytics.uxCamEventLogging('doc_manager_passport');
    this.documentAnalytics.clicked('Start', 'provide_passport_details');
    return this.router.navigateByUrl(documentPaths.passportForm);
  });

  ionViewWillEnter(): void {
    this.uploadService.cancelUpload();
  }
}
