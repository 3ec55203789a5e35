import type { Page } from '@playwright/test';
import { randomInt } from 'node:crypto';
import { graduateRecord } from '../local-backend/offers/sample-records';
import type { UserPreferences } from '../src/wire/preferences';
import { expect, fillSignIn, test } from './fixture';
import { hold } from './hold';
import { checkScreen } from './page-checks';
import { button, logOut } from './steps';

const SAVED = 'Your profile has been updated';
const UPDATE = 'user-profile/update-detail';

const preferences: UserPreferences = {
  preferredCountryCode: [{ country_id: 'CA', country_name: 'Canada' }],
  subject: [{ subject_id: 'S1', subject_name: 'Computer Science' }],
  preferredStudyLevel: [{ study_level_id: '2', study_level_name: 'Postgraduate' }],
  studyPlanDate: [{ intake_year_id: '2', intake_year: '2027' }],
};

const tags = (page: Page) => page.locator('app-your-interests .uvo-tag');
const details = (page: Page) => page.locator('app-personal-information');

/** Opens a card's editor, taps the choices and saves. */
async function edit(page: Page, card: string, ...choices: string[]): Promise<void> {
  await expect(page.locator('app-pop-up')).toHaveCount(0);
  await button(page, `Edit ${card}`).click();
  for (const name of [...choices, 'SAVE'])
    await page.locator('app-pop-up').getByRole('button', { name, exact: true }).click();
}

async function logOutFromProfile(page: Page): Promise<void> {
  await page.locator('#profile-backIcon').click();
  await logOut(page);
}

/** By way of the home page, so that it is a new visit. */
async function openDetailsAgain(page: Page): Promise<void> {
  await page.evaluate("window.device.open('/home/discover')");
  await page.evaluate("window.device.open('/home/profile?tabToLoad=manage_accounts')");
}

async function openFromMenu(page: Page): Promise<void> {
  await button(page, 'Menu').click();
  await page.getByRole('button', { name: 'Study profile' }).click();
}

test('saves each preference without touching the others, and the home page follows', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn(await backend.addStudent({ preferences }));
  await openFromMenu(page);

  await edit(page, 'Preferred destination', 'Canada', 'Ireland');
  await edit(page, 'Subjects', 'Law');
  await edit(page, 'Intake year', '2028');
  await edit(page, 'Study level', 'Undergraduate');
  await button(page, 'No').click();
  // The first question may still be fading out.
  await button(page, 'SAVE').click();
  await button(page, 'No').last().click();
  await expect(button(page, 'Postgraduate')).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'Undergraduate').click();
  await button(page, 'SAVE').click();
  await button(page, 'Yes').click();

  const saved = ['Ireland', 'Computer Science', 'Law', 'Undergraduate', '2028'];
  await expect(tags(page)).toHaveText(saved);
  // The editor has closed while its question was still fading out.
  await expect(page.locator('#pages')).not.toHaveAttribute('aria-hidden');
  await page.reload();
  await expect(tags(page)).toHaveText(saved);
  await page.locator('#profile-backIcon').click();
  await expect(
    page.locator('app-home uvo-course-tile').first().locator('img[src*="flags/ie"]'),
  ).toBeAttached();
  await expect(page.getByText('Here are some popular courses to get you started.')).toBeVisible();
});

test('adds to a preference whose last change is still being saved', async ({ page, backend, signIn }) => {
  await signIn(await backend.addStudent({ preferences }));
  await openFromMenu(page);
  const save = await hold(page, new RegExp(UPDATE));
  await edit(page, 'Preferred destination', 'Ireland');
  await save.sent;
  await edit(page, 'Preferred destination', 'Australia');
  await save.release();
  await expect(tags(page).filter({ hasText: /Canada|Ireland|Australia/ })).toHaveCount(3);
});

