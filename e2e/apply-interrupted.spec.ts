import type { Page } from '@playwright/test';
import { courses } from '../local-backend/courses/catalogue';
import {
  addPosition,
  back,
  choose,
  fillInLead,
  fillPersonalDetails,
  input,
  openLead,
  save,
  section,
  SECTIONS,
} from './apply-steps';
import { expect, test } from './fixture';
import { hold } from './hold';
import { push, tell } from './message-steps';
import { onAndroid, pressBack } from './on-android';
import { studentFor } from './questionnaire';
import { button } from './steps';

// What `interrupted.spec.ts` tries with every form, and what only an application has: entries, and pages that stay
// alive behind the one in view.

const SUBMIT = 'sams-application/submit-form';
const STUDENT = { ...studentFor('Postgraduate'), phoneVerified: true };

test.use({ expectedErrors: [/status of 500/] });

async function saveWithoutResponse(page: Page): Promise<void> {
  await page.route(
    `**/${SUBMIT}`,
    async (route) => {
      await route.fetch();
      await route.fulfill({ status: 500 });
    },
    { times: 1 },
  );
  await save(page);
  await expect(page.locator('ion-toast')).toBeVisible();
}

test('a position is added once, though its response is lost or comes late', async ({
  page,
  signIn,
  backend,
}) => {
  test.setTimeout(180_000);
  await onAndroid(page);
  await signIn(await backend.addStudent(STUDENT));
  await page.goto(SECTIONS);
  await section(page, 'Employment').click();

  await test.step('saved again under another name', async () => {
    await addPosition(page, 'Teller');
    await saveWithoutResponse(page);
    await input(page, 'designation').fill('Head teller');
    await save(page);
    await expect(button(page, 'Head teller')).toBeVisible();
    await expect(button(page, /teller$/i)).toHaveCount(1);
  });

  await test.step('found in the list', async () => {
    await addPosition(page, 'Analyst');
    await saveWithoutResponse(page);
    await back(page);
    await expect(button(page, 'Analyst')).toBeVisible();
  });

  await test.step('saved while the list opens', async () => {
    await addPosition(page, 'Porter');
    const submission = await hold(page, new RegExp(SUBMIT));
    await save(page);
    await submission.sent;
    await pressBack(page);
    await expect(page).toHaveURL(/multiple-history/);
    await submission.release();
    await expect(button(page, 'Porter')).toBeVisible();
    await button(page, '+ Add position').click();
    await expect(input(page, 'designation')).toHaveValue('');
    await pressBack(page);
  });

  await test.step('opened anew before it could be saved', async () => {
    await addPosition(page, 'Clerk');
    const check = await hold(page, /user-pool/, '', 1);
    await save(page);
    await check.sent;
    await pressBack(page);
    await button(page, '+ Add position').click();
    await expect(page.getByText('Your last answers are still being sent')).toBeVisible();
    await check.release();
    await expect(input(page, 'designation')).toHaveValue('');
    await pressBack(page);
    await expect(button(page, 'Clerk')).toHaveCount(1);
  });
});

test('a save without a response covers nothing, and what it changes appears once it has ended', async ({
  page,
  signIn,
  backend,
}) => {
  await onAndroid(page);
  await signIn(await backend.addStudent(STUDENT));
  await page.goto(SECTIONS);
  await fillPersonalDetails(page);
  await choose(page, 'fillIn-primaryFinancialSource-select', 'Savings');
  await input(page, 'lastName').fill('Okafor-Bello');
  const submission = await hold(page, new RegExp(SUBMIT));
  await save(page);
  await submission.sent;
  await back(page);
  await section(page, 'Employment').click();
  await expect(button(page, '+ Add position')).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await back(page);

  await section(page, 'Personal Details').click();
  await expect(input(page, 'lastName')).toHaveValue('Okafor-Bello');
  await input(page, 'middleName').fill('Ada');
  const reloaded = page.waitForResponse(/sams-application\/sections/);
  await submission.release();
  await reloaded;
  await expect(page.getByText('“Personal Details” is saved')).toBeVisible();
  await expect(input(page, 'middleName')).toHaveValue('Ada');
  await pressBack(page);
  await section(page, 'Personal Details').click();
  await expect(input(page, 'middleName')).toHaveValue('Ada');
  await save(page);
  await expect(section(page, 'Personal Details')).toContainText('100%');
  expect(await backend.requests(SUBMIT)).toHaveLength(2);
});

