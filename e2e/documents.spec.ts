/*
 * Runs the student's document upload in a real browser and checks both what the screen shows and
 * what the local backend received. A test usually signs in, opens a document either by page load
 * (`openDocument`) or inside the running app (`openFromList`), picks files, and sends them from
 * the note page. That choice matters: a page load drops what the app holds in memory, so tests
 * about kept files navigate with `openInApp`. Stubs, routes and event waits have to be set up
 * before the tap that triggers them. Afterwards `storedFiles` and `backend.requests` tell what was
 * really sent.
 */
import type { Page, Route } from '@playwright/test';
import {
  encryptedPdf,
  openDocument,
  pdf,
  pick,
  picture,
  storedFiles,
  type TestFile,
  TRANSCRIPT,
} from './document-steps';
import { choose } from './apply-steps';
import { expect, test } from './fixture';
import { hold } from './hold';
import { push, tell } from './message-steps';
import { onAndroid, pressBack } from './on-android';
import { checkScreen } from './page-checks';

/** The app's own limit for an unanswered request. */
const REQUEST_TIMEOUT_MS = 45_000;
/** The backend needs this long to list an upload. */
const LISTED_AFTER_MS = 5000;
/**
 * Expected whenever the backend offers no message of its own, such as for a 500, an aborted
 * request or an answer without upload addresses.
 */
const WENT_WRONG = "Sorry, we're experiencing some technical issues";
const LIST = '/home/my-apply/apply-document-status?navToDoc=documents';
const LIST_IN_PROFILE = '/home/profile?tabToLoad=documents';
/**
 * Category and display status come from the transcript entry. The id turns up again as
 * `document_id` when the passport details are sent.
 */
const PASSPORT = { ...TRANSCRIPT, documentId: '4102', documentName: 'Passport', documentType: 'Passport' };

/**
 * Playwright refuses to click when a locator matches several elements, so this takes the match
 * that comes last in the DOM.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
/** What a screen recording would show of the student's documents, on every page that is open. */
const recorded = (page: Page) =>
  page.locator(
    ':is(img[src^="blob:"], app-passport-fields :is(input, button)):not(.uxcam-occlude, .uxcam-occlude *)',
  );
/**
 * Matches "one.JPG, number 1" as well as "one.JPG, no number", so a picture that was deselected
 * still counts as a tile.
 */
const tiles = (page: Page) => page.getByRole('button', { name: /number/ });

/** "800x600 red": the size of an image, and the strongest colour in its top right corner. */
const describeImage = (page: Page, base64: string) =>
  page.evaluate(async (content) => {
    // `atob` yields one character per byte, so the character codes are the original bytes of the
    // file.
    const bitmap = await createImageBitmap(
      new Blob([Uint8Array.from(atob(content), (c) => c.charCodeAt(0))]),
    );
    // One pixel is all that is read, so the canvas need not be larger.
    const context = new OffscreenCanvas(1, 1).getContext('2d') as OffscreenCanvasRenderingContext2D;
    // Shifts the image so that its pixel five from the right edge and five from the top lands on
    // the canvas's single pixel. With a width of 800 the offset is -795, so column 795 is read.
    context.drawImage(bitmap, 5 - bitmap.width, -5);
    // The slice drops alpha, which is 255 in an opaque picture and could tie with the strongest
    // colour. For `#88f` the channels are about 136, 136 and 255, so index 2 gives "blue". On a
    // tie the first channel wins, so white would read as "red".
    const channels = [...context.getImageData(0, 0, 1, 1).data.slice(0, 3)];
    return `${bitmap.width}x${bitmap.height} ${['red', 'green', 'blue'][channels.indexOf(Math.max(...channels))]}`;
  }, base64);

/**
 * Returns the bytes behind the displayed image as Base64, the same form `storedFiles` uses, so
 * that a test can demand exact equality. Drawing the image on a canvas instead would encode it
 * anew and change the bytes.
 */
const editedImage = (page: Page) =>
  page.locator('#edit-screen-image').evaluate(async ({ src }: HTMLImageElement) => {
    const bytes = new Uint8Array(await (await fetch(src)).arrayBuffer());
    // Converts byte by byte, because spreading a whole picture into one `String.fromCharCode` call
    // can exceed the engine's limit on arguments.
    return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
  });

/**
 * The natural width belongs to the image file and ignores layout and zoom, so it changes when a
 * picture has really been turned or cropped.
 */
const editedWidth = (page: Page) =>
  page.locator('#edit-screen-image').evaluate((image: HTMLImageElement) => image.naturalWidth);

type PhoneAction = 'goOffline' | 'goOnline' | 'pressBack';
/**
 * The function runs inside the page and cannot see variables of the test, so the action's name is
 * handed over as an argument.
 */
const phone = (page: Page, action: PhoneAction) =>
  page.evaluate(
    (name) => (window as unknown as { device: Record<PhoneAction, () => void> }).device[name](),
    action,
  );

/**
 * Waits for the offline page before reconnecting. Without that the network could be back before
 * the app had reacted, and the return to the documents page would prove nothing.
 */
async function loseNetworkBriefly(page: Page): Promise<void> {
  await phone(page, 'goOffline');
  await expect(page).toHaveURL(/no-connection$/);
  await phone(page, 'goOnline');
  await expect(page).toHaveURL(/documents/);
}

