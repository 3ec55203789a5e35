import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { AREAS, areaOf } from './areas';
import { expect, test } from './fixture';

interface PageRoute {
  path: string;
  loaders: string[];
  example?: string;
  signedIn?: string;
  signedOut?: string;
}

/** The visible page, without those under it in the stack. */
const IN_VIEW = '.ion-page:not(.ion-page-hidden, .ion-page-invisible)';

async function pageRoutes(page: Page): Promise<PageRoute[]> {
  await page.goto('/');
  await expect(page.locator('#opening')).toHaveCount(0);
  return page.evaluate(() =>
    (window as unknown as { device: { pageRoutes(): Promise<PageRoute[]> } }).device.pageRoutes(),
  );
}

/** Opens a URL like a deep link, and checks where it ends up and that the page is accessible. */
async function visit(page: Page, from: string, to: string): Promise<void> {
  await test.step(`${from} leads to ${to}`, async () => {
    await page.goto(from);
    await expect.poll(() => decodeURI(new URL(page.url()).pathname)).toBe(to);
    await expect(page.locator('#opening')).toHaveCount(0);
    await expect(page.locator(IN_VIEW).last()).toBeVisible();
    await page.waitForLoadState('networkidle');
    const { violations } = await new AxeBuilder({ page }).analyze();
    const findings = violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join(' ')}`);
    expect.soft(findings, `axe-core on ${from}`).toEqual([]);
  });
}

// Otherwise each visit would wait until the scripts of all other pages have been fetched.
test.beforeEach(({ page }) =>
  page.addInitScript(() => Object.assign(window, { device: { preloadsPages: false } })),
);

test('every page has an example URL', async ({ page }) => {
  const all = await pageRoutes(page);
  expect(all.length).toBeGreaterThan(40);
  expect(all.filter(({ example }) => !example).map(({ path }) => path)).toEqual([]);
});

// One area alone: `npm run e2e -- every-page -g account`.
for (const area of AREAS) {
  test(`${area}: every page opens, or leads away, signed out and signed in`, async ({ page, signIn }) => {
    const pages = (await pageRoutes(page)).filter(({ loaders }) => areaOf(loaders) === area);
    expect(pages).not.toEqual([]);
    test.setTimeout(60_000 + pages.length * 30_000);
    for (const { example = '', signedOut } of pages) await visit(page, example, signedOut ?? example);
    await signIn();
    for (const { example = '', signedIn } of pages) await visit(page, example, signedIn ?? example);
  });
}
