/*
 * Drives the course page in a real browser and checks what the student sees, what the app keeps in
 * localStorage and what it sends to the backend. Each test signs in, in some cases as a student
 * created with particular flags, and opens a course by its address. Stubs and holds are set up
 * just before the step whose request they are meant to change. Events reach the backend some time
 * after the tap that causes them, so they are mostly polled for.
 */
import type { Page } from '@playwright/test';
import {
  clickStream,
  COURSE_TITLE,
  COURSE_URL,
  footerButton,
  heading,
  scrollTo,
  widgetRequests,
} from './content-steps';
import { expect, fillSignIn, test } from './fixture';
import { hold } from './hold';
import { noteShifts, shiftsOf } from './layout-shifts';
import { button } from './steps';

/**
 * The phone's side of the window, as far as these tests use it. Each entry of `calls` is one call
 * with its name first.
 */
interface PhoneWindow {
  device: { calls: unknown[][]; openLink(url: string): void };
}

/**
 * With this flag the footer of course C1001 has only the offer check, and "Apply with Uvo" on
 * C1002 leads to the enquiry form without the explanation.
 */
const WITHOUT_APPLY = { flags: { samEnabledCountry: 'N' } } as const;
/**
 * Exact, because getByRole otherwise accepts any name that contains the text, in upper or lower
 * case.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
/**
 * Null means that the key is absent, which several tests rely on to tell a removed entry from an
 * empty one.
 */
const stored = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key);

/**
 * Ends only when the popup with the choices has left the document, so that it can't cover what the
 * test touches next.
 */