/** Without a reload, which would lose what the app holds in memory. */
const openInApp = (page: Page, url: string) => page.evaluate(`window.device.open(${JSON.stringify(url)})`);

/**
 * Looks for the status "Required" as part of the button's name, so it fails once the list shows
 * the transcript as in review.
 */
async function openFromList(page: Page, list = LIST): Promise<void> {
  await openInApp(page, list);
  await button(page, 'Academic Transcript Required').click();
}

/**
 * Goes from the preview over the note page to sending, without waiting for the result. A passport
 * is sent with "Start" instead, so it needs its own steps.
 */
async function confirm(page: Page): Promise<void> {
  await button(page, 'Next').click();
  await button(page, 'Confirm').click();
}

// Follows three pictures through sorting, turning and cropping, then compares the stored bytes
// with what the editor displayed.
test('uploads ordered, turned and cropped pictures as they were shown', async ({ page, signIn, backend }) => {
  await signIn();
  await openDocument(page);
  await pick(page, 'Get started', 'Photo gallery', [
    await picture(page, 'one.JPG', '#f88'),
    await picture(page, 'two.png', '#8f8'),
    await picture(page, 'spare.jpg', '#fff'),
  ]);
  // A portrait picture, to show that the width decides the scaling: 3000x4000 arrives as 800x1066,
  // while the 1600x1200 pictures become 800x600.
  await pick(page, 'Add files', 'Camera', [await picture(page, 'three.jpg', '#88f', [3000, 4000])]);
  // The second tap of the double tap must not delete the tile that moves up; the three numbers
  // expected below would reveal it.
  await button(page, 'Delete spare.jpg').dblclick();
  // Deselecting the first picture moves the others up, and selecting it again puts it last. The
  // tiles stay in the order of picking, so they read 3, 1, 2.
  await button(page, 'one.JPG, number 1').click();
  await button(page, 'one.JPG, no number').click();
  await expect(tiles(page)).toHaveText(['3', '1', '2']);
  await checkScreen(page, 'the previews');

  await button(page, 'Edit one.JPG').click();
  await button(page, 'Rotate').click();
  // Turning 800x600 gives a width of 600. Reading the image before that would capture the unturned
  // picture.
  await expect.poll(() => editedWidth(page)).toBe(600);
  const turned = await editedImage(page);
  await button(page, 'Done').click();

  await button(page, 'Edit two.png').click();
  await button(page, 'Crop').click();
  // Dragging the bottom left corner leaves the top right of the picture in place, which is where
  // `describeImage` later reads the colour.
  const corner = page.locator('.ngx-ic-resize.ngx-ic-bottomleft');
  await corner.hover();
  await page.mouse.down();
  // Moving in steps sends several mouse events, as a real drag does, rather than one jump.
  await page.mouse.move(195, 400, { steps: 4 });
  await page.mouse.up();
  await checkScreen(page, 'the crop screen');
  // While the crop screen is open, no picture may be visible to a screen recording.
  await expect(recorded(page)).toHaveCount(0);
  // The button that opened this screen is also called "Crop", so the search is limited to the
  // popup.
  await page.locator('ion-modal').getByRole('button', { name: 'Crop', exact: true }).click();
  await expect.poll(() => editedWidth(page)).toBeLessThan(500);
  const cropped = await editedImage(page);
  await button(page, 'Done').click();

  await button(page, 'Next').click();
  // The hyphen is what makes this note invalid. Letters, digits, spaces, commas and full stops
  // pass in the second attempt.
  await page.getByLabel('Add a note').fill('year-one');
  await expect(page.getByText('Field does not accept special characters')).toBeVisible();
  await checkScreen(page, 'the note');
  await expect(button(page, 'Confirm')).toBeDisabled();
  await page.getByLabel('Add a note').fill('Years 1, 2.');
  // The double tap must send one upload. The check of `document/document-upload` below covers
  // this, since `toMatchObject` also compares the length of an array.
  await button(page, 'Confirm').dblclick();
  await expect(page.getByText('Document uploaded!')).toBeVisible();

  // Storage follows the chosen numbers, not the order of picking: two.png, three.jpg, one.JPG.
  const [first = '', second = '', third] = await storedFiles(page);
  // Comparing to booleans keeps long Base64 strings out of the report when this fails.
  expect([first === cropped, third === turned]).toEqual([true, true]);
  expect(await describeImage(page, first)).toContain('green');
  expect(await describeImage(page, second)).toBe('800x1066 blue');
  // Listed in sending order. The extension of one.JPG arrives in lower case, and its type is
  // `image/jpg` although the browser calls it `image/jpeg`.
  const fileDetails = [
    { userFileName: 'two.png', contentType: 'image/png' },
    { userFileName: 'three.jpg' },
    { userFileName: 'one.jpg', contentType: 'image/jpg', sequenceNumber: 3 },
  ];
  expect(await backend.requests('document/document-upload')).toMatchObject([
    { body: { documentUploadDetails: { documents: [{ comments: 'Years 1, 2.', fileDetails }] } } },
  ]);
  // One post per picture goes to the storage, and none may carry the headers meant for the app's
  // own backend. Searching the whole record as text finds them wherever they occur.
  const posts = await backend.requests('storage/documents');
  expect(posts).toHaveLength(3);
  expect(JSON.stringify(posts)).not.toMatch(/authorization|x-correlation-id/);
});

