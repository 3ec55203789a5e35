import { fillIn } from './enquiry-steps';
import { expect, test } from './fixture';
import { Questionnaire, studentFor } from './questionnaire';
import { confirmCode } from './steps';

test('a student who can’t apply in the app finds no match, enquires and chats', async ({
  page,
  backend,
  signIn,
}) => {
  test.setTimeout(240_000);
  const form = new Questionnaire(page);
  const tab = (name: string) => page.getByRole('tab', { name });
  const student = await backend.addStudent({
    ...studentFor('Postgraduate'),
    flags: { samEnabledCountry: 'N', hasOrlixAppLead: 'N' },
  });
  // As the questions before the sign-up leave it.
  await backend.saveQualifications(student.email, {
    oipAcademicQualifications: { id: '', studyCountry: 'NG-Nigeria' },
  });
  await signIn(student);
  let pageLoads = 0;
  page.on('load', () => pageLoads++);
  await expect(tab('Progress')).toBeVisible();
  await expect(tab('Apply')).toHaveCount(0);

  await test.step('the quick match asks for the qualifications', async () => {
    await tab('Tivrel').click();
    await form.button('Get started').click();
    await form.next('Which country issued');
    await form.choose('What is your highest qualification', "Bachelor's Degree");
    await form.degreeDetails('41');
    await form.choose('Which English test', 'None yet');
    await form.sees('Thank you for completing your profile');
  });

  await test.step('no course matches, and the student asks for a counsellor', async () => {
    await form.button('Find matched courses').click();
    await page.locator('app-no-match').getByRole('button', { name: 'Speak to a counsellor' }).click();
    await expect(page.getByLabel('First name')).toHaveValue('Amara');
    const mobile = await fillIn(page);
    await form.button('Continue').click();
    await confirmCode(page, backend, student.email);
    await form.sees('Thank you for your enquiry');
    expect(await backend.requests('enquiry/submit-form')).toMatchObject([
      { body: { enquiry: { student: { studentBaseInfo: { primaryMobileNumber: `+234 ${mobile}` } } } } },
    ]);
    await form.button('Close').click();
    await expect(page).toHaveURL(/\/home\/zipway$/);
  });

  await test.step('the chat opens without a second enquiry', async () => {
    await tab('Home').click();
    await page.getByRole('button', { name: 'Ask a student' }).click();
    await form.button('Get Set Go!').click();
    await form.button('Say Hello!').first().click();
    await page.locator('[id="t&cPopUp-tapCheckBox"]').check();
    await page.locator('[id="t&cPopUp-univCheckBox"]').check();
    await form.button('Proceed').click();
    await page.getByRole('textbox', { name: 'Write a message' }).fill('How did you find a room?');
    await form.button('Send').click();
    await expect(page.locator('app-chat-screen .bubble')).toHaveText([
      /^Hey!/,
      'How did you find a room?',
      /^I applied for halls/,
    ]);
  });

  // A reload would hide state that one area fails to hand to the next.
  expect(pageLoads).toBe(0);
});