async function choose(page: Page, field: string, choice: string): Promise<void> {
  await page.locator(`${field} ion-select`).click();
  await page.getByRole('radio', { name: choice }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

test('shows a course with all of its tabs, and asks no other host', async ({ page, signIn, baseURL }) => {
  // Filled from before the sign-in until the last step, so the whole visit counts. Addresses such
  // as data: and blob: don't start with http and are left out.
  const origins = new Set<string>();
  page.on(
    'request',
    (request) => request.url().startsWith('http') && origins.add(new URL(request.url()).origin),
  );
  await signIn();
  await page.goto(COURSE_URL);
  await expect(heading(page)).toHaveText(COURSE_TITLE);

  await button(page, 'GBP 17,600').click();
  await expect(tab(page, 'Costs')).toHaveAttribute('aria-selected', 'true');
  await choose(page, 'app-costs', 'US dollar (USD)');
  await expect(page.locator('#cost-currency')).toHaveText('USD 22,278');

  await tab(page, 'Locations').click();
  const map = page.locator('#location-img');
  // An image that has not loaded has a naturalWidth of 0, so this waits for the picture itself and
  // not just for its element.
  await expect(map).toHaveJSProperty('naturalWidth', 640);
  // The tap is repeated with the check, since waiting longer would not help if a tap came before
  // the page could react to it.
  await expect(async () => {
    await page.locator('#location-adress1').click({ position: { x: 10, y: 20 } });
    await expect(map).toHaveAttribute('alt', /Riverside/, { timeout: 1000 });
  }).toPass();

  await scrollTo(page, 'app-content-hub', button(page, 'Read more'));
  // getByRole passes over hidden elements, so this holds whether the folded text is hidden or not
  // there at all.
  await expect(page.getByRole('link', { name: 'Read the course handbook' })).toHaveCount(0);
  await button(page, 'Read more').click();
  await expect(page.getByRole('cell', { name: 'Coursework' })).toBeVisible();
  await tab(page, 'Facilities').click();
  await expect(page.getByRole('img', { name: 'The campus in Northmere' })).toBeVisible();

  // From here the sections are visited from top to bottom, because each one fills only when it
  // comes into view.
  await scrollTo(page, 'app-gallery', tab(page, 'Questions answered'));
  await scrollTo(page, 'app-courses', tab(page, 'Similar courses'));
  await scrollTo(page, 'app-article-list', tab(page, 'Ask UVO'));
  await expect(page.locator('app-article-card')).toHaveCount(3);
  await button(page.locator('app-article-list'), 'Show more').click();
  await expect(page.locator('app-article-card')).toHaveCount(6);

  await button(page, 'Back to the top').click();
  await expect(heading(page)).toBeInViewport();
  // The list has to be exactly this one origin, so a single request to another host fails the
  // test.
  expect([...origins]).toEqual([baseURL]);
});

test('loads the sections below the fold on sight, and moves little until all are filled', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn();
  await noteShifts(page);
  // Set before the navigation, so that the first requests of the page already get slow answers.
  await backend.stub({ path: 'get-component-data', delay: 200, times: 50 });
  await page.goto(COURSE_URL);
  await expect(footerButton(page, 'Apply with Uvo')).toBeVisible();
  // The last section is in the document by now. Without this wait, the empty lists below could
  // just mean that the page was not built yet.
  await expect(page.locator('app-institution-list')).toBeAttached();
  for (const module of ['content-hub', 'gallery', 'article', 'institutions'])
    expect(await widgetRequests(backend, `app-module-${module}`), module).toEqual([]);

  for (const widget of [
    'criteria',
    'content-hub',
    'gallery',
    'courses',
    'article-list',
    'institution-list',
  ]) {
    const section = page.locator(`app-${widget}`);
    // As when the student scrolls: the section comes in at the lower edge.
    await section.evaluate((element) => {
      // Puts the top of the section 150 px above the lower edge. In a scroller 700 px high at the
      // top of the window, a section at 2000 px is scrolled by 2000 - 700 + 150 = 1450 px and ends
      // up at 550 px.
      const area = element.closest('ion-content')?.shadowRoot?.querySelector('.inner-scroll');
      area?.scrollBy(0, element.getBoundingClientRect().top - area.clientHeight + 150);
    });
    // A section that has not been built has no placeholders either, so a tab must exist before
    // their absence means anything.
    await expect(section.getByRole('tab').first()).toBeAttached();
    await expect(section.locator('.uvo-bone:visible')).toHaveCount(0);
  }

  // `what` becomes the message of a failure, next to the total.
  const { total, what } = await shiftsOf(page);
  expect(total, what).toBeLessThan(0.1);
});

test('plays the gallery and reports the videos that were watched', async ({ page, signIn, backend }) => {
  await signIn();
  await page.goto(COURSE_URL);
  await button(page, /Open the gallery/).click();
  // Tapped again until the button is marked as current, as a single tap may come too early.
  await expect(async () => {
    await button(page, 'Video 2').click();
    await expect(button(page, 'Video 2')).toHaveAttribute('aria-current', 'true', { timeout: 1000 });
  }).toPass();
  await button(page, 'Play').click();
  await expect(page.locator('#video1')).toHaveJSProperty('paused', false);
  // Moving on to another item has to stop the video that was left behind.
  await button(page, 'Picture 3').click();
  await expect(page.locator('#video1')).toHaveJSProperty('paused', true);
  await button(page, 'Close').click();

  await scrollTo(page, 'app-article-list', tab(page, 'Ask UVO'));
  await tab(page, 'Ask UVO').click();
  await button(page, /Play video How do you help/).click();
  await button(page, 'Close').click();
  // toMatchObject also compares the length of an array, so one event is expected here. The
  // percentage depends on how far the video got before it was closed, so only its type is checked.
  await expect
    .poll(() => clickStream(backend, 'OrlixApp-Student-Video-Viewed'))
    .toMatchObject([{ courseId: 'C1001', institutionId: 'I101', videoPercentageViewed: expect.any(Number) }]);
});

test.describe('with failing requests', () => {
  // The browser logs an error for a response with status 500, and these tests cause such responses
  // on purpose.
  test.use({ expectedErrors: [/status of 500/] });

  test('shows the entry requirements of the chosen country, or goes back to the one that is shown', async ({
    page,
    signIn,
    backend,
  }) => {
    await signIn();
    await page.goto(COURSE_URL);
    await scrollTo(page, 'app-criteria', tab(page, 'Entry requirements'));
    await tab(page, 'Entry requirements').click();
    const sentence = page.getByText('We are displaying eligibility requirements for');
    await expect(sentence).toContainText('Nigeria');

    await choose(page, 'app-course-eligibility', 'India');
    await expect(page.getByText('65% or higher, at most 4 backlogs')).toBeVisible();
    // Stubbed only after India has loaded, so that there is a good answer to go back to.
    await backend.stub({ path: 'get-component-data', status: 500, times: 5 });
    await choose(page, 'app-course-eligibility', 'Kenya');
    await expect(page.getByText('technical issues')).toBeVisible();
    // The countries go from Nigeria to India to Kenya, and Kenya fails. The sentence and the
    // select must then both name India, although the student's last choice had already changed the
    // select.
    await expect(sentence).toContainText('India');
    await expect(page.locator('app-course-eligibility ion-select')).toHaveJSProperty('value', 'IN');

    await button(page, 'View subjects').click();
    await expect(page.locator('app-subject-popup li')).toHaveCount(3);
  });

  test('keeps a saved heart and takes back one that was not saved', async ({ page, signIn, backend }) => {
    await signIn();
    await page.goto(COURSE_URL);
    const heart = button(page.locator('ion-header'), 'Shortlist');
    // The delay leaves 1.5 seconds in which the heart can be seen as pressed before the failure
    // takes it back.
    await backend.stub({ path: 'user/shortlist', status: 500, delay: 1500 });
    await heart.click();
    await expect(heart).toHaveAttribute('aria-pressed', 'true');
    await expect(heart).toHaveAttribute('aria-pressed', 'false');
    // One request means that a failed save is not repeated without a new tap.
    expect(await backend.requests('user/shortlist')).toHaveLength(1);

    // This tap is saved. The list below has one event, so the failed attempt must not have
    // reported an addition.
    await heart.click();
    await expect
      .poll(() => clickStream(backend, 'OrlixApp-Student-CourseShortlist-Added'))
      .toMatchObject([{ courseId: 'C1001', courseFees: 'GBP 17,600' }]);
    // After a reload nothing is left of the page's memory, so a pressed heart must come from what
    // was saved.
    await page.reload();
    await expect(heart).toHaveAttribute('aria-pressed', 'true');
  });

  test('says that the way to a counsellor has failed, and opens it on the next tap', async ({
    page,
    signIn,
    backend,
  }) => {
    await signIn(await backend.addStudent({ emailVerified: true, ...WITHOUT_APPLY }));
    await page.goto('/home/course/C1002/O1002');
    await backend.stub({ path: 'get-user-id-by-email', status: 500 });
    await footerButton(page, 'Apply with Uvo').click();
    await expect(page.getByText('technical issues')).toBeVisible();
    // The failed attempt must leave nothing behind that blocks a second one, such as a button that
    // stays busy.
    await footerButton(page, 'Apply with Uvo').click();
    await expect(page).toHaveURL(/enquire-form/);
  });

  test('leaves no placeholder text and nothing of the course before when it gets no content', async ({
    page,
    signIn,
    backend,
  }) => {
    await signIn();
    await page.goto(COURSE_URL);
    // The first course has to be stored before the second is opened, or the null further down
    // would prove nothing.
    await expect.poll(() => stored(page, 'courseData')).toContain(COURSE_TITLE);
    await backend.stub({ path: 'get-component-data', status: 500, times: 50 });
    // The last part of the address decodes to a single space, so the page has no usable value
    // there in addition to the failing content.
    await page.goto('/home/course/C1002/%20');
    await expect(button(page.locator('app-header-title'), 'Try again')).toBeVisible();
    expect(await stored(page, 'courseData')).toBeNull();
    // Catches missing values that were turned into text, such as "undefined" in a template.
    await expect(page.locator('app-course-profile')).not.toContainText(/undefined|null/);
    await expect(button(page, 'Back')).toBeVisible();
  });
});

test.describe('while the student’s flags are missing', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('shows the title at once, and completes the page when they arrive', async ({
    page,
    signIn,
    backend,
  }) => {
    await signIn();
    await page.goto('/home/article-detail/G1');
    await expect(heading(page)).toBeVisible();
    // The flag is taken out of storage and its request is made to fail, so the next page load can
    // get it from neither.
    await page.evaluate(() => localStorage.removeItem('samEnabledCountry'));
    await backend.stub({ path: 'functional-user-attributes', status: 500, times: 20 });
    await page.goto(COURSE_URL);
    await expect(heading(page)).toHaveText(COURSE_TITLE);
    await expect.poll(() => stored(page, 'courseData')).toContain(COURSE_TITLE);
    // The course is stored in two stages: with its title at once, and with `studyLevelId` only
    // after the flags have arrived, as the last line of this test checks.
    expect(await stored(page, 'courseData')).not.toContain('studyLevelId');
    const tag = page.locator('app-header-title').getByText('Tivrel');
    await expect(tag).toHaveCount(0);

    await expect(footerButton(page, 'Try again')).toBeVisible();
    // Some of the 20 failures may be left, and one of them would answer the retry as well.
    await backend.clearStubs();
    await footerButton(page, 'Try again').click();
    await expect(footerButton(page, 'Apply with Uvo')).toBeVisible();
    await expect(tag).toBeVisible();
    await expect.poll(() => stored(page, 'courseData')).toContain('studyLevelId');
  });

  test('offers "Try again" in place of the chat when nobody knows whether there is one', async ({
    page,
    signIn,
    backend,
  }) => {
    await signIn();
    await backend.stub({ path: 'peer-to-peer/chat', status: 500, times: 20 });
    await page.goto(COURSE_URL);
    const title = page.locator('app-header-title');
    // A failed request must not look like a course without a chat, so the button stands in until
    // the answer is known.
    await expect(button(title, 'Try again')).toBeVisible();
    await backend.clearStubs();
    await button(title, 'Try again').click();
    await expect(title.getByText('Chat with our expert student ambassadors')).toBeVisible();
  });
});

