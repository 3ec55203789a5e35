/*
 * Makes the app's data requests fail, lets them through again and expects the content to appear,
 * either after a tap on "Try again" or by itself once the network is back. Failures come from
 * `page.route`, which aborts requests in the browser, or from `backend.spoil`, which acts in the
 * local backend. Whichever is used has to be lifted, by `unrouteAll` or `clearStubs`, before the
 * retry that should succeed. The tests of a lost network steer `window.device` as well, and one
 * group checks the reverse: content that has loaded survives a short loss without new requests.
 */
import type { Route } from '@playwright/test';
import { COURSE_URL, scrollTo } from './content-steps';
import { expect, test } from './fixture';
import { PageHealth } from './page-health';
import { studentFor } from './questionnaire';
import { button, loseNetwork } from './steps';

// The `page` fixture fails a test on console errors that match none of these patterns, and
// Chromium logs this one for an aborted request.
test.use({ expectedErrors: [/Failed to load resource: net::ERR_/] });

for (const [name, url, content] of [
  ['the Courses tab', '/home/course-list', 'app-course-card'],
  ['the shortlist', '/home/course-list/short-list', 'text=No shortlisted courses'],
  ['the omni search', '/home/omni-search/search-results/S5/Law/courses', 'app-course-card'],
  ['the subject search', '/home/search-results/S5/Law', 'app-course-card'],
  ['the grid of subjects', '/home/search', 'app-subject-tiles h3'],
  ['the article search', '/home/article-search-result/Money', 'app-article-card'],
  ['a course page', COURSE_URL, 'app-course-facts'],
  ['an article', '/home/article-detail/G1', 'h1#title'],
] as const) {
  test(`${name} says that it did not load, and loads on "Try again"`, async ({ page, signIn }) => {
    await signIn();
    await page.route(/get-component-data/, (route) => route.abort());
    await page.goto(url);
    const failures = page.getByText('This didn’t load').filter({ visible: true });
    await expect(failures.first()).toBeVisible();
    // A failed load must not pass for an empty result. This comes after the failure is visible,
    // since a count of zero would also hold on a page that has rendered nothing yet.
    await expect(page.getByText(/No courses found|No shortlisted|couldn.t find/)).toHaveCount(0);
    // What fails after the tap would need another one.
    await expect(page.locator('html.uvo-requesting')).toHaveCount(0);

    await page.unrouteAll();
    // One tap repeats all that has failed on the page.
    await button(page, 'Try again').first().click();
    await expect(page.locator(content).first()).toBeVisible();
    // The locator is evaluated afresh here, so it covers the whole page although only the first
    // button was tapped.
    await expect(failures).toHaveCount(0);
  });
}

for (const [url, content] of [
  ['/home/my-journey', 'uvo-stages'],
  ['/enquire-form', '#enquire-continueBtn'],
  ['/home/zipway', 'text=Welcome to Tivrel'],
  ['/home/forget-me', 'text=Attention!'],
  ['/on-boarding', '.slide'],
  ['/brovane?cf_content_type_id=I104', 'text=Save my place'],
  ['/home/inbox-detail?oipId=A1&oipStatus=OIP_ISSUED', 'article'],
  ['/home/dms-inbox-detail', 'article'],
  ['/home/my-apply/apply-fill-in-application-form', 'app-progress-ring'],
  ['/home/my-apply/apply-fill-in-app/personal-info?sectionId=1&sectionName=Personal%20Details', 'form'],
  [
    '/home/my-apply/apply-fill-in-app-multiple-history?sectionId=4&groupId=4000',
    '#samsfillIn-addEducationBtn',
  ],
  ['/home/my-apply/apply-document-status', '#dms-docName0'],
  ['/home/nba-form?courseId=C1001', 'app-get-intake h2'],
  ['/document-upLoad-terms-conditions', 'app-backend-text p'],
] as const) {
  test(`${url} loads on "Try again"`, async ({ page, backend, signIn }) => {
    await signIn(await backend.addStudent(studentFor('Postgraduate')));
    // Comes after the sign-in, which needs working responses. The spared operation goes on
    // answering while the others are aborted.
    await backend.spoil({ name: 'aborted', spared: ['functional-user-attributes'] });
    await page.goto(url);
    await expect(button(page, 'Try again')).toBeVisible();

    // Ends the spoiling too, so the retry reaches a working backend.
    await backend.clearStubs();
    await button(page, 'Try again').click();
    await expect(page.locator(content).first()).toBeVisible();
    await expect(page.getByText('This didn’t load')).toHaveCount(0);
  });
}

