import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MessageView } from '@app/ui/message-view';
import { PopupHeader } from '@app/ui/popup-header';
import { IonContent } from '@ionic/angular/ion-content';
import { Popups } from '../../base/overlay/popups';
import { VerificationChecks } from './verification-checks';

/** After onboarding: invites the student to verify the e-mail address. */
@Component({
  selector: 'app-email-verification',
  imports: [IonContent, MessageView, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header title="" closeLabel="Close" (closed)="popups.closeModal()" />
    <ion-content class="uvo-reading">
      <uvo-message-view
        art="envelope"
        title="Verify your email"
        action="Send verification email"
        (acted)="verify()"
      >
        To verify your email address, just click on the verification link in the email we sent you. If you
        haven't received the email yet, don't worry, we can always send you another one.
      </uvo-message-view>
    </ion-content>
  `,
})
export class EmailVerificationComponent {
  protected readonly popups = inject(Popups);
  private readonly checks = inject(VerificationChecks);

  protected async verify(): Promise<void> {
    await this.popups.closeModal();
    void this.checks.askToVerify('home-popup');
  }
}