test('a mouse can drag cards that are buttons', async ({ page, signIn }) => {
  await signIn();
  await page.goto(COURSE_URL);
  const cards = page.locator('app-highlight-style .swiper-slide');
  await scrollTo(page, 'app-highlight-style', cards.first());
  // Swiper sets this class when it has started. A drag before that would not move the cards.
  await expect(page.locator('app-highlight-style .swiper-initialized')).toBeVisible();
  // A comparison with NaN is false, so a card without a box fails the test instead of passing by
  // chance.
  const leftPx = async () => (await cards.first().boundingBox())?.x ?? NaN;
  const before = await leftPx();
  await cards.nth(1).hover();
  await page.mouse.down();
  await page.mouse.move(40, 400, { steps: 10 });
  // Measured while the mouse button is still down, so it is the drag itself that has moved the
  // cards by more than 50 px.
  expect(await leftPx()).toBeLessThan(before - 50);
  await page.mouse.up();
  // Letting go ends with a click on a card that is a button, and that click must not open it.
  await expect(page).toHaveURL(COURSE_URL);
});

test('explains the in-app application once, then starts it', async ({ page, signIn, backend }) => {
  await signIn(await backend.addStudent({ emailVerified: true }));
  await page.goto(COURSE_URL);
  await expect(page.locator('ion-footer ion-button')).toHaveText(['Check if I can get in', 'Apply with Uvo']);
  await footerButton(page, 'Apply with Uvo').click();
  await expect(page.getByText('What is Apply?')).toBeVisible();
  await expect(page).toHaveURL(/course\/C1001/);
  await button(page, 'Get started').click();
  // The pattern fixes the order of the parameters, while ".*" leaves room for others after the
  // list id.
  await expect(page).toHaveURL(
    /nba-form\?activity_name=false&courseId=C1001&opportunity_id=O1001&uvo_provider_id=I101&list_id=L1.*&courseName=MSc%20Data/,
  );

  // A full page load comes between the two taps, so the fact that the explanation was seen must
  // outlive the page.
  await page.goto(COURSE_URL);
  await footerButton(page, 'Apply with Uvo').click();
  await expect(page).toHaveURL(/nba-form/);
});

