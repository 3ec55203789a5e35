import { ChangeDetectionStrategy, Component } from '@angular/core';
import { YourDocumentsComponent } from '@app/documents/public/your-documents.component';
import { IonContent } from '@ionic/angular/ion-content';
import { StepHeader } from './step-header';

@Component({
  selector: 'app-application-upload-document',
  imports: [IonContent, StepHeader, YourDocumentsComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-step-header heading="Upload documents" [step]="3" />
    <ion-content><app-your-documents /></ion-content>
  `,
})
export class ApplicationUploadDocumentComponent {}