for (const [url, more, widget, item] of [
  [
    '/home/omni-search/search-results/S1/Computer%20Science/courses',
    'SEE MORE',
    'app-omni-course-list',
    'app-course-card',
  ],
  ['/home/subject-article/SGS1', 'Show more', 'app-courses', 'app-course-card'],
  ['/home/subject-article/SGS1', 'SEE MORE', 'app-subject-l2-subjects', 'h3'],
  [
    '/home/scholarship/scholarship-details?scholarshipId=SCHI101',
    'View all',
    'app-scholarship-details',
    '#schlorshipDetail-course0 h3',
  ],
] as const)
  test(`"${more}" in ${widget} says that it has failed`, async ({ page, signIn }) => {
    await signIn();
    await page.goto(url);
    const list = page.locator(widget);
    // "View all" is there before the list.
    await scrollTo(page, widget, list.locator(item).first());
    // Set only once the first items are in view, so that the failure hits the request for more
    // items and not the first load of the list.
    await page.route(/get-component-data/, (route) => route.abort());
    await button(list, more).click();
    await expect(button(list, 'Try again')).toBeVisible();

    await page.unrouteAll();
    // Registered before the tap so that a quick response can't be missed. The count below waits
    // for it, because the button could also be gone merely while the request is under way.
    const further = page.waitForResponse(/get-component-data/);
    await button(list, 'Try again').click();
    await further;
    await expect(button(list, 'Try again')).toHaveCount(0);
  });

for (const [name, url, samEnabledCountry, actions] of [
  ['a course with in-app application', COURSE_URL, 'Y', 'ion-footer ion-button'],
  ['a course without it', COURSE_URL, 'N', 'ion-footer ion-button'],
  ['an institution', '/home/institution/I101', 'Y', 'app-header-cta ion-button'],
] as const)
  test(`the actions of ${name} load on "Try again"`, async ({ page, backend, signIn }) => {
    await signIn(await backend.addStudent({ ...studentFor('Postgraduate'), flags: { samEnabledCountry } }));
    // Fails only the requests whose body contains `cta"`; the rest of the page loads as usual. A
    // request without a body gives undefined here and goes through.
    await page.route(/get-component-data/, (route) =>
      route.request().postData()?.includes('cta"') ? route.abort() : route.continue(),
    );
    await page.goto(url);
    await expect(button(page.locator('ion-footer'), 'Try again')).toBeVisible();

    await page.unrouteAll();
    await button(page.locator('ion-footer'), 'Try again').click();
    await expect(page.locator(actions).first()).toBeVisible();
    await expect(page.getByText('This didn’t load')).toHaveCount(0);
  });

test('a conversation loads on "Try again"', async ({ page, backend, signIn }) => {
  const { email } = await signIn();
  // Written before the page opens, as the id of the conversation is part of its URL.
  const dialogId = await backend.ambassadorWrites(email, 'A1', ['Ask me anything.']);
  await backend.spoil({ name: 'aborted' });
  await page.goto(`/p2p-chat/chat-screen/${dialogId}/false`);
  await expect(button(page, 'Try again')).toBeVisible();

  await backend.clearStubs();
  await button(page, 'Try again').click();
  await expect(page.getByText('Ask me anything.')).toBeVisible();
});

test('the scholarships load when the network is back', async ({ page, backend, signIn }) => {
  await signIn();
  await backend.spoil({ name: 'aborted' });
  await page.goto('/home/scholarship');
  await expect(button(page, 'Try again')).toBeVisible();

  // The failure is on screen before the network goes. The backend recovers while the offline page
  // is showing, so the tiles must load on the return alone, without a tap.
  await page.evaluate('window.device.goOffline()');
  await expect(page).toHaveURL(/no-connection$/);
  await backend.clearStubs();
  await page.evaluate('window.device.goOnline()');
  await expect(page.locator('uvo-scholarship-tile h3').first()).toBeVisible();
});

