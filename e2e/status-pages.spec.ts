import { expect, test } from './fixture';

test.describe('without a network', () => {
  test.use({ expectedErrors: [/net::ERR_INTERNET_DISCONNECTED/] });

  test('says so, and still knows which URLs have no page', async ({ page, context, signIn }) => {
    await signIn();
    await page.waitForLoadState('networkidle');
    await context.setOffline(true);

    const offline = page.locator('app-no-connection');
    await expect(offline.getByRole('heading')).toHaveText("Sorry, you're not connected to the internet.");
    const width = await offline.locator('img').evaluate((img: HTMLImageElement) => img.naturalWidth);
    expect(width).toBeGreaterThan(0);
    await offline.getByRole('button', { name: 'Back' }).click();
    await expect(page.locator('ion-toast')).toContainText('Please check your internet connection');
    await expect(page).toHaveURL('/no-connection');

    // Navigates as an in-app link would.
    await page.evaluate(() => {
      history.pushState(null, '', '/home/nowhere');
      dispatchEvent(new PopStateEvent('popstate'));
    });
    await expect(page.getByText("We couldn't find what you're looking for.")).toBeVisible();
    await page.getByRole('button', { name: 'Go to home' }).click();
    await expect(page).toHaveURL('/home/discover');
  });
});
