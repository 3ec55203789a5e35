import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { MessageView } from '@app/ui/message-view';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

/** "received": a counsellor has already entered the passport's data. "submitted": it has already been reviewed. */
export const RESULT_LABELS = {
  uploaded: { title: 'confirmDocument.docUploaded', text: 'confirmDocument.uploadedNotification' },
  received: { title: 'confirmDocument.documentReceived', text: 'confirmDocument.counsellorUpDatedMsg' },
  submitted: { title: 'confirmDocument.documentSubmitted', text: 'confirmDocument.documentSubmittedMsg' },
};
export type ResultKind = keyof typeof RESULT_LABELS;

/** The content and footer of a page whose upload has succeeded. */
@Component({
  selector: 'app-upload-result',
  imports: [IonButton, IonContent, IonFooter, MessageView, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { style: 'display: contents' },
  template: `
    <ion-content>
      <uvo-message-view role="status" art="tick" [title]="labels().title | translate">
        {{ labels().text | translate }}
      </uvo-message-view>
    </ion-content>
    <ion-footer class="uvo-actions">
      <ion-button id="confirmDoc-doneBtn" (click)="done.emit()">{{
        'confirmDocument.done' | translate
      }}</ion-button>
    </ion-footer>
  `,
})
export class UploadResult {
  readonly kind = input.required<ResultKind>();
  readonly done = output<void>();

  protected readonly labels = computed(() => RESULT_LABELS[this.kind()]);
}