test('magnifies a picture while it is pinched, and drops a turn on Back', async ({ page, signIn }) => {
  await signIn();
  await openDocument(page);
  await pick(page, 'Get started', 'Upload document', [await picture(page, 'page.jpg', '#f88')]);
  await button(page, 'Edit page.jpg').click();
  await button(page, 'Rotate').click();
  await expect.poll(() => editedWidth(page)).toBe(600);
  await expect(button(page, 'Rotate')).toBeEnabled();

  // The bounding box includes CSS transforms, so it grows with the zoom while the natural width
  // stays the same. A missing image counts as 0, which keeps the polling going.
  const width = async () => (await page.locator('#edit-screen-image').boundingBox())?.width ?? 0;
  // Playwright's own touchscreen can only tap, so two fingers need the Chrome DevTools Protocol,
  // which ties this test to Chromium.
  const session = await page.context().newCDPSession(page);
  // Each x is one finger at height 400. Its index serves as the id, so the browser recognises the
  // same finger from one event to the next.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...xs: number[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: xs.map((x, id) => ({ x, y: 400, id })) });
  // The fingers start 40 pixels apart and move to 80, 120 and 160, which is four times the
  // distance around the same centre, 195.
  await touch('touchStart', 175, 215);
  for (const spread of [40, 60, 80]) await touch('touchMove', 195 - spread, 195 + spread);
  await expect.poll(width).toBeGreaterThan(800);
  // An end without touch points lifts both fingers, after which the picture has to shrink back to
  // fit the screen.
  await touch('touchEnd');
  await expect.poll(width).toBeLessThan(390);

  // Leaving with Back instead of "Done" discards the turn, so the reopened picture is 800 wide
  // again and not 600.
  await page.locator('#dms-imgEdit-backBtn').click();
  await button(page, 'Edit page.jpg').click();
  await expect.poll(() => editedWidth(page)).toBe(800);
});

test('refuses a whole pick with the message for its fault', async ({ page, signIn }) => {
  await signIn();
  await openDocument(page);
  const photo = await picture(page, 'page.jpg', '#fff');
  const invalid = 'Invalid file format selected';
  // Several cases pair a faulty file with a good one, to show that the good one is refused too.
  // The first PDF is one byte above 5 × 1024 × 1024. Of the two encrypted PDFs only bank.pdf needs
  // a password to open. The third case has the name and type of a picture, but bytes that cannot
  // be decoded.
  const cases: [TestFile[], string][] = [
    [[pdf('big.pdf', { bytes: 5_242_881 })], 'Your file size exceeds the 5MB limit'],
    [[encryptedPdf('a.pdf'), encryptedPdf('bank.pdf', 'secret')], 'pdf file is not locked'],
    [[{ ...photo, buffer: Buffer.from('no picture') }], invalid],
    [[photo, pdf('a.pdf')], 'Please ensure a consistent file type'],
    [[{ ...pdf('empty.pdf'), buffer: Buffer.alloc(0) }], invalid],
  ];
  for (const [files, message] of cases) {
    await pick(page, 'Get started', 'Upload document', files);
    await expect(page.getByText(message)).toBeVisible();
    // Waits until the message is gone. Two cases expect the same text, so a leftover toast could
    // satisfy a later one.
    await expect(page.locator('ion-toast, ion-loading')).toHaveCount(0);
    await expect(page).toHaveURL(/document-info-status$/);
  }

  // A name with brackets passes the pick and the preview and is refused at "Confirm". The valid
  // first photo must not be stored either.
  await pick(page, 'Get started', 'Photo gallery', [photo, { ...photo, name: 'my(file)<b>.jpg' }]);
  await confirm(page);
  await expect(page.getByText('Please rename my(file)<b>.jpg and upload again.')).toBeVisible();
  await button(page, 'Ok').click();
  await expect(page).toHaveURL(/document-info-status$/);
  expect(await storedFiles(page)).toEqual([]);
});

test('keeps photos of one name apart, and a PDF that only restricts printing', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn();
  await openDocument(page);
  const photo = await picture(page, 'image.jpg', '#fff');
  // The spares share the photo's bytes and differ in name alone.
  const spares = ['b.jpg', 'c.jpg'].map((name) => ({ ...photo, name }));
  await pick(page, 'Get started', 'Photo gallery', [photo, ...spares]);
  // Adds a second image.jpg with identical content, as a phone camera may do that reuses one name.
  await pick(page, 'Add files', 'Camera', [photo]);
  await expect(tiles(page)).toHaveCount(4);
  // Deleting tiles between the two namesakes must leave both of them in place.
  await button(page, 'Delete c.jpg').click();
  await button(page, 'Delete b.jpg').click();
  await expect(tiles(page)).toHaveCount(2);
  await confirm(page);
  await button(page, 'Done').click();

  await openDocument(page);
  // Encrypted, but it opens without a password, so it has to be accepted, unlike bank.pdf in the
  // test above.
  await pick(page, 'Get started', 'Upload document', [encryptedPdf('transcript.pdf')]);
  await confirm(page);
  await expect(page.getByText('Document uploaded!')).toBeVisible();
  // Takes the first of the two upload requests, the one with the photos.
  const [photos] = await backend.requests('document/document-upload');
  const names = JSON.stringify(photos?.body).match(/"userFileName":"[^"]+"/g);
  // A set drops duplicates, so a size of 2 means that the two photos were sent under different
  // names.
  expect(new Set(names).size).toBe(2);
  // Two photos and one PDF.
  expect(await storedFiles(page)).toHaveLength(3);
});

