/*
 * Drives the progress tracker in a browser and compares what it shows with the requests that the
 * local backend received. A test typically creates a student whose application statuses decide the
 * opening stage, signs in, and enters through the Progress tab. Some enter by a URL, a push
 * message or the Apply tab instead. The tracker asks for content when it is entered and when a
 * stage is first opened, so statuses and stubs have to be in place before that step. Counting
 * requests per module then tells a fresh load from content that was kept.
 */
import type { Page } from '@playwright/test';
import type { StatusName } from '../local-backend/tracker/statuses';
import type { MicroComponentRequest } from '../src/wire/component-data';
import { type Backend, expect, test } from './fixture';
import { onAndroid } from './on-android';
import { checkScreen } from './page-checks';

const CONTENT = 'get-component-data';

/**
 * Without statuses the student has no application, and the tracker opens at "Find the right
 * course". Statuses are awaited one by one, so they reach the backend in the order of the object's
 * keys.
 */
async function studentWith(backend: Backend, statusByCourse: Record<string, StatusName> = {}) {
  const student = await backend.addStudent({ flags: { samEnabledCountry: 'N' } });
  for (const [courseId, status] of Object.entries(statusByCourse))
    await backend.recordStatus(student.email, courseId, status);
  return student;
}

/**
 * Locators look their element up at each use, so these still work after the tracker has been left
 * and entered again.
 */
const tracker = (page: Page) => page.locator('app-progress-tracker');
const stages = (page: Page) => tracker(page).locator('uvo-stages');
const stage = (page: Page, name: string) => stages(page).getByRole('tab', { name });
const current = (page: Page) => stages(page).getByRole('tab', { selected: true });
const openTab = (page: Page, name: string) => page.locator('ion-tab-button', { hasText: name }).click();

/**
 * Leaves the tracker and comes back, which makes it load anew. Waiting until it is hidden ensures
 * that it was really left: otherwise the checks that follow could pass on the old content.
 */
async function enterAgain(page: Page): Promise<void> {
  await openTab(page, 'Shortlists');
  await expect(tracker(page)).toBeHidden();
  await openTab(page, 'Progress');
}

/**
 * Joining the names matches only requests for this one module: a request for modules a and b gives
 * "a,b", which equals neither "a" nor "b".
 */
async function requestsFor(backend: Backend, module: string): Promise<MicroComponentRequest[]> {
  const bodies = (await backend.requests(CONTENT)).map(({ body }) => body as MicroComponentRequest);
  return bodies.filter(({ module_name }) => module_name.join() === module);
}

test('opens stage after stage as an application moves on', async ({ page, backend, signIn }) => {
  const { email } = await signIn(await studentWith(backend));
  await openTab(page, 'Progress');
  await expect(current(page)).toContainText('Find the right course');
  await expect(stages(page).getByRole('tab', { disabled: true })).toHaveCount(4);
  // The arrow belongs to the way in from the Apply tab, which the test of the in-app application
  // covers.
  await expect(page.locator('#progressTracker-backButton')).toHaveCount(0);

  // Each row moves the same course on and gives the status, the stage that opens, the number of
  // stages still locked and a text of that stage. "preparing" leaves 4 locked, as many as without
  // an application, so the first two stages don't depend on one.
  for (const [status, name, locked, content] of [
    ['preparing', 'Prepare your applications', 4, 'In Preparation'],
    ['infoPending', 'Track your applications', 3, 'Info Pending'],
    ['rejected', 'Your decision', 2, 'Rejected by Institution'],
    ['accepted', 'Before you start', 1, 'Your destination: United Kingdom'],
    ['finalised', 'While you’re studying', 0, 'Your first week in a new country'],
  ] as const) {
    await backend.recordStatus(email, 'C1001', status);
    await enterAgain(page);
    await expect(current(page)).toContainText(name);
    await expect(stages(page).getByRole('tab', { disabled: true })).toHaveCount(locked);
    await expect(tracker(page).getByText(content, { exact: true })).toBeVisible();
  }
});