test('keeps a preference that is still being saved when the student is back', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn(await backend.addStudent({ preferences }));
  await openFromMenu(page);
  const save = await hold(page, new RegExp(UPDATE));
  await edit(page, 'Preferred destination', 'Ireland');
  await save.sent;
  await page.locator('#profile-backIcon').click();
  await openFromMenu(page);
  await expect(tags(page)).toHaveText(['Canada', 'Computer Science', 'Postgraduate', '2027']);
  await save.release();
  await expect(tags(page)).toHaveText(['Canada', 'Ireland', 'Computer Science', 'Postgraduate', '2027']);
  // A save states all four preferences.
  await edit(page, 'Subjects', 'Law');
  await expect(tags(page)).toHaveText([
    'Canada',
    'Ireland',
    'Computer Science',
    'Law',
    'Postgraduate',
    '2027',
  ]);
});

test('shows the next student nothing of the one before', async ({ page, backend, signIn }) => {
  await signIn(await backend.addStudent({ preferences }));
  await openFromMenu(page);
  await edit(page, 'Intake year', '2028');
  await expect(page.getByText(SAVED)).toBeVisible();
  await logOutFromProfile(page);

  const next = await backend.addStudent({ firstName: 'Linh' });
  await fillSignIn(page, next.email, next.password);
  await openFromMenu(page);
  await expect(page.locator('#profile-firstLastName')).toHaveText('Linh');
  await button(page, 'Add destination').click();
  await expect(button(page, 'Australia')).toBeVisible();
  await checkScreen(page, 'the editor of a preference');
  await button(page, 'Australia').click();
  await button(page, 'SAVE').click();
  await expect(tags(page)).toHaveText(['Australia']);
  await page.reload();
  await expect(tags(page)).toHaveText(['Australia']);
});

for (const timezoneId of ['Pacific/Honolulu', 'Pacific/Auckland']) {
  test.describe(`in ${timezoneId}`, () => {
    test.use({ timezoneId });

    test('saves name, birth date and nationality, and keeps the day', async ({ page, backend, signIn }) => {
      await signIn();
      await page.goto('/home/profile?tabToLoad=manage_accounts');
      await page.getByLabel('First Name').fill('Ngozi');
      const birthDate = page.getByRole('textbox', { name: 'Date of birth' });
      await birthDate.click();
      const year = page.locator('ion-picker-column.year-column .option-active');
      const lastYear = String(Number(await year.textContent()) - 1);
      await page.locator('ion-picker-column.year-column').getByText(lastYear).click();
      await expect(year).toHaveText(lastYear);
      await button(page, 'Done').click();
      await expect(birthDate).toHaveValue(new RegExp(`^\\d\\d-\\d\\d-${lastYear}$`));
      const shown = await birthDate.inputValue();
      await details(page).locator('uvo-select-field').click();
      await page.getByRole('radio', { name: 'Ghana' }).click();

      for (const saves of [1, 2]) {
        await button(page, 'SAVE').click();
        await expect(page.getByText(SAVED)).toBeVisible();
        await expect(page.locator('#profile-firstLastName')).toHaveText('Ngozi');
        expect((await backend.requests(UPDATE))[saves - 1]?.body).toMatchObject({
          studentBaseInfo: { dateOfBirth: shown.split('-').reverse().join('-') },
          studentAdditionalInfo: { nationalityCode: 'GH' },
        });
        await page.reload();
        await expect(birthDate).toHaveValue(shown);
      }
      await page.locator('#profile-backIcon').click();
      await expect(page.getByRole('heading', { name: 'Hello Ngozi' })).toBeVisible();
    });
  });
}

test('shows a new name in the side menu', async ({ page, signIn }) => {
  await signIn();
  await openFromMenu(page);
  await button(page, 'Your details').click();
  await details(page).getByRole('button', { name: 'EDIT' }).click();
  await page.getByLabel('First Name').fill('Ngozi');
  await button(page, 'SAVE').click();
  await expect(page.getByText(SAVED)).toBeVisible();
  await page.locator('#profile-backIcon').click();
  await button(page, 'Menu').click();
  await expect(page.locator('#hamburgerMenu-firstNameLastName')).toHaveText('Ngozi');
});

