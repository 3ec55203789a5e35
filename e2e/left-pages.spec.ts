import type { Page } from '@playwright/test';
import { COURSE_URL, footerButton } from './content-steps';
import { expect, test } from './fixture';
import { hold } from './hold';
import { push, tell } from './message-steps';
import { onAndroid, pressBack } from './on-android';
import { studentFor } from './questionnaire';
import { button } from './steps';

// A response that arrives after the student has left a page must not take them anywhere.

const tab = (page: Page, name: string) => page.locator('ion-tab-button', { hasText: name });

test('the Tivrel tab does not overtake a tab whose page is still loading', async ({
  page,
  signIn,
  backend,
}) => {
  await page.addInitScript(() => Object.assign(window, { device: { preloadsPages: false } }));
  await signIn(
    await backend.addStudent({ ...studentFor('Postgraduate'), flags: { samEnabledCountry: 'N' } }),
  );
  const header = await hold(page, /get-component-data/, 'qualification-incomplete');
  await tab(page, 'Tivrel').click();
  await header.sent;

  const scripts = await hold(page, /\.js$/);
  await tab(page, 'Progress').click();
  await scripts.sent;
  await header.release();
  await scripts.release();
  await expect(page).toHaveURL('/home/my-journey');
});

test('the document terms do not open over a page that was opened meanwhile', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  const terms = await hold(page, /latest-document-upload-terms-version/);
  await page.getByRole('button', { name: 'My documents' }).click();
  await terms.sent;
  await page.evaluate("window.device.open('/home/events')");
  await terms.release();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await tab(page, 'Home').click();
  await expect(page).toHaveURL('/home/discover');
  expect(await backend.requests('document-upload-terms-policy')).toEqual([]);
});

test('the rewards terms are not asked for when a tab was tapped while the rewards opened', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  await page.evaluate(`window.device.open('/home/zesora-rewards?isInbox=false')
    .then(() => window.device.open('/home/course-list'))`);
  await expect(page.locator('app-course-list')).toBeInViewport();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  expect(await backend.requests('latest-kestrin-terms-policy-version')).toEqual([]);
});

test('a message that was left while it loaded doesn’t cover the course below it', async ({
  page,
  signIn,
}) => {
  await onAndroid(page);
  await signIn();
  await page.evaluate(`window.device.open('${COURSE_URL}')`);
  const message = await hold(page, /inbox/);
  await tell(page, 'click', push('oip-status', { oip_id: 'A1', oip_status: 'OIP_ISSUED' }));
  await message.sent;
  await expect(page.locator('ion-loading')).toBeVisible();
  await pressBack(page);
  await footerButton(page, 'Apply with Uvo').click();
  await expect(page.locator('ion-alert')).toContainText('What is Apply?');
  await message.release();
});

test('a page that opens while the side menu is moving takes taps', async ({ page, signIn }) => {
  await onAndroid(page);
  await signIn();
  await button(page, 'Menu').click();
  await button(page, 'Close menu').click({ trial: true });
  await pressBack(page);
  await page.evaluate("window.device.open('/home/scholarship')");
  await button(page, 'Back').click();
  await expect(page).toHaveURL('/home/discover');
});

test('a new phone number gets no code once the student has left the profile', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  await button(page, 'Menu').click();
  await button(page, 'Account settings').click();
  // Until it has closed, the menu keeps the focus, and a browser drops what is put into a full field without it.
  await expect(page.locator('ion-menu.show-menu')).toHaveCount(0);
  await page.getByLabel('Phone number').fill('8055512345');
  const emailCheck = await hold(page, /get-user-id-by-email/);
  await button(page, 'SAVE').click();
  await emailCheck.sent;
  await tab(page, 'Home').click();
  await emailCheck.release();
  await expect(page.locator('ion-toast', { hasText: 'Your details weren’t saved' })).toBeVisible();
  await button(page, 'Menu').click();
  await expect(page.locator('ion-menu').getByText('8031234567')).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('the invitation to verify the e-mail does not open over a page that was opened meanwhile', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent({ emailVerified: false }));
  await page.evaluate("window.device.open('/on-boarding-welcome')");
  const check = await hold(page, /get-user-id-by-email/);
  await page.evaluate("window.device.open('/home/discover')");
  await check.sent;
  await tab(page, 'Courses').click();
  await expect(page).toHaveURL(/course-list$/);
  await check.release();
  await page.waitForLoadState('networkidle');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

for (const [way, leave] of [
  ['a tapped message', (page) => tell(page, 'click', push('event/', { event_id: 'E1' }))],
  ['a link', (page) => page.evaluate("window.device.openLink('pathora://app.uvo.example/home/scholarship')")],
  ['Android’s Back', pressBack],
  ['a lost network', (page) => page.evaluate('window.device.goOffline()')],
] as [string, (page: Page) => Promise<unknown>][])
  test(`no popup covers the page that ${way} opens, also when one lies over another`, async ({
    page,
    signIn,
    backend,
  }) => {
    await onAndroid(page);
    await signIn(await backend.addStudent(studentFor('Postgraduate')));
    await page.evaluate("window.device.open('/home/profile')");
    await button(page, 'Edit Study level').click();
    await button(page, 'Undergraduate').click();
    await button(page, 'SAVE').click();
    await expect(page.locator('ion-alert')).toBeVisible();
    await leave(page);
    await expect(page).not.toHaveURL(/profile/);
    await expect(page.locator('ion-alert, ion-modal')).toHaveCount(0);
  });

test('Android’s Back closes the popup over a course after a refused offer, and leaves the course', async ({
  page,
  signIn,
  backend,
}) => {
  await onAndroid(page);
  await signIn(await backend.addStudent({ emailVerified: true }));
  await page.evaluate(`window.device.open('${COURSE_URL}&fromOipFailure=fromOipFailure')`);
  await footerButton(page, 'Apply with Uvo').click();
  await expect(page.locator('ion-alert')).toContainText('What is Apply?');
  await pressBack(page);
  await expect(page).toHaveURL('/home/discover');
  await expect(page.locator('ion-alert')).toHaveCount(0);
});