test('loads a stage once, reports it, and opens its course and articles', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn(await studentWith(backend, { C1001: 'accepted', C1012: 'offered' }));
  // The accepted course alone would open "Before you start". Naming C1012 in the URL opens the
  // stage of that course, which only has an offer.
  await page.goto('/home/my-journey?courseId=C1012');
  await expect(current(page)).toContainText('Your decision');
  const offer = tracker(page).locator('article', { hasText: 'Offer Received' });
  await expect(offer).toBeVisible();
  await expect
    .poll(async () => JSON.stringify(await backend.requests('click-stream-event')))
    .toContain('"courseApplicationStage":"Z07"');
  // Has to come before the click below, which opens this stage for the first time and so requests
  // it.
  expect(await requestsFor(backend, 'app-module-before-you-start')).toEqual([]);

  await stage(page, 'Before you start').click();
  await expect(offer).toBeHidden();
  await stage(page, 'Your decision').click();
  await expect(offer).toBeVisible();
  // Still one request after leaving the stage and returning: switching stages shows the loaded
  // content again.
  expect(await requestsFor(backend, 'app-module-your-decision')).toHaveLength(1);

  await offer.click();
  await expect(page).toHaveURL(/\/home\/course\/C1012\/O1012\?.*previousPage=progressTracker/);
  // The URL changes before the page transition ends, so going back waits until the tracker is
  // hidden.
  await expect(tracker(page)).toBeHidden();
  await page.goBack();
  // Coming back to the page, unlike switching stages, loads the stage a second time. Waiting for
  // that request keeps the next click from falling before the reload.
  await expect.poll(() => requestsFor(backend, 'app-module-your-decision')).toHaveLength(2);
  await stage(page, 'Before you start').click();
  await tracker(page).getByRole('button', { name: 'Opening a bank account in the UK' }).click();
  await expect(page).toHaveURL(/\/home\/article-detail\/G9$/);
});

test('keeps a dismissed prompt away, and starts an enquiry from a prompt', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn(await studentWith(backend));
  await openTab(page, 'Progress');
  await page.getByRole('link', { name: 'contact your counsellor' }).click();
  await expect(page).toHaveURL('/enquire-form?pageType=progress_tracker');
  await expect(tracker(page)).toBeHidden();
  await page.goBack();
  // The first request came from opening the tab, the second from returning from the form. "Got it"
  // is pressed only after the second has been sent.
  await expect.poll(() => requestsFor(backend, 'app-module-find-the-right-course')).toHaveLength(2);
  await tracker(page).getByRole('button', { name: 'Got it' }).click();

  await enterAgain(page);
  // A prompt that hasn't been rendered yet also counts as hidden. The courses of the same stage
  // are awaited first, so that the next check means something.
  await expect(tracker(page).locator('app-courses')).toBeAttached();
  await expect(tracker(page).locator('app-prompt')).toBeHidden();
  await stage(page, 'Prepare your applications').click();
  await tracker(page).getByRole('button', { name: 'Get started' }).click();
  await expect(page).toHaveURL('/enquire-form?pageType=prepareYourApplicationProgressTracker');
});

test('a double tap on "YES" removes a liked course for good', async ({ page, backend, signIn }) => {
  await signIn(await studentWith(backend));
  await openTab(page, 'Courses');
  const heart = page.locator('app-course-card uvo-heart-button button').first();
  await heart.click();
  // The like must have reached the backend before the tracker opens and asks for the liked
  // courses.
  await expect.poll(() => backend.requests('user/shortlist')).toHaveLength(1);
  await openTab(page, 'Progress');
  const liked = tracker(page).locator('app-courses');
  await liked.locator('uvo-heart-button button').click();
  await liked.getByRole('button', { name: 'Yes' }).dblclick();
  await expect(liked).toContainText('You haven’t liked any courses yet.');
  // One request for the like and one for the removal.
  await expect.poll(() => backend.requests('user/shortlist')).toHaveLength(2);
  await expect(liked.locator('app-course-card')).toHaveCount(0);
});

test('hides a widget without content, and runs no script of an article', async ({
  page,
  backend,
  signIn,
}) => {
  // "submitted" opens a later stage, so "Prepare your applications" is not loaded until it is
  // clicked, after the stub is set.
  await signIn(await studentWith(backend, { C1001: 'submitted' }));
  await openTab(page, 'Progress');
  await expect(tracker(page).getByText('Application Submitted')).toBeVisible();

  // The image's data is empty, so loading it fails and would run the handler if that attribute
  // survived. The bold tag should survive, and the null teaser must not appear as the word "null".
  const title = '<b>Bold</b><img src="data:," onerror="document.title = \'ran\'">';
  const content = { 'content-item': { contentItem: [{ title, teaser: null }] } };
  // Answers only requests whose body names this module. The answer holds nothing but an article,
  // which leaves the preparation widget without content.
  await backend.stub({
    path: CONTENT,
    inBody: 'app-module-prepare-your-application',
    times: 2,
    body: { result: { 'app-module-prepare-your-application': content } },
  });
  await stage(page, 'Prepare your applications').click();
  await expect(tracker(page).locator('app-stage-article b')).toHaveText('Bold');
  await expect(tracker(page).locator('[onerror]')).toHaveCount(0);
  await expect(tracker(page).locator('app-application-preparation')).toBeHidden();
  await expect(tracker(page)).not.toContainText(/null|undefined/);
});

