import { inject, Injectable } from '@angular/core';
import { Labels } from '@app/core/base/labels/labels';
import { Popups } from '@app/core/base/overlay/popups';
import { LONG_TOAST_MS, Toasts } from '@app/core/base/overlay/toasts';

const NOT_ENABLED = 'Unfortunately, Tivrel is not enabled for students having highest qualification';
const WE_HELP =
  'While we try to make it happen soon, our counsellors are here to help you with your study abroad journey.';

/** The alerts of the questionnaires. Each resolves with true for its first button, and undefined after Back. */
@Injectable({ providedIn: 'root' })
export class QuestionnaireAlerts {
  private readonly popups = inject(Popups);
  private readonly toasts = inject(Toasts);
  private readonly labels = inject(Labels);

  cancel(): Promise<boolean | undefined> {
    return this.ask('Are you sure you want to cancel your application?', 'Cancel application', 'Stay', 'no');
  }

  discontinued(level: string): Promise<boolean | undefined> {
    const label = `oipFormPage.${level === 'UG' ? 'UG' : 'PG'}_discontinue_message`;
    return this.ask(this.labels.text(label), 'Yes', 'No', 'no');
  }

  countryNotEnabled(countryName: string): Promise<boolean | undefined> {
    return this.offerCounsellor(`${NOT_ENABLED} from ${countryName} yet. ${WE_HELP}`);
  }

  certificateNotEnabled(certificate: string): Promise<boolean | undefined> {
    return this.offerCounsellor(`${NOT_ENABLED} certificate issued by ${certificate}.  ${WE_HELP}`);
  }

  wentWrong(): void {
    this.toast('commonPage.wentWrong');
  }

  /** For a student who has left the questionnaire. */
  notSaved(): void {
    this.say('Your last answers weren’t saved. Open the questions again to save them.');
  }

  /** For a student who has left before the decision. */
  offerMade(courseName: string): void {
    this.say(`You have an offer in principle for ${courseName}. It is in your inbox.`);
  }

  /** As above, after a failed request. */
  notDecided(courseName: string): void {
    this.say(`The check for ${courseName} didn’t go through. Please try again.`);
  }

  toast(label: string): void {
    this.say(this.labels.text(label));
  }

  private say(message: string): void {
    void this.toasts.show(message, 'bottom', '', LONG_TOAST_MS);
  }

  private offerCounsellor(message: string): Promise<boolean | undefined> {
    return this.ask(message, 'Speak to a counsellor', 'Skip', 'yes');
  }

  private ask(message: string, yes: string, no: string, main: 'yes' | 'no'): Promise<boolean | undefined> {
    return this.popups.confirm({ message, yes, no, main, cssClass: 'custom_alert oip_alert' });
  }
}