test('a slow save neither undoes a newer one nor makes a lost position be added twice', async ({
  page,
  signIn,
  backend,
}) => {
  const sent = async () => (await backend.requests(SUBMIT)).map(({ body }) => JSON.stringify(body));
  await onAndroid(page);
  await signIn(await backend.addStudent(STUDENT));
  await page.goto(SECTIONS);
  await fillPersonalDetails(page);
  await choose(page, 'fillIn-primaryFinancialSource-select', 'Savings');
  await input(page, 'lastName').fill('Bello');
  const first = await hold(page, new RegExp(SUBMIT), 'Bello');
  await save(page);
  await first.sent;
  await pressBack(page);
  await section(page, 'Personal Details').click();
  await input(page, 'lastName').fill('Eze');
  await save(page);
  await expect(page.locator('.uvo-waiting')).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await first.release();
  await expect(section(page, 'Personal Details')).toContainText('100%');
  expect(await sent()).toEqual([expect.stringContaining('Bello'), expect.stringContaining('Eze')]);

  await section(page, 'Personal Details').click();
  await input(page, 'lastName').fill('Okoro');
  const other = await hold(page, new RegExp(SUBMIT), 'Okoro');
  await save(page);
  await other.sent;
  await pressBack(page);
  await section(page, 'Employment').click();
  await addPosition(page, 'Teller');
  const lost = saveWithoutResponse(page);
  await expect(page.locator('.uvo-waiting')).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  const renewed = page.waitForResponse(/sams-application\/sections/);
  await other.release();
  await lost;
  await renewed;
  await save(page);
  await expect(page).toHaveURL(/multiple-history/);
  expect((await sent()).at(-1)).toMatch(/"externalId":"\w/);
});

test('a section that opens just as it is saved doesn’t show the old answer', async ({
  page,
  signIn,
  backend,
}) => {
  const read = /sams-application\/sections/;
  await onAndroid(page);
  await signIn(await backend.addStudent(STUDENT));
  await page.goto(SECTIONS);
  await fillPersonalDetails(page);
  await choose(page, 'fillIn-primaryFinancialSource-select', 'Savings');
  await input(page, 'lastName').fill('Eze');
  const submission = await hold(page, new RegExp(SUBMIT));
  await save(page);
  await submission.sent;
  await pressBack(page);
  let arrive = (): void => undefined;
  const late = new Promise<void>((resolve) => (arrive = resolve));
  let answered = (): void => undefined;
  const old = new Promise<void>((resolve) => (answered = resolve));
  await page.route(
    read,
    async (route) => {
      const response = await route.fetch();
      answered();
      await late;
      await route.fulfill({ response });
    },
    { times: 1 },
  );
  await section(page, 'Personal Details').click();
  await old;
  await submission.release();
  await expect(page.getByText('“Personal Details” is saved')).toBeVisible();
  const again = await hold(page, read);
  arrive();
  await again.sent;
  await expect(input(page, 'lastName')).toHaveCount(0);
  await again.release();
  await expect(input(page, 'lastName')).toHaveValue('Eze');
});

test('the profile that opens while a section is being saved shows, and keeps, what the section changes', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(STUDENT));
  await page.goto(SECTIONS);
  await fillPersonalDetails(page);
  await choose(page, 'fillIn-primaryFinancialSource-select', 'Savings');
  await input(page, 'lastName').fill('Eze');
  const submission = await hold(page, new RegExp(SUBMIT));
  await save(page);
  await submission.sent;
  await page.evaluate("window.device.open('/home/profile?tabToLoad=manage_accounts')");
  const profile = page.locator('app-personal-information');
  await expect(profile.getByLabel('Last Name')).toHaveValue('Okafor');
  await profile.getByLabel('First Name').fill('Ngozi');
  await submission.release();
  await expect(profile.getByLabel('Last Name')).toHaveValue('Eze');
  await button(profile, 'SAVE').click();
  await expect(page.getByText('Your profile has been updated')).toBeVisible();
  expect((await backend.requests('user-profile/update-detail')).at(-1)?.body).toMatchObject({
    studentBaseInfo: { firstName: 'Ngozi', lastName: 'Eze', dateOfBirth: expect.stringMatching(/\d/) },
    studentAdditionalInfo: { nationalityCode: 'NG' },
  });
});

test('a section that is left during the check before it is saved, and the list says so', async ({
  page,
  signIn,
  backend,
}) => {
  await onAndroid(page);
  await signIn(await backend.addStudent(STUDENT));
  await page.goto(SECTIONS);
  await fillPersonalDetails(page);
  await choose(page, 'fillIn-primaryFinancialSource-select', 'Savings');
  const account = await hold(page, /user-pool/);
  await save(page);
  await account.sent;
  await pressBack(page);
  await expect(page).toHaveURL(SECTIONS);
  await expect(section(page, 'Personal Details')).toContainText('50%');
  await account.release();
  await expect(section(page, 'Personal Details')).toContainText('100%');
  expect(await backend.requests(SUBMIT)).toHaveLength(1);
});

test('a name that is saved in a section stays, though the profile’s was still being checked', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(STUDENT));
  await page.goto('/home/profile?tabToLoad=manage_accounts');
  await page.getByLabel('First Name').fill('Ngozi');
  const check = await hold(page, /user-pool/, '', 1);
  await button(page, 'SAVE').click();
  await check.sent;
  await page.evaluate(`window.device.open('${SECTIONS}')`);
  await fillPersonalDetails(page);
  await choose(page, 'fillIn-primaryFinancialSource-select', 'Savings');
  await input(page, 'firstName').fill('Chidi');
  await save(page);
  // Enough to overtake the profile's.
  await page.waitForTimeout(3000);
  await check.release();
  await expect.poll(() => backend.requests('user-profile/update-detail')).toHaveLength(1);
  await expect(section(page, 'Personal Details')).toContainText('100%');
  await section(page, 'Personal Details').click();
  await expect(input(page, 'firstName')).toHaveValue('Chidi');
});

