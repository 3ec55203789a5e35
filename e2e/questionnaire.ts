import type { Page } from '@playwright/test';
import { type Course, courses } from '../local-backend/courses/catalogue';
import type { NewStudent } from '../local-backend/students';
import type { OipSubmitRequest } from '../src/wire/offers';
import { type Backend, expect } from './fixture';

export const SUBMIT = 'oip-submit-form';
export const SHOW_FORM = 'oip-show-form';

export const courseAt = (institutionId: string, level: Course['level'], nth = 0): Course =>
  courses.filter((one) => one.institution.id === institutionId && one.level === level && one.instantAnswer)[
    nth
  ] as Course;

export const studentFor = (level: Course['level']): Partial<NewStudent> => ({
  lastName: 'Okafor',
  phone: '+234 8031234567',
  emailVerified: true,
  preferences: {
    preferredCountryCode: [{ country_id: 'GB', country_name: 'United Kingdom' }],
    subject: [{ subject_id: 'S1', subject_name: 'Computer Science' }],
    preferredStudyLevel: [{ study_level_id: level === 'Postgraduate' ? '2' : '1', study_level_name: level }],
    studyPlanDate: [{ intake_year_id: '2', intake_year: '2027' }],
  },
});

export const offerUrl = (course: Course, formStatus = 'YET_TO_START'): string =>
  `/home/offer-in-principle?${new URLSearchParams({
    formStatus,
    courseId: course.id,
    opportunity_id: course.availabilityId,
    institutionId: course.institution.id,
    courseName: course.title,
    institutionName: course.institution.name,
  })}`;

export async function savesOf(backend: Backend, action: OipSubmitRequest['action']) {
  const bodies = (await backend.requests(SUBMIT)).map(({ body }) => body as OipSubmitRequest);
  return bodies.filter((body) => body.action === action);
}

/** Answers questionnaires as a student does. A method that names a question first waits for it, and ends on the next. */
export class Questionnaire {
  constructor(private readonly page: Page) {}

  button(name: string) {
    return this.page.getByRole('button', { name, exact: true });
  }

  async sees(heading: string | RegExp): Promise<void> {
    // Headings keep their last two words together with a no-break space.
    const name = typeof heading === 'string' ? new RegExp(heading.replaceAll(' ', '\\s')) : heading;
    await expect(this.page.getByRole('heading', { name, level: 1 })).toBeVisible();
  }

  async next(question?: string): Promise<void> {
    if (question) await this.sees(question);
    await this.button('Save and next').click();
  }

  /** Taps a chip or a row. */
  async pick(option: string): Promise<void> {
    await this.button(option)
      .or(this.page.getByRole('radio', { name: option }))
      .click();
  }

  async choose(question: string, option: string): Promise<void> {
    await this.sees(question);
    await this.pick(option);
    await this.next();
  }

  async type(question: string, text: string): Promise<void> {
    await this.sees(question);
    await this.page.getByRole('textbox').fill(text);
    await this.next();
  }

  async search(question: string, text: string, option: string): Promise<void> {
    await this.sees(question);
    await this.page.getByRole('textbox').fill(text);
    await this.button(option).click();
    await this.next();
  }

  async select(label: string, option: string, nth = 0): Promise<void> {
    await this.page.locator('ion-select', { hasText: label }).nth(nth).click();
    await this.page.locator('ion-select-modal').getByRole('radio', { name: option }).click();
    await expect(this.page.locator('ion-select-modal')).toHaveCount(0);
  }

  async date(question: string, month: string, year: string): Promise<void> {
    await this.sees(question);
    await this.select('Month', month);
    await this.select('Year', year);
    await this.next();
  }

  /** From the course questionnaire's welcome to its first question. */
  async preQuestions(): Promise<void> {
    await this.button('Get started').click();
    await this.choose('When would you like to start', 'September 2027');
    await this.next('Which country issued');
  }

  async degreeSummary(percentage: string): Promise<void> {
    await this.choose('What is your highest qualification', "Bachelor's Degree");
    await this.choose('How is your degree graded', 'Percentage');
    await this.type('overall percentage', percentage);
    await this.choose('Which English test', 'None yet');
  }

  /** The academic questions after the kind of degree, as the detailed form and the editor ask them. */
  async degreeDetails(percentage: string): Promise<void> {
    await this.search('Where did you study', 'open', 'Open University of Nigeria');
    await this.choose('Have you finished', 'Completed');
    await this.date('When did you start', '09', '2020');
    await this.date('When did you finish', '06', '2024');
    await this.choose('How is your degree graded', 'Percentage');
    await this.type('overall percentage', percentage);
    await this.type('How many backlogs', '0');
    await this.type('What is your degree called', 'BSc Physics');
  }

  /** The three pages of personal details, up to the last button. */
  async personalDetails(mobile?: string): Promise<void> {
    await expect(this.page.getByLabel('First name')).toHaveValue('Amara');
    await this.select('Please select', 'Savings');
    await this.next();
    await expect(this.page.getByLabel('Mobile number')).toHaveValue('8031234567');
    if (mobile) await this.page.getByLabel('Mobile number').fill(mobile);
    await this.pick('Online');
    await this.next();
    await this.acceptTerms();
  }

  async acceptTerms(): Promise<void> {
    await this.page.getByRole('checkbox', { name: /Send your details to Uvo/ }).check();
    await this.page.getByRole('checkbox', { name: /institution's/ }).check();
  }

  async confirmCode(backend: Backend, email: string): Promise<void> {
    const modal = this.page.locator('app-mobile-otp-verification');
    await expect(modal).toBeVisible();
    await modal
      .getByRole('textbox')
      .first()
      .pressSequentially(await backend.code(email));
    await modal.getByRole('button', { name: 'Verify' }).click();
    await modal.getByRole('button', { name: 'Done' }).click();
  }
}