// The group confines the expected error to this test, since test.use applies to the whole block or
// file around it.
test.describe(() => {
  test.use({ expectedErrors: [/500/] });

  test('loads on the next entry after a failure', async ({ page, backend, signIn }) => {
    await signIn(await studentWith(backend));
    // The high count keeps the failure going, even if the app asks repeatedly, until the stubs are
    // cleared.
    await backend.stub({ path: CONTENT, status: 500, times: 99 });
    await openTab(page, 'Progress');
    await expect(tracker(page).getByText('This didn’t load')).toBeVisible();
    await backend.clearStubs();
    await enterAgain(page);
    await expect(current(page)).toContainText('Find the right course');
  });
});

test.describe(() => {
  test.use({ expectedErrors: [/net::ERR_FAILED/] });

  test('says that applications didn’t load, and asks again when their stage is opened again', async ({
    page,
    backend,
    signIn,
  }) => {
    await signIn(await studentWith(backend, { C1001: 'infoPending' }));
    // Aborts the request for the list of applications, but lets one that also names the header
    // through. The tracker itself therefore opens, and only the list fails.
    await page.route(new RegExp(CONTENT), (route, request) =>
      request.postData()?.includes('applications-component') &&
      !request.postData()?.includes('app-module-header')
        ? route.abort()
        : route.fallback(),
    );
    await openTab(page, 'Progress');
    const list = tracker(page).locator('app-applications');
    await expect(list).toContainText('This didn’t load');
    await page.unrouteAll();
    // The stage has to be left and opened again, as that is what repeats the failed request.
    await stage(page, 'Prepare your applications').click();
    await stage(page, 'Track your applications').click();
    await expect(list).toContainText('Info Pending');
  });
});

test('offers to tell a friend about the first offer, once', async ({ page, backend, signIn }) => {
  // Counts over all calls recorded so far, so a second share would raise the number to 2.
  const shares = () =>
    page.evaluate(() => {
      const { calls } = (window as unknown as { device: { calls: unknown[][] } }).device;
      return calls.filter(([, operation]) => operation === 'share').length;
    });
  await onAndroid(page);
  await signIn(await studentWith(backend, { C1001: 'offered' }));
  await openTab(page, 'Progress');
  await expect.poll(shares).toBe(1);
  await enterAgain(page);
  // Waits for the second load. Without it, the count of 1 could be read before the tracker had a
  // chance to share again.
  await expect.poll(() => requestsFor(backend, 'app-module-your-decision')).toHaveLength(2);
  expect(await shares()).toBe(1);
});

test('tags the student for push messages, and reports an entry from one', async ({
  page,
  backend,
  signIn,
}) => {
  const calls = () =>
    page.evaluate(() => JSON.stringify((window as unknown as { device: { calls: unknown[] } }).device.calls));
  await onAndroid(page);
  await signIn(await studentWith(backend, { C1001: 'accepted' }));
  // Calls the page's own handler with a tapped message. No tab is pressed, so the message's URL
  // alone must lead to the tracker.
  await page.evaluate(() =>
    (window as unknown as { onMessageResponse(event: unknown): void }).onMessageResponse({
      response: { type: 'click' },
      message: { url: 'pathora://app.uvo.example/my-journey/', data: {} },
    }),
  );
  await expect(current(page)).toContainText('Before you start');
  // Excluding closing braces keeps the match within the parameters of one event, so the action
  // can't come from a later one.
  await expect.poll(calls).toMatch(/"before_you_start","params":\{[^}]*"Action":"app_notification"/);
  expect(await calls()).toContain('"user.hasApplication","yes"');
  expect(await calls()).toContain('"destination_country","United Kingdom"');
});

test('is the last step of the in-app application, with a back arrow', async ({ page, backend, signIn }) => {
  const { email } = await signIn();
  await backend.recordStatus(email, 'C1001', 'submitted');
  await page.evaluate(() => localStorage.setItem('isApplyPopup', 'true'));
  await openTab(page, 'Apply');
  await page.getByRole('button', { name: /Track your application/ }).click();
  await expect(current(page)).toContainText('Track your applications');
  await expect(tracker(page).getByText('Application Submitted')).toBeVisible();
  await page.locator('#progressTracker-backButton').click();
  await expect(page).toHaveURL(/my-apply$/);
});

// The walk through all pages sees only the first stage.
test('passes the screen checks in the later stages', async ({ page, backend, signIn }) => {
  // "finalised" unlocks all the stages, so each tab below can be clicked, and "infoPending" gives
  // the tracking stage an application to list.
  await signIn(await studentWith(backend, { C1001: 'finalised', C1012: 'offered', C1045: 'infoPending' }));
  await openTab(page, 'Progress');
  for (const name of ['While you’re studying', 'Before you start', 'Track your applications']) {
    await stage(page, name).click();
    // An open tile shows that the stage has its content, so the checks don't run on a page that is
    // still loading.
    await expect(tracker(page).getByRole('tabpanel').locator('.uvo-tile-open').first()).toBeVisible();
    await checkScreen(page, name);
  }
});