for (const [name, url, request, widget, content] of [
  ['course lists', '/home/institution/I101', 'dynamic-course-component', 'app-courses', 'app-course-card'],
  ['heading', '/home/zesora-rewards?type=uvo-reward', '"title"', 'app-kestrin-zesora-header', 'h1'],
] as const)
  test(`the ${name} of ${url} load when the network is back`, async ({ page, signIn }) => {
    await signIn();
    // All these requests share one URL, so the body decides: only those containing `request` fail,
    // which leaves the rest of the page to load normally.
    await page.route(/get-component-data/, (route) =>
      route.request().postData()?.includes(request) ? route.abort() : route.continue(),
    );
    await page.goto(url);
    await scrollTo(page, widget, button(page.locator(widget), 'Try again'));

    await page.evaluate('window.device.goOffline()');
    await expect(page).toHaveURL(/no-connection$/);
    // Lifted before the network returns, or the automatic retry would be aborted as well.
    await page.unrouteAll();
    await page.evaluate('window.device.goOnline()');
    await scrollTo(page, widget, page.locator(`${widget} ${content}`).first());
  });

test('what has failed loads by itself after a lost network, once for each return to its page', async ({
  page,
  signIn,
}) => {
  await signIn();
  let sent = 0;
  // Counts the requests and aborts them too, so the content stays failed and each automatic retry
  // shows up in `sent`.
  await page.route(/get-component-data/, (route) => {
    sent++;
    return route.abort();
  });
  await page.goto('/home/omni-search/search-results/S5/Law/courses');
  await expect(button(page, 'Try again')).toBeVisible();
  // Drops the requests of the first load, leaving only those that the return of the network
  // causes.
  sent = 0;
  await loseNetwork(page);
  await expect.poll(() => sent).toBe(1);
  // The poll passes as soon as the count reaches 1; the pause gives a surplus second retry time to
  // show up.
  await page.waitForTimeout(1000);
  expect(sent).toBe(1);

  await page.evaluate("window.device.open('/forget-me')");
  await expect(page).toHaveURL(/forget-me$/);
  // The failed search now lies behind another page, so this loss must send nothing: `sent` stays
  // at 1. The retry is due only on going back, and the route is removed first so that it succeeds.
  await loseNetwork(page);
  expect(sent).toBe(1);
  await page.unrouteAll();
  await page.goBack();
  await expect(page.locator('app-course-card').first()).toBeVisible();
});

for (const [url, content] of [
  ['/home/my-journey', 'uvo-stages'],
  ['/home/search-results/S5/Law', 'app-course-card'],
  ['/home/scholarship/scholarship-details?scholarshipId=SCHI101', '#schlorshipDetail-course0 h3'],
] as const)
  test(`${url} is as it was after a short loss of network`, async ({ page, backend, signIn }) => {
    await signIn(await backend.addStudent(studentFor('Postgraduate')));
    const health = new PageHealth(page, /./);
    await page.goto(url);
    await expect(page.locator(content).first()).toBeVisible();
    // Some widgets ask a moment later.
    await health.settled();
    // Taken after the page has settled, since a late first request would otherwise look like a
    // repeat. With 7 requests logged here, there must still be 7 after the loss and the pause.
    const before = await backend.requests('get-component-data');
    await loseNetwork(page);
    await page.waitForTimeout(1000);
    await expect(page.locator(content).first()).toBeVisible();
    expect(await backend.requests('get-component-data')).toHaveLength(before.length);
  });

test('what fails under the offline page loads when that has closed', async ({ page, signIn }) => {
  await signIn();
  const requests: Route[] = [];
  // Holds the requests open: a route that is neither continued nor aborted leaves its request
  // pending. `void` drops the number that `push` returns.
  await page.route(/get-component-data/, (route) => void requests.push(route));
  await page.goto('/home/omni-search/search-results/S5/Law/courses');
  await expect.poll(() => requests.length).toBeGreaterThan(0);
  await page.evaluate('window.device.goOffline()');
  await expect(page).toHaveURL(/no-connection$/);
  // Aborted only now, with the offline page on top, so the failure reaches a page that is out of
  // view. Removing the route afterwards lets the requests sent on the return go through.
  for (const request of requests) await request.abort();
  await page.unrouteAll();
  await page.evaluate('window.device.goOnline()');
  await expect(page.locator('app-course-card').first()).toBeVisible();
});