test.describe('A slow check behind “Get started”', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('shows the overlay, says when it fails, and mails one link', async ({ page, signIn, backend }) => {
    const path = 'get-user-id-by-email';
    await signIn(await backend.addStudent({}));
    await page.goto(COURSE_URL);
    await footerButton(page, 'Apply with Uvo').click();
    await backend.stub({ path, status: 500 });
    // Keeps the request waiting until `release`, so the overlay can be checked without a race
    // against the answer.
    const check = await hold(page, new RegExp(path));
    // The second tap of the double click must not start a second check beside the one that is
    // held.
    await button(page, 'Get started').dblclick();
    await check.sent;
    await expect(page.locator('ion-loading')).toBeVisible();
    await check.release();
    await expect(page.locator('ion-toast', { hasText: 'technical issues' })).toBeVisible();

    await footerButton(page, 'Apply with Uvo').click();
    // This student's address is not verified, so the next tap leads here, and only one link may
    // have been mailed in spite of the three taps.
    await expect(button(page, "I've verified")).toHaveCount(1);
    expect(await backend.requests('send-verification-link')).toHaveLength(1);
  });
});

test('starts the application of a student without an enquiry with the enquiry form', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent({ emailVerified: true, flags: { hasOrlixAppLead: 'N' } }));
  await page.goto(COURSE_URL);
  await footerButton(page, 'Apply with Uvo').click();
  await button(page, 'Get started').click();
  // A string is compared with the whole address, so no course id may appear in it. The course
  // travels in localStorage instead, as the next line checks.
  await expect(page).toHaveURL('/enquire-form?MobileAlone=MobileAlone&pageType=samEnquiry');
  expect(await stored(page, 'sams_intake_payload')).toContain('"courseId":"C1001"');
});