test.describe('A failing upload', () => {
  // The failures provoked below show up as browser errors with these texts.
  test.use({ expectedErrors: [/status of (400|500)|ERR_FAILED/] });

  test('keeps files and note until every file is accepted', async ({ page, signIn, backend }) => {
    await signIn();
    await openDocument(page);
    // The first file has exactly 5 × 1024 × 1024 bytes, the largest size that is still accepted.
    const files = [pdf('a.pdf', { bytes: 5_242_880 }), pdf('b.pdf')];
    await pick(page, 'Get started', 'Upload document', files);
    await button(page, 'Next').click();
    await page.getByLabel('Add a note').fill('Both years');

    const path = 'document/document-upload';
    // Pairs a way to fail with the message it must lead to. A message in the backend's answer is
    // shown as it is ("Too many"); the other failures, including answers without usable upload
    // addresses, get the general text.
    const failures: [() => Promise<unknown>, string][] = [
      [() => backend.stub({ path: 'storage/documents', status: 500 }), WENT_WRONG],
      [() => backend.stub({ path, status: 400, body: { message: { message: 'Too many' } } }), 'Too many'],
      [() => backend.stub({ path, body: {} }), WENT_WRONG],
      [() => backend.stub({ path, body: { documents: [{ preSignedUrls: null }] } }), WENT_WRONG],
      [() => page.route('**/storage/documents', (route) => route.abort(), { times: 4 }), WENT_WRONG],
    ];
    for (const [arrange, message] of failures) {
      await arrange();
      await button(page, 'Confirm').click();
      await expect(page.getByText(message)).toBeVisible();
      await expect(page.getByLabel('Add a note')).toHaveValue('Both years');
      // Several rounds expect the same text, so the toast has to disappear before the next round
      // starts.
      await expect(page.locator('ion-toast')).toHaveCount(0);
    }

    // The storage has the file, but its response is lost.
    const loseResponse = async (route: Route) => {
      await route.fetch();
      await route.abort();
    };
    // Only one response gets lost, and "Confirm" is tapped once, so the app itself has to recover
    // from the loss for the upload to succeed.
    await page.route('**/storage/documents', loseResponse, { times: 1 });
    await button(page, 'Confirm').click();
    await expect(page.getByText('Document uploaded!')).toBeVisible();
    // Earlier rounds may have left files in the storage, so just the last two are compared, in the
    // order they were picked.
    const stored = (await storedFiles(page)).slice(-2);
    expect(files.map(({ buffer }, index) => buffer.toString('base64') === stored[index])).toEqual([
      true,
      true,
    ]);
  });
});

test('keeps the picked files through Android’s Back in a popup and a lost network', async ({
  page,
  signIn,
}) => {
  await onAndroid(page);
  await signIn();
  await openDocument(page);
  await pick(page, 'Get started', 'Upload document', [pdf('a.pdf')]);
  await button(page, 'Add files').click();
  // Once a PDF is picked, the popup no longer offers camera or gallery, as pictures and PDFs
  // cannot be mixed.
  await expect(page.locator('ion-modal').locator('.uvo-rows button')).toHaveText(['Upload document']);
  // Back has to close the popup alone; the "Next" button tapped below belongs to the preview
  // underneath.
  await phone(page, 'pressBack');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await button(page, 'Next').click();
  await expect(button(page, 'Confirm')).toBeVisible();
  await loseNetworkBriefly(page);
  await button(page, 'Confirm').click();
  await expect(page.getByText('Document uploaded!')).toBeVisible();

  // After a successful upload, Back leads to the list and not to the note of files already sent.
  await phone(page, 'pressBack');
  await expect(page).toHaveURL(/apply-document-status/);
});

// The passport is sent by a different button and shows a scanning page instead of the success
// message.
for (const [entry, send] of [
  [TRANSCRIPT, 'Confirm'],
  [PASSPORT, 'Start'],
] as const) {
  test(`cancels the upload of a ${entry.documentType} on Android’s Back`, async ({ page, signIn }) => {
    await onAndroid(page);
    await signIn();
    await openDocument(page, entry);
    await pick(page, 'Get started', 'Upload document', [pdf('a.pdf')]);
    // The handler does nothing, so the first transfer hangs until the app cancels it. `times: 1`
    // lets the second attempt through.
    await page.route('**/storage/documents', () => undefined, { times: 1 });
    await button(page, 'Next').click();
    // Starts waiting before the tap, since a request sent earlier than the wait would be missed.
    const stalled = page.waitForRequest('**/storage/documents');
    await button(page, send).click();
    const transfer = await stalled;
    await phone(page, 'pressBack');
    // Proves that Back cancelled the transfer itself and did not merely hide its progress.
    await expect.poll(() => transfer.failure()?.errorText).toBe('net::ERR_ABORTED');

    await expect(page.locator('app-upload-splash')).toHaveCount(0);
    // Cancelling takes the transcript back to its preview, one step before "Confirm", whereas the
    // passport is already on the page with "Start".
    if (entry === TRANSCRIPT) await button(page, 'Next').click();
    await button(page, send).click();
    await expect(page.getByText(/Document uploaded!|We are scanning/)).toBeVisible();
    // The cancelled attempt was held in the browser, so one stored file means that the second
    // attempt alone arrived.
    expect(await storedFiles(page)).toHaveLength(1);
    // Reads the count once on purpose. An assertion that retries would wait until an unwanted
    // toast had faded and then pass.
    expect(await page.locator('ion-toast').count()).toBe(0);
  });
}

