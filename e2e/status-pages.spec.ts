import type { Page } from '@playwright/test';
import { expect, test } from './fixture';

/** Leads the running app to an address, as a link in it does. */
const goTo = (page: Page, url: string) =>
  page.evaluate((to) => {
    history.pushState(null, '', to);
    dispatchEvent(new PopStateEvent('popstate'));
  }, url);

const setOnline = (page: Page, online: boolean) =>
  page.evaluate((on) => {
    (window as unknown as { device: { online: boolean } }).device.online = on;
  }, online);

test.describe('when nothing can be loaded any more', () => {
  test.use({ expectedErrors: [/net::ERR_FAILED/] });

  test('says so until the network is back, and still knows which addresses lead nowhere', async ({
    page,
    signIn,
  }) => {
    await signIn();
    await page.waitForLoadState('networkidle');
    await page.route('**/*', (route) => route.abort());

    await goTo(page, '/no-connection');
    const offline = page.locator('app-no-connection');
    await expect(offline.getByRole('heading')).toHaveText("Sorry, you're not connected to the internet.");
    const width = () => offline.locator('img').evaluate((img: HTMLImageElement) => img.naturalWidth);
    expect(await width()).toBeGreaterThan(0);

    await setOnline(page, false);
    await offline.getByRole('button', { name: 'Back' }).click();
    await expect(page.locator('ion-toast')).toContainText('Please check your internet connection');
    await expect(page).toHaveURL('/no-connection');
    await setOnline(page, true);
    await offline.getByRole('button', { name: 'Back' }).click();
    await expect(page).toHaveURL('/home/discover');

    await goTo(page, '/home/nowhere');
    await expect(page.getByText("We couldn't find what you're looking for.")).toBeVisible();
    await page.getByRole('button', { name: 'Go to home' }).click();
    await expect(page).toHaveURL('/home/discover');
  });
});