test('keeps what was typed, and stores nothing, when a save is refused', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn();
  await page.goto('/home/profile?tabToLoad=manage_accounts');
  // The side menu stores the name, some time after the page has opened.
  const storedName = () => page.evaluate(() => localStorage.getItem('UserFirstName'));
  await expect.poll(storedName).toBe('Amara');
  await page.getByLabel('First Name').fill('Ngozi');
  await backend.stub({ path: UPDATE, body: { status: 400, message: 'Refused' } });
  await button(page, 'SAVE').click();
  await expect.poll(() => backend.requests(UPDATE)).toHaveLength(1);

  await expect(page.getByLabel('First Name')).toBeEditable();
  await expect(page.getByLabel('First Name')).toHaveValue('Ngozi');
  await expect(page.locator('ion-toast')).toContainText('technical issues');
  expect(await storedName()).toBe('Amara');
});

test('keeps what was typed on a new visit while the save of the visit before is under way', async ({
  page,
  signIn,
}) => {
  await signIn();
  await openDetailsAgain(page);
  await page.getByLabel('First Name').fill('Ngozi');
  const save = await hold(page, new RegExp(UPDATE));
  await button(page, 'SAVE').click();
  await save.sent;
  await openDetailsAgain(page);
  await expect(page.getByLabel('First Name')).toHaveValue('Ngozi');
  await page.getByLabel('Last Name').fill('Bello');
  await save.release();
  await expect(page.getByText(SAVED)).toBeVisible();
  await openDetailsAgain(page);
  await expect(page.getByLabel('First Name')).toHaveValue('Ngozi');
  await expect(page.getByLabel('Last Name')).toHaveValue('Bello');
});

test('a name that is checked late does not replace one that was saved after it', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn();
  await openDetailsAgain(page);
  await page.getByLabel('First Name').fill('Ngozi');
  const check = await hold(page, /user-pool/, '', 1);
  await button(page, 'SAVE').click();
  await check.sent;
  await openDetailsAgain(page);
  await page.getByLabel('First Name').fill('Chidi');
  await button(page, 'SAVE').click();
  await page.waitForTimeout(1500);
  await check.release();
  await expect.poll(() => backend.requests(UPDATE)).toHaveLength(2);
  await openDetailsAgain(page);
  await expect(page.getByLabel('First Name')).toHaveValue('Chidi');
});

test('saves a number only after its code, then returns to the rewards', async ({ page, backend, signIn }) => {
  const { email } = await signIn(await backend.addStudent({ emailVerified: true }));
  await page.evaluate(() => localStorage.setItem('updateClicked', 'true'));
  await page.goto('/home/profile?tabToLoad=update_phoneNumber');
  await expect(page.getByLabel('Phone number')).toBeFocused();
  // The user pool limits the codes that one number gets.
  const mobile = `80${randomInt(10_000_000, 90_000_000)}`;
  await page.getByLabel('Phone number').fill(mobile);
  await button(page, 'SAVE').click();
  await page.locator('#otpScreen-backBtn').click();
  await button(page, 'SAVE').click();
  await page.locator('#otp0').click();
  expect(await backend.requests(UPDATE)).toEqual([]);
  await page.keyboard.type(await backend.code(email));
  await page.locator('#otpScreen-Verify').click();
  await button(page, 'Done').click();

  await expect(page).toHaveURL(/zesora-rewards/);
  expect(await page.evaluate(() => localStorage.getItem('updateClicked'))).toBe('false');
  await page.goto('/home/profile?tabToLoad=manage_accounts');
  await expect(page.getByLabel('Phone number')).toHaveValue(mobile);
  await expect(details(page).getByText('Verified')).toBeVisible();
});

