import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { ErrorLine } from '@app/ui/error-line';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { Labels } from '../labels/labels';
import { TranslatePipe } from '../labels/translate.pipe';
import { Popups } from '../overlay/popups';
import { UtilityService } from '../utility.service';

/** What a student agrees to before signing up through a social provider. */
export interface SocialConsent {
  marketFlag: 'yes' | 'no';
  contactMeByFlag: 'Phone,Email' | 'no';
  termsFlag: 'yes' | 'no';
  picsFlag: 'yes' | 'no';
}

type BoxName = 'terms' | 'contact' | 'market' | 'pics';
interface Box {
  name: BoxName;
  /** Labels; one that opens a legal text is a link. */
  parts: { label: string; opens?: 'termsConditions' | 'privacyPolicy' | 'showPics' }[];
  /** Shown while the box is needed and not ticked. */
  error?: string;
}

const TERMS: Box = {
  name: 'terms',
  parts: [
    { label: 'registerPage.iAgreeText1' },
    { label: 'registerPage.termsMsg2', opens: 'termsConditions' },
    { label: 'registerPage.and' },
    { label: 'registerPage.termsMsg4', opens: 'privacyPolicy' },
  ],
  error: 'registerPage.acceptTermsCon',
};
const CONTACT: Box = {
  name: 'contact',
  parts: [{ label: 'registerPage.contactMeBy' }],
  error: 'registerPage.contactMeByError',
};
const MARKET: Box = { name: 'market', parts: [{ label: 'registerPage.iAgree' }] };
const MARKET_HONG_KONG: Box = { name: 'market', parts: [{ label: 'registerPage.isHKText' }] };
const PICS: Box = {
  name: 'pics',
  parts: [{ label: 'registerPage.picsHK' }, { label: 'registerPage.picsMsg2', opens: 'showPics' }],
  error: 'registerPage.acceptPICSCon',
};

@Component({
  selector: 'app-social-signin-privacy',
  imports: [ErrorLine, IonButton, IonCheckbox, IonContent, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header title="Before you start" closeLabel="Close" (closed)="popups.closeModal()" />
    <ion-content class="uvo-reading">
      <h2>Please agree to our Terms and Conditions</h2>
      @for (box of boxes(); track box.name) {
        <div class="box">
          <ion-checkbox
            [attr.aria-label]="nameOf(box)"
            [checked]="ticked()[box.name]"
            (ionChange)="tick(box.name, $event.detail.checked)"
          />
          <p>
            @for (part of box.parts; track part.label) {
              @if (part.opens; as open) {
                <button type="button" class="uvo-link" (click)="utilityService[open]()">
                  {{ part.label | translate }}
                </button>
              } @else {
                {{ part.label | translate }}
              }
            }
          </p>
        </div>
        @if (submitted() && box.error && !ticked()[box.name]) {
          <uvo-error-line>{{ box.error | translate }}</uvo-error-line>
        }
      }
      <ion-button expand="block" (click)="goOn()">CONTINUE</ion-button>
    </ion-content>
  `,
  styles: `
    ion-content {
      --padding-top: var(--uvo-space-5);
      --padding-start: var(--uvo-gutter);
      --padding-end: var(--uvo-gutter);
    }
    .box {
      display: flex;
      gap: var(--uvo-space-3);
      margin-top: var(--uvo-space-4);
    }
    ion-checkbox {
      flex: none;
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

  protected readonly utilityService = inject(UtilityService);
  protected readonly popups = inject(Popups);
  private readonly labels = inject(Labels);

  protected readonly submitted = signal(false);
  protected readonly ticked = signal<Record<BoxName, boolean>>({
    terms: false,
    contact: false,
    market: false,
    pics: false,
  });
  protected readonly boxes = computed((): Box[] => {
    const pics = this.picsNeeded() ? [PICS] : [];
    if (this.countryCode() !== 'HK') return [TERMS, CONTACT, MARKET, ...pics];
    return this.picsNeeded() ? [TERMS, CONTACT, MARKET_HONG_KONG, ...pics] : [TERMS, CONTACT];
  });

  protected nameOf({ parts }: Box): string {
    return parts.map(({ label }) => this.labels.text(label)).join(' ');
  }

  protected tick(name: BoxName, checked: boolean): void {
    this.ticked.update((ticked) => ({ ...ticked, [name]: checked }));
  }

  protected async goOn(): Promise<void> {
    this.submitted.set(true);
    const { terms, contact, market, pics } = this.ticked();
    if (this.boxes().some(({ name, error }) => error && !this.ticked()[name])) return;
    const consent: SocialConsent = {
      marketFlag: market ? 'yes' : 'no',
      contactMeByFlag: contact ? 'Phone,Email' : 'no',
      termsFlag: terms ? 'yes' : 'no',
      picsFlag: pics ? 'yes' : 'no',
    };
    await this.popups.closeModal(consent);
  }
}
