import type { Page } from '@playwright/test';
import type { EnquirySubmission } from '../src/wire/enquiry';
import { type Backend, expect, test } from './fixture';

const SUBMIT = 'enquiry/submit-form';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const submitted = async (backend: Backend) =>
  (await backend.requests(SUBMIT)).map(({ body }) => (body as EnquirySubmission).enquiry);

async function choose(page: Page, field: string, option: string): Promise<void> {
  await page.locator(`#${field}-select ion-select`).click();
  await page.getByRole('radio', { name: option }).click();
  await expect(page.locator('ion-select-modal')).toHaveCount(0);
}

async function fillIn(page: Page): Promise<void> {
  await page.getByLabel('Last name').fill('Okafor');
  await page.getByLabel('Mobile number').fill('8031234567');
  await choose(page, 'preferredCountryCode', 'Canada');
  await choose(page, 'studyPlanDate', '2027');
  await choose(page, 'preferredStudyLevel', 'Postgraduate');
  await choose(page, 'primaryFinancialSource', 'Savings');
  await button(page, 'Online').click();
}

async function confirmCode(page: Page, backend: Backend, email: string): Promise<void> {
  await page.locator('#otp0').click();
  await page.keyboard.type(await backend.code(email));
  await button(page, 'Verify').click();
  await button(page, 'Done').click();
}

async function openFromMenu(page: Page): Promise<void> {
  await button(page, 'Menu').click();
  await page.locator('ion-menu').getByRole('button', { name: 'Speak to a counsellor' }).click();
}

test('an enquiry from the menu is checked, confirmed by a code and sent once', async ({ page, signIn, backend }) => {
  const { email } = await signIn(await backend.addStudent({ emailVerified: true }));
  await openFromMenu(page);
  await button(page, 'Continue').click();
  await expect(page.getByText('Please enter a valid mobile number')).toBeVisible();
  await fillIn(page);
  await button(page, 'Continue').dblclick();
  await confirmCode(page, backend, email);

  await expect(page.getByRole('heading', { name: 'Thank you for your enquiry!' })).toBeVisible();
  await expect(button(page, 'Upload documents')).toBeVisible();
  expect(await submitted(backend)).toMatchObject([
    {
      student: {
        studentBaseInfo: { lastName: 'Okafor', primaryEmail: email, primaryMobileNumber: '+234 8031234567' },
        studentAdditionalInfo: { primaryFinancialSource: 'Savings', modeOfCounselling: 'Online' },
      },
      businessProcessMessage: {
        messageBody: { iWouldLikeToStudyIn: 'CA', studyPlanDate: '2027', howDidYouHear: '20', contactMeBy: 'UVO010' },
      },
    },
  ]);
  await button(page, 'Close').click();
  await expect(page).toHaveURL(/home\/discover$/);

  await openFromMenu(page);
  await expect(page.getByText('Verified', { exact: true })).toBeVisible();
  await button(page, 'In person').click();
  await page.getByLabel('Mobile number').fill('8039999999');
  await button(page, 'Continue').click();
  await button(page, 'No').click();
  await expect(page.getByLabel('Mobile number')).toHaveValue('8031234567');
  await backend.stub({ path: SUBMIT, body: { message: 'Try again later' } });
  await button(page, 'Continue').click();
  await expect(page.getByText('Try again later')).toBeVisible();
  await choose(page, 'studyPlanDate', '2028');
  await button(page, 'Continue').click();
  await expect(page).toHaveURL(/enquire-thankyou/);
  expect((await submitted(backend)).at(-1)?.businessProcessMessage.messageBody).toMatchObject({
    studyPlanDate: '2028',
    counsellingMode: 'In person',
  });
});

test('a student without an enquiry reaches the chat through the form', async ({ page, signIn, backend }) => {
  const { email } = await signIn(await backend.addStudent({ emailVerified: true, flags: { hasOrlixAppLead: 'N' } }));
  await expect(page.getByRole('button', { name: 'Speak to a counsellor' })).toBeAttached();
  await page.getByRole('button', { name: 'Ask a student' }).click();
  await button(page, 'Take the First Step!').click();
  await expect(page.getByText('Tell Us About Yourself')).toBeVisible();
  await fillIn(page);
  await button(page, 'Continue').click();
  await confirmCode(page, backend, email);
  await expect(page.getByRole('heading', { name: "Hooray! You're all set now!" })).toBeVisible();
  await expect(page).toHaveURL(/p2p-chat\?btnType=frmQuickLink$/, { timeout: 20_000 });
  await expect(page.locator('app-ambassador-card').first()).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/home\/discover$/);
});
