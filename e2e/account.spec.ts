import type { Page } from '@playwright/test';
import { reported } from './click-stream';
import { expect, fillInSignUp, signInAs, test } from './fixture';
import { hold } from './hold';
import { onAndroid, pressBack } from './on-android';
import { studentFor } from './questionnaire';
import { loseNetwork } from './steps';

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

  // With the spaces that copying from an e-mail adds.
  await codeField.fill(` ${code} `);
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
});

test('also greets a first-time student who has to set a new password first', async ({ page, backend }) => {
  const { email } = await backend.addStudent({ lastLogin: 'no' });
  await page.clock.install();
  await page.goto(`/login?mobileLastLoginDate=no&loginPopupShowed=true&email=${email}`);
  // Leaving the empty field shows its error line, which must not move the button during the tap. The clock stands
  // still, since a tap can take longer than the line's delay on a busy machine.
  await page.getByLabel('Enter your password').focus();
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.getByRole('button', { name: 'Forgot password' }).click({ delay: 100 });
  await page.clock.resume();
  await page.getByRole('button', { name: 'Send verification code' }).click();
  const codeField = page.getByRole('textbox', { name: 'Verification code' });
  await expect(codeField).toBeVisible();
  await codeField.fill(await backend.code(email));
  await page.getByLabel('New Password').fill('Sunrise-27');
  await page.getByLabel('New Password').press('Enter');
  await page.getByLabel('Enter your password').fill('Sunrise-27');
  await page.getByLabel('Enter your password').press('Enter');
  await expect(page).toHaveURL(/\/on-boarding-welcome$/);
});

/** Makes the user pool, or the firewall in front of it, fail an operation. */
async function refuse(page: Page, operation: string, status: number, json: object): Promise<void> {
  await page.route('**/user-pool', (route, request) =>
    request.headers()['x-amz-target']?.endsWith(`.${operation}`)
      ? route.fulfill({ status, json })
      : route.fallback(),
  );
}

test('sets a new password with the mailed code, after which the old one fails', async ({ page, backend }) => {
  const { email, password } = await backend.addStudent();
  await page.clock.install();
  await lookUp(page, email);
  await page.getByRole('button', { name: 'Forgot password' }).click();
  await page.getByRole('button', { name: 'Send verification code' }).click();
  await expect(page.getByText(`We've sent a verification code to ${email}`)).toBeVisible();

  const codeField = page.getByRole('textbox', { name: 'Verification code' });
  const newPassword = page.getByLabel('New Password');
  await codeField.fill('12345');
  await codeField.press('Enter');
  await expect(newPassword).toBeFocused();
  await newPassword.fill('sunrise-27');
  await newPassword.press('Enter');
  await expect(page.getByText('The verification code must be 6 numbers.')).toBeVisible();
  await expect(page.getByRole('listitem').filter({ hasText: 'One upper case letter' })).toHaveClass('failed');

  const resend = page.getByRole('button', { name: 'Resend verification code' });
  const first = await backend.code(email);
  await expect(resend).toBeDisabled();
  await page.clock.fastForward(15_000);
  await resend.click();
  await expect(resend).toBeDisabled();
  await expect.poll(() => backend.code(email)).not.toBe(first);

  await codeField.fill(first);
  await newPassword.fill('Sunrise-27');
  await newPassword.press('Enter');
  await expect(page.getByText("That's not the verification code we sent.")).toBeVisible();
  await codeField.fill(` ${await backend.code(email)} `);
  await expect(page.getByText("That's not the verification code we sent.")).toBeHidden();
  await newPassword.press('Enter');

  const signInPassword = page.getByLabel('Enter your password');
  await signInPassword.fill(password);
  await signInPassword.press('Enter');
  await expect(page.getByText("These aren't the credentials we have for you")).toBeVisible();
  await signInPassword.fill('Sunrise-27');
  await signInPassword.press('Enter');
  await expect(page).toHaveURL(/\/home\/discover$/);
});

test.describe('when no code can be sent', () => {
  test.use({ expectedErrors: [/status of (400|429)/] });

  for (const [failure, status, answer, shown] of [
    ['the e-mail is unknown', 400, { __type: 'UserNotFoundException' }, 'Please check it.'],
    ['the limit is reached', 400, { __type: 'LimitExceededException', message: 'Too often' }, 'Too often'],
    ['the firewall blocks it', 429, { code: 429, incident_id: 'A1' }, 'referencing incident ID A1'],
  ] as const) {
    test(`says so when ${failure}`, async ({ page, backend }) => {
      await refuse(page, 'ForgotPassword', status, answer);
      await page.goto('/forget-password');
      const send = page.getByRole('button', { name: 'Send verification code' });
      await send.click();
      await expect(page.getByText('You’ll need to confirm your new password')).toBeVisible();
      await page.getByLabel('Email address').fill('nobody@example.com');
      const answered = page.waitForResponse('**/user-pool');
      await send.click();
      await answered;
      await expect(page.locator('ion-loading')).toHaveCount(0);
      await expect(page.getByText(shown)).toBeVisible();
      await expect(page).toHaveURL(/\/forget-password$/);
      const taps = async () =>
        reported(await backend.requests('click-stream-event')).filter(([, type]) =>
          type?.endsWith('SendVerificationCode-Clicked'),
        );
      await expect.poll(taps).toHaveLength(2);
    });
  }
});

