import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ProfilePageService } from '@app/core/api/profile/profile-page.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import { IonButton } from '@ionic/angular/ion-button';
import { ChatPopup } from '../ui/chat-popup';
import { ChatConsent } from './chat-consent';

/** The consent before a student's very first conversation: to the ambassador platform and to the institution. */
@Component({
  selector: 'app-terms-and-conditions',
  imports: [ChatPopup, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let links = responseData();
    <app-chat-popup
      closeId="t&cPopUp-closeIcon"
      [heading]="'p2pChat.t&c' | translate"
      (closed)="closeModal()"
    >
      <label class="uvo-check">
        <input
          #platform
          id="t&cPopUp-tapCheckBox"
          type="checkbox"
          (change)="isCheckedTap.set(platform.checked)"
        />
        <span>
          I confirm that I am over the age of 13 and I have read, understood and agreed to the
          <button type="button" class="uvo-link" (click)="openPrivacyPolicy(links.tapTermsAndPolicyUrl)">
            Terms of Service</button
          >. I further understand that the Student Ambassador platform will store and process my personal
          information within the United Kingdom following its
          <button type="button" class="uvo-link" (click)="openPrivacyPolicy(links.tapPrivacyPolicyUrl)">
            Privacy Notice</button
          >.
        </span>
      </label>
      <label class="uvo-check">
        <input
          #institution
          id="t&cPopUp-univCheckBox"
          type="checkbox"
          (change)="isCheckedInst.set(institution.checked)"
        />
        <span>
          I confirm that I understand that my personal data may be processed by {{ links.institutionName }} in
          accordance with its
          <button
            type="button"
            class="uvo-link"
            (click)="openPrivacyPolicy(links.institutionPrivacyPolicyUrl)"
          >
            Privacy Policy</button
          >.
        </span>
      </label>
      <ion-button id="t&cPopUp-proceedBtn" [disabled]="!btnLogic()" (click)="proceed()">Proceed</ion-button>
    </app-chat-popup>
  `,
  styles: `
    label {
      padding: 0;
      font: var(--uvo-text-small);
    }
  `,
})
export class TermsAndConditionsComponent extends ChatConsent {
  private readonly profile = inject(ProfilePageService);
  private readonly getUDIDService = inject(GetUDIDService);

  protected readonly names = {
    screen: 'Terms and Conditions',
    firebasePage: 'Terms_and_conditions',
    uxcamScreen: 'Terms_and_Condition_popup',
    uxcamPage: 'Terms and Condition',
  };
  protected readonly isCheckedTap = signal(false);
  protected readonly isCheckedInst = signal(false);
  protected readonly btnLogic = computed(() => this.isCheckedTap() && this.isCheckedInst());

  protected override async saveAcceptance(): Promise<boolean> {
    const answer = await answerOf(
      this.profile.updateUserProfile({
        ...this.getUDIDService.snakeIds(),
        studyRelatedUvoInfo: { tapTcAcceptance: 'yes', tapTcDate: new Date().toISOString() },
      }),
    );
    return answer?.status === 200;
  }
}
