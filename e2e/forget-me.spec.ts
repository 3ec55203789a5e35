/*
 * Covers the two ways through the forget-me pages: deleting the account with a mailed code, and
 * unsubscribing instead. The helpers do the repeated steps: `mailedCode` runs the action that
 * requests a code and reads the code from the response, and `type` enters it. The page text shows
 * what the student is told, while `backend.requests` shows what was really sent, such as no
 * deletion before the right code. The remaining tests interrupt the flow, by returning to the app,
 * going back, or failing responses.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixture';

/**
 * Without `exact`, Playwright would accept any button whose name merely contains the text, in any
 * case.
 */
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/**
 * Looks inside one screen's element, as a second Close button elsewhere in the DOM would make the
 * click ambiguous and fail it.
 */
const close = (page: Page, screen: string) =>
  page.locator(screen).getByRole('button', { name: 'Close' }).click();

/** Runs the given action and returns the code that it had mailed. */
async function mailedCode(page: Page, ask: () => Promise<void>): Promise<string> {
  // Starts listening before `ask` runs; a response that came during the action would otherwise be
  // missed and the wait would time out.
  const answer = page.waitForResponse(/forget-me\/generate-otp/);
  await ask();
  return ((await (await answer).json()) as { generatedOtp: string }).generatedOtp;
}

/**
 * Waits for the loading overlay to go, then starts at the first box. The keys go to whatever has
 * the focus, so passing the later digits on is left to the page.
 */
async function type(page: Page, code: string): Promise<void> {
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await page.locator('#otp0').focus();
  await page.keyboard.type(code);
}

test('deletes an account when its terms are accepted and the newest mailed code is typed', async ({
  page,
  signIn,
  backend,
}) => {
  const { email } = await signIn();
  await page.goto('/home/forget-me');
  await tap(page, 'Continue');

  const [read, understood] = [page.getByRole('checkbox').first(), page.getByRole('checkbox').last()];
  await read.check();
  await understood.check();
  // Both boxes were checked, so this shows that one alone isn't enough to continue. It is checked
  // again after the detour through the Privacy Statement.
  await read.uncheck();
  await expect(page.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await tap(page, 'Privacy Statement');
  await expect(page.getByText('You can ask us at any time to erase')).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await read.check();

  const old = await mailedCode(page, () => tap(page, 'Continue'));
  // Five digits of the code, to be refused as incomplete.
  await type(page, old.slice(0, 5));
  await tap(page, 'Submit');
  await expect(page.getByText('Only 6 numbers should be allowed')).toBeVisible();
  const code = await mailedCode(page, () => tap(page, 'Resend code'));
  await expect(page.locator('#otp0')).toHaveValue('');
  // Resending has replaced this code, so it must now count as incorrect although it was mailed to
  // the same student.
  await type(page, old);
  await tap(page, 'Submit');
  await expect(page.getByText('Incorrect code')).toBeVisible();
  // Two submits have been refused by now, and neither may have sent the deletion.
  expect(await backend.requests('update-terms-policy-version')).toEqual([]);

  await type(page, code);
  await tap(page, 'Submit');
  await expect(page.getByText('Your data will be erased as soon as possible')).toBeVisible();
  expect((await backend.requests('update-terms-policy-version'))[0]?.body).toMatchObject({
    email,
    student: { studyRelatedUvoInfo: { deleteAccountTcAcceptance: 'yes', deleteAccountTcVersion: '3.1' } },
  });
  expect(await backend.requests('email-trigger')).toHaveLength(1);

  await close(page, 'app-forgetme-confirmation');
  // With the tabs gone as well, the student is signed out. Entering the same e-mail below then
  // leads to the notice of the pending deletion instead of the password.
  await expect(page.locator('app-tabs, app-forgetme-confirmation')).toHaveCount(0);
  await page.getByLabel('Enter your email').fill(email);
  await tap(page, 'Next');
  await expect(page.getByText('Your request to delete your Pathora account is underway.')).toBeVisible();
  await close(page, 'app-forget-me-in-progress');
  await expect(page.getByLabel('Enter your email')).toBeVisible();
});

test('tells of the deletion when the student returns to the app while it is being sent', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn();
  await page.goto('/forget-me/accept-screen');
  await page.getByRole('checkbox').first().check();
  await page.getByRole('checkbox').last().check();
  const code = await mailedCode(page, () => tap(page, 'Continue'));
  // Holds this response back for two seconds, which leaves time to resume the app after the
  // deletion is accepted but before the submit has finished.
  await backend.stub({ path: 'email-trigger', delay: 2000 });
  await type(page, code);
  await tap(page, 'Submit');
  // The backend has accepted the deletion, and the student reads another mail meanwhile.
  await expect.poll(() => backend.requests('update-terms-policy-version')).toHaveLength(1);
  // Registered before `resume`, which sets off this request. Awaiting it ensures that the app's
  // check is over when the confirmation is looked for.
  const check = page.waitForResponse(/cp-uuids/);
  await page.evaluate('window.device.resume()');
  await check;
  await expect(page.getByText('Your data will be erased as soon as possible')).toBeVisible();
  // A sign-out would follow a moment after the check.
  await page.waitForTimeout(1000);
  await close(page, 'app-forgetme-confirmation');
  await expect(page.getByLabel('Enter your email')).toBeVisible();
});

