/*
 * Opens the example URL of each page route, area by area, and runs the same screen check on
 * wherever it leads. One test per area makes two passes, signed out and then signed in, and a
 * route without its own target for a pass must stay on its example URL.
 */
import { AREAS } from './areas';
import { expect, test } from './fixture';
import { checkScreen } from './page-checks';
import { openSettled, pageRoutes, skipPreloading } from './page-walk';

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
    test.setTimeout(60_000 + pages.length * 45_000);

    const checked = new Set<string>();
    const visit = (from: string, to: string) =>
      test.step(`${from} leads to ${to}`, async () => {
        await openSettled(page, from, to);
        // Many URLs lead to the same page.
        if (checked.has(to)) return;
        checked.add(to);
        await checkScreen(page, to);
      });

    for (const { example = '', signedOut } of pages) await visit(example, signedOut ?? example);
    await signIn();
    // Without this the second pass would skip `checkScreen` for URLs already checked while signed
    // out.
    checked.clear();
    for (const { example = '', signedIn } of pages) await visit(example, signedIn ?? example);
  });
}
