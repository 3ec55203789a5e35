import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { AREAS } from './areas';
import { expect, test } from './fixture';
import { openSettled, pageRoutes, skipPreloading } from './page-walk';

/** Opens a URL like a deep link, and checks where it ends up and that the page is accessible. */
async function visit(page: Page, from: string, to: string): Promise<void> {
  await test.step(`${from} leads to ${to}`, async () => {
    await openSettled(page, from, to);
    const { violations } = await new AxeBuilder({ page }).analyze();
    const findings = violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join(' ')}`);
    expect.soft(findings, `axe-core on ${from}`).toEqual([]);
  });
}

test.beforeEach(({ page }) => skipPreloading(page));

test('every page has an example URL', async ({ page }) => {
  const all = await pageRoutes(page);
  expect(all.length).toBeGreaterThan(40);
  expect(all.filter(({ example }) => !example).map(({ path }) => path)).toEqual([]);
});

// One area alone: `npm run e2e -- every-page -g account`.
for (const area of AREAS) {
  test(`${area}: every page opens, or leads away, signed out and signed in`, async ({ page, signIn }) => {
    const pages = await pageRoutes(page, area);
    expect(pages).not.toEqual([]);
    test.setTimeout(60_000 + pages.length * 30_000);
    for (const { example = '', signedOut } of pages) await visit(page, example, signedOut ?? example);
    await signIn();
    for (const { example = '', signedIn } of pages) await visit(page, example, signedIn ?? example);
  });
}
