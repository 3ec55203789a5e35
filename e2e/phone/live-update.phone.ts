/*
 * Tests a live update from the published files to the restarted app. Before each test a changed
 * copy of the build is published to a folder of that test's own, and the new tab name tells which
 * build is running. One test installs it, the other damages the zip first.
 */
import { expect, type Page } from '@playwright/test';
import { execFileSync } from 'node:child_process';
import { appendFileSync, cpSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { signIn, test } from './fixture';

const tab = (page: Page, name: string) => page.locator('ion-tab-button', { hasText: name });

/** Publishes a build whose tab for shortlisted courses has another name. */
test.beforeEach(({ internet }, testInfo) => {
  const build = testInfo.outputPath('build');
  const labels = `${build}/assets/i18n/en.json`;
  internet.updateFolder = testInfo.outputPath('update');
  cpSync('dist/app', build, { recursive: true });
  // Replaces the first match only, in the copy, so `dist/app` stays as it was for other tests.
  writeFileSync(labels, readFileSync(labels, 'utf8').replace('"Shortlists"', '"Favourites"'));
  execFileSync('node', ['tools/live-update-manifests.mjs', build]);
  execFileSync('node', ['tools/update-bundle.mjs', build, internet.updateFolder]);
});

test('restarts from the published build, and confirms that it runs', async ({ page, phone }) => {
  await signIn(page);
  await page.getByRole('button', { name: 'Update now' }).click();
  await expect(tab(page, 'Favourites')).toBeVisible();
  // One call comes from the first start and one from the updated build.
  await expect.poll(() => phone.callsOf('LiveUpdate.ready')).toHaveLength(2);
});

test('stays on the running build when the zip was altered', async ({ page, phone, internet }) => {
  const published = readdirSync(internet.updateFolder, { recursive: true, encoding: 'utf8' });
  // The extra bytes change the zip's checksum, while the file can still be downloaded.
  appendFileSync(`${internet.updateFolder}/${published.find((path) => path.endsWith('.zip'))}`, 'altered');
  await signIn(page);
  // Listens before the click so that the message is not missed. It must not be logged as an error,
  // since the phone fixture counts those as faults.
  const refused = page.waitForEvent('console', (message) => message.text().includes('Checksum mismatch'));
  await page.getByRole('button', { name: 'Update now' }).click();
  await refused;
  await expect(page.getByText('We’re updating your app')).toBeHidden();
  // Means something only after the refusal has been logged. Earlier, the list could be empty
  // because the download was still running.
  expect(phone.callsOf('LiveUpdate.setNextBundle')).toEqual([]);
});
