/*
 * Drives the app in a browser that stands in for an Android phone, and judges it by what the page
 * shows and by the native calls that were recorded. Each test signs in, sets up the native side
 * where it needs to (`phone.answers`, `phone.store`), acts on the page or emits a native event,
 * and then reads `phone.callsOf`. Those reads are mostly polled, because a call reaches the test
 * process some time after the click that causes it. A fault that the phone has collected fails the
 * test at its end, even if its own expectations hold.
 */
import { expect, type Page } from '@playwright/test';
import type { StoredFile } from '../../local-backend/documents/storage';
import { EnvironmentKeys } from '../../src/environments/environment-keys';
import { openDocument, pdf, picture } from '../document-steps';
import { signIn, test } from './fixture';
import { pluginError } from './phone';

/**
 * Several pages and modals can be in the DOM at once, so the last match is taken as the topmost.
 * The exact name keeps "Share" from matching a longer label.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

async function pickFrom(page: Page, source: string, opener = 'Get started'): Promise<void> {
  // A modal from the pick before may still be closing. Without this wait the source could be
  // looked up in the old one.
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await button(page, opener).click();
  await page.locator('ion-modal').getByRole('button', { name: source }).click();
}

test('starts the SDKs, signs in, follows a link and shares', async ({ page, phone }) => {
  await signIn(page);
  const expected = [
    ...['Device.getInfo', 'SplashScreen.hide', 'StatusBar.setBackgroundColor', 'LiveUpdate.ready'],
    ...['FirebaseAnalytics.logEvent', 'FirebaseAnalytics.setCurrentScreen'],
    ...['Adjust.initSdk', 'Adjust.trackEvent', 'Adjust.setPushToken', 'LiveUpdate.getVersionName'],
  ];
  // Polls the names that have not been called yet, so a failure lists just the missing ones.
  await expect.poll(() => expected.filter((name) => !phone.callsOf(name).length)).toEqual([]);
  // A list of one also proves that the SDK is started only once. The recorded value is a string
  // because a Cordova action keeps its first argument, not an options object.
  expect(phone.callsOf('Adjust.initSdk')).toEqual([
    expect.stringContaining(EnvironmentKeys.prod.adjustSDKToken),
  ]);

  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.locator('ion-menu').getByRole('button', { name: 'Refer a friend' }).click();
  await expect
    .poll(() => phone.callsOf('Share.share'))
    .toMatchObject([{ title: 'Pathora', url: expect.stringMatching(/^https:/) }]);

  // The event reaches only listeners that the current page has registered. The path
  // `/course/C1001/O1001` must end up below `/home`.
  await phone.emit('App', 'appUrlOpen', { url: 'pathora://app.uvo.example/course/C1001/O1001' });
  await expect(page).toHaveURL(/\/home\/course\/C1001\/O1001/);
  await expect
    .poll(() => phone.callsOf('Adjust.processDeeplink'))
    .toEqual([expect.stringContaining('C1001')]);
});

test('opens a web page over the app, and follows the link that it has shared', async ({ page, phone }) => {
  const scholarship = '/home/scholarship/scholarship-details?scholarshipId=SCHI101';
  await signIn(page);
  await page.goto(scholarship);
  await button(page, 'Share').click();
  // Calls are kept in the test process, so this link can still be read after the page loads below.
  const shared = () => phone.callsOf('Share.share') as { url: string }[];
  await expect.poll(shared).toHaveLength(1);

  await page.goto('/home/zesora-rewards?type=uvo-reward');
  await page.getByRole('button', { name: 'Get reward' }).first().click();
  await button(page, 'Confirm and get reward').click();
  await expect
    .poll(() => phone.callsOf('Browser.open'))
    .toMatchObject([{ url: 'https://offers.example.com/wattle-mobile' }]);
  await button(page, 'Close').click();

  // Feeds the link back as if the student had tapped it, which proves that what the app shares is
  // also what it can open.
  await phone.emit('App', 'appUrlOpen', { url: shared()[0]?.url });
  await expect(page).toHaveURL(scholarship);
});

test('asks for a rating on a message, and leaves the app with Back from the home page', async ({
  page,
  phone,
}) => {
  await signIn(page);
  await page.goto('/home/inbox-detail?oipId=A1&oipStatus=OIP_ISSUED');
  await expect.poll(() => phone.callsOf('InAppReview.requestReview')).toHaveLength(1);

  await page.goto('/home/discover');
  // A single press may come before the app listens for it, so it is repeated every 300 ms until
  // the native exit call is recorded.
  await expect(async () => {
    await page.evaluate(`Capacitor.triggerEvent('backbutton', 'document')`);
    expect(phone.callsOf('App.exitApp')).not.toEqual([]);
  }).toPass({ intervals: [300] });
  // Without this listener Android would step back in the web view's history by itself.
  expect(phone.callsOf('App.addListener')).toContainEqual({ eventName: 'backButton' });
});

test('uploads photos from the camera and the gallery, after a refusal', async ({ page, phone, backend }) => {
  await signIn(page);
  await openDocument(page);
  // The bridge turns this rejection into a failed result with the plugin's code, and the app must
  // answer with the toast below.
  phone.answers['Camera.takePhoto'] = () => Promise.reject(pluginError('OS-PLUG-CAMR-0003'));
  await pickFrom(page, 'Camera');
  await expect(page.locator('ion-toast')).toContainText('This app needs permission to use this feature.');

  const { buffer } = await picture(page, 'photo.jpg', '#88f');
  const [taken, copy] = [phone.store('photo.jpg', buffer), phone.store('1042', buffer)];
  // Stored in a folder of the student's own, unlike the two files above, which the app gets as
  // temporary copies. `1042` has no extension, yet the page must list it as `1042.jpg`.
  const original = phone.store('own.jpg', buffer, '/storage/DCIM');
  phone.answers['Camera.takePhoto'] = () => taken;
  phone.answers['Camera.chooseFromGallery'] = () => ({ results: [copy, original] });
  await pickFrom(page, 'Camera');
  await pickFrom(page, 'Photo gallery', 'Add files');
  await expect(button(page, '1042.jpg, number 2')).toBeVisible();
  // The app must delete the two copies but leave the student's own photo. This is checked once,
  // without polling, so the copies have to be gone by the time the second file is listed.
  expect([taken, copy, original].filter(({ uri }) => phone.fileAt(uri))).toEqual([original]);
  await button(page, 'Next').click();
  await button(page, 'Confirm').click();

  const student = await page.evaluate(() => localStorage.getItem('student_uuid') ?? '');
  const stored = async () =>
    (await backend.inject({ url: '/test/storage', query: { student } })).json<StoredFile[]>();
  // A JPEG starts with the bytes FF D8 FF, which are `/9j/` in base64. The list of three below
  // also fixes the number of uploads.
  const jpeg = { base64: expect.stringMatching(/^\/9j\//) };
  await expect.poll(stored).toMatchObject([jpeg, jpeg, jpeg]);
});

test('opens a chosen PDF in the viewer, and removes the copy at the next start', async ({ page, phone }) => {
  await signIn(page);
  await openDocument(page);
  const { name, mimeType, buffer } = pdf('marks.pdf');
  const { uri: path, webPath } = phone.store('7', buffer);
  phone.answers['FilePicker.pickFiles'] = () => ({ files: [{ name, mimeType, path, webPath }] });
  await pickFrom(page, 'Upload document');
  await button(page, 'View marks.pdf').click();
  const opened = () => phone.callsOf('FileViewer.openDocumentFromLocalPath') as { path: string }[];
  await expect.poll(opened).toHaveLength(1);
  // Looks the file up anew on each call, so the same function shows first that the copy exists and
  // later that it is gone.
  const copy = () => phone.fileAt(opened()[0]?.path ?? '');
  expect(copy()).toEqual(buffer);
  // The viewer was given a copy of the app's own, and the picker's file has already been removed.
  expect(phone.fileAt(path)).toBeUndefined();

  // Loading the page again is a new start of the app. The phone's files outlast it, so the copy
  // disappears only if the app removes it.
  await page.goto('/');
  await expect.poll(copy).toBeUndefined();
});

test('offers the shortlist’s PDF in the share sheet', async ({ page, phone }) => {
  await signIn(page);
  // Waits from before the click, or a quick response could be missed. The shortlist page must not
  // open until the course is saved.
  const saved = page.waitForResponse(
    (response) => /user\/shortlist/.test(response.url()) && response.request().method() === 'POST',
  );
  await page.locator('uvo-heart-button').first().click();
  await saved;
  await page.goto('/home/course-list/short-list?enableShare=true');
  await button(page, 'Okay, got it').click();
  await page.getByRole('checkbox').first().check();
  await button(page, 'Share').click();
  const shared = () => phone.callsOf('Share.share') as { files: string[] }[];
  await expect.poll(shared).toHaveLength(1);
  // Every PDF begins with these five characters. If there is no such file, the value is undefined
  // and the check fails.
  expect(phone.fileAt(shared()[0]?.files[0] ?? '')?.toString('latin1', 0, 5)).toBe('%PDF-');
});
