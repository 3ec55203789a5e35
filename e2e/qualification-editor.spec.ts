import type { Page, Route } from '@playwright/test';
import { graduateRecord } from '../local-backend/offers/sample-records';
import type { OipQualificationRecord } from '../src/wire/qualifications';
import { expect, test } from './fixture';
import { hold } from './hold';
import { courseAt, offerUrl, Questionnaire, savesOf, studentFor, SUBMIT } from './questionnaire';

test.describe.configure({ timeout: 120_000 });

test.beforeEach(async ({ backend, signIn }) => {
  const student = await backend.addStudent(studentFor('Postgraduate'));
  await backend.saveQualifications(student.email, graduateRecord({ id: student.id }));
  await signIn(student);
});

test('test results survive another qualification type, and the offer check finds them', async ({
  page,
  backend,
}) => {
  const form = new Questionnaire(page);
  await page.goto('/oip-from-profile?form_type=ADMISSION_TEST&pause_ques=admissionPausedQuestions');
  await expect(form.button('Previous question')).toBeDisabled();
  await form.choose('Which admission test', 'GMAT');
  await page.getByRole('textbox').fill('655');
  await expect(page.getByText('Please enter a number in steps of 10')).toBeVisible();
  await form.type('total score', '650');
  await form.sees('Thank you for updating your profile');

  await page.goto('/oip-from-profile?form_type=ACADEMIC_EDUCATION&pause_ques=adcademicPausedQuestions');
  await expect(page.getByLabel('Please search')).toHaveValue('Nigeria');
  await form.next('Which country issued');
  await form.choose('What is your highest qualification', "Master's Degree");
  await expect
    .poll(async () => (await savesOf(backend, 'SINGLE_FIELD_SAVE')).at(-1))
    .toMatchObject({
      form_type: 'ACADEMIC_EDUCATION',
      answered_questions: [{ 201: '' }],
      request_body: {
        oipAcademicQualifications: { qualificationType: "Master's Degree", institution: '' },
        oipAdmissionTestDetails: { admissionTestType: ['gmat'], gmat: { totalScore: '650' } },
        oipEnglishLanguageProficiencyTestResults: { ielts: { overallScore: '7.5' } },
      },
    });

  await page.goto(offerUrl(courseAt('I101', 'Postgraduate')));
  await form.preQuestions();
  await expect(form.button("Master's Degree")).toHaveAttribute('aria-pressed', 'true');
});

test('the last save leads on to the offer check that was waiting', async ({ page }) => {
  const form = new Questionnaire(page);
  const query = Object.fromEntries(
    new URLSearchParams(offerUrl(courseAt('I101', 'Postgraduate')).split('?')[1]),
  );
  await page.evaluate((waiting) => localStorage.setItem('oipQueryParams', JSON.stringify(waiting)), {
    ...query,
    skipWelcomeScreen: 'true',
  });
  await page.goto('/oip-from-profile?form_type=ENGLISH_LANGUAGE_TEST&navigateTo=offer-in-principle');
  await form.choose('Which English test', 'TOEFL');
  await form.type('total score', '101');
  await form.sees('When would you like to start');
  // Not to the finished questionnaire.
  await page.goBack();
  await expect(page).toHaveURL('/home/discover');
});

/** From the home page, by taps: opening a URL would read the answers again. */
async function openEducation(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.getByRole('button', { name: 'Study profile' }).click();
  await page.getByRole('tab', { name: 'Your Education' }).click();
}

test('a country that was only picked is not saved with the next answer', async ({ page, backend }) => {
  const form = new Questionnaire(page);
  await openEducation(page);
  await page.locator('#profile-editSubjectBtn').click();
  await form.sees('Which country issued');
  await page.getByRole('textbox').fill('ind');
  await form.button('India').click();
  await form.button('Cancel').click();
  await form.button('Cancel application').click();

  await page.locator('#profile-editSubjectBtn').click();
  await form.search('Which country issued', 'uzb', 'Uzbekistan');
  await expect(page.getByText('highest qualification from Uzbekistan yet')).toBeVisible();
  await form.button('Skip').click();
  await page.getByRole('tab', { name: 'Your Education' }).click();

  await page.locator('#profile-englishTestEditBtn').click();
  await form.choose('Which English test', 'TOEFL');
  await expect
    .poll(async () => (await savesOf(backend, 'SINGLE_FIELD_SAVE')).at(-1)?.request_body)
    .toMatchObject({ oipAcademicQualifications: { studyCountry: 'NG-Nigeria' } });
});