test('gives a student without in-app application the offer check or an enquiry', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent({ emailVerified: true, ...WITHOUT_APPLY }));
  await page.goto(COURSE_URL);
  await expect(page.locator('ion-footer ion-button')).toHaveText(['Check if I can get in']);
  await expect
    .poll(() => clickStream(backend, 'OrlixApp-Student-CourseDetails-Viewed'))
    .toMatchObject([{ courseId: 'C1001', courseTitle: COURSE_TITLE, courseAvailabilityIsOipable: 'Yes' }]);
  // With the answer held back for a second, the second click lands while the first is still being
  // handled. Only one interest may be reported.
  await backend.stub({ path: 'get-qualifications', delay: 1000 });
  await footerButton(page, 'Check if I can get in').dblclick();
  await expect(page).toHaveURL(
    /offer-in-principle\?opportunity_id=O1001&formStatus=YET_TO_START&courseId=C1001&institutionId=I101/,
  );
  await expect
    .poll(() => clickStream(backend, 'OrlixApp-Student-OIP-Course-InterestExpressed'))
    .toHaveLength(1);

  await page.goto('/home/course/C1002/O1002');
  await footerButton(page, 'Apply with Uvo').click();
  await expect(page).toHaveURL(/enquire-form\?MobileAlone=MobileAlone/);
  // The enquiry form gets the course through the history entry, which the address does not show.
  expect(await page.evaluate(() => history.state as unknown)).toMatchObject({
    uvo_course_id: 'C1002',
    uvo_provider_id: 'I101',
    isAdvertiserFlag: expect.any(Boolean),
  });
});

