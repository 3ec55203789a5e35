import type { Page } from '@playwright/test';
import { expect, fillSignIn, test } from './fixture';
import { hold } from './hold';
import { BusyApplicant } from './journey-of-busy-applicant';
import { exits, filesOnPhone, onAndroid, pressBack } from './on-android';
import { courseAt, offerUrl, Questionnaire, savesOf, studentFor, SUBMIT } from './questionnaire';
import { button, logOut } from './steps';
import { occurrences, stored as storedOnPhone } from './traces';

interface Phone {
  device: { open(path: string): Promise<void> };
}

const stored = (page: Page) => page.evaluate(() => ({ ...localStorage }));

test.describe('After a 401 on a page above the tab bar', () => {
  test.use({ expectedErrors: [/status of 401/] });

  test('no page and no stored value of the student is left', async ({ page, signIn, backend }) => {
    await signIn();
    await page.reload();
    await expect(page.locator('app-home')).toContainText('Amara');
    await page.evaluate(() => {
      for (const key of ['inboxCount', 'fromPageName', 'updateClicked']) localStorage.setItem(key, '3');
    });
    await backend.stub({ path: 'brovane-notification', status: 401 });
    await page.evaluate(() => (window as unknown as Phone).device.open('/brovane?cf_content_type_id=I104'));

    await expect(page.getByLabel('Enter your email')).toBeVisible();
    await expect(page.locator('#pages > .ion-page')).toHaveCount(1);
    await expect(page.locator('ion-loading')).toHaveCount(0);
    const left = Object.keys(await stored(page));
    expect(left).toContain('mobileID');
    for (const key of ['inboxCount', 'fromPageName', 'updateClicked', 'samEnabledCountry', 'UserFirstName'])
      expect(left).not.toContain(key);

    const next = await backend.addStudent({ firstName: 'Bao' });
    await fillSignIn(page, next.email, next.password);
    await expect(page).toHaveURL(/\/home\/discover$/);
    expect(await page.locator('body').textContent()).not.toContain('Amara');
    await expect(page.locator('app-home')).toContainText('Bao');
  });
});

test.describe('On a phone that the firewall blocks', () => {
  test.use({ expectedErrors: [/status of 429/] });

  test('"Log out" ends on the welcome screen, without a second popup or a counted start', async ({
    page,
    signIn,
    backend,
  }) => {
    const { password } = await signIn();
    await button(page, 'Menu').click();
    await button(page, 'Account settings').click();
    await page.locator('#profile-passwordEditBtn').click();
    await page.getByLabel('Old Password').fill(password);
    await page.route(/user-pool/, (route) =>
      route.fulfill({ status: 429, json: { code: 429, incident_id: 'A1' } }),
    );
    await backend.stub({ path: '', status: 429, times: 999 });
    await page.getByLabel('New password').focus();
    await expect(page.getByText('incident ID A1')).toBeVisible();
    await button(page, 'Log out').click();
    await expect(page.getByLabel('Enter your email')).toBeVisible();
    // Some requests of the start go out a moment after the first screen.
    await page.waitForTimeout(3000);
    await expect(page.getByText('Authentication Error')).toHaveCount(0);
    expect((await storedOnPhone(page)).map(([place]) => place)).not.toContain('database appOpenCount');
  });
});

test('ends at the next start when the app is closed right after the tap', async ({
  page,
  backend,
  signIn,
}) => {
  await onAndroid(page);
  const { email } = await signIn();
  const { student_uuid = '', cognito_uuid = '' } = await stored(page);
  await backend.stub({ path: 'user/shortlist', delay: 20_000 });
  await button(page, /^Shortlist /)
    .first()
    .click();
  await button(page, 'Menu').click();
  await page.locator('ion-menu').getByRole('button', { name: 'log out' }).click();
  await button(page, 'Log out').click();
  await page.reload();
  await expect(page.getByLabel('Enter your email')).toBeVisible();
  // The SDKs start later.
  await expect
    .poll(async () => occurrences([email, student_uuid, cognito_uuid], await storedOnPhone(page)))
    .toEqual([]);

  const next = await backend.addStudent({ firstName: 'Bao' });
  await fillSignIn(page, next.email, next.password);
  await expect(page.locator('app-home')).toContainText('Bao');
  await page.reload();
  await expect(page.locator('app-home')).toContainText('Bao');
});

test('destroys the forms through which the student came in', async ({ page, signIn }) => {
  await signIn();
  await logOut(page);
  await expect(page.locator('#pages > .ion-page')).toHaveCount(1);
  await expect(page.locator('input[type=password]')).toHaveCount(0);
});

test('Android’s Back does not close the app before the sign-out has ended', async ({ page, signIn }) => {
  await onAndroid(page);
  await signIn();
  await button(page, 'Menu').click();
  await page.locator('ion-menu').getByRole('button', { name: 'log out' }).click();
  const pool = await hold(page, /user-pool/);
  await button(page, 'Log out').click();
  await pool.sent;
  await pressBack(page);
  await pressBack(page);
  expect(await exits(page)).toBe(0);
});