/**
 * Expects a signed-in student. The clock is replaced before the page loads so that the app's
 * timers use it from the start.
 */
async function startPassport(page: Page): Promise<TestFile> {
  await page.clock.install();
  await openDocument(page, PASSPORT);
  return scanPassport(page);
}

/** From the page of the document. */
async function scanPassport(page: Page): Promise<TestFile> {
  const scan = await picture(page, 'passport.jpg', '#ffe', [2400, 1700]);
  await pick(page, 'Get started', 'Upload document', [scan]);
  await button(page, 'Next').click();
  await button(page, 'Start').click();
  await expect(page.getByText('We are scanning your document')).toBeVisible();
  // Skips ten seconds of the page's timers instead of waiting for them. The scanning text is
  // awaited first, so that the upload has got that far.
  await page.clock.fastForward(10_000);
  return scan;
}

test('confirms the details of a passport, and keeps none after sign-out', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent({ lastName: 'Okafor' }));
  const scan = await startPassport(page);
  await expect(page.getByLabel('Surname')).toHaveValue('Okafor');
  await expect(page.getByLabel('Date of birth')).toHaveValue('07/03/1999');
  // The scan is stored byte for byte, whereas the transcript picture three.jpg was scaled down to
  // a width of 800.
  expect((await storedFiles(page))[0] === scan.buffer.toString('base64')).toBe(true);

  const nationality = page.getByRole('textbox', { name: 'Nationality' });
  await expect(nationality).toHaveValue('Nigeria');
  await checkScreen(page, 'the passport form');
  await expect(recorded(page)).toHaveCount(0);
  // Free text that is no country's name is refused; the student has to choose from the
  // suggestions, which ignore case.
  await nationality.fill('Gh');
  await button(page, 'Confirm details').click();
  await expect(page.getByText('Invalid Nationality')).toBeVisible();
  await nationality.fill('gha');
  await button(page, 'Ghana').click();
  await button(page, 'Confirm details').click();
  // Goes back from the note to the form and confirms once more, to show that this sends nothing
  // twice.
  await page.locator('#confirmDoc-backImg').click();
  await expect(page.getByRole('heading', { name: "Okafor Amara's passport" })).toBeVisible();
  await button(page, 'Confirm details').click();
  await button(page, 'Confirm').click();
  await expect(page.getByText('Document uploaded!')).toBeVisible();

  // The form shows the date as 07/03/1999 and the chosen country as Ghana, but the backend
  // receives 1999-03-07 and GH.
  const userConfirmedData = {
    last_name: 'Okafor',
    first_name: 'Amara',
    country_code: 'GH',
    date_of_birth: '1999-03-07',
    passport_number: 'A50731846',
  };
  // One request in spite of two confirmations of the form, so the details leave with the final
  // "Confirm".
  expect(await backend.requests('update-user-confirmed-data')).toMatchObject([
    { body: { document_id: '4102', documents: [{ userConfirmedData }] } },
  ]);
  // The file was uploaded for the scan, and the final "Confirm" must not upload it again.
  expect(await backend.requests('document/document-upload')).toHaveLength(1);

  await page.getByRole('tab', { name: 'Home' }).click();
  await button(page, 'Menu').click();
  await page.locator('ion-menu').getByRole('button', { name: 'log out' }).click();
  await button(page, 'Log out').click();
  await expect(page.getByLabel('Enter your email')).toBeVisible();
  // Collects local storage, session storage and the app's IndexedDB store in one string, so that a
  // single search covers them.
  const everything = await page.evaluate(async () => {
    // IndexedDB reports through events; this turns a request into a promise that can be awaited.
    const result = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)));
    const store = (await result(indexedDB.open('uvo'))).transaction('values').objectStore('values');
    return JSON.stringify([{ ...localStorage }, { ...sessionStorage }, await result(store.getAll())]);
  });
  // Looks for the number, the birth date, the word "passport" and the type of the scan, so
  // leftovers of the file count as well as those of the form.
  expect(everything).not.toMatch(/passport|A50731846|1999-03-07|image\/jpeg/i);
  // After sign-out, even the direct address of the document page has to end at the sign-in.
  await page.goto('/document-upload/document-info-status');
  await expect(page.getByLabel('Enter your email')).toBeVisible();
});

test('asks for the details of a passport that could not be read', async ({ page, signIn, backend }) => {
  await signIn();
  // Has to be in place before the passport is sent, because the app asks for the extracted data
  // right after that.
  await backend.stub({ path: 'ai-extracted-data', body: { ai_extraction_status: 'Extraction Failed' } });
  await startPassport(page);
  await button(page, 'Add details').click();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await loseNetworkBriefly(page);
  await button(page, 'Confirm details').click();
  // An empty form shows two kinds of message: two fields ask for a valid name and the other four
  // may not be blank.
  await expect(page.getByText('Please enter a valid name')).toHaveCount(2);
  await expect(page.getByText('Field cannot be blank')).toHaveCount(4);
  await page.getByLabel('Date of expiry').click();
  await expect(page.locator('ion-picker-column').last()).toBeVisible();
  await checkScreen(page, 'the date picker');
  // Accepting the picker's date fills the expiry field, so the blank fields drop from four to
  // three.
  await button(page, 'Done').click();
  await expect(page.getByText('Field cannot be blank')).toHaveCount(3);
});

