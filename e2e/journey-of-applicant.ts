import { randomUUID } from 'node:crypto';
import { back, choose, fillPersonalDetails, newNumber, save, section } from './apply-steps';
import { pdf, pick, storedFiles } from './document-steps';
import { expect, fillInSignUp } from './fixture';
import { Journey } from './journey';
import { courseAt } from './questionnaire';
import { button } from './steps';

/** The sign-up asks the user pool whether the account exists, and the response is a 400. */
export const ACCOUNT_LOOK_UP = /status of 400/;

/** A new student, from the welcome screen to a tracked application. */
export class Applicant extends Journey {
  readonly course = courseAt('I101', 'Postgraduate');
  readonly transcript = pdf('zainab-transcript.pdf');
  readonly details = {
    email: `new.${randomUUID().slice(0, 8)}@example.com`,
    password: 'Sunrise-27',
    firstName: 'Zainab',
    lastName: 'Balogun',
    mobile: newNumber(),
    degree: 'BSc Zoology',
  };

  signUp() {
    return this.station('sign-up', async () => {
      const { page, details } = this;
      await page.getByLabel('Enter your email').fill(details.email);
      await this.tap('Next');
      for (const choices of [['United Kingdom'], ['Computer Science'], ['2027', 'Postgraduate']]) {
        for (const choice of choices) await this.tap(choice);
        await this.tap('Next');
      }
      await page.getByLabel('Enter a country name').first().fill('nige');
      await this.tap('Nigeria');
      await this.tap('Next');
      await fillInSignUp(page, details.email, details.password);
      await this.tap('No, show me recommendations');
      await button(page, 'Get started').last().click();
      await this.tap('Skip this step');
      await expect(page).toHaveURL(/\/home\/discover$/);
    });
  }

  findCourse() {
    return this.station('search and course page', async () => {
      const { page, course } = this;
      await this.tap('Search');
      await this.searchFor(course.title);
      await page
        .locator('app-course-card', { hasText: course.institution.name })
        .filter({ visible: true })
        .getByText(course.title, { exact: true })
        .click();
      await expect(page).toHaveURL(new RegExp(`/home/course/${course.id}/`));
    });
  }

  async searchFor(text: string): Promise<void> {
    await this.page.getByRole('searchbox', { name: 'Search' }).fill(text);
    await this.page.keyboard.press('Enter');
  }

  async startOffer(): Promise<void> {
    await this.page.getByRole('contentinfo').getByRole('button', { name: 'Check if I can get in' }).click();
    await this.form.preQuestions();
  }

  getOffer() {
    return this.station('offer in principle', async () => {
      const { page, form, details } = this;
      await this.startOffer();
      await form.degreeSummary('72');
      await this.tap('CONTINUE');
      await form.search('Where did you study', 'open', 'Open University of Nigeria');
      await form.choose('Have you finished', 'Completed');
      await form.date('When did you start', '09', '2020');
      await form.date('When did you finish', '06', '2024');
      await form.type('How many backlogs', '0');
      await form.type('What is your degree called', details.degree);
      await page.getByLabel('First name').fill(details.firstName);
      await page.getByLabel('Last name').fill(details.lastName);
      await form.select('Please select', 'Savings');
      await form.next();
      await page.getByLabel('Mobile number').fill(details.mobile);
      await form.pick('Online');
      await form.next();
      await form.acceptTerms();
      await this.tap('Check if I am eligible');
      await form.confirmCode(this.backend, details.email);
      await form.sees("Congratulations! You're eligible!");
    });
  }

  readOfferMessage() {
    return this.station('the offer’s message', async () => {
      await this.tap('Inbox');
      await expect(this.page.getByText(`Course: ${this.course.title}`)).toBeVisible();
    });
  }

  apply() {
    return this.station('the application, which knows the offer’s intake and personal details', async () => {
      const { page, details } = this;
      await this.tap('Apply with Uvo');
      await this.tap('Get started');
      await expect(page.getByRole('textbox', { name: 'Location' })).toHaveValue(/campus/);
      await this.tap('Next');
      const lead = page.locator('app-personal-details');
      await expect(lead.getByLabel('Last name')).toHaveValue(details.lastName);
      await expect(lead.getByRole('textbox', { name: 'Mobile number' })).toHaveValue(details.mobile);
      await choose(page, 'personalDetails-primaryFinancialSource-select', 'Savings');
      await choose(page, 'personalDetails-modeOfCounselling-select', 'Online');
      await this.tap('Confirm and submit');
      await expect(page.locator('app-success')).toContainText(/September.*2027/);
      await this.tap('Complete the form now');
      await fillPersonalDetails(page);
      await save(page);
      await expect(section(page, 'Personal Details')).toContainText('100%');
      await back(page);
    });
  }

  /** `send` leads from the preview of the picked file to the upload's success screen. */
  uploadTranscript(send = () => this.sendPicked()) {
    return this.station('documents', async () => {
      const { page, transcript } = this;
      await this.tap(/Upload documents/);
      await this.tap('I agree to terms');
      await this.tap('Academic Transcript Required');
      await pick(page, 'Get started', 'Upload document', [transcript]);
      await send();
      await this.tap('Done');
      await expect(button(page, 'Academic Transcript In review')).toBeVisible({ timeout: 20_000 });
      expect(await storedFiles(page)).toEqual([transcript.buffer.toString('base64')]);
      await back(page);
    });
  }

  async sendPicked(): Promise<void> {
    await this.tap('Next');
    await this.tap('Confirm');
  }

  track() {
    return this.station('tracker', async () => {
      const { page } = this;
      await this.tap(/Track your application/);
      await expect(page.locator('uvo-stages').getByRole('tab', { selected: true })).toContainText(
        'Prepare your',
      );
      const applications = page.locator('app-application-preparation');
      await expect(applications).toContainText(this.course.title);
      await expect(applications).toContainText('In Preparation');
    });
  }
}
