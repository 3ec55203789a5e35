import type { Page } from '@playwright/test';
import { expect, fillSignIn, test } from './fixture';

/** Sets these fields to null wherever they occur in the responses of an operation. */
async function nullify(page: Page, url: RegExp, ...fields: string[]): Promise<void> {
  await page.route(url, async (route) => {
    const response = await route.fetch();
    const json: unknown = JSON.parse(await response.text(), (key, value) =>
      fields.includes(key) ? null : value,
    );
    await route.fulfill({ json });
  });
}

test.afterEach(({ page }) => page.unrouteAll({ behavior: 'ignoreErrors' }));

for (const field of ['countryCode', 'uvoCourseTitle', 'institutionName']) {
  test(`draws every course of the home page when ${field} is null`, async ({ page, signIn }) => {
    await nullify(page, /component/, field);
    await signIn();
    const tiles = page.locator('app-recently-viewed-courses').first();
    await expect(tiles.locator('uvo-course-tile uvo-picture img').nth(3)).toBeAttached();
    await expect(tiles.locator('.uvo-bone')).toHaveCount(0);
    expect(await tiles.ariaSnapshot()).not.toMatch(/null|undefined/);
  });
}

test('stays on the sign-in screen when the student record comes back empty', async ({ page, backend }) => {
  const { email, password } = await backend.addStudent();
  await page.route(/get-user-id-by-email|\/students(\?|$)/, (route) => route.fulfill({ json: {} }));
  await page.goto('/');
  await fillSignIn(page, email, password);
  await expect(page.locator('ion-toast')).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await expect(page).toHaveURL(/\/login/);
  expect(await page.evaluate(() => localStorage.getItem('student_uuid'))).not.toBe('undefined');
});

test('shows no "null?" for a question without a label', async ({ page }) => {
  await nullify(page, /onboarding-questions/, 'label');
  await page.goto('/on-boarding');
  await expect(page.locator('.slide section').first()).toBeVisible();
  await expect(page.locator('.slide')).not.toContainText('null');
});

test('shows search results whose tab and course have no name', async ({ page, signIn }) => {
  await signIn();
  await nullify(page, /component/, 'tabDisplayName', 'uvoCourseTitle');
  for (const url of ['/home/omni-search/search-results/allData/data/all%20results', '/home/course-list']) {
    await page.goto(url);
    const card = page.locator('app-course-card').first();
    await expect(card).toBeVisible();
    expect(await card.ariaSnapshot()).not.toContain('null');
  }
});

test('opens and reloads the sample course that has no fee and no opportunity id', async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/home/search-results/I102/Harrowfield%20College?isInstitution=true');
  const card = page.locator('app-course-card').filter({ hasNotText: 'GBP' });
  await card.getByRole('heading').click();
  await expect(page).toHaveURL(/course\/C1014\/%20\?/);
  await page.reload();
  await page.getByRole('button', { name: /United Kingdom$/ }).click();
  await expect(page.getByRole('tab', { name: 'Locations' })).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('tab', { name: 'Costs' })).toHaveCount(0);
});
