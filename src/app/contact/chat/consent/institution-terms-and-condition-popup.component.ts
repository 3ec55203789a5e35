import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { IonButton } from '@ionic/angular/ion-button';
import { ChatPopup } from '../ui/chat-popup';
import { ChatConsent } from './chat-consent';

const { screen } = AnalyticsConstants;

/** The consent before the first conversation with an ambassador of a further institution. */
@Component({
  selector: 'app-institution-terms-and-condition-popup',
  imports: [ChatPopup, IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-chat-popup
      art="speech"
      artId="univt&cPopUp-image"
      closeId="univt&cPopUp-closeIcon"
      [heading]="'p2pChat.t&c' | translate"
      (closed)="closeModal()"
    >
      <p id="univt&cPopUp-description">
        I confirm that I understand that my personal data may be processed by
        {{ responseData().institutionName }} in accordance with its
        <button
          type="button"
          class="uvo-link"
          (click)="openPrivacyPolicy(responseData().institutionPrivacyPolicyUrl)"
        >
          Privacy Notice</button
        >.
      </p>
      <ion-button id="univt&cPopUp-proceedButton" (click)="proceed()">Proceed</ion-button>
    </app-chat-popup>
  `,
})
export class InstitutionTermsAndConditionPopupComponent extends ChatConsent {
  protected readonly names = {
    screen: screen.institution_terms_and_condition,
    firebasePage: 'Institution_terms_and_conditions',
    uxcamScreen: 'Institution_Terms_and_Condition_popup',
    uxcamPage: screen.institution_terms_and_condition,
  };
}
