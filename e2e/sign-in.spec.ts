import type { Page } from '@playwright/test';
import { expect, fillInSignUp, fillSignIn, signInAs, test } from './fixture';
import { hold } from './hold';
import { onAndroid, pressBack } from './on-android';
import { checkScreen } from './page-checks';

interface Phone {
  device: { goOffline(): void; goOnline(): void };
}

test('opens the home page with courses when a student signs in', async ({ page, signIn, backend }) => {
  const { email } = await signIn();
  await expect(page.getByRole('heading', { name: 'Hello Amara' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Courses for you' })).toBeVisible();
  await expect(page.locator('uvo-course-tile').first()).toContainText('University');

  const asked = (await backend.requests('get-component-data')).find(({ body }) =>
    JSON.stringify(body).includes('app-module-courses'),
  );
  expect(asked?.body).toMatchObject({ page_name: 'home', email, key_attributes: { page_no: '1' } });
  expect(asked?.headers).toMatchObject({ authorization_token: expect.stringMatching(/^ey/) });
  const [layout] = await backend.requests('page-layout-structure');
  expect(layout?.headers).not.toHaveProperty('authorization_token');
});

test('keeps a course in the shortlist when its heart is tapped', async ({ page, signIn }) => {
  await signIn();
  const heart = page
    .locator('uvo-course-tile')
    .first()
    .getByRole('button', { name: /^Shortlist/ });
  await heart.click();
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
  await page.reload();
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
});

test('accepts a password that was pasted with a space after it', async ({ backend, signIn }) => {
  const { email, password } = await backend.addStudent();
  await signIn({ email, password: `${password} ` });
});

test.describe('with a wrong password', () => {
  test.use({ expectedErrors: [/status of 400/] });

  test('says so until something is typed', async ({ page, backend }) => {
    const { email } = await backend.addStudent();
    await signInAs(page, email, 'Wrong-password-1');
    const line = page.getByText("These aren't the credentials we have for you");
    await expect(line).toBeVisible();
    await page.getByLabel('Enter your password').fill('x');
    await expect(line).toBeHidden();
    await expect(page.locator('ion-loading')).toHaveCount(0);
  });
});

test('keeps a typed password while offline', async ({ page, backend }) => {
  const { email } = await backend.addStudent();
  await page.goto(`/login?email=${email}`);
  const password = page.getByLabel('Enter your password');
  await password.fill('Horizon-26');
  const phone = (to: 'goOffline' | 'goOnline') =>
    page.evaluate((name) => (window as unknown as Phone).device[name](), to);
  await expect(async () => {
    await phone('goOffline');
    await expect(page).toHaveURL(/no-connection/, { timeout: 500 });
  }).toPass();
  await expect(password).toBeHidden();
  await phone('goOnline');
  await expect(password).toBeVisible();
  await expect(password).toHaveValue('Horizon-26');
});

test.describe('An attempt on a slow network that was left by Back changes nothing for the next student', () => {
  // The sign-up asks the user pool whether the account exists, and the response is a 400.
  test.use({ expectedErrors: [/status of 400/] });

  for (const [attempt, begin, slow, last] of [
    ['a sign-in', fillSignIn, /user-pool/, 'GetUser'],
    [
      'a sign-up',
      async (page: Page, email: string, password: string) => {
        await page.evaluate("window.device.open('/create-account')");
        await fillInSignUp(page, email, password);
      },
      /find-user-by-email-id/,
      'get-user-id-by-email',
    ],
  ] as const)
    test(attempt, async ({ page, backend }) => {
      await onAndroid(page);
      const isSignUp = attempt === 'a sign-up';
      const first = await backend.addStudent(isSignUp ? { password: undefined } : {});
      const second = await backend.addStudent({ firstName: 'Bao' });
      await page.goto('/');
      await expect(page.getByLabel('Enter your email')).toBeVisible();
      const response = await hold(page, slow, isSignUp ? '' : first.email);
      await begin(page, first.email, first.password);
      await response.sent;
      await pressBack(page);
      await fillSignIn(page, second.email, second.password);
      await expect(page.getByRole('heading', { name: 'Hello Bao' })).toBeVisible();

      const kept = () =>
        page.evaluate(() =>
          ['identity.session', 'student_uuid', 'cognito_uuid', 'displayUid'].map((key) => localStorage[key]),
        );
      const before = await kept();
      const end = page.waitForResponse(
        (one) => one.url().includes(last) || one.request().headers()['x-amz-target']?.endsWith(last) === true,
      );
      await response.release();
      await (await end).finished();
      await page.evaluate(() => new Promise(requestAnimationFrame));
      expect(await kept()).toEqual(before);
    });
});

test('requires a valid e-mail before the look-up', async ({ page, backend }) => {
  await page.goto('/');
  const next = page.getByRole('button', { name: 'Next' });
  await next.click();
  await expect(page.getByText('We need your email address.')).toBeVisible();
  await page.getByLabel('Enter your email').pressSequentially('not an address');
  await expect(page.getByLabel('Enter your email')).toHaveValue('notanaddress');
  await next.click();
  await expect(page.getByText('Please enter a valid email address.')).toBeVisible();
  expect(await backend.requests('cp-uuids')).toEqual([]);
});

test.describe('with a backend that refuses', () => {
  test.use({ expectedErrors: [/status of (401|429|503)/] });

  test('returns to the welcome screen when the session is refused', async ({ page, signIn, backend }) => {
    await signIn();
    // The home page that is still open may take one of these responses.
    await backend.stub({ path: 'get-component-data', status: 401, times: 9 });
    await page.reload();
    await expect(page.getByLabel('Enter your email')).toBeVisible();
    await expect(page).toHaveURL(/\/$/);
    expect(await page.evaluate(() => localStorage.getItem('student_uuid'))).toBeNull();
  });

  test('explains it once when the firewall blocks the phone', async ({ page, signIn, backend }) => {
    await signIn();
    // The home page that is still open would take the response.
    await page.goto('about:blank');
    await backend.stub({ path: '', status: 429, times: 99 });
    await page.goto('/');
    await expect(page.getByText('Authentication Error')).toBeVisible();
    // The backend's response names no incident.
    await expect(page.getByText('at security-support@uvo.example for assistance.')).toBeVisible();
    await checkScreen(page, 'the firewall popup');
    await page.getByRole('button', { name: 'Close' }).click();
    await expect(page.getByText('Authentication Error')).toBeHidden();
  });

  test('shows the maintenance page while the backend is down and comes back after it', async ({
    page,
    signIn,
    backend,
  }) => {
    await signIn();
    const body = { errors: [{ type: 'Server unavailable', message: 'Back soon' }] };
    await backend.stub({ path: '', status: 503, body, times: 1000 });
    await page.reload();
    await expect(page).toHaveURL(/\/maintenance\?data=/);

    await backend.clearStubs();
    await page.goto('/');
    await expect(page).toHaveURL(/\/home\/discover$/);
  });
});
