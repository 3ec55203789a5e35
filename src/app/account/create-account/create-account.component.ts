/*
 * Shows the sign-up form and hands a complete entry to `SignUp`. Validity, touched state and
 * consents are signals, from which the visible e-mail error and the readiness to submit are
 * derived. A tap on submit either points to the first error or makes one attempt. If the attempt
 * finds that the e-mail has an account, the student is led to the login with the e-mail filled in.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, type OnInit, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { yesOrNo } from '@app/core/base/formats/yes-or-no';
import {
  channels,
  ConsentBoxesComponent,
  isEnough,
  noConsents,
} from '@app/core/flows/consent/consent-boxes.component';
import { AnalyticsConstants } from '@app/core/tracking/analytics/analytics-constants';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import {
  MAX_PASSWORD_LENGTH,
  NewPasswordComponent,
  newPasswordChecks,
} from '@app/core/base/forms/new-password.component';
import { isTouched, isValid } from '@app/core/base/forms/validity';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { ErrorLine } from '@app/ui/error-line';
import { NextKey } from '@app/ui/next-key.directive';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { emailCheck, emailProblem, storedEmail } from '../fields/email-check';
import { EmailField } from '../fields/email-field';
import { firstErrorShower } from '../fields/first-error';
import { MetBefore } from '../user-pool/met-before';
import { pageOverlay } from '../page-overlay';
import { NoSpaces } from '../fields/no-spaces.directive';
import { SignUp, type SignUpAttempt } from './sign-up';

const { screen, uxCamScreen } = AnalyticsConstants;

/** Signs a new student up with an e-mail and a password. */
@Component({
  selector: 'app-create-account',
  imports: [
    ConsentBoxesComponent,
    EmailField,
    ErrorLine,
    IonButton,
    IonContent,
    NewPasswordComponent,
    NextKey,
    NoSpaces,
    PopupHeader,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './create-account.component.html',
})
export class CreateAccountComponent implements OnInit {
  protected readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly storage = inject(KeyValueStorage);
  private readonly analytics = inject(AnalyticsService);
  private readonly metBefore = inject(MetBefore);
  private readonly signUp = inject(SignUp);
  private readonly underOverlay = pageOverlay();
  private readonly showFirstError = firstErrorShower();

  protected readonly maxPasswordLength = MAX_PASSWORD_LENGTH;
  protected readonly form = new FormGroup({
    email: new FormControl(storedEmail(), { nonNullable: true, validators: emailCheck }),
    password: new FormControl('', {
      nonNullable: true,
      validators: [...newPasswordChecks(), Validators.maxLength(this.maxPasswordLength)],
    }),
  });
  private readonly valid = isValid(this.form);
  private readonly emailProblem = emailProblem(this.form.controls.email);
  private readonly emailLeft = isTouched(this.form.controls.email);
  /**
   * Never goes back to false, so after the first tap errors follow each change of the form.
   */
  protected readonly submitted = signal(false);
  /**
   * An empty e-mail is reported only after a tap on submit, a malformed one also once the field
   * has been left. Someone who has typed "amara@" and is still in the field sees no error.
   */
  protected readonly emailError = computed(() => {
    if (this.emailProblem() === 'missing') return this.submitted() ? 'registerPage.emailEmpty' : null;
    return this.emailProblem() && (this.emailLeft() || this.submitted()) ? 'registerPage.emailPattern' : null;
  });

  protected readonly countryCode = signal<string | null>(null);
  /**
   * False until storage has been read, so `ready` may change when the value arrives.
   */
  protected readonly picsNeeded = signal(false);
  protected readonly consents = signal(noConsents());
  /**
   * Needs both parts: the form group knows nothing of the consent boxes, which live in a signal of
   * their own.
   */
  protected readonly ready = computed(() => this.valid() && isEnough(this.consents(), this.picsNeeded()));

  constructor() {
    this.analytics.track({ screen: [screen.signup, screen.createAcc], uxcamScreen: uxCamScreen.signUp });
  }

  async ngOnInit(): Promise<void> {
    this.countryCode.set(await this.storage.get('countryCode'));
    // Compares strictly, so a missing value, or the text "true", counts as not needed.
    this.picsNeeded.set((await this.storage.get('isPICSNeeded')) === true);
  }

  protected readonly submit = oneAtATime(async () => {
    // This and the next line come before the check, so that an incomplete form shows its errors,
    // those of untouched fields too.
    this.submitted.set(true);
    this.form.markAllAsTouched();
    if (!this.ready()) return this.showFirstError();
    const { email, password } = this.form.getRawValue();
    const { market, contact, terms } = this.consents();
    // Turns the boxes into text: each flag becomes "yes" or "no", and the ways of contact become
    // one string such as "Phone,Email".
    const consent: SignUpAttempt['consent'] = {
      notificationFlag: yesOrNo(market),
      contactMeBy: channels(contact),
      termsFlag: yesOrNo(terms),
    };
    // `hasLeft` lets the attempt ask, after a wait, whether the student is still on the page, so
    // that it doesn't navigate from a page already left. The e-mail is lower-cased for the attempt
    // only; the form keeps it as typed.
    const outcome = await this.underOverlay((hasLeft) =>
      this.signUp.attempt({ email: email.toLowerCase(), password, consent, hasLeft }),
    );
    // The other outcomes need nothing here: "done" has already opened the next page, and after
    // "failed" the form stays for another try.
    if (outcome === 'known') await this.metBefore.say(() => this.logIn(email));
  });

  private logIn(email: string): void {
    // Query parameters travel as text, hence "no" and "true" instead of booleans.
    const queryParams = { email, mobileLastLoginDate: 'no', loginPopupShowed: 'true' };
    void this.router.navigate(['/login'], { queryParams });
  }
}
