import type { Page } from '@playwright/test';
import type { SamApplicationSubmission } from '../src/wire/application';
import {
  addPosition,
  back,
  choose,
  fillInLead,
  fillPersonalDetails,
  input,
  newNumber,
  pickLatestDate,
  save,
  search,
  section,
  SECTIONS,
} from './apply-steps';
import { clickStream } from './content-steps';
import { type Backend, expect, test } from './fixture';
import { onAndroid } from './on-android';
import { checkScreen } from './page-checks';
import { button, confirmCode } from './steps';

const SUBMIT = 'sams-application/submit-form';
const CREATE = 'sams-application/create-application';
const COURSE = '/home/course/C1001/O1001?institutionId=I101&studyLevel=Postgraduate';

test.use({ expectedErrors: [/status of 500/] });

const sent = async (backend: Backend) =>
  (await backend.requests(SUBMIT)).map(({ body }) => body as SamApplicationSubmission);

const setNetwork = (page: Page, change: 'goOffline' | 'goOnline') =>
  page.evaluate(
    (name) => (window as unknown as { device: Record<typeof name, () => void> }).device[name](),
    change,
  );

async function addEducation(page: Page, degree: string): Promise<void> {
  await button(page, '+ Add Education').click();
  await search(page, 'country', 'ken', 'Kenya');
  await search(page, 'institutionName', 'tech', 'Kenya Institute of Technology');
  await input(page, 'degreeName').fill(degree);
  await choose(page, 'fillIn-statusCode-select', 'Completed');
  await pickLatestDate(page, 'commenceStudy');
  await pickLatestDate(page, 'graduationDate');
  await save(page);
  await expect(button(page, degree)).toBeVisible();
}

test('a student applies from a course page and fills in every section', async ({ page, signIn, backend }) => {
  test.setTimeout(240_000);
  const { email } = await signIn(await backend.addStudent({ emailVerified: true, lastName: 'Okafor' }));

  await test.step('one intake makes one application', async () => {
    await page.goto(COURSE);
    await page.locator('ion-footer').getByRole('button', { name: 'Apply with Uvo' }).click();
    await button(page, 'Get started').click();
    await expect(button(page, 'Next')).toBeDisabled();
    await choose(page, 'selectIntake-C1001', /May/);
    await button(page, 'Next').dblclick();
    await expect(page.getByLabel('Last name')).toHaveValue('Okafor');
    await back(page);
    await button(page, 'Next').click();
    await expect(page.getByLabel('Last name')).toHaveValue('Okafor');
    expect(await backend.requests(CREATE)).toHaveLength(1);
  });

  await test.step('the personal details survive the code check and a failed request', async () => {
    await expect(page.locator('ion-button.uvo-waiting')).toHaveText('Confirm and submit');
    await checkScreen(page, 'the contact details');
    await page.getByRole('textbox', { name: 'Mobile number' }).fill(newNumber());
    await fillInLead(page);
    await backend.stub({ path: SUBMIT, status: 500, body: { message: 'Please try again' } });
    await button(page, 'Confirm and submit').click();
    await confirmCode(page, backend, email);
    await expect(page.getByText('Please try again')).toBeVisible();
    await button(page, 'Confirm and submit').click();
    await expect(page.getByText('for the Semester 2 (May), 2027 intake')).toBeVisible();
    const [failed, accepted] = await sent(backend);
    expect(accepted).toEqual(failed);
    expect(accepted).toMatchObject({
      applicationId: 'APP-1001',
      enquiry: {
        student: { studyPlanDetail: { studyPlanDate: 'May-2027', preferredStudyLevel: 'Postgraduate' } },
      },
    });
    await button(page, 'Complete the form now').click();
  });

  await test.step('personal details and address', async () => {
    await fillPersonalDetails(page);
    await save(page);
    await section(page, 'Address').click();
    await save(page);
    await expect(page.getByText('This field is mandatory')).toHaveCount(5);
    for (const name of ['houseNumber', 'streetName', 'city', 'postalCode'])
      await input(page, name).fill('12');
    await search(page, 'country', 'nig', 'Nigeria');
    await save(page);
  });

  await test.step('several positions and qualifications', async () => {
    await section(page, 'Employment').click();
    await addPosition(page, 'Teller');
    await button(page, 'Save and close').dblclick();
    await expect(button(page, 'Teller')).toBeVisible();
    await addPosition(page, 'teller');
    await expect(page.getByText('for this designation is already available')).toBeVisible();
    await checkScreen(page, 'a section with an error');
    await input(page, 'designation').fill('Analyst');
    await save(page);
    await expect(button(page, /^(Teller|Analyst)/)).toHaveCount(2);
    await back(page);

    await section(page, 'Academic details').click();
    await addEducation(page, 'BSc Physics');
    await addEducation(page, 'MSc Physics');
    await button(page, 'BSc Physics').click();
    await expect(input(page, 'institutionName')).toHaveValue('Kenya Institute of Technology');
    await input(page, 'grade').fill('First');
    await save(page);
    await expect(button(page, /Physics/)).toHaveCount(2);
    await back(page);
  });

  await test.step('an English test, three levels deep', async () => {
    await section(page, 'English test').click();
    await choose(page, 'fillIn-status-select', 'Yes, I have my result');
    await search(page, 'testName', 'tan', 'Tanvo Academic');
    await input(page, 'score').fill('7');
    await pickLatestDate(page, 'date');
    await save(page);
  });

  await expect(page.locator('app-progress-ring')).toHaveText(Array(5).fill('100%'));
  await checkScreen(page, 'the complete sections');
  await back(page);
  await button(page, /Select a course/).click();
  await expect(page.getByRole('tabpanel').locator('app-course-card')).toHaveCount(1);
  await page.getByRole('tab', { name: 'Applied' }).click();
  await expect(page.getByRole('tabpanel').locator('app-course-card')).toHaveCount(1);
  await page.goto(COURSE);
  await expect(button(page, /Applied! See what/)).toBeVisible();
});