test('new test results survive a response from before they were saved', async ({ page, backend }) => {
  const form = new Questionnaire(page);
  await expect.poll(() => page.evaluate(() => localStorage.getItem('formInpayjson'))).toContain('Nigeria');
  // The response has the record as it was when the request arrived.
  let answer = (): void => undefined;
  const held = new Promise<void>((resolve) => (answer = resolve));
  const delay = async (route: Route) => {
    const response = await route.fetch();
    await held;
    await route.fulfill({ response });
  };
  await page.route(/get-qualifications/, delay, { times: 1 });
  const request = page.waitForRequest(/get-qualifications/);
  await openEducation(page);
  const early = await request;
  await page.locator('#profile-englishTestEditBtn').click();
  await form.choose('Which English test', 'TOEFL');
  await form.type('total score', '101');
  await form.sees('Thank you for updating your profile');
  answer();
  await (await early.response())?.finished();
  await form.button('Return to your profile').click();

  await page.locator('#profile-editSubjectBtn').click();
  await form.next('Which country issued');
  await form.choose('What is your highest qualification', "Master's Degree");
  await expect
    .poll(async () => (await savesOf(backend, 'SINGLE_FIELD_SAVE')).at(-1)?.request_body)
    .toMatchObject({
      oipAcademicQualifications: { qualificationType: "Master's Degree" },
      oipEnglishLanguageProficiencyTestResults: { toefl: { overallScore: '101' } },
    });
});

test('a country stays that of the degree until an answer about the degree is confirmed', async ({
  page,
  backend,
}) => {
  const form = new Questionnaire(page);
  const savedCountry = async () =>
    ((await savesOf(backend, 'SINGLE_FIELD_SAVE')).at(-1)?.request_body as OipQualificationRecord | undefined)
      ?.oipAcademicQualifications?.studyCountry;
  const chooseIndia = async () => {
    await page.locator('#profile-editSubjectBtn').click();
    await form.search('Which country issued', 'indi', 'India');
    await form.sees('What is your highest qualification');
  };
  await openEducation(page);
  await chooseIndia();
  await form.button('Cancel').click();
  await form.button('Cancel application').click();
  await page.locator('#profile-englishTestEditBtn').click();
  await form.choose('Which English test', 'TOEFL');
  await form.sees('What is your total score');
  await expect.poll(savedCountry).toBe('NG-Nigeria');
  await page.goBack();

  await chooseIndia();
  await form.choose('What is your highest qualification', "Master's Degree");
  await expect.poll(savedCountry).toBe('IN-India');
});

test.describe('An answer whose save has failed', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('is saved when the student leaves, or they learn that it was not', async ({ page, backend }) => {
    const form = new Questionnaire(page);
    const card = page.locator('app-english-language-test');
    const chooseTest = async (name: string, failures: number) => {
      await page.locator('#profile-englishTestEditBtn').click();
      await form.sees('Which English test');
      await backend.stub({ path: SUBMIT, status: 500, times: failures });
      await form.choose('Which English test', name);
      await form.sees('What is your');
      await page.goBack();
      await expect(card).toBeVisible();
    };
    await openEducation(page);
    await chooseTest('TOEFL', 1);
    await expect(card).toContainText('TOEFL');
    await expect.poll(() => savesOf(backend, 'SINGLE_FIELD_SAVE')).toHaveLength(2);

    await chooseTest('IELTS', 2);
    await expect(page.locator('ion-toast', { hasText: 'Your last answers weren’t saved' })).toBeVisible();
  });
});

test('the profile shows the test results whose save was under way when the student came back', async ({
  page,
}) => {
  const form = new Questionnaire(page);
  await openEducation(page);
  await page.locator('#profile-englishTestEditBtn').click();
  await form.choose('Which English test', 'TOEFL');
  await form.sees('What is your total score');
  const save = await hold(page, new RegExp(SUBMIT));
  await page.getByRole('textbox').fill('101');
  await form.next();
  await save.sent;
  await page.goBack();
  await expect(page.locator('app-english-language-test')).toBeVisible();
  await save.release();
  await expect(page.locator('app-english-language-test dd')).toHaveText(['101']);
});

test('the editor asks about the new study level, although that is still being saved', async ({ page }) => {
  const form = new Questionnaire(page);
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.getByRole('button', { name: 'Study profile' }).click();
  await form.button('Edit Study level').click();
  await form.button('Undergraduate').click();
  await form.button('SAVE').click();
  const save = await hold(page, /user-profile\/update-detail/);
  await form.button('Yes').click();
  await save.sent;
  await page.getByRole('tab', { name: 'Your Education' }).click();
  await page.locator('#profile-editSubjectBtn').click();
  await expect(page.getByText('Your last answers are still being sent')).toBeVisible();
  await save.release();
  await form.next('Which country issued');
  await expect(page.getByRole('radio', { name: 'A level' })).toBeVisible();
});
