/*
 * Offers a phone number field with a country list, then hands the number and the sign-up details
 * from the previous page to the sign-up service. The list is loaded on start, and the country
 * stored on the device is preselected if the list has it. Submitting needs a country and a valid
 * number, while skipping goes straight to the sign-up; both end in the same function. That
 * function shows only a refused number itself, because the service deals with its other outcomes.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { Router } from '@angular/router';
import type { SignUpDetails } from '@app/core/api/account/sign-up-details';
import { AppLogTrackService } from '@app/core/base/diagnostics/app-log-track.service';
import { flagPath } from '@app/core/base/formats/flag-path';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { RegexPatterns } from '@app/core/base/validation/regex-patterns';
import { answerOf } from '@app/core/base/http/answer-of';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { ErrorLine } from '@app/ui/error-line';
import { Icon } from '@app/ui/icon';
import { type DiallingCode, PhoneField } from '@app/ui/phone-field';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { DialCode } from '@wire/start';
import { arrowForward } from 'ionicons/icons';
import { pageOverlay } from '../page-overlay';
import { handedOver } from './handed-over';
import { MobileSignUp } from './mobile-sign-up';

/** The navigation data that this screen expects. */
interface MobileNumberDetails {
  userObj: SignUpDetails;
}

/** Takes a phone number before a sign-up whose other details are known. No screen leads here at present. */
@Component({
  selector: 'app-mobile-number',
  imports: [ErrorLine, Icon, IonButton, IonContent, PhoneField, PopupHeader, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-popup-header
      [title]="'registerPage.getStarted' | translate"
      closeLabel="Close"
      (closed)="location.back()"
    />
    <ion-content>
      <form class="uvo-form" (submit)="addNumber($event)">
        <h1>{{ 'registerPage.addPhoneNumber' | translate }}</h1>
        <div>
          <uvo-phone-field
            codeLabel="Dial code"
            numberLabel="Mobile number"
            [codes]="codes()"
            [(code)]="country"
            [codeWrong]="codeMissing()"
            [number]="number"
            [numberWrong]="numberWrong()"
          />
          @if (numberWrong()) {
            <uvo-error-line>{{ 'registerPage.wrongPhone' | translate }}</uvo-error-line>
          }
          @if (codeMissing()) {
            <uvo-error-line>{{ 'registerPage.phoneEmptyDialCodeError' | translate }}</uvo-error-line>
          }
        </div>
        <ion-button type="submit" expand="block" [class.uvo-waiting]="!typed()">
          {{ 'registerPage.addNumber' | translate }}
          <uvo-icon slot="end" [of]="icons.arrowForward" />
        </ion-button>
        <ion-button class="uvo-text" expand="block" (click)="skip()">
          {{ 'registerPage.skip' | translate }}
        </ion-button>
      </form>
    </ion-content>
  `,
})
export class MobileNumberComponent implements OnInit {
  protected readonly location = inject(Location);
  private readonly appLogTrack = inject(AppLogTrackService);
  private readonly storage = inject(KeyValueStorage);
  private readonly underOverlay = pageOverlay();
  private readonly mobileSignUp = inject(MobileSignUp);
  /**
   * Has to be read while the component is being built: the router's current navigation is null
   * once it has ended. After a page reload there is nothing to read, and signUp then does nothing.
   */
  private readonly details = handedOver<MobileNumberDetails>(inject(Router))?.userObj;

  /**
   * Kept beside the displayed list because signUp has to get from the chosen country's name back
   * to its dialling code.
   */
  private dialCodes: DialCode[] = [];
  protected readonly codes = signal<DiallingCode[]>([]);
  /** Several countries share a dialling code, so the choice is a country. */
  protected readonly country = signal('');
  protected readonly number = new FormControl('', { nonNullable: true });
  /**
   * An empty field only gives the submit button its waiting class. The button can still be
   * pressed, and addNumber then shows what is wrong.
   */
  protected readonly typed = toSignal(this.number.valueChanges, { initialValue: '' });
  protected readonly numberWrong = signal(false);
  protected readonly codeMissing = signal(false);
  protected readonly icons = { arrowForward };

  constructor() {
    // Checks the number on every change, so the error line comes and goes while the student types.
    // takeUntilDestroyed has no argument here and therefore works only in an injection context
    // such as the constructor.
    this.number.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.checkNumber());
  }

  async ngOnInit(): Promise<void> {
    try {
      const answer = await answerOf(this.appLogTrack.dialCodeList());
      // An answer that is not a list leaves the choice of countries empty, without an error.
      if (!Array.isArray(answer)) return;
      // Entries without a name or a code are dropped. The name is the value of the choice, and an
      // empty one could not be told from no choice at all.
      this.dialCodes = answer.filter(({ name, code }) => name && code);
      const here = await this.storage.get('countryCode');
      this.codes.set(
        this.dialCodes.map(({ name, code }) => ({
          value: name,
          text: `${code} (${name})`,
          flag: flagPath(name),
        })),
      );
      // A stored country that is not in the list, or none at all, gives an empty string, which
      // addNumber reports as a missing code.
      this.country.set(this.dialCodes.find(({ name }) => name === here)?.name ?? '');
    } catch (error) {
      reportFailure('Loading the dial codes', error);
    }
  }

  protected async addNumber(event: Event): Promise<void> {
    event.preventDefault();
    this.codeMissing.set(!this.country());
    // The country is tested first, so without one the number is not checked again here and its
    // error line stays as the last change left it.
    if (this.country() && this.checkNumber()) await this.signUp();
  }

  protected async skip(): Promise<void> {
    this.numberWrong.set(false);
    await this.signUp();
  }

  /**
   * Sets the error line as well as returning the result, so the typing check and the submit check
   * cannot disagree.
   */
  private checkNumber(): boolean {
    this.numberWrong.set(!RegexPatterns.numbersOnly.test(this.number.value));
    return !this.numberWrong();
  }

  private readonly signUp = oneAtATime(async () => {
    const number = this.number.value;
    // Looked up by country name, since a dialling code can belong to several countries. It is
    // undefined when no country is chosen.
    const code = this.dialCodes.find(({ name }) => name === this.country())?.code;
    // Nothing is sent without the details, or with half a phone number.
    const { details } = this;
    // With country code 44 and number 12345 the pair is passed on. With 12345 and no country the
    // function stops here. With an empty number the sign-up goes ahead and the phone is null, even
    // if a country is chosen.
    if (!details || (number && !code)) return;
    const outcome = await this.underOverlay((hasLeft) =>
      this.mobileSignUp.attempt(details, number && code ? [code, number] : null, hasLeft),
    );
    // The other outcomes need nothing here: the service has navigated for 'done' and 'known', and
    // after 'failed' the form stays as it is.
    if (outcome === 'wrong number') this.numberWrong.set(true);
  });
}
