import type { Page } from '@playwright/test';
import { type Fault, FAULTS, MARKUP } from '../local-backend/faults';
import { AREAS, areaOf } from './areas';
import { isIntended, SCENES, STUDENT } from './bad-backend-scenes';
import { expect, test } from './fixture';
import { PageHealth } from './page-health';
import { type PageRoute, pageRoutes, skipPreloading } from './page-walk';

/** The browser's own line about a failed request, and about a picture with a spoiled URL. */
const FAILED_REQUEST = /^Failed to load resource/;
/** These decide which widgets and pages a student has; spoiled, they would leave little to test. */
const LAYOUT_AND_FLAGS = ['page-layout-structure', 'functional-user-attributes'];

const HOME = '/home/discover';
const MAIN_PAGES = [
  'course-list',
  'zipway',
  'course-list/short-list',
  'my-apply',
  'my-journey',
  'profile',
].map((path) => `/home/${path}`);
const POPUPS = 'ion-modal:visible, ion-alert:visible, ion-loading';

// Tall, since widgets load when they come into view.
test.use({ expectedErrors: [FAILED_REQUEST], viewport: { width: 390, height: 3600 }, actionTimeout: 30_000 });
test.describe.configure({ timeout: 240_000 });
test.beforeEach(({ page }) => skipPreloading(page));

let routes: PageRoute[] | undefined;
/** Read once for each worker, since it takes loading every page's code. */
const allRoutes = async (page: Page) => (routes ??= await pageRoutes(page));

/** A module that is mounted twice lists its pages twice. */
const examplesOf = (pages: PageRoute[]) => new Set(pages.map(({ example = '' }) => example));

/** Runs in the browser. As if the layout had never arrived. */
function forgetLayout(): Promise<unknown> {
  localStorage.removeItem('pageLayout');
  return new Promise((resolve) => {
    const opening = indexedDB.open('uvo');
    opening.onsuccess = () => {
      const change = opening.result.transaction('values', 'readwrite');
      change.objectStore('values').delete('pageLayout');
      change.oncomplete = () => resolve(null);
    };
  });
}

/** Opens a URL from within the running app, which is much faster than a new start. */
async function open(page: Page, url: string): Promise<void> {
  if (page.url().endsWith(url) || (await page.locator(POPUPS).count())) await page.goto(url);
  else await page.evaluate(`window.device.open(${JSON.stringify(url)})`);
}

/** Checks the page in view, then each of its tabs. */
async function check(page: Page, health: PageHealth, name: string): Promise<void> {
  const look = async (where: string) => {
    const findings = await health.findings((finding) => isIntended(finding, page.url()));
    expect.soft(findings, where).toEqual([]);
  };
  await look(name);
  if (await page.locator(POPUPS).count()) return;
  const tabs = page.locator('[role=tab]:visible:not(ion-tab-button, ion-tab-button *)');
  for (let index = 0; index < (await tabs.count()); index++) {
    // In one step, because the page may lead away at any moment: a 401 ends on the welcome screen.
    const wasOpened = await tabs.nth(index).evaluateAll(([tab]) => {
      const isClosed = tab?.matches(':not([aria-selected=true], [aria-disabled=true], :disabled)');
      if (isClosed) (tab as HTMLElement).click();
      return isClosed;
    });
    if (wasOpened) await look(`${name}, tab ${index + 1}`);
  }
}

test('the fault reaches the page, and the checks notice what they look for', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn();
  await backend.spoil({ name: 'markup in content', spared: LAYOUT_AND_FLAGS });
  await open(page, '/home/scholarship');
  await expect(page.locator('app-scholarship-list')).toContainText('onerror=');

  const health = new PageHealth(page, FAILED_REQUEST, 0);
  await page.locator('app-scholarship-list ion-content').evaluate((content, markup) => {
    content.innerHTML = `<i hidden>${markup}</i><i class="uvo-bone" aria-label="NaN"></i>`;
    document.body.insertAdjacentHTML(
      'beforeend',
      '<ion-loading style="position: fixed; inset: 0; z-index: 9999; display: block">',
    );
  }, MARKUP);
  expect(await health.findings(() => false)).toEqual([
    'app-scholarship-list shows "NaN"',
    'a script from a response has run',
    'app-scholarship-list links to a script',
    'the loading overlay is up',
    'app-scholarship-list is blank',
    'app-scholarship-list keeps a placeholder',
    'there is no way on',
  ]);
});

// One row alone: `npm run e2e -- bad-backend -g "contact, null leaves"`.
for (const name of FAULTS) {
  const fault: Fault = { name, spared: LAYOUT_AND_FLAGS };

  for (const area of AREAS) {
    test(`${area}, ${name}: every page survives`, async ({ page, backend, signIn }) => {
      const pages = (await allRoutes(page)).filter(({ loaders }) => areaOf(loaders) === area);
      const { email } = await signIn(await backend.addStudent(STUDENT));
      const health = new PageHealth(page, FAILED_REQUEST);
      await health.settled();

      await backend.spoil(fault);
      for (const example of examplesOf(pages.filter(({ signedIn }) => signedIn !== HOME))) {
        await open(page, example);
        await check(page, health, example);
      }

      for (const scene of SCENES[area] ?? []) {
        await backend.clearStubs();
        await scene.before?.({ page, backend, email });
        await health.settled();
        await backend.spoil(fault);
        await scene.after?.({ page, backend, email });
        await check(page, health, scene.name);
      }
      // Otherwise the pages would all have been the welcome screen.
      expect(await page.evaluate(() => localStorage.getItem('isLoggedIn'))).toBe('true');
    });
  }

  test(`signed out, ${name}: every page survives a first start`, async ({ page, backend }) => {
    await backend.spoil({ name });
    const health = new PageHealth(page, FAILED_REQUEST);
    const pages = await allRoutes(page);
    await page.goto('/');
    await health.settled();
    for (const example of examplesOf(pages.filter(({ signedOut }) => signedOut !== '/'))) {
      await open(page, example);
      await check(page, health, example);
    }
  });

  test(`start, ${name}: the tabs survive a spoiled layout and spoiled flags`, async ({
    page,
    backend,
    signIn,
  }) => {
    await signIn(await backend.addStudent(STUDENT));
    const health = new PageHealth(page, FAILED_REQUEST);
    await health.settled();
    await backend.spoil({ name });
    for (const layout of ['stored', 'missing']) {
      if (layout === 'missing') await page.evaluate(forgetLayout);
      await page.goto(HOME);
      await check(page, health, `home, layout ${layout}`);
      for (const url of MAIN_PAGES) {
        await open(page, url);
        await check(page, health, `${url}, layout ${layout}`);
      }
    }
  });
}
