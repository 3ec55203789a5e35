import type { Page } from '@playwright/test';
import { execFileSync } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createBackend } from '../local-backend/server';
import { expect, test as base } from './fixture';
import { checkScreen } from './page-checks';
import { button } from './steps';

const LABELS = 'assets/i18n/en.json';

/** A server of the test's own, whose build changes while the app runs. */
class Release {
  constructor(readonly folder: string) {}

  /** Puts a newer build on the server: its tab for shortlisted courses has another name. */
  publish(): void {
    this.rename('Shortlists', 'Favourites');
    execFileSync('node', ['tools/live-update-manifests.mjs', this.folder]);
  }

  /** Changes a file of the newer build, but not its digests in the manifest. */
  tamper(): void {
    this.rename('Favourites', 'Forged');
  }

  private rename(from: string, to: string): void {
    const file = join(this.folder, LABELS);
    writeFileSync(file, readFileSync(file, 'utf8').replace(`"${from}"`, `"${to}"`));
  }
}

const test = base.extend<{ release: Release }>({
  release: async ({}, use) => {
    const folder = mkdtempSync(join(tmpdir(), 'build-'));
    cpSync('dist/local', folder, { recursive: true });
    await use(new Release(folder));
    rmSync(folder, { recursive: true });
  },
  baseURL: async ({ release }, use) => {
    const backend = await createBackend({ app: release.folder });
    await use(await backend.listen({ port: 0, host: 'localhost' }));
    await backend.close();
  },
});

// Each test copies a build and starts the app from it twice.
test.describe.configure({ timeout: 120_000 });

/** An app that has not yet fetched its own manifest downloads every file of the new build. */
const DOWNLOADING = { timeout: 45_000 };

const tab = (page: Page, name: string) => page.locator('ion-tab-button', { hasText: name });

/**
 * Leaves the home page and comes back to it. `change` is made in between: the home page may still be looking for a newer
 * build when it is left.
 */
async function returnHome(page: Page, change?: () => void): Promise<void> {
  await tab(page, 'Courses').click();
  await expect(page).toHaveURL(/course-list$/);
  change?.();
  await tab(page, 'Home').click();
}

test('takes the app to the next build when the student agrees', async ({ page, signIn, release }) => {
  await signIn();
  await returnHome(page, () => release.publish());
  await expect(page.getByRole('heading', { name: 'New version 8.3.0 available!' })).toBeVisible();
  await checkScreen(page, 'the offer of an update');
  await page.getByRole('button', { name: 'Update now' }).click();
  await expect(tab(page, 'Favourites')).toBeVisible(DOWNLOADING);
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('offers a skipped update in the side menu', async ({ page, signIn, release }) => {
  await signIn();
  await returnHome(page, () => release.publish());
  await button(page, 'Not now').click();
  await button(page, 'Menu').click();
  await button(page, /App version 8\.3\.0 available/).click();
  await button(page, 'Update now').click();
  await expect(tab(page, 'Favourites')).toBeVisible(DOWNLOADING);
});

test('fetches a build once without asking when the backend says so, for the next start', async ({
  page,
  signIn,
  backend,
  release,
}) => {
  await signIn(await backend.addStudent({ flags: { auto_bg_push: 'Y' } }));
  const fetched: string[] = [];
  page.on('requestfinished', (request) => fetched.push(request.url()));
  const labels = () => fetched.filter((url) => url.endsWith(LABELS)).length;
  await returnHome(page, () => release.publish());
  await expect.poll(labels, DOWNLOADING).toBe(1);
  await page.waitForLoadState('networkidle');
  await returnHome(page);
  await page.waitForLoadState('networkidle');
  expect(labels()).toBe(1);
  await expect(tab(page, 'Shortlists')).toBeVisible();
  await page.reload();
  await expect(tab(page, 'Favourites')).toBeVisible();
});

test.describe('with a file that does not match the manifest', () => {
  test.use({ expectedErrors: [/integrity/] });

  test('stays on the running build', async ({ page, signIn, release }) => {
    await signIn();
    await returnHome(page, () => {
      release.publish();
      release.tamper();
    });
    const refused = page.waitForEvent('console', (message) => message.text().includes('integrity'));
    await page.getByRole('button', { name: 'Update now' }).click();
    await refused;
    await expect(page.getByText('We’re updating your app')).toBeHidden();
    await expect(tab(page, 'Shortlists')).toBeVisible();
  });
});