test('a section keeps what the profile has changed just before it', async ({ page, signIn, backend }) => {
  await signIn(await backend.addStudent(STUDENT));
  await page.goto('/home/profile?tabToLoad=manage_accounts');
  await page.getByLabel('Last Name').fill('Eze');
  const profile = await hold(page, /user-profile\/update-detail/);
  await button(page, 'SAVE').click();
  await profile.sent;
  await page.evaluate(`window.device.open('${SECTIONS}')`);
  await fillPersonalDetails(page);
  await choose(page, 'fillIn-primaryFinancialSource-select', 'Savings');
  await save(page);
  await profile.release();
  await expect(section(page, 'Personal Details')).toContainText('100%');
  expect(JSON.stringify(await backend.requests(SUBMIT))).toContain('"lastName":"Eze"');
});

test('personal details that were sent behind another page can’t be sent again', async ({
  page,
  signIn,
  backend,
}) => {
  await onAndroid(page);
  await signIn(await backend.addStudent(STUDENT));
  await openLead(page);
  await fillInLead(page);
  const submission = await hold(page, new RegExp(SUBMIT));
  await button(page, 'Confirm and submit').click();
  await submission.sent;
  await tell(page, 'click', push('shortlist/'));
  await expect(page).toHaveURL(/short-list/);
  await submission.release();
  await expect(page.getByText('Your application for MSc Data Science')).toBeVisible();
  await expect(page).toHaveURL(/short-list/);

  const thanks = page.getByText('for the Semester 2 (May), 2027 intake');
  await pressBack(page);
  await expect(thanks).toBeVisible();
  await pressBack(page);
  await button(page, 'Next').click();
  await expect(thanks).toBeVisible();
  expect(await backend.requests(SUBMIT)).toHaveLength(1);
});

test('personal details that load again after another course’s page name their own course', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(STUDENT));
  await openLead(page);
  await fillInLead(page);
  const other = courses.find(({ institution }) => institution.country === 'CA');
  await page.goto(`/home/course/${other?.id}/${other?.availabilityId}`);
  await expect.poll(() => page.evaluate(() => localStorage.getItem('courseData'))).toContain('"CA"');
  await page.goBack();
  await fillInLead(page);
  await button(page, 'Confirm and submit').click();
  await expect(page).toHaveURL(/success-page/);
  const [{ body } = { body: null }] = await backend.requests(SUBMIT);
  expect(JSON.stringify(body)).toContain('"preferredCountryCode":"GB"');
});

test('an application starts once, although the student leaves and comes back before each response', async ({
  page,
  signIn,
  backend,
}) => {
  const path = 'sams-application/create-application';
  await onAndroid(page);
  await signIn(await backend.addStudent(STUDENT));
  const creation = await hold(page, new RegExp(path));
  await openLead(page);
  await creation.sent;
  await pressBack(page);
  await expect(page.locator('app-get-intake')).toHaveCount(0);
  await openLead(page);
  await creation.release();
  await fillInLead(page);
  expect(await backend.requests(path)).toHaveLength(1);

  const submission = await hold(page, new RegExp(SUBMIT));
  await button(page, 'Confirm and submit').click();
  await submission.sent;
  await pressBack(page);
  await button(page, 'Next').click();
  await expect(page).toHaveURL(/nba-generic-form/);
  await submission.release();
  await expect(page.getByText('Thank you for taking the first step')).toBeVisible();
  expect(await backend.requests(SUBMIT)).toHaveLength(1);
});

test('an application starts for the intake that was chosen last, also while another is being created', async ({
  page,
  signIn,
  backend,
}) => {
  await onAndroid(page);
  await signIn(await backend.addStudent(STUDENT));
  await page.evaluate("window.device.open('/home/course/C1001/O1001')");
  const creation = await hold(page, /sams-application\/create-application/, '"O1001"');
  await openLead(page);
  await creation.sent;
  await pressBack(page);
  await expect(page).toHaveURL(/home\/course\//);
  await page.evaluate("window.device.open('/home/nba-form?courseId=C1001&opportunity_id=O1001')");
  await choose(page, 'selectIntake-C1001', /September/);
  await button(page, 'Next').click();
  await creation.release();
  await expect(page).toHaveURL(/intakeYear=O1001-2/);
});

test('an application names its course, although the course page has not stored it', async ({
  page,
  signIn,
  backend,
}) => {
  const path = 'sams-application/create-application';
  await signIn(await backend.addStudent(STUDENT));
  await backend.stub({ path, status: 500 });
  await openLead(page);
  await expect(page.getByText(/^84th\//)).toBeVisible();
  await button(page, 'Try again').click();
  await expect(page.getByLabel('Last name')).toBeVisible();
  const requests = await backend.requests(path);
  expect(requests).toHaveLength(2);
  for (const { body } of requests)
    expect(body).toMatchObject({
      createSamAppDetails: { courseName: 'MSc Data Science and Artificial Intelligence' },
    });
});