test('shows what is read from a new scan, not what was typed for the one before', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn();
  // Affects the first scan only; the second one, further down, is read normally without the stub
  // being removed.
  await backend.stub({ path: 'ai-extracted-data', body: { ai_extraction_status: 'Extraction Failed' } });
  await startPassport(page);
  await button(page, 'Add details').click();
  await page.getByLabel('Given name').fill('Amra');
  // Stays inside the running app, so the typed "Amra" could still be in memory and wrongly cover
  // the new result.
  await openInApp(page, '/home/documents/document-info-status');
  // Not `startPassport`, which would load the page anew and clear the very state this test is
  // about.
  await scanPassport(page);
  await expect(page.getByLabel('Given name')).toHaveValue('Amara');
});

test('tells a student who lost the network that the passport was not read', async ({ page, signIn }) => {
  await signIn();
  // Leaves the request unanswered, so that only the app's own timeout can end the reading.
  await page.route('**/ai-extracted-data*', () => undefined);
  const reading = page.waitForRequest('**/ai-extracted-data*');
  await startPassport(page);
  await expect(page.locator('ion-tab-bar')).toBeHidden();
  // The timeout has to be running before the clock moves.
  await reading;
  // The page before is hidden when the transition has ended. The form learns of a return only if it had entered.
  await expect(page.locator('app-tabs ion-router-outlet > .ion-page:not(.ion-page-hidden)')).toHaveCount(1);
  await phone(page, 'goOffline');
  await expect(page).toHaveURL(/no-connection$/);
  // Lets the timeout expire while the offline page is open. The student must still find out on
  // returning, through the offer to add the details.
  await page.clock.fastForward(REQUEST_TIMEOUT_MS);
  await phone(page, 'goOnline');
  await button(page, 'Add details').click();
  await expect(page.getByLabel('Surname')).toBeVisible();
  await expect(page.locator('ion-tab-bar')).toBeVisible();
});

// The first way keeps the app's memory; the second loads the page anew, so the scan's result has
// to come from somewhere more lasting.
for (const [way, leave] of [
  ['has left its scan', (page: Page) => openInApp(page, '/home/events')],
  ['has restarted the app', (page: Page) => page.goto('/home/events')],
] as const)
  test(`still offers the details of a passport after the student ${way}`, async ({ page, signIn }) => {
    const openDetails = async () => {
      await openInApp(page, LIST);
      // Matches the start of the name, whatever status the list shows for the passport.
      await page.getByRole('button', { name: /^Passport/ }).click();
      await button(page, 'Confirm details').click();
      await page.clock.fastForward(10_000);
    };
    await signIn();
    await startPassport(page);
    await leave(page);
    await openDetails();
    await expect(page.getByLabel('Given name')).toHaveValue('Amara');

    // Typed values survive leaving the form as long as the scan is the same, and the untouched
    // given name keeps what was read.
    await page.getByLabel('Surname').fill('Okafor-Bello');
    await openInApp(page, '/home/events');
    await openDetails();
    await expect(page.getByLabel('Surname')).toHaveValue('Okafor-Bello');
    await expect(page.getByLabel('Given name')).toHaveValue('Amara');
  });

test('returns to the document when the app restarts before the details of a passport are sent', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent({ lastName: 'Okafor' }));
  await startPassport(page);
  await button(page, 'Confirm details').click();
  await expect(page.getByLabel('Add a note')).toBeVisible();
  // The reload comes after the form was confirmed but before the note was sent, so the details
  // have not reached the backend yet.
  await page.reload();
  await expect(page).toHaveURL(/document-info-status$/);
  // The scan need not be repeated: the document's page offers its details again.
  await expect(button(page, 'Confirm details')).toBeVisible();
});

test('keeps picked files and the note when a tab or a message takes the student away', async ({
  page,
  signIn,
}) => {
  await onAndroid(page);
  await signIn();
  await openFromList(page);
  await pick(page, 'Get started', 'Upload document', [pdf('a.pdf')]);
  await button(page, 'Next').click();
  await page.getByLabel('Add a note').fill('Both years');
  // Opening a message takes the student to an event in the middle of writing the note.
  await tell(page, 'click', push('event/', { event_id: 'E1' }));
  await expect(page).toHaveURL(/eventId=E1/);
  await pressBack(page);
  await expect(page.getByLabel('Add a note')).toHaveValue('Both years');

  await page.getByRole('tab', { name: 'Home' }).click();
  await openFromList(page);
  // With files already picked, "Get started" opens their preview directly instead of the popup
  // with the sources.
  await button(page, 'Get started').click();
  await expect(tiles(page)).toHaveCount(1);
  await button(page, 'Next').click();
  await expect(page.getByLabel('Add a note')).toHaveValue('Both years');
  await button(page, 'Confirm').click();
  await expect(page.getByText('Document uploaded!')).toBeVisible();
  expect(await storedFiles(page)).toHaveLength(1);
});

