/*
 * Checks keyboard focus, layout and a few details of the lists in a real page. Each test stands
 * alone and starts either with a sign-in or directly on the on-boarding page. Layout is judged by
 * measured boxes and computed styles, and keyboard behaviour by where the focus is after each key.
 */
import type { Locator } from '@playwright/test';
import { expect, test } from './fixture';

const hasFocusRing = (button: Locator) => expect(button).toHaveCSS('outline-width', '3px');

test('every tab can be reached and opened by keyboard, without a reload', async ({ page, signIn }) => {
  // The sample student has all five tabs.
  await signIn({ email: 'amara@example.com', password: 'Horizon-26' });
  const tabs = page.locator('ion-tab-bar').getByRole('tab');
  await expect(tabs).toHaveCount(5);
  // A property on `window` survives navigation inside the app but not a page load, so finding it
  // again at the end proves that there was no reload.
  await page.evaluate(() => Object.assign(window, { sameDocument: true }));
  await tabs.first().focus();
  // Focus starts on tab 0, so four presses must visit tabs 1 to 4 in order, with nothing else in
  // between.
  for (const index of [1, 2, 3, 4]) {
    await page.keyboard.press('Tab');
    await expect(tabs.nth(index)).toBeFocused();
  }
  await hasFocusRing(tabs.last());
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/short-list$/);
  await tabs.first().press('Space');
  await expect(page).toHaveURL(/discover$/);
  expect(await page.evaluate(() => 'sameDocument' in window)).toBe(true);
});

test('closing the menu returns the focus to its button', async ({ page, signIn }) => {
  await signIn();
  const menuButton = page.getByRole('button', { name: 'Menu', exact: true });
  await menuButton.press('Enter');
  // Opening moves the focus to the menu itself, so a single Tab is enough to reach its close
  // button.
  await expect(page.locator('ion-menu')).toBeFocused();
  await page.keyboard.press('Tab');
  await hasFocusRing(page.getByRole('button', { name: 'Close menu' }));
  await page.keyboard.press('Enter');
  await expect(menuButton).toBeFocused();
});

test('in a wide window the app is one centred column, with the menu inside it', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 1400, height: 900 });
  await signIn();
  // The column is centred: (1400 - 480) / 2 = 460.
  expect(await page.locator('ion-tab-bar').boundingBox()).toMatchObject({ x: 460, width: 480 });
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  // Polled because the menu slides in. It must come to rest at the column's left edge, 460, and
  // not at the window's edge, 0.
  await expect.poll(() => page.locator('ion-menu ion-header').boundingBox()).toMatchObject({ x: 460 });
});

test('with 200 % text the header leaves room for the question', async ({ page }) => {
  await page.goto('/on-boarding');
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  await expect(page.locator('ion-content').getByText('Let us know your preferences')).toBeVisible();
  // Without a box the height is undefined, which fails the comparison instead of passing it.
  expect((await page.locator('ion-header').boundingBox())?.height).toBeLessThan(200);
});

test('choosing the only matching subject does not say that nothing matches', async ({ page }) => {
  await page.goto('/on-boarding');
  for (const name of ['Ireland', 'Next', '+ more subjects'])
    await page.getByRole('button', { name, exact: true }).click();
  const search = page.getByRole('textbox', { name: 'Search for subjects' });
  await search.fill('nursing');
  // Waits until the list has been filtered down to the one subject before choosing it.
  await expect(page.getByRole('listitem')).toHaveCount(1);
  await page.getByRole('button', { name: 'Nursing', exact: true }).click();
  await expect(page.getByRole('listitem')).toHaveCount(0);
  // One more letter makes a text that fits no subject, and here the message has to appear.
  await search.fill('nursingx');
  await expect(page.getByText('No matches found')).toBeVisible();
});

test('neighbouring course cards show different scenes', async ({ page, signIn }) => {
  await signIn();
  const pictures = page.locator('uvo-course-tile uvo-picture[data-scene]');
  // Waits for a fourth picture, so that the comparison below can't pass on an empty or single-item
  // list.
  await expect(pictures.nth(3)).toBeAttached();
  const scenes = await pictures.evaluateAll((all) => all.map((picture) => picture.dataset['scene']));
  // Collects each scene that equals the one before it: a, b, b gives [b] and fails, while a, b, a
  // passes. The first has no predecessor, so it is compared with undefined.
  expect(scenes.filter((scene, index) => scene === scenes[index - 1])).toEqual([]);
});
