import type { Page } from '@playwright/test';
import { expect, signInAs, test } from './fixture';

/** What the backend has been told, as [page, event type]. */
const reported = (requests: { body: unknown }[]) =>
  requests.map(({ body }) => {
    const { event } = body as {
      event: { Record: { Data: { eventMessage: { uvoorlixmobileapp_json: Record<string, string> } } } };
    };
    const { pageName, eventType } = event.Record.Data.eventMessage.uvoorlixmobileapp_json;
    return [pageName, eventType];
  });

async function lookUp(page: Page, email: string): Promise<void> {
  await page.goto('/');
  await page.getByLabel('Enter your email').fill(email);
  await page.getByRole('button', { name: 'Next' }).click();
}

// The user pool refuses with status 400.
test.use({ expectedErrors: [/status of 400/] });

test('moves a former social account to a password with the mailed code', async ({ page, backend }) => {
  const { email } = await backend.addStudent({ password: undefined, identities: ['google_1'] });
  await lookUp(page, email);
  await expect(page.getByRole('heading', { name: 'We no longer support social sign in.' })).toBeVisible();
  await expect.poll(() => backend.code(email)).toMatch(/^\d{6}$/);
  const code = await backend.code(email);

  const codeField = page.getByLabel('Enter the code');
  await codeField.fill(code === '000000' ? '000001' : '000000');
  await codeField.press('Enter');
  await page.getByLabel('Enter your password').fill('Sunrise-27');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page.getByText('Incorrect code')).toBeVisible();

  await codeField.fill(code);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page).toHaveURL(/\/home\/discover$/);
  expect(reported(await backend.requests('click-stream-event'))).toContainEqual([
    'signin_social_to_normal',
    'OrlixApp-Student-UVOAccount-SignedIn',
  ]);

  await page.evaluate(() => localStorage.clear());
  await signInAs(page, email, 'Sunrise-27');
  await expect(page).toHaveURL(/\/home\/discover$/);
});

test('greets a student who has an account but never used the app, and goes on to the onboarding welcome', async ({
  page,
  backend,
}) => {
  const { email, password } = await backend.addStudent({ lastLogin: 'no' });
  await page.goto(`/login?email=${email}&mobileLastLoginDate=no`);
  await expect(page.getByRole('alertdialog')).toContainText("We've met before");
  await page.getByRole('button', { name: 'Log in' }).click();
  await page.getByLabel('Enter your password').fill(password);
  await page.getByLabel('Enter your password').press('Enter');
  await expect(page).toHaveURL(/\/on-boarding-welcome$/);
  expect(await backend.requests('user/preferences')).toEqual([]);
});
