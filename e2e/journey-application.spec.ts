import { randomUUID } from 'node:crypto';
import { back, choose, fillPersonalDetails, newNumber, save, section } from './apply-steps';
import { pdf, pick, storedFiles } from './document-steps';
import { expect, fillInSignUp, test } from './fixture';
import { courseAt, Questionnaire } from './questionnaire';
import { button } from './steps';

const COURSE = courseAt('I101', 'Postgraduate');

// The sign-up asks the user pool whether the account exists, and the answer is a 400.
test.use({ expectedErrors: [/status of 400/] });

test('a new student gets from sign-up to a tracked application by taps alone', async ({ page, backend }) => {
  test.setTimeout(300_000);
  const email = `new.${randomUUID().slice(0, 8)}@example.com`;
  const mobile = newNumber();
  const form = new Questionnaire(page);
  const tap = (name: string | RegExp) => button(page, name).click();
  let pageLoads = 0;
  page.on('load', () => pageLoads++);

  await test.step('sign-up', async () => {
    await page.goto('/');
    await page.getByLabel('Enter your email').fill(email);
    await tap('Next');
    for (const choices of [['United Kingdom'], ['Computer Science'], ['2027', 'Postgraduate']]) {
      for (const choice of choices) await tap(choice);
      await tap('Next');
    }
    await page.getByLabel('Enter a country name').first().fill('nige');
    await tap('Nigeria');
    await tap('Next');
    await fillInSignUp(page, email, 'Sunrise-27');
    await tap('No, show me recommendations');
    await button(page, 'Get started').last().click();
    await tap('Skip this step');
    await expect(page).toHaveURL(/\/home\/discover$/);
  });

  await test.step('search and course page', async () => {
    await tap('Search');
    await page.getByRole('searchbox', { name: 'Search' }).fill(COURSE.title);
    await page.keyboard.press('Enter');
    await page
      .locator('app-course-card', { hasText: COURSE.institution.name })
      .filter({ visible: true })
      .getByText(COURSE.title, { exact: true })
      .click();
    await page.getByRole('contentinfo').getByRole('button', { name: 'Check if I can get in' }).click();
  });

  await test.step('offer in principle', async () => {
    await form.preQuestions();
    await form.degreeSummary('72');
    await tap('CONTINUE');
    await form.search('Where did you study', 'open', 'Open University of Nigeria');
    await form.choose('Have you finished', 'Completed');
    await form.date('When did you start', '09', '2020');
    await form.date('When did you finish', '06', '2024');
    await form.type('How many backlogs', '0');
    await form.type('last two years', '0');
    await form.type('What is your degree called', 'BSc Physics');
    await page.getByLabel('First name').fill('Amara');
    await page.getByLabel('Last name').fill('Okafor');
    await form.select('Please select', 'Savings');
    await form.next();
    await page.getByLabel('Mobile number').fill(mobile);
    await form.pick('Online');
    await form.next();
    await form.acceptTerms();
    await tap('Check if I am eligible');
    await form.confirmCode(backend, email);
    await form.sees("Congratulations! You're eligible!");
  });

  await test.step('the offer’s message', async () => {
    await tap('Inbox');
    await expect(page.getByText(`Course: ${COURSE.title}`)).toBeVisible();
    await tap('Apply with Uvo');
    await tap('Get started');
  });

  await test.step('the application, which knows the offer’s intake and personal details', async () => {
    await expect(page.getByLabel('Location')).toHaveValue(/campus/);
    await tap('Next');
    const lead = page.locator('app-personal-details');
    await expect(lead.getByLabel('Last name')).toHaveValue('Okafor');
    await expect(lead.getByRole('textbox', { name: 'Mobile number' })).toHaveValue(mobile);
    await choose(page, 'personalDetails-primaryFinancialSource-select', 'Savings');
    await choose(page, 'personalDetails-modeOfCounselling-select', 'Online');
    await tap('Confirm and submit');
    await expect(page.locator('app-success')).toContainText(/September.*2027/);
    await tap('Complete the form now');
    await fillPersonalDetails(page);
    await save(page);
    await expect(section(page, 'Personal Details')).toContainText('100%');
    await back(page);
  });

  await test.step('documents', async () => {
    await tap(/Upload documents/);
    await tap('I agree to terms');
    await tap('Academic Transcript Required');
    const transcript = pdf('transcript.pdf');
    await pick(page, 'Get started', 'Upload document', [transcript]);
    await tap('Next');
    await tap('Confirm');
    await tap('Done');
    await expect(button(page, 'Academic Transcript In review')).toBeVisible({ timeout: 20_000 });
    expect(await storedFiles(page)).toEqual([transcript.buffer.toString('base64')]);
    await back(page);
  });

  await test.step('tracker', async () => {
    await tap(/Track your application/);
    await expect(page.locator('uvo-stages').getByRole('tab', { selected: true })).toContainText('Track your');
    await expect(page.locator('app-applications')).toContainText(COURSE.title);
    await expect(page.locator('app-applications')).toContainText('Application Submitted');
  });

  expect(pageLoads).toBe(1);
});
