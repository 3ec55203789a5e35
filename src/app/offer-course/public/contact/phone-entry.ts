import { computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { AppLogTrackService } from '@app/core/base/diagnostics/app-log-track.service';
import { withSecondTry } from '@app/core/base/async/second-try';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { IdentityClient } from '@app/platform/identity/identity-client';
import type { DialCode } from '@wire/start';
import { type ContactValue, PHONE_FIELD } from './contact-field';
import { type DialLimits, dialLimits, phoneParts, phoneProblem } from './dial-codes';

const COUNTRY_KEY = `${PHONE_FIELD} country`;

/** The phone number that the user pool holds: dial code and number without a space. */
export interface AccountPhone {
  number: string;
  verified: boolean;
}

/**
 * The phone number of a form, with its dial code, limits and "Verified" mark. Create it in an injection context and
 * call `load()`; the order in which the dial codes and the stored number arrive does not matter.
 */
export class PhoneEntry {
  private readonly appLogTrack = inject(AppLogTrackService);
  private readonly storage = inject(KeyValueStorage);
  private readonly identity = inject(IdentityClient);

  /** The page that shows the form. */
  readonly owner = inject(DestroyRef);

  private readonly listed = signal<DialCode[]>([]);
  private readonly presetCode = signal('');
  private readonly presetCountry = signal('');
  private readonly chosenCountry = signal('');
  private unsent?: Map<string, ContactValue>;

  /** The country in which the phone is now. */
  readonly geoCountry = signal('');
  readonly account = signal<AccountPhone>({ number: '', verified: false });
  readonly control = new FormControl('', { nonNullable: true });
  readonly number = toSignal(this.control.valueChanges, { initialValue: '' });
  /** The user pool has refused another change of the number. */
  readonly limitExceedFlag = signal(false);
  /** A number that the user pool does not take for one. */
  readonly refusedNumber = signal('');

  /** The changed number that the student has already confirmed. */
  confirmedNumber = '';
  /** The e-mail address was verified in a popup that this form opened. */
  emailVerifiedHere = false;

  readonly hasDialCodes = computed(() => this.listed().length > 0);

  /** A stored dial code that the list lacks is offered too: any other would turn it into somebody else's number. */
  readonly nationalCode = computed<DialCode[]>(() => {
    const code = this.presetCode();
    const isListed = !code || this.listed().some((entry) => entry.code === code);
    return isListed ? this.listed() : [{ name: code, code }, ...this.listed()];
  });

  private readonly entry = computed(() => {
    const entries = this.nationalCode();
    const of = (country: string) => entries.find(({ name }) => name === country);
    return (
      of(this.chosenCountry()) ??
      entries.find(({ code }) => code === this.presetCode()) ??
      of(this.presetCountry()) ??
      of(this.geoCountry())
    );
  });

  /** The `name` of the chosen dial code. Several countries share a code, so the choice is a country. */
  readonly country = computed(() => this.entry()?.name ?? '');
  readonly dialCode = computed(() => this.entry()?.code ?? '');

  /** An entry without limits keeps the one-time-code setting of the entry before it. */
  readonly limits = linkedSignal<DialLimits, DialLimits>({
    source: () => dialLimits(this.entry()),
    computation: (limits, previous) => ({ ...limits, otp: limits.otp ?? previous?.value.otp }),
  });

  /** As the user pool writes it. */
  readonly full = computed(() => this.dialCode() + this.number());
  readonly isRefused = computed(() => Boolean(this.number()) && this.full() === this.refusedNumber());
  readonly problem = computed(() =>
    this.isRefused() ? 'invalid' : phoneProblem(this.dialCode(), this.number(), this.limits()),
  );
  /** As the backend writes it. */
  readonly stored = computed(() => `${this.dialCode()} ${this.number()}`);
  readonly isVerified = computed(
    () => Boolean(this.number()) && this.account().verified && this.account().number === this.full(),
  );

  constructor() {
    // Only what the student types makes the control dirty.
    this.control.valueChanges.subscribe((number) => {
      if (this.control.dirty) this.unsent?.set(PHONE_FIELD, number);
    });
  }

  /** Reads the dial codes and the account's number. Never rejects; call it again to retry. */
  async load(): Promise<void> {
    const results = await Promise.allSettled([this.loadDialCodes(), this.readAccount()]);
    for (const result of results)
      if (result.status === 'rejected') reportFailure('Loading the phone field', result.reason);
  }

  async readAccount(): Promise<AccountPhone> {
    const { attributes } = await withSecondTry(() => this.identity.currentUser());
    this.account.set({
      number: attributes['phone_number'] ?? '',
      verified: String(attributes['phone_number_verified']) === 'true',
    });
    return this.account();
  }

  /** Shows a stored answer. Without a dial code in it, that of `country` applies, else that of the phone's country. */
  preset(stored: string | null | undefined, country = ''): void {
    const { code, number } = phoneParts(stored);
    this.presetCode.set(code);
    this.presetCountry.set(country);
    this.chosenCountry.set('');
    this.control.reset(number);
  }

  /**
   * Shows the number and country that the student left in `unsent`, and keeps their further changes there. Call it
   * after `preset`.
   */
  keepIn(unsent: Map<string, ContactValue>): void {
    const number = unsent.get(PHONE_FIELD);
    if (number !== undefined) this.control.setValue(String(number));
    this.chosenCountry.set(String(unsent.get(COUNTRY_KEY) ?? ''));
    this.unsent = unsent;
  }

  chooseCountry(name: string): void {
    this.chosenCountry.set(name);
    this.unsent?.set(COUNTRY_KEY, name);
  }

  /** Shows the account's number with its own dial code, or nothing when that code is not offered. */
  restoreAccountNumber(): void {
    const { number } = this.account();
    // The chosen country comes first, because several countries share a code.
    const own = [this.entry(), ...this.nationalCode()].find(
      (entry) => entry && number.startsWith(entry.code),
    );
    if (own) this.chosenCountry.set(own.name);
    this.control.reset(own ? number.slice(own.code.length) : '');
    for (const key of [PHONE_FIELD, COUNTRY_KEY]) this.unsent?.delete(key);
    this.limitExceedFlag.set(false);
  }

  private async loadDialCodes(): Promise<void> {
    this.geoCountry.set((await this.storage.get('countryCode')) ?? '');
    if (this.hasDialCodes()) return;
    const answer = await answerOf(this.appLogTrack.dialCodeList());
    if (Array.isArray(answer)) this.listed.set(answer);
  }
}