test('saves a verified number and the new name although the student doesn’t tap “Done”', async ({
  page,
  backend,
  signIn,
}) => {
  const { email } = await signIn(await backend.addStudent({ emailVerified: true }));
  await page.goto('/home/profile?tabToLoad=manage_accounts');
  await page.getByLabel('First Name').fill('Ngozi');
  await page.getByLabel('Phone number').fill(`80${randomInt(10_000_000, 90_000_000)}`);
  await button(page, 'SAVE').click();
  await page.locator('#otp0').click();
  await page.keyboard.type(await backend.code(email));
  await page.locator('#otpScreen-Verify').click();
  await expect(button(page, 'Done')).toBeVisible();
  await expect.poll(() => backend.requests(UPDATE)).toHaveLength(1);
  await page.locator('#otpScreen-backBtn').click();
  await expect(button(details(page), 'EDIT')).toBeEnabled();
  await expect(page.getByLabel('First Name')).toHaveValue('Ngozi');
  await expect(details(page).getByText('Verified')).toBeVisible();
  expect(await backend.requests(UPDATE)).toHaveLength(1);
});

test('doesn’t show the old name again when a response from before the save comes late', async ({
  page,
  signIn,
}) => {
  await signIn();
  await openDetailsAgain(page);
  await page.getByLabel('Last Name').fill('Bello');
  const save = await hold(page, new RegExp(UPDATE));
  await button(page, 'SAVE').click();
  await save.sent;
  let arrive = (): void => undefined;
  const late = new Promise<void>((resolve) => (arrive = resolve));
  const isCard = /"component-name":"personal-information"/;
  let answered = (): void => undefined;
  const read = new Promise<void>((resolve) => (answered = resolve));
  await page.route(/get-component-data/, async (route, request) => {
    if (!isCard.test(request.postData() ?? '')) return route.fallback();
    const response = await route.fetch();
    answered();
    await late;
    return route.fulfill({ response });
  });
  await openDetailsAgain(page);
  await read;
  await save.release();
  await expect(page.getByText(SAVED)).toBeVisible();
  arrive();
  await expect(page.getByLabel('Last Name')).toHaveValue('Bello');
});

test('takes a pasted number as the student knows it, not cut off', async ({ page, context, signIn }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn();
  await page.goto('/home/profile?tabToLoad=manage_accounts');
  const phone = page.getByLabel('Phone number');
  for (const [copied, shown, isAccepted] of [
    ['2348031234567', '8031234567', true],
    ['+234 (803) 123-4567', '8031234567', true],
    [' 803 123 4567 ', '8031234567', true],
    ['919876543210', '919876543210', false],
    ['08031234567', '08031234567', false],
  ] as const) {
    await phone.fill('');
    await page.evaluate((text) => navigator.clipboard.writeText(text), copied);
    await phone.press('Control+V');
    await expect(phone).toHaveValue(shown);
    await expect(details(page).locator('app-phone-input uvo-error-line')).toHaveCount(isAccepted ? 0 : 1);
  }
});