test('signs a new student up, and recognises the e-mail the next time', async ({ page, backend }) => {
  const email = `New.${Date.now()}@Example.com`;
  await page.goto('/create-account');
  await page.getByRole('button', { name: 'Create account' }).click();
  for (const error of [
    'We need your email address.',
    'Please enter your password.',
    'We may need to call, SMS or email you',
    'Please accept our Terms and Conditions',
  ])
    await expect(page.getByText(error)).toBeVisible();

  await fillInSignUp(page, email, 'Sunrise-27');
  await expect(page).toHaveURL(/\/on-boarding-welcome$/);
  await expect.poll(() => backend.requests('send-verification-link')).toHaveLength(1);
  const [record] = await backend.requests('v4/mobile-app/students');
  expect(record?.body).toMatchObject({
    email: email.toLowerCase(),
    marketingAcceptance: { acceptEmails: 'no' },
    studentAdditionalInfo: { contactMeBy: 'Phone,Email' },
  });

  await page.evaluate(() => localStorage.clear());
  await page.goto('/create-account');
  await fillInSignUp(page, email, 'Other-password-1');
  await expect(page.getByRole('alertdialog')).toContainText("We've met before");
  await page.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByRole('heading', { name: 'Welcome back' })).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await page.getByLabel('Enter your password').last().fill('Sunrise-27');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page).toHaveURL(/\/on-boarding-welcome$/);
});

test.describe('with a backend that fails', () => {
  test.use({ expectedErrors: [/status of (400|500)|ERR_FAILED/] });

  test('completes a sign-up at the next tap when the student record could not be created', async ({
    page,
    backend,
  }) => {
    const email = `late.${Date.now()}@example.com`;
    await backend.stub({ path: 'mobile-app/students', status: 500 });
    await backend.stub({ path: 'terms-of-use', status: 500 });
    await page.goto('/create-account');
    await fillInSignUp(page, email, 'Sunrise-27');
    await expect(page.getByText("Sorry, we're experiencing some technical issues.")).toBeVisible();
    await expect(page).toHaveURL(/\/create-account$/);
    await page.getByRole('button', { name: 'Create account' }).click();
    await expect(page).toHaveURL(/\/on-boarding-welcome$/);
    const records = await backend.requests('mobile-app/students');
    expect(records.at(-1)?.body).toMatchObject({
      email,
      studyRelatedUvoInfo: { termsAndConditionVersion: '5.0' },
      marketingAcceptance: { acceptEmails: 'no' },
      studentAdditionalInfo: { contactMeBy: 'Phone,Email' },
    });
  });

  test('mails a former social student one code, also when the network was lost before it', async ({
    page,
    backend,
  }) => {
    const { email } = await backend.addStudent({ password: undefined, identities: ['google_1'] });
    const codes = () => requested.filter((target) => target?.endsWith('.ForgotPassword')).length;
    const requested: (string | undefined)[] = [];
    page.on('response', (response) => requested.push(response.request().headers()['x-amz-target']));
    await page.route(/user-pool/, (route) => route.abort(), { times: 1 });
    await lookUp(page, email);
    await expect(page.getByText('Network error')).toBeVisible();
    await loseNetwork(page);
    await expect.poll(codes).toBe(1);

    const [code, password] = [page.getByLabel('Enter the code'), page.getByLabel('Enter your password')];
    await code.fill('123456');
    await password.fill('Sunrise-27');
    await loseNetwork(page);
    await expect(code).toHaveValue('123456');
    await expect(password).toHaveValue('Sunrise-27');
    expect(codes()).toBe(1);
  });

  test('asks for the password of a student whose e-mail follows an unfinished sign-up', async ({
    page,
    backend,
  }) => {
    await backend.stub({ path: 'mobile-app/students', status: 500 });
    await page.goto('/create-account');
    await fillInSignUp(page, `left.${Date.now()}@example.com`, 'Sunrise-27');
    await expect(page.getByText("Sorry, we're experiencing some technical issues.")).toBeVisible();
    await lookUp(page, (await backend.addStudent()).email);
    await expect(page).toHaveURL(/\/login\?email=/);
  });

  test('loads preferences that failed at sign-in before the home page needs them', async ({
    page,
    signIn,
    backend,
  }) => {
    await backend.stub({ path: 'user/preferences', status: 500 });
    await signIn(await backend.addStudent(studentFor('Postgraduate')));
    await expect(page.locator('ion-tab-button', { hasText: 'Tivrel' })).toBeVisible();
    const courses = (await backend.requests('get-component-data')).find(({ body }) =>
      JSON.stringify(body).includes('app-module-courses'),
    );
    expect(courses?.body).toMatchObject({ key_attributes: { destination: [{ country_id: 'GB' }] } });
  });

  test('accepts a new password although the response to it was lost', async ({ page, backend }) => {
    const { email } = await backend.addStudent();
    await page.goto(`/forget-password?email=${email}`);
    await page.getByRole('button', { name: 'Send verification code' }).click();
    const codeField = page.getByRole('textbox', { name: 'Verification code' });
    await expect(codeField).toBeVisible();
    await codeField.fill(await backend.code(email));
    await page.getByLabel('New Password').fill('Sunrise-27');
    let isLost = false;
    await page.route('**/user-pool', async (route, request) => {
      if (isLost || !request.headers()['x-amz-target']?.endsWith('ConfirmForgotPassword'))
        return route.fallback();
      isLost = true;
      await route.fetch();
      await route.abort();
    });
    await page.getByLabel('New Password').press('Enter');
    await expect(page.getByText('Network error')).toBeVisible();
    await page.getByLabel('New Password').press('Enter');
    await expect(page.getByText("You've successfully updated your password.")).toBeVisible();
    await expect(page).toHaveURL(/\/login\?email=/);
  });
});

