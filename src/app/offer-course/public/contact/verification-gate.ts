import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { StudentDetails } from '@app/core/api/account/student-details';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { Popups } from '@app/core/base/overlay/popups';
import { local } from '@app/core/base/storage/text-store';
import { PhoneChange, type PhoneScreen } from '@app/core/flows/verification/phone-change';
import { VerificationChecks } from '@app/core/flows/verification/verification-checks';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { type PoolError, poolError } from '@app/core/student/identity/pool-error';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { QuestionnaireAlerts } from '../engine/alerts';
import type { PhoneEntry } from './phone-entry';

export interface GateSettings {
  /** The name under which the e-mail popup is reported. */
  pageName: string;
  /** The name under which the code check is reported. */
  screenName: PhoneScreen;
  /** Asks before a verified number is replaced. */
  confirmsChange: boolean;
  /** Every send needs a verified e-mail address, not only one with an unproven number. */
  alwaysNeedsEmail: boolean;
  /** The code check opens even when the student has closed the e-mail popup. */
  codeDespiteEmail?: true;
  /** An e-mail verified in the popup lets sending continue without another tap. */
  sendsAfterPopup?: true;
  /** Later code checks on the same form still mention the e-mail verified earlier. */
  remembersPopup?: true;
}

const always = { confirmsChange: true, alwaysNeedsEmail: true };
const withNumber = { confirmsChange: true, alwaysNeedsEmail: false };

export const GATES = {
  courseOffer: { ...always, pageName: 'OIP', screenName: 'offer-in-principle' },
  detailedOffer: {
    ...always,
    pageName: 'OIP-Detail',
    screenName: 'oip-detail-form',
    codeDespiteEmail: true,
    sendsAfterPopup: true,
  },
  applicationSection: { ...always, pageName: 'SAM-fillin-application', screenName: 'sam-intake' },
  applicationDetails: { ...withNumber, pageName: 'user-profile', screenName: 'sam-intake' },
  enquiry: { ...withNumber, pageName: 'enquiry', screenName: 'Enquire form' },
  profile: {
    ...withNumber,
    confirmsChange: false,
    pageName: 'personal-info',
    screenName: 'Profile',
    sendsAfterPopup: true,
    remembersPopup: true,
  },
} as const satisfies Record<string, GateSettings>;

export interface GateEvents {
  /** The student has answered the question about a changed number. */
  onConfirmation?: (answer: 'Yes' | 'No') => void;
  onCodeConfirmed?: () => void;
  /** The number is verified, and the popup still says so. With it, "Done" isn't needed to go on. */
  onVerified?: () => void;
  /** The e-mail was verified just before the form opened, so the code check mentions both. */
  emailJustVerified?: boolean;
}

const CHANGE_WITH_CODE =
  'Once verified, this number will become your default number. Do you wish to proceed?';
const CHANGE_WITHOUT_CODE =
  'Uvo counsellors will contact you in this new mobile number. Are you sure that you want to update your phone number?';

const LIMITS = ['TooManyRequestsException', 'LimitExceededException'];
const READ_ACCOUNT = 'Reading the account after the code check';

/** Makes sure that a counsellor can reach the student before a form with contact details is sent. */
@Injectable({ providedIn: 'root' })
export class VerificationGate {
  private readonly checks = inject(VerificationChecks);
  private readonly phoneChange = inject(PhoneChange);
  private readonly popups = inject(Popups);
  private readonly alerts = inject(QuestionnaireAlerts);
  private readonly router = inject(Router);
  private readonly record = inject(StudentDetails).record;

  /**
   * Sends a form with `save` once it passes, also when the student has left it by then. Resolves with false when they
   * have stopped it. Rejects when they have left and would have to be asked.
   */
  send<Result>(
    phone: PhoneEntry,
    settings: GateSettings,
    events: GateEvents,
    save: () => Promise<Result>,
  ): Promise<Result | false> {
    const hasLeft = watchPage(this.router, phone.owner);
    return this.record.submit(async () => {
      if (await this.pass(phone, settings, events, hasLeft)) return save();
      if (await hasLeft()) throw new ExpectedFailure('The form was left before it could be sent');
      return false;
    });
  }