test('unsubscribes instead of deleting the account', async ({ page, signIn, backend }) => {
  await signIn();
  await page.goto('/forget-me');
  await tap(page, 'Unsubscribe');
  await expect(
    page.getByText('You have successfully unsubscribed from our latest news, offers!'),
  ).toBeVisible();
  // The same path is logged for other methods too; only the POST carries the opt-out.
  const [optOut] = (await backend.requests('mobile-app/students')).filter(({ method }) => method === 'POST');
  expect(optOut?.body).toMatchObject({
    marketingAcceptance: { acceptEmails: 'no', acceptSms: 'no', acceptPhoneCalls: 'no' },
  });
  await close(page, 'app-forgetme-confirmation');
  // Unlike a deletion, unsubscribing leaves the student signed in.
  await expect(page).toHaveURL(/\/home\/discover$/);
  await page.goto('/forget-me');
  await expect(page.getByText('We are sorry to see you go!')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Unsubscribe' })).toHaveCount(0);
});

test('does not offer again to unsubscribe when Back leads to the offer', async ({ page, signIn }) => {
  await signIn();
  await page.goto('/forget-me');
  await tap(page, 'Unsubscribe');
  await expect(page.locator('app-forgetme-confirmation')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('We are sorry to see you go!')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Unsubscribe' })).toHaveCount(0);
});

test.describe('with a backend that fails', () => {
  // The browser logs each stubbed 500 as a console error, which would otherwise fail the test in
  // the `page` fixture.
  test.use({ expectedErrors: [/status of 500/] });

  test('neither accepts terms that failed to load nor confirms a deletion that failed', async ({
    page,
    signIn,
    backend,
  }) => {
    await signIn();
    await backend.stub({ path: 'get-latest-terms-version', status: 500 });
    await page.goto('/forget-me/accept-screen');
    // Both boxes can be checked even though the terms are missing, so the disabled button below
    // must be due to the failed load.
    for (const box of await page.getByRole('checkbox').all()) await box.check();
    await expect(page.getByRole('button', { name: 'Continue' })).toBeDisabled();
    // Opening the code page by its URL must not get round the acceptance either.
    await page.goto('/forget-me/otp-verification');
    await expect(page).toHaveURL(/accept-screen$/);

    await backend.stub({ path: 'get-latest-terms-version', status: 500 });
    await page.reload();
    // Nothing clears the stub in between; the test relies on the reload having used it up, so that
    // this attempt loads the terms.
    await tap(page, 'Try again');
    for (const box of await page.getByRole('checkbox').all()) await box.check();
    const code = await mailedCode(page, () => tap(page, 'Continue'));
    await backend.stub({ path: 'email-trigger', status: 500 });
    await type(page, code);
    await tap(page, 'Submit');
    await expect.poll(() => backend.requests('email-trigger')).toHaveLength(1);
    await expect(page.getByText("Sorry, we're experiencing some technical issues.")).toBeVisible();
    await expect(page).toHaveURL(/otp-verification$/);
    // A failed deletion must not be reported as done, and the mailed code must not end up in the
    // reports. Searching the whole JSON finds either at any depth.
    const reports = await backend.requests('click-stream-event');
    expect(JSON.stringify(reports)).not.toContain('AccountDeleted');
    expect(JSON.stringify(reports)).not.toContain(code);
    // The code is still in place from the first attempt, so a second submit is enough once the
    // stubbed failure is spent.
    await tap(page, 'Submit');
    await expect(page).toHaveURL(/confirmation-screen\?actionName=logOut$/);
  });
});
