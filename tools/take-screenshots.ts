/*
 * Serves the local build from a backend on a free port, signs in and photographs a phone-sized
 * page screen by screen. The pictures gather in `images` as base64 `img` tags, which a second page
 * lays out in one row and saves as `docs/screens.png`. The screens share one signed-in page, so
 * they are taken one after another.
 */
import { chromium } from '@playwright/test';
import { resolve } from 'node:path';
import { signInAs } from '../e2e/fixture';
import { PageHealth } from '../e2e/page-health';
import { createBackend } from '../local-backend/server';

// `npm run screenshots`: the README's picture, taken from the running app as the first sample student.
const PAGES = [
  '/home/discover',
  '/home/omni-search/search-results/allData/Data/courses',
  '/home/course/C1001/O1001',
  '/home/my-apply/apply-fill-in-application-form',
  '/home/my-apply/apply-document-status',
];
const PHONE = { width: 390, height: 844 };
/** Some widgets start their request after a delay. */
const SETTLE_MS = 3000;

const backend = await createBackend({ app: resolve('dist/local') });
const baseURL = await backend.listen({ port: 0, host: 'localhost' });
const browser = await chromium.launch({ executablePath: process.env['CHROME_BIN'] });
const page = await browser.newPage({ baseURL, viewport: PHONE, reducedMotion: 'reduce' });
const health = new PageHealth(page, /./);
await signInAs(page, 'amara@example.com', 'Horizon-26');
await page.waitForURL('**/home/discover');

/** Placeholders, and pictures, which count until they have loaded. */
const WAITED_FOR = '.uvo-bone, ion-spinner, ion-loading, #opening, img';

const images: string[] = [];
async function capture(): Promise<void> {
  await page.waitForTimeout(SETTLE_MS);
  await health.settled();
  await page.waitForFunction(
    (selector) =>
      [...document.querySelectorAll<HTMLImageElement>(selector)].every((element) => {
        const { top, bottom, left } = element.getBoundingClientRect();
        const isInView = element.checkVisibility() && bottom > 0 && top < innerHeight && left < innerWidth;
        // A spinner or placeholder has no `complete`, so it holds up the picture until it is gone
        // or out of view; an image does so only until it has loaded.
        return element.complete || !isInView;
      }),
    WAITED_FOR,
  );
  const png = (await page.screenshot()).toString('base64');
  images.push(
    `<img src="data:image/png;base64,${png}" style="border-radius: 24px; outline: 1px solid #d5dce6">`,
  );
}

for (const url of PAGES) {
  await page.goto(url);
  await capture();
}
// The chat needs clicks after its address, so it stands outside the loop and becomes the sixth
// picture.
await page.goto('/home/p2p-chat?btnType=frmQuickLink');
await page.getByRole('tab', { name: 'My chats' }).click();
await page.locator('app-chat-list').getByText(/^Mira/).first().click();
await capture();

const strip = await browser.newPage();
await strip.setContent(
  `<p style="display: flex; gap: 20px; width: max-content; padding: 2px">${images.join('')}</p>`,
);
// The row is 2444 pixels wide, more than the window: six pictures of 390, five gaps of 20 and a
// padding of 2 on either side.
await strip.locator('p').screenshot({ path: 'docs/screens.png', omitBackground: true });
await browser.close();
await backend.close();