test('reports one view after the offer check was opened and closed', async ({ page, signIn, backend }) => {
  await signIn(await backend.addStudent({ emailVerified: true, ...WITHOUT_APPLY }));
  await page.goto(COURSE_URL);
  const views = () => clickStream(backend, 'OrlixApp-Student-CourseDetails-Viewed');
  await expect.poll(views).toHaveLength(1);
  // Set up before the tap, so that the request can't slip through and the waiting dialog stays
  // long enough to be seen.
  const answers = await hold(page, /get-qualifications/);
  await footerButton(page, 'Check if I can get in').click();
  await answers.sent;
  await expect(page.getByRole('dialog', { name: 'Please wait' })).toBeVisible();
  await answers.release();
  await button(page, 'Close').click();
  // One view is reported on opening the page and one on returning to it from the offer check.
  await expect.poll(views).toHaveLength(2);
  await expect(footerButton(page, 'Check if I can get in')).toBeVisible();
  // Longer than the delay of a refresh and of its report.
  await page.waitForTimeout(1500);
  // A poll stops as soon as it sees two views, so this last reading is what would find a third.
  expect(await views()).toHaveLength(2);
});

test('shows both tabs for a course with answer videos but no articles', async ({ page, signIn, backend }) => {
  await signIn();
  // Only requests whose body contains this text get the empty result, so the other components of
  // the page load as usual.
  await backend.stub({
    path: 'get-component-data',
    inBody: '"component-name":"guidance-component"',
    body: { result: {} },
  });
  await page.goto(COURSE_URL);
  await scrollTo(page, 'app-article-list', tab(page, 'Ask UVO'));
  // With no articles to show, the tab that has content must be selected without a tap.
  await expect(tab(page, 'Ask UVO')).toHaveAttribute('aria-selected', 'true');
  await tab(page, 'Guidance').click();
  await expect(page.getByText('no articles for this course')).toBeVisible();
});

test('starts an offer for the intake that was tapped', async ({ page, signIn }) => {
  await signIn();
  await page.goto(COURSE_URL);
  await button(page, '1 May 2027').click();
  // nth counts from 0, so this is the second intake, and the stored value below must end in 2.
  await button(page.locator('app-start-dates li').nth(1), 'Check if I can get in').click();
  await expect(page).toHaveURL(/offer-in-principle\?opportunity_id=O1001/);
  expect(await stored(page, 'preOipAvailability')).toBe('O1001-2');
  expect(await stored(page, 'CdUrlOipFailure')).toBe(COURSE_URL);
});

test('lets only the page in view obey, and goes back through course, institution and course', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn();
  await page.goto(COURSE_URL);
  await button(page, 'Northmere University').click();
  // Ionic keeps the pages underneath in the document but hides them, and getByRole skips what is
  // hidden. A list with one text therefore means one visible heading.
  await expect(heading(page)).toHaveText(['Northmere University']);
  await expect(button(page, 'Share')).toHaveCount(1);
  await button(page, 'View all courses').click();
  // Picks a course with another title than the first, as the steps back are told apart by their
  // headings.
  await page
    .locator('app-course-card:visible .uvo-tile-open')
    .filter({ hasNotText: COURSE_TITLE })
    .first()
    .click();
  await expect(page).toHaveURL(/home\/course\//);
  const second = await page.locator('app-course-profile h1:visible').innerText();
  const matches = page.locator('app-course-profile:visible app-highlight-style h3 button');
  // The third course differs from both others, so each page in the history can be recognised.
  await matches.filter({ hasNotText: second }).filter({ hasNotText: COURSE_TITLE }).first().click();
  await expect(page.locator('app-course-profile.ion-page-hidden').getByText(second).first()).toBeAttached();

  await page.locator('[id$="-cost"]:visible').click();
  // A CSS locator counts hidden elements too. One match shows that the tap opened the costs only
  // on the page in view and not on the course pages beneath it.
  await expect(page.locator('app-costs')).toHaveCount(1);
  await expect(page.locator('app-costs')).toBeInViewport();
  expect(await clickStream(backend, 'OrlixApp-Student-InstitutionProfile-Viewed')).toHaveLength(1);

  // The way back runs from the third course to the second, then to the list of courses, the
  // institution and the first course.
  await button(page, 'Back').click();
  await expect(heading(page)).toHaveText([second]);
  // Each course page writes to the same key, so the page that comes back into view has to store
  // its own course again.
  await expect.poll(() => stored(page, 'courseData')).toContain(second);
  await button(page, 'Back').click();
  await expect(page).toHaveURL(/institutionCourses/);
  await page.goBack();
  await expect(heading(page)).toHaveText(['Northmere University']);
  await button(page, 'Back').click();
  await expect(heading(page)).toHaveText([COURSE_TITLE]);
});