test('files that come from the phone after the student has left wait in their document', async ({
  page,
  signIn,
}) => {
  await signIn();
  await openFromList(page);
  await button(page, 'Get started').click();
  // `pick` answers the file dialog at once, so its steps are spelled out here to leave the page
  // while the dialog is still open.
  const dialog = page.waitForEvent('filechooser');
  await page.locator('ion-modal').getByRole('button', { name: 'Upload document' }).click();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page).toHaveURL('/home/discover');
  await (await dialog).setFiles([pdf('a.pdf')]);
  // The preview would open a moment later.
  await page.waitForTimeout(1000);
  // Nothing signals that a page did not open, which is why a fixed wait precedes this check.
  await expect(page).toHaveURL('/home/discover');
  await openFromList(page);
  await button(page, 'Get started').click();
  await expect(tiles(page)).toHaveCount(1);
});

// Covers both ways of leaving the success page, from each of the two lists that the student's flag
// selects.
for (const [samEnabledCountry, leave] of [
  ['Y', 'Done'],
  ['N', 'Done'],
  ['Y', 'Back'],
  ['N', 'Back'],
] as const)
  test(`does not return to sent files after ${leave}, with in-app application "${samEnabledCountry}"`, async ({
    page,
    signIn,
    backend,
  }) => {
    await onAndroid(page);
    await signIn(await backend.addStudent({ flags: { samEnabledCountry } }));
    await openFromList(page, samEnabledCountry === 'Y' ? LIST : LIST_IN_PROFILE);
    await pick(page, 'Get started', 'Upload document', [pdf('a.pdf')]);
    await confirm(page);
    await expect(page.getByText('Document uploaded!')).toBeVisible();
    // A double tap on "Done" must not go back two pages.
    if (leave === 'Done') await button(page, 'Done').dblclick();
    else await pressBack(page);
    await expect(button(page, 'Academic Transcript In review')).toBeVisible();
    // A single Back from the list has to reach the home page; any upload page left in the history
    // would show up here.
    await pressBack(page);
    await expect(page).toHaveURL('/home/discover');
  });

test.describe('An upload that ends while another page is open', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('is reported there by name', async ({ page, signIn }) => {
    await signIn();
    await openFromList(page);
    await pick(page, 'Get started', 'Upload document', [pdf('a.pdf')]);
    // The failure comes first, because its files stay picked and can be sent again in the second
    // round.
    for (const [status, message] of [
      [500, /^Academic Transcript was not uploaded/],
      [204, /^Academic Transcript was uploaded/],
    ] as const) {
      let respond = () => {};
      // The promise runs its callback at once, so `respond` is already set when the route is
      // registered.
      const hasLeft = new Promise<void>((resolve) => (respond = resolve));
      // Holds the storage's answer until the student is on the home page, then gives the status of
      // this round.
      await page.route('**/storage/documents', (route) => hasLeft.then(() => route.fulfill({ status })), {
        times: 1,
      });
      const upload = page.waitForRequest('**/storage/documents');
      await confirm(page);
      // Leaving before the request is under way would test a different situation.
      await upload;
      await page.getByRole('tab', { name: 'Home' }).click();
      await expect(page).toHaveURL('/home/discover');
      respond();
      await expect(page.getByText(message)).toBeVisible();
      await expect(page).toHaveURL('/home/discover');
      if (status === 204) break;
      // The files are still picked.
      await openFromList(page);
      await button(page, 'Get started').click();
    }
  });

  for (const [name, start] of [
    ['Academic Transcript', 'Confirm'],
    ['Passport', 'Start'],
  ] as const)
    test(`shows the progress of the ${name} again, and then updates the list`, async ({ page, signIn }) => {
      await signIn();
      // Replaces the helper of the same name within this test, as the document's name varies here.
      const openFromList = async () => {
        await openInApp(page, LIST);
        await button(page, `${name} Required`).click();
      };
      await openFromList();
      await pick(page, 'Get started', 'Upload document', [pdf('a.pdf')]);
      const upload = await hold(page, /storage\/documents/);
      await button(page, 'Next').click();
      await button(page, start).click();
      await upload.sent;
      await openInApp(page, '/home/discover');
      await openFromList();
      // While the upload runs, this button leads to its progress and not to a new pick.
      await button(page, 'Get started').click();
      await expect(page.getByRole('progressbar')).toBeVisible();
      await openInApp(page, LIST);
      await expect(button(page, `${name} Required`)).toBeVisible();
      await upload.release();
      // The list was opened before the upload ended and is not reopened, so it has to update
      // itself.
      await expect(button(page, `${name} In review`)).toBeVisible();
      expect(await storedFiles(page)).toHaveLength(1);
    });

  test('leaves the files of the next document alone', async ({ page, signIn }) => {
    await onAndroid(page);
    await signIn();
    await openFromList(page);
    await pick(page, 'Get started', 'Upload document', [pdf('a.pdf')]);
    const upload = await hold(page, /storage\/documents/);
    await confirm(page);
    await upload.sent;
    await page.getByRole('tab', { name: 'Home' }).click();
    await openInApp(page, LIST);
    await button(page, 'English Test Results Required').click();
    // The test has to be chosen first, as "Get started" is disabled until then.
    await choose(page, 'testtaken-select', 'Pearson');
    await pick(page, 'Get started', 'Upload document', [pdf('b.pdf')]);
    await button(page, 'Next').click();
    // Lets the transcript's upload end while the second document's note is open. Clearing the
    // picked files at that moment must not touch b.pdf.
    await upload.release();
    await expect(page.getByText(/^Academic Transcript was uploaded/)).toBeVisible();
    await pressBack(page);
    await expect(page).toHaveURL(/document-preview/);
    await expect(tiles(page)).toHaveCount(1);
  });
});