test.describe('the password', () => {
  test.use({ expectedErrors: [/status of 400|net::ERR_FAILED/] });

  test('changes after a wrong attempt, and serves the next sign-in', async ({ page, signIn }) => {
    const { email, password } = await signIn();
    await openFromMenu(page);
    await button(page, 'Your details').click();
    await page.locator('#profile-passwordEditBtn').click();
    await page.getByLabel('Old Password').fill('Not-mine-1');
    await page.getByLabel('New password').fill('Sunrise-27');
    await expect(page.getByText('This isn’t the password we have for you.')).toBeVisible();

    await page.getByLabel('Old Password').fill(password);
    await page.getByLabel('Confirm password').fill('Sunrise-28');
    await page.locator('#profile-passwordSaveBtn').click();
    await expect(page.getByText('The new password doesn’t match')).toBeVisible();
    await checkScreen(page, 'the details, with the password card open');
    await page.getByLabel('Confirm password').fill('Sunrise-27');
    await page.locator('#profile-passwordSaveBtn').click();
    await expect(page.getByText('Password updated successfully.')).toBeVisible();

    await logOutFromProfile(page);
    await fillSignIn(page, email, 'Sunrise-27');
    await expect(page).toHaveURL(/\/home\/discover$/);
  });

  test('is reported as changed although the response was lost', async ({ page, signIn }) => {
    const { password } = await signIn();
    await page.goto('/home/profile?tabToLoad=manage_accounts');
    await page.locator('#profile-passwordEditBtn').click();
    await page.getByLabel('Old Password').fill(password);
    await page.getByLabel('New password').fill('Sunrise-27');
    await page.getByLabel('Confirm password').fill('Sunrise-27');
    let isOffline = false;
    await page.route('**/user-pool', async (route, request) => {
      if (request.headers()['x-amz-target']?.endsWith('ChangePassword')) {
        await route.fetch();
        isOffline = true;
      }
      return isOffline ? route.abort() : route.fallback();
    });
    const save = page.locator('#profile-passwordSaveBtn');
    await save.click();
    await expect(page.getByText('technical issues')).toBeVisible();

    await page.unrouteAll();
    await save.click();
    await expect(page.getByText('Password updated successfully.')).toBeVisible();
    await expect(save).toBeHidden();
  });
});

test('stays on the education tab after the editor, and shows what was saved', async ({
  page,
  backend,
  signIn,
}) => {
  const student = await backend.addStudent({ preferences });
  await backend.saveQualifications(student.email, graduateRecord());
  await signIn(student);
  await openFromMenu(page);
  await page.getByRole('tab', { name: 'Your Education' }).click();
  await expect(page.locator('app-education')).toContainText("Bachelor's Degree");
  await expect(page.locator('app-english-language-test dd')).toHaveText(['7.5']);
  await checkScreen(page, 'the education tab');

  await button(page, 'Edit IELTS').click();
  await expect(page).toHaveURL(/oip-from-profile.*form_type=ENGLISH_LANGUAGE_TEST/);
  await expect(page.locator('app-user-profile')).toBeHidden();
  await backend.saveQualifications(student.email, graduateRecord({}, '8'));
  await page.goBack();
  await expect(page.getByRole('tab', { name: 'Your Education' })).toHaveAttribute('aria-selected', 'true');
  await expect(page.locator('app-english-language-test dd')).toHaveText(['8']);
});

test.describe('with a failing request', () => {
  test.use({ expectedErrors: [/net::ERR_FAILED/] });

  test('loads a section again when one of its cards did not load', async ({ page, signIn }) => {
    await signIn();
    await page.route(/get-component-data/, (route) =>
      route.request().postData()?.includes('app-module-details') ? route.abort() : route.continue(),
    );
    await page.goto('/home/profile?tabToLoad=manage_accounts');
    await expect(page.getByText('This didn’t load')).toBeVisible();
    await page.unrouteAll();
    await button(page, 'Try again').click();
    await expect(page.getByLabel('First Name')).toBeVisible();
    await expect(page.getByText('This didn’t load')).toHaveCount(0);
  });

  test('does not confirm a test result that was not saved', async ({ page, backend, signIn }) => {
    const student = await backend.addStudent({ preferences });
    await backend.saveQualifications(student.email, graduateRecord());
    await signIn(student);
    await openFromMenu(page);
    await page.getByRole('tab', { name: 'Your Education' }).click();
    await button(page, 'Edit IELTS').click();
    await page.route(/oip-submit-form/, (route) => route.abort());
    await button(page, 'None yet').click();
    await button(page, 'Save and next').click();
    await expect(page.getByText('technical issues')).toBeVisible();
    await button(page, 'Cancel').click();
    await button(page, 'Cancel application').click();
    await expect(page.getByText('Your last answers weren’t saved.')).toBeVisible();
    // The confirmation would come at about the same time.
    await page.waitForTimeout(1000);
    expect(await page.getByText('updated successfully').count()).toBe(0);
  });
});
