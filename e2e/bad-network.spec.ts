/*
 * Browser tests of how the app copes with requests that hang or fail and with a network that goes
 * away. The faults come from routes that leave requests unanswered or abort them, from switching
 * the context offline, and from a replaced requestIdleCallback that puts off or drops what the app
 * leaves for an idle moment. The fault is in place before the step that runs into it, and the
 * checks look at what the student sees or what the backend received.
 */
import type { Page } from '@playwright/test';
import { expect, fillSignIn, test } from './fixture';

const OFFLINE_PAGE = "Sorry, you're not connected to the internet.";

const menu = (page: Page) => page.getByRole('button', { name: 'Menu', exact: true });

test.use({ expectedErrors: [/Failed to load resource: net::ERR_/] });

for (const [name, url] of [
  ['the backend', /cp-uuids/],
  ['the user pool', /user-pool/],
] as const) {
  test(`takes the overlay away when ${name} has not answered for 45 seconds`, async ({ page, backend }) => {
    const { email, password } = await backend.addStudent();
    // The clock goes in before the page loads, so that the app's timers run on it and fastForward
    // can skip the 45 seconds.
    await page.clock.install();
    await page.goto('/');
    // The handler neither answers, continues nor aborts, so the request stays pending.
    await page.route(url, () => undefined);
    // The wait starts before the click, since a request sent earlier than the wait would be
    // missed.
    const asked = page.waitForRequest(url);
    if (name === 'the user pool') await fillSignIn(page, email, password);
    else {
      await page.getByLabel('Enter your email').fill(email);
      await page.getByRole('button', { name: 'Next' }).click();
    }
    await asked;
    await expect(page.locator('ion-loading')).toHaveCount(1);
    await page.clock.fastForward(45_000);
    await expect(page.locator('ion-loading')).toHaveCount(0);
  });
}

test('has its menu once a network is back that was lost as the first page appeared', async ({
  page,
  context,
  signIn,
}) => {
  await signIn();
  // The idle moment in which the rest of the shell loads comes when the test says so.
  await page.addInitScript(() => {
    // The init script runs again on each load of the page. The mark outlives a reload in the
    // session storage, so only the first load gets the replacement.
    if (sessionStorage.getItem('held')) return;
    sessionStorage.setItem('held', 'once');
    const whenIdle = window.requestIdleCallback.bind(window);
    const offline = new Promise((resolve) => addEventListener('offline', resolve));
    // Callbacks wait for the offline event before they reach the real function. The 0 is a dummy
    // handle, so they cannot be cancelled.
    window.requestIdleCallback = (...args) => (void offline.then(() => whenIdle(...args)), 0);
  });
  await page.reload();
  await expect(page.locator('#opening')).toHaveCount(0);
  // The offline page's own code loads beside the first page; without it there is nothing to show.
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);
  await expect(page.getByText(OFFLINE_PAGE)).toBeVisible();

  await context.setOffline(false);
  await expect(menu(page)).toBeVisible();
  await expect(page).toHaveURL(/\/home\/discover$/);
});

test('opens a page whose script could not be fetched at first', async ({ page, backend }) => {
  const { email } = await backend.addStudent();
  await page.addInitScript(() => (window.requestIdleCallback = () => 0));
  let isReachable = false;
  await page.route('**/*', async (route) => {
    // The login script is known by its text, whatever its file is called. route.fetch reads it for
    // the test while the page still gets an abort.
    const isLogin =
      route.request().url().endsWith('.js') && (await (await route.fetch()).text()).includes('app-login');
    const isProbe = route.request().method() === 'HEAD';
    await ((isLogin || isProbe) && !isReachable ? route.abort() : route.continue());
  });
  await page.goto('/');
  await page.getByLabel('Enter your email').fill(email);
  const failed = page.waitForEvent('requestfailed');
  await page.getByRole('button', { name: 'Next' }).click();
  await failed;
  await expect(page.locator('ion-loading')).toHaveCount(0);

  isReachable = true;
  await expect(page.getByLabel('Enter your password')).toBeVisible();
  // A handler may still be fetching when the test ends, and its late error must not fail the test.
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});

test('asks for the location without waiting for an idle moment', async ({ page, backend }) => {
  await page.addInitScript(() => (window.requestIdleCallback = () => 0));
  await page.goto('/');
  await page.getByLabel('Enter your email').fill('quick.newcomer@example.com');
  await page.getByRole('button', { name: 'Next' }).click();
  await expect
    .poll(async () => JSON.stringify(await backend.requests('onboarding-questions')))
    .toMatch(/"country":"\w+"/);
});

test('shows the offline page, then the home page, when the network goes while terms are open', async ({
  page,
  context,
  signIn,
}) => {
  await signIn();
  await menu(page).click();
  await page.locator('ion-menu').getByText('Documents', { exact: true }).first().click();
  await expect(page.getByRole('button', { name: 'I agree to terms' })).toBeVisible();

  await context.setOffline(true);
  // The terms are shown in a modal, which has to go too and not only the page below it.
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByText(OFFLINE_PAGE)).toBeVisible();
  await expect(page).toHaveURL(/no-connection/);

  await context.setOffline(false);
  await expect(page).toHaveURL(/\/home\/discover$/);
  await expect(page.locator('uvo-course-tile h3').first()).toBeVisible();
});