test.describe('In New York', () => {
  test.use({ timezoneId: 'America/New_York' });

  // 02:30 UTC on 1 March is 21:30 on 28 February in New York, so the date has to be converted to
  // local time before it is shown.
  test('an upload in the evening has the date of that day', async ({ page, signIn }) => {
    await signIn();
    await openDocument(page, {
      ...TRANSCRIPT,
      uploadedBy: 'Student',
      documentUploadedOn: '2026-03-01T02:30:00Z',
    });
    await expect(page.getByText('28/02/2026')).toBeVisible();
  });
});

test('leads from the list to the feedback, and shows an upload as in review', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent({ flags: { samEnabledCountry: 'N' } }));
  await page.goto('/home/profile?tabToLoad=documents');
  await page.getByRole('button', { name: 'Passport Required' }).click();
  // The list calls a rejected passport "Required"; the reason for the rejection appears on the
  // document's own page.
  await expect(page.locator('#dmsFirstScreen-Rejected')).toHaveText('Blurred');
  await checkScreen(page, 'a rejected document');
  await expect(page.getByText('Please scan again.')).toBeVisible();
  await button(page, 'Close').click();

  await page.getByRole('button', { name: 'English Test Results Required' }).click();
  await expect(button(page, 'Get started')).toBeDisabled();
  await page.locator('#testtaken-select ion-select').click();
  await expect(page.getByRole('radio').first()).toBeFocused();
  await checkScreen(page, 'the choices of a select');
  await page.getByRole('radio', { name: 'Pearson' }).click();
  await pick(page, 'Get started', 'Upload document', [pdf('result.pdf')]);
  await confirm(page);
  await expect(button(page, 'Done')).toBeVisible();
  // Taken before "Done", so the measured time includes the app's wait before the list shows the
  // new status.
  const uploadedAt = Date.now();
  await button(page, 'Done').click();
  await expect(page.getByRole('button', { name: 'English Test Results In review' })).toBeVisible();
  // Earlier, the real backend still lists the document as missing.
  expect(Date.now() - uploadedAt).toBeGreaterThanOrEqual(LISTED_AFTER_MS);
  await checkScreen(page, 'the list of documents');
  await expect(page.getByText('Old record')).toHaveCount(0);
  // The chosen test is sent as the document's type, in place of the general name from the list.
  expect(await backend.requests('document/document-upload')).toMatchObject([
    { body: { documentUploadDetails: { documents: [{ documentType: 'Pearson' }] } } },
  ]);
});

test('returns to the application’s documents step, which shows the upload once it could load', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn();
  await page.goto('/home/my-apply/apply-document-status?navToDoc=documents');
  await page.getByRole('button', { name: 'Degree certificate Verified' }).click();
  await expect(page.getByText('degree.pdf')).toBeVisible();
  await button(page, 'Close').click();

  await page.getByRole('button', { name: 'Academic Transcript Required' }).click();
  await pick(page, 'Get started', 'Upload document', [pdf('years.pdf')]);
  await confirm(page);
  // Set after the upload and before "Done", so the empty answer hits the reload of the list.
  await backend.stub({ path: 'get-component-data', inBody: 'app-module-documents', body: {} });
  await button(page, 'Done').click();
  await expect(page).toHaveURL(/apply-document-status/);
  // The longer timeout leaves room for the app's wait before it loads the list.
  await expect(page.getByText('This didn’t load')).toBeVisible({ timeout: 20_000 });
  // Showing the old status would invite the student to upload the same document again.
  await expect(page.getByRole('button', { name: 'Academic Transcript Required' })).toHaveCount(0);
  await button(page, 'Try again').click();
  await page.getByRole('button', { name: 'Academic Transcript In review' }).click();
  await expect(page.locator('#dmsFirstScreen-displayStatus')).toHaveText('In review');
});

test('allows no consent to terms whose text is missing', async ({ page, signIn, backend }) => {
  await signIn();
  await backend.stub({ path: 'document-upload-terms-policy', body: {} });
  await page.goto('/document-upLoad-terms-conditions');
  // Waits until the terms were requested; before that, a disabled button would say nothing about
  // the missing text.
  await expect.poll(() => backend.requests('document-upload-terms-policy')).toHaveLength(1);
  await expect(button(page, 'I agree to terms')).toBeDisabled();
});

test('saves a consent once after a double tap', async ({ page, signIn, backend }) => {
  await signIn();
  await button(page, 'My documents').click();
  await button(page, 'I agree to terms').dblclick();
  // Waiting for the list gives a second request from the double tap time to arrive before the
  // count.
  await expect(button(page, 'Academic Transcript Required')).toBeVisible();
  expect(await backend.requests('update-document-upload-policy-version')).toHaveLength(1);
});
