import { graduateRecord } from '../local-backend/offers/sample-records';
import { expect, test } from './fixture';
import { courseAt, offerUrl, Questionnaire, savesOf, studentFor } from './questionnaire';

test.describe.configure({ timeout: 120_000 });

test.beforeEach(async ({ backend, signIn }) => {
  const student = await backend.addStudent(studentFor('Postgraduate'));
  await backend.saveQualifications(student.email, graduateRecord());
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
});
