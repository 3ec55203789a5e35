/*
 * Creates a student in the backend and takes her from the sign-in through course matching, a
 * refused offer and an enquiry to a chat. The stations build on each other's screens: the refusal
 * starts from the matched courses, and the enquiry from the failure screen. Her email ties the
 * steps together, because the verification codes are looked up by it. The screens are driven
 * partly through the shared questionnaire and partly by direct taps.
 */
import type { Page } from '@playwright/test';
import { newNumber } from './apply-steps';
import { fillIn } from './enquiry-steps';
import { type Backend, expect, fillSignIn } from './fixture';
import { Journey } from './journey';
import { studentFor } from './questionnaire';
import { confirmCode } from './steps';

/** It matches the student's grades, but makes no offers to students in Nigeria. */
const INSTITUTION = 'Prairie Lakes University';

/** A student who can't apply in the app, from the welcome screen through a refused offer to the chat. */
export class Enquirer extends Journey {
  /**
   * Private, so that an instance can only come from `create` and its account is already known to
   * the backend.
   */
  private constructor(
    page: Page,
    backend: Backend,
    readonly account: { email: string; password: string },
  ) {
    super(page, backend);
  }

  /** Makes her account, as a sign-up leaves it. */
  static async create(page: Page, backend: Backend): Promise<Enquirer> {
    const student = studentFor('Postgraduate');
    // Preferences are merged: country and subject are replaced and the rest is kept, and if the
    // student has none, the result stays undefined. The flags are replaced as a whole. `signIn`
    // later checks that this account gets a Progress tab and no Apply tab.
    const account = await backend.addStudent({
      ...student,
      preferences: student.preferences && {
        ...student.preferences,
        preferredCountryCode: [{ country_id: 'US', country_name: 'United States' }],
        subject: [{ subject_id: 'S5', subject_name: 'Law' }],
      },
      flags: { samEnabledCountry: 'N', hasOrlixAppLead: 'N' },
    });
    // Needs the email that `addStudent` returned. Only the country of study is saved, so
    // `startQuickMatch` just moves on past that question, while `findMatches` has to choose the
    // remaining answers. The same country appears again in the refusal.
    await backend.saveQualifications(account.email, {
      oipAcademicQualifications: { id: '', studyCountry: 'NG-Nigeria' },
    });
    return new Enquirer(page, backend, account);
  }

  signIn() {
    return this.station('sign-in', async () => {
      const { page, account } = this;
      await fillSignIn(page, account.email, account.password);
      await expect(page).toHaveURL(/\/home\/discover$/);
      // Checked before the missing Apply tab, because a count of 0 would also hold while no tab
      // has been drawn yet.
      await expect(page.getByRole('tab', { name: 'Progress' })).toBeVisible();
      await expect(page.getByRole('tab', { name: 'Apply' })).toHaveCount(0);
    });
  }

  /**
   * Stops at the first question that still needs an answer. It begins from the tab each time, so
   * it can be run, abandoned with Back and run again by `findMatches`.
   */
  async startQuickMatch(): Promise<void> {
    await this.openTab('Tivrel');
    await this.tap('Get started');
    await this.form.next('Which country issued');
    await this.form.sees('What is your highest qualification');
  }

  findMatches() {
    return this.station('quick match', async () => {
      const { form } = this;
      await this.startQuickMatch();
      await form.choose('What is your highest qualification', "Bachelor's Degree");
      await form.degreeDetails('61');
      await form.choose('Which English test', 'None yet');
      await form.sees('Thank you for completing your profile');
      await this.tap('Find matched courses');
      // The local backend matches over three polls, two seconds apart.
      await expect(this.page.locator('app-matched-course')).toHaveCount(5, { timeout: 30_000 });
    });
  }

  getRefused() {
    return this.station('the detailed form and its failure screen', async () => {
      const { page, form } = this;
      // The button is looked up inside the card, so that it belongs to this institution; `first()`
      // allows for several of its courses among the matches.
      await page
        .locator('app-matched-course', { hasText: INSTITUTION })
        .first()
        .getByRole('button', { name: 'Check if you can get in' })
        .click();
      await this.tap('PROCEED');
      await form.choose('When would you like to start', 'September 2027');
      await form.personalDetails(newNumber());
      await this.tap('Get a decision now');
      await form.confirmCode(this.backend, this.account.email);
      // The pattern wants the institution followed by the country, so a failure screen that gives
      // another reason doesn't pass.
      await expect(page.locator('app-oip-failure')).toContainText(new RegExp(`${INSTITUTION}.*Nigeria`));
    });
  }

  enquire() {
    return this.station('the enquiry about that course', async () => {
      const { page, backend } = this;
      await this.tap('SPEAK TO A COUNSELLOR');
      const enquiry = page.locator('app-enquire-form');
      // Must come before `fillIn`: it shows that the form arrives with the name from her account.
      await expect(enquiry.getByLabel('First name')).toHaveValue('Amara');
      const mobile = await fillIn(page);
      await this.tap('Continue');
      // Another number than the one that she has just verified.
      await this.tap('Yes');
      await confirmCode(page, backend, this.account.email);
      await this.form.sees('Thank you for your enquiry');
      // Matching against an array also compares its length, so a second submission would fail
      // here. The expected number is the one `fillIn` returned, with `+234 ` in front.
      expect(await backend.requests('enquiry/submit-form')).toMatchObject([
        { body: { enquiry: { student: { studentBaseInfo: { primaryMobileNumber: `+234 ${mobile}` } } } } },
      ]);
      await this.tap('Close');
    });
  }

  chat() {
    return this.station('the chat, which opens without a second enquiry', async () => {
      await this.openTab('Home');
      // This helper ends by checking the conversation's bubbles, so an enquiry form in between
      // would make it fail.
      await this.askAnAmbassador('How did you find a room?');
    });
  }
}