  /**
   * Resolves with true when the form may be sent now. Rejects when the account or the e-mail status can't be read. A
   * student who has left the form meanwhile is asked nothing.
   */
  async pass(
    phone: PhoneEntry,
    settings: GateSettings,
    events: GateEvents = {},
    hasLeft = watchPage(this.router, phone.owner),
  ): Promise<boolean> {
    // Read every time: an abandoned code check leaves a new, unverified number on the account.
    const account = await phone.readAccount();
    const isUnproven = Boolean(phone.number()) && !phone.isVerified();
    // Only the list tells whether a number needs a code, and its request may have failed.
    if (isUnproven && !phone.hasDialCodes()) await phone.load();
    const isChanged = isUnproven && account.verified;
    if (
      isChanged &&
      settings.confirmsChange &&
      ((await hasLeft()) || !(await this.confirmChange(phone, events)))
    )
      return false;

    const needsCode = isUnproven && phone.limits().otp === 'on';
    const emailCounts = local.get('email_verification') === 'on';
    const needsEmail = needsCode || (settings.alwaysNeedsEmail || isChanged ? emailCounts : isUnproven);
    const isEmailOk = !needsEmail || (await this.checks.isEmailVerified());
    if ((needsCode || !isEmailOk) && (await hasLeft())) return false;
    const email = isEmailOk ? 'verified' : await this.checks.askToVerify(settings.pageName);
    if (email === 'dismissTrue') phone.emailVerifiedHere = true;

    if (!needsCode) return email === 'verified' || (email === 'dismissTrue' && !!settings.sendsAfterPopup);
    if (email === 'emailNotVerified' && !settings.codeDespiteEmail) return false;
    const mentionsEmail =
      email === 'dismissTrue' ||
      events.emailJustVerified ||
      (settings.remembersPopup && phone.emailVerifiedHere);
    if (!(await this.checkCode(phone, settings.screenName, Boolean(mentionsEmail), events.onVerified)))
      return false;
    events.onCodeConfirmed?.();
    return email !== 'emailNotVerified' || this.pass(phone, settings, events, hasLeft);
  }

  private async confirmChange(phone: PhoneEntry, { onConfirmation }: GateEvents): Promise<boolean> {
    if (phone.confirmedNumber === phone.full()) return true;
    const message = phone.limits().otp === 'on' ? CHANGE_WITH_CODE : CHANGE_WITHOUT_CODE;
    const confirmed = await this.popups.confirm({ message, yes: 'Yes', no: 'No' });
    if (confirmed === undefined) return false;
    onConfirmation?.(confirmed ? 'Yes' : 'No');
    if (confirmed) phone.confirmedNumber = phone.full();
    else phone.restoreAccountNumber();
    return confirmed;
  }

  private async checkCode(
    phone: PhoneEntry,
    screen: PhoneScreen,
    mentionsEmail: boolean,
    onVerified?: () => void,
  ): Promise<boolean> {
    const mode = mentionsEmail ? 'EmailMobile' : 'MobileAlone';
    phone.limitExceedFlag.set(false);
    const result = await this.phoneChange.change(
      phone.dialCode(),
      phone.number(),
      screen,
      false,
      mode,
      phone.owner,
      onVerified,
    );
    // Only for the "Verified" mark, so a failure stops nothing.
    const readAccount = () => phone.readAccount().catch((error) => reportFailure(READ_ACCOUNT, error));
    if (result === 'otpUpdatedSuccessfully') {
      await readAccount();
      return true;
    }
    // Not awaited: until it has ended, another tap on the form's button would be dropped.
    if (result === 'popupClosed') void readAccount();
    else if (result !== undefined) this.explain(poolError(result), phone);
    return false;
  }

  /** The field itself shows what is wrong with the number. The firewall has its own popup. */
  private explain(refusal: PoolError, phone: PhoneEntry): void {
    if (refusal.kind === 'blocked') return;
    if (LIMITS.includes(refusal.name)) phone.limitExceedFlag.set(true);
    else if (refusal.name === 'InvalidParameterException') phone.refusedNumber.set(phone.full());
    else this.alerts.wentWrong();
  }
}