test('a section keeps what was typed through the code check, a failed save, a lost network and a refused change of number', async ({
  page,
  signIn,
  backend,
}) => {
  test.setTimeout(120_000);
  const number = newNumber();
  const { email } = await signIn(await backend.addStudent({ emailVerified: true, phone: `+234 ${number}` }));
  await page.goto(SECTIONS);
  await expect(section(page, 'Personal Details')).toContainText('38%');
  await fillPersonalDetails(page);
  await input(page, 'lastName').fill('Okafor');
  await choose(page, 'fillIn-primaryFinancialSource-select', 'Savings');
  await backend.stub({ path: SUBMIT, status: 500 });
  await save(page);
  await confirmCode(page, backend, email);
  await expect(page.locator('ion-toast')).toBeVisible();

  await setNetwork(page, 'goOffline');
  await expect(page).toHaveURL(/no-connection$/);
  await setNetwork(page, 'goOnline');
  await expect(input(page, 'lastName')).toBeVisible();

  await page.getByRole('textbox', { name: 'Mobile number' }).fill(newNumber());
  await page.locator('app-phone-input ion-select').click();
  await page.getByRole('radio', { name: 'GB (+44)' }).click();
  await save(page);
  await button(page, 'No').click();
  await expect(page.getByRole('textbox', { name: 'Mobile number' })).toHaveValue(number);
  await save(page);
  await expect(section(page, 'Personal Details')).toContainText('100%');
  const [failed, accepted] = await sent(backend);
  expect(accepted).toEqual(failed);
  expect(accepted?.enquiry?.student.studentBaseInfo).toMatchObject({ title: 'Ms', lastName: 'Okafor' });
});

test('a student applies from an offer message, with a lost response and an unverified e-mail address', async ({
  page,
  signIn,
  backend,
}) => {
  test.setTimeout(120_000);
  const { email } = await signIn(await backend.addStudent({ emailVerified: false, lastName: 'Okafor' }));
  await page.goto('/home/inbox-detail?oipId=A1&oipStatus=OIP_ISSUED');
  await page.getByText('Apply with Uvo').click();
  await button(page, 'Get started').click();
  await expect(page.locator('app-get-intake .uvo-tag')).toHaveText([/graduate/]);
  await expect(page.getByLabel('Location')).toHaveValue(/campus/);

  await page.route(`**/${CREATE}`, async (route) => {
    await route.fetch();
    await route.fulfill({ status: 500 });
  });
  await button(page, 'Next').click();
  await expect.poll(() => backend.requests('get-course-availabilities')).toHaveLength(2);
  await button(page, 'Next').click();
  await expect(page).toHaveURL(/applicationId=APP-1001/);
  expect(await backend.requests(CREATE)).toHaveLength(1);

  await page.getByRole('textbox', { name: 'Mobile number' }).fill(newNumber());
  await fillInLead(page);
  await expect(page.locator('#personalDetails-primary_mobile_number-label')).toHaveText('Mobile number*');
  await button(page, 'Confirm and submit').click();
  await button(page, "I've verified").click();
  await confirmCode(page, backend, email);
  await expect(page).toHaveURL(/success-page/);
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await button(page, 'Complete the form now').click();
  await expect
    .poll(() => clickStream(backend, 'ButtonClicked'))
    .toEqual(
      expect.arrayContaining([
        expect.objectContaining({ pageName: 'Select intake and loc page', CTATitle: 'Next' }),
        expect.objectContaining({ pageName: 'Generic Application form', CTATitle: 'Confirm and Submit' }),
        expect.objectContaining({ pageName: 'SAM success screen', CTATitle: 'Complete the form now' }),
      ]),
    );
});