test('opens a shared link after sign-in, with its query', async ({ page, signIn, backend }) => {
  // Has to come before the sign-in, since an init script applies only to documents that are loaded
  // after it was added.
  await page.addInitScript(() =>
    Object.assign(window, { device: { facts: { platform: 'android', id: 'phone-1' } } }),
  );
  await signIn();
  await page.goto(COURSE_URL);
  await button(page, 'Share').click();
  const shares = () =>
    page.evaluate(() =>
      (window as unknown as PhoneWindow).device.calls.filter(([name]) => name === 'ShareSheet'),
    );
  await expect.poll(shares).toHaveLength(1);
  // Takes the first web address out of the recorded call, up to a quote or a space. Without one
  // the link is empty and the test fails further on.
  const [link = ''] = /https:[^"\s]+/.exec(JSON.stringify(await shares())) ?? [];

  // Clearing the storage signs the first student out, so the link is opened by somebody who has
  // yet to sign in.
  await page.evaluate(() => localStorage.clear());
  await page.goto('/');
  // The app writes this key itself, which shows that it has started before it is handed the link.
  await expect.poll(() => stored(page, 'deviceVersion')).not.toBeNull();
  await page.evaluate((url) => (window as unknown as PhoneWindow).device.openLink(url), link);
  const friend = await backend.addStudent();
  await fillSignIn(page, friend.email, friend.password);

  await expect(page).toHaveURL(COURSE_URL);
  await expect(footerButton(page, 'Apply with Uvo')).toBeVisible();
  // The link is kept only until it has been followed, or a later sign-in would open it again.
  expect(await stored(page, 'adjustURL')).toBeNull();
});

test('Back from an article returns to the articles of the course page', async ({ page, signIn }) => {
  await signIn();
  await page.goto(COURSE_URL);
  const article = page.locator('app-course-profile app-article-card').first();
  // The sections above are filled first, so that they can't grow later and move the article.
  await scrollTo(page, 'app-gallery', page.getByRole('tab', { name: 'Gallery' }));
  await scrollTo(page, 'app-courses', page.getByRole('tab', { name: 'Similar courses' }));
  await scrollTo(page, 'app-article-list', article);
  // A handle stays with this one element, whereas the locator would find its successor after a
  // rebuild.
  const firstBuild = await article.elementHandle();
  const title = article.getByRole('heading').getByRole('button');
  // A trial click scrolls and waits like a real one but doesn't press, so the position is measured
  // after any scrolling.
  await title.click({ trial: true });
  const topPx = async () => (await article.boundingBox())?.y ?? NaN;
  const topBeforePx = await topPx();
  await title.click();
  await expect(page).toHaveURL(/article-detail/);
  await button(page.locator('app-tabs'), 'Back').click();
  // Waits until the old element is gone, so the position below is that of the rebuilt page.
  await expect.poll(() => firstBuild?.evaluate((element) => element.isConnected)).toBe(false);
  // A precision of -1 allows a difference of less than 10 / 2 = 5 px.
  await expect.poll(topPx).toBeCloseTo(topBeforePx, -1);
});