test('does not lead the next student to a link that the first one has followed', async ({
  page,
  backend,
}) => {
  const { email, password } = await backend.addStudent();
  await page.goto('/');
  await expect.poll(async () => (await stored(page))['deviceVersion']).toBeDefined();
  await page.evaluate(() => localStorage.setItem('adjustURL', '/home/discover?from=link'));
  await fillSignIn(page, email, password);
  await expect(page).toHaveURL(/from=link/);
  await logOut(page);
  expect(await stored(page)).not.toHaveProperty('adjustURL');
});

test('forgets a looked-up student id as soon as another e-mail is entered', async ({ page, backend }) => {
  const lookUp = async (email: string) => {
    await page.getByLabel('Enter your email').fill(email);
    await page.getByRole('button', { name: 'Next' }).click();
  };
  const { email } = await backend.addStudent();
  await page.goto('/');
  await lookUp(email);
  await expect(page.getByLabel('Enter your password')).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('Enter your password')).toHaveCount(0);
  await lookUp(`new.${email}`);
  await expect(page).toHaveURL(/on-boarding/);
  expect((await backend.requests('cp-uuids')).at(-1)?.query).not.toHaveProperty('student_uuid');
  expect(await stored(page)).not.toHaveProperty('student_uuid');
});

test('what a student has answered on a slow network arrives before the sign-out', async ({
  page,
  backend,
  signIn,
}) => {
  const { email } = await signIn(await backend.addStudent(studentFor('Postgraduate')));
  await backend.stub({ path: SUBMIT, delay: 1500, times: 10 });
  const url = offerUrl(courseAt('I101', 'Postgraduate'));
  await page.evaluate((path) => (window as unknown as Phone).device.open(path), url);
  const form = new Questionnaire(page);
  await form.preQuestions();
  await form.choose('What is your highest qualification', "Bachelor's Degree");
  await form.choose('How is your degree graded', 'Percentage');
  await form.type('overall percentage', '66');
  await form.sees('Which English test');
  await form.button('Cancel').click();
  await form.button('Cancel application').click();
  await logOut(page);
  const last = (await savesOf(backend, 'SINGLE_FIELD_SAVE')).at(-1);
  expect(last).toMatchObject({
    email,
    request_body: { oipAcademicQualifications: { gradeDetails: { finalGradeAchieved: '66' } } },
  });
});

test('a name that was still being checked at the sign-out is not sent as the next student’s', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn();
  await button(page, 'Menu').click();
  await button(page, 'Account settings').click();
  await page.getByLabel('First Name').fill('Ngozi');
  // Reads the account, to tell whether the phone number has to be verified first.
  const check = await hold(page, /user-pool/, '', 1);
  await button(page, 'SAVE').click();
  await check.sent;
  await page.locator('ion-tab-button', { hasText: 'Home' }).click();
  await logOut(page);
  const next = await backend.addStudent({ firstName: 'Bao' });
  await fillSignIn(page, next.email, next.password);
  await expect(page.locator('app-home')).toContainText('Bao');
  await check.release();
  // The name would follow a moment after the check.
  await page.waitForTimeout(1000);
  // As the first student's it may have gone out during the sign-out, since a check that stalls is asked again.
  expect(JSON.stringify(await backend.requests('user-profile/update-detail'))).not.toContain(next.email);
});

test('ends the session in the user pool too when a slow save has used up the time for it', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn();
  const accessToken = await page.evaluate<string>(
    "JSON.parse(localStorage.getItem('identity.session')).accessToken",
  );
  await page.route(/user-pool/, async (route) => {
    // As long as a phone's request takes; the app restarts meanwhile.
    await new Promise((resolve) => setTimeout(resolve, 400));
    await route.continue();
  });
  await backend.stub({ path: 'user/shortlist', delay: 20_000 });
  await button(page, /^Shortlist /)
    .first()
    .click();
  await logOut(page);
  const isSignedIn = async () => {
    const headers = {
      'Content-Type': 'application/x-amz-json-1.1',
      'X-Amz-Target': 'AWSCognitoIdentityProviderService.GetUser',
    };
    const data = JSON.stringify({ AccessToken: accessToken });
    return (await page.request.post('/user-pool', { headers, data })).ok();
  };
  await expect.poll(isSignedIn).toBe(false);
});

test('removes the shortlist’s PDF from the phone', async ({ page, backend, signIn }) => {
  await onAndroid(page);
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  const student = new BusyApplicant(page, backend);
  await student.shareShortlist();
  await student.openTab('Home');
  await logOut(page);
  await expect.poll(() => filesOnPhone(page)).toEqual([]);
});