test('a section without a phone field is saved after the e-mail popup was closed, with no code check', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent({ emailVerified: false }));
  await page.goto(SECTIONS);
  await section(page, 'Employment').click();
  await addPosition(page, 'Teller');
  await save(page);
  await page.locator('ion-modal').getByRole('button', { name: 'Back' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  expect(await sent(backend)).toEqual([]);
  // The local backend counts a link as opened once it is sent.
  await save(page);
  await expect(button(page, 'Teller')).toBeVisible();
});

test('institutions that have not loaded are not said to be missing', async ({ page, signIn, backend }) => {
  await signIn(await backend.addStudent());
  await page.goto(SECTIONS);
  await section(page, 'Academic details').click();
  await button(page, '+ Add Education').click();
  await expect(input(page, 'country')).toBeVisible();
  await backend.stub({ path: 'sams-application/sections', inBody: 'multiValue', status: 500, times: 9 });
  await search(page, 'country', 'ken', 'Kenya');
  await input(page, 'institutionName').fill('tech');
  await expect(page.getByText('The list hasn’t loaded yet')).toBeVisible();
  await backend.clearStubs();
  // Each key tries again, unless a request is under way.
  await input(page, 'institutionName').press('End');
  await input(page, 'institutionName').pressSequentially('nology', { delay: 100 });
  await expect(button(page, 'Kenya Institute of Technology')).toBeVisible();
});

test('a student without a lead has no documents step and no address section', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent({ flags: { hasOrlixAppLead: 'N' } }));
  await page.getByRole('tab', { name: 'Apply' }).click();
  await button(page, 'Get started').click();
  await expect(button(page, /Upload documents/)).toBeDisabled();
  await button(page, /Fill in application form/).click();
  await expect(section(page, 'Employment')).toBeVisible();
  await expect(section(page, 'Address')).toHaveCount(0);
  await section(page, 'English test').click();
  await expect(button(page, 'Save and close')).toBeVisible();
  await back(page);
  await expect(section(page, 'Employment')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/my-apply$/);
});

test('empty responses leave no overlay and no placeholder words', async ({ page, signIn, backend }) => {
  await signIn();
  for (const path of ['sams-application/sections', 'fill-in-application-form', 'get-course-availabilities'])
    await backend.stub({ path, body: {}, times: 5 });
  for (const url of [
    '/home/nba-form?courseId=C1001',
    '/home/nba-form/nba-generic-form',
    SECTIONS,
    '/home/my-apply/apply-fill-in-app-multiple-history?sectionId=3&sectionName=Employment&groupId=7000',
    '/home/my-apply/apply-fill-in-app/personal-info?sectionId=3&sectionName=Employment',
  ]) {
    await page.goto(url, { waitUntil: 'networkidle' });
    await button(page, 'Back').click({ trial: true });
    await expect(page.locator('ion-loading')).toHaveCount(0);
    await expect(page.locator('ion-tabs')).not.toContainText(/undefined|null/);
  }
});

test('stays on the course page after Android’s Back during the creation', async ({
  page,
  signIn,
  backend,
}) => {
  await onAndroid(page);
  await signIn(await backend.addStudent({ emailVerified: true, lastName: 'Okafor' }));
  await page.goto(COURSE);
  await page.locator('ion-footer').getByRole('button', { name: 'Apply with Uvo' }).click();
  await button(page, 'Get started').click();
  await choose(page, 'selectIntake-C1001', /May/);
  let release!: () => void;
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route(new RegExp(CREATE), (route) => released.then(() => route.continue()));
  const requested = page.waitForRequest(new RegExp(CREATE));
  await button(page, 'Next').click();
  const creation = await requested;
  await page.evaluate(() => (window as unknown as { device: { pressBack(): void } }).device.pressBack());
  await expect(page.locator('app-get-intake')).toHaveCount(0);

  release();
  await creation.response();
  await page.locator('ion-footer').getByRole('button', { name: 'Apply with Uvo' }).click();
  await expect(button(page, 'Get started').or(page.locator('app-get-intake'))).toBeVisible();
  await expect(page.locator('app-personal-details')).toHaveCount(0);
});