test('a sign-in that the student has left by Back opens nothing', async ({ page, backend }) => {
  const { email, password } = await backend.addStudent();
  await onAndroid(page);
  await lookUp(page, email);
  await page.getByLabel('Enter your password').fill(password);
  const record = await hold(page, /get-user-id-by-email/);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await record.sent;
  await pressBack(page);
  await expect(page.getByLabel('Enter your email')).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await record.release();
  await page.getByLabel('Enter your email').fill((await backend.addStudent()).email);
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page).toHaveURL(/\/login\?email=/);
});

/** Opens a page that nothing links to, with the navigation data that it expects. */
async function open(page: Page, path: string, handedOver: object): Promise<void> {
  await page.goto('/');
  await expect(page.getByLabel('Enter your email')).toBeVisible();
  await page.evaluate(
    ([to, info]) =>
      (window as unknown as { device: { open(to: string, info: object): Promise<void> } }).device.open(
        to,
        info,
      ),
    [path, handedOver] as const,
  );
}

test('signs a student up with a phone number', async ({ page, backend }) => {
  const username = `phone-${Date.now()}`;
  const userObj = { username, email: `${username}@example.com`, password: 'Sunrise-27', termsFlag: 'yes' };
  await open(page, '/enter-mobile-number', { userObj });
  expect(await page.evaluate(() => JSON.stringify(history.state))).not.toContain('Sunrise');
  const add = page.getByRole('button', { name: 'Add number' });
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: '+91 (IN)' }).click();
  await add.click();
  await expect(page.getByText("That doesn't look like a real mobile number")).toBeVisible();
  await page.getByLabel('Mobile number').fill('9876543210');
  await add.click();
  await expect(page).toHaveURL(/\/home\/discover$/);
  const [record] = await backend.requests('v4/mobile-app/students');
  expect(record?.body).toMatchObject({ studentBaseInfo: { primaryMobileNumber: '+91 9876543210' } });
});

test('confirms a sign-up with the mailed code, once', async ({ page, backend }) => {
  const username = `code-${Date.now()}`;
  const email = `${username}@example.com`;
  await page.request.post('/user-pool', {
    headers: {
      'content-type': 'application/x-amz-json-1.1',
      'x-amz-target': 'AWSCognitoIdentityProviderService.SignUp',
    },
    data: JSON.stringify({
      Username: username,
      Password: 'Sunrise-27',
      UserAttributes: [{ Name: 'email', Value: email }],
    }),
  });
  const userData = { indicator: 'email', username, password: 'Sunrise-27', isConfirm: 'no' };
  const code = await backend.code(email);
  const enter = async (text: string) => {
    await page.getByRole('textbox', { name: 'Verification code' }).fill(text);
    await page.getByRole('button', { name: 'Continue' }).click();
  };
  await open(page, '/verify-code', { userData });
  await enter('12345');
  await expect(page.getByText('The verification code must be 6 numbers.')).toBeVisible();
  await enter(code === '000000' ? '000001' : '000000');
  await expect(page.getByText('That’s not the verification code we sent.')).toBeVisible();
  expect(reported(await backend.requests('click-stream-event')).flat()).not.toContain(
    'OrlixApp-Student-Email-Verified',
  );
  await enter(code);
  await expect(page.getByText('Verified successfully.Please try login')).toBeVisible();
  await expect(page).toHaveURL(/\/$/);

  await open(page, '/verify-code', { userData });
  await enter(code);
  await expect(page.getByText('User already confirmed.please try login')).toBeVisible();
});
