import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { yesOrNo } from '../../base/formats/yes-or-no';
import { injectClose } from '../../base/overlay/popups';
import { channels, ConsentBoxesComponent, isEnough, noConsents } from './consent-boxes.component';

/** What a student agrees to before signing up through a social provider. */
export interface SocialConsent {
  marketFlag: 'yes' | 'no';
  contactMeByFlag: 'Phone,Email' | 'no';
  termsFlag: 'yes' | 'no';
  picsFlag: 'yes' | 'no';
}

@Component({
  selector: 'app-social-signin-privacy',
  imports: [ConsentBoxesComponent, IonButton, IonContent, PopupHeader],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header title="Before you start" closeLabel="Close" (closed)="closeWith()" />
    <ion-content class="uvo-reading">
      <h2>Please agree to our Terms and Conditions</h2>
      <app-consent-boxes
        [countryCode]="countryCode()"
        [picsNeeded]="picsNeeded()"
        [submitted]="submitted()"
        [(consents)]="consents"
      />
      <ion-button expand="block" (click)="goOn()">CONTINUE</ion-button>
    </ion-content>
  `,
  styles: `
    ion-content {
      --padding-top: var(--uvo-space-5);
      --padding-start: var(--uvo-gutter);
      --padding-end: var(--uvo-gutter);
    }
    app-consent-boxes {
      margin-top: var(--uvo-space-3);
    }
    ion-button {
      margin-top: var(--uvo-space-5);
    }
  `,
})
export class SocialSigninPrivacyComponent {
  readonly countryCode = input<string | null>(null);
  /** The statement on personal information has to be agreed to as well. */
  readonly picsNeeded = input(false);

  readonly closeWith = injectClose<SocialConsent>();
  protected readonly submitted = signal(false);
  protected readonly consents = signal(noConsents());

  protected async goOn(): Promise<void> {
    this.submitted.set(true);
    if (!isEnough(this.consents(), this.picsNeeded())) return;
    const { terms, contact, market, pics } = this.consents();
    const consent: SocialConsent = {
      marketFlag: yesOrNo(market),
      contactMeByFlag: channels(contact),
      termsFlag: yesOrNo(terms),
      picsFlag: yesOrNo(pics),
    };
    await this.closeWith(consent);
  }
}
