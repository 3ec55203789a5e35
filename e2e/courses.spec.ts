/*
 * Exercises the course list and what hangs on it: hearts and the shortlist, filters, swipe view,
 * course tabs, the offer check and the shared PDF. An automatic fixture signs in a new student and
 * opens the Courses tab, so a test body starts with that list on screen and an empty shortlist.
 * The helpers find cards and hearts by position among the visible ones, and the badge's number
 * serves as the sign that a heart has taken effect. Many tests then compare the screen with the
 * requests that the backend recorded, to show that something was asked once, again or with the
 * right values.
 */
import type { Page } from '@playwright/test';
import { readFile } from 'node:fs/promises';
import { extractText, getDocumentProxy } from 'unpdf';
import { graduateRecord } from '../local-backend/offers/sample-records';
import type { MicroComponentRequest } from '../src/wire/component-data';
import { type Backend, expect, test as base } from './fixture';

/**
 * The PDF test expects "Postgraduate" and "2027" in its text, and the filter test expects a GB
 * course once the filters are cleared, so a change here has to be matched there.
 */
const PREFERENCES = {
  preferredCountryCode: [{ country_id: 'GB', country_name: 'United Kingdom' }],
  subject: [{ subject_id: 'S1', subject_name: 'Computer Science' }],
  preferredStudyLevel: [{ study_level_id: '2', study_level_name: 'Postgraduate' }],
  studyPlanDate: [{ intake_year_id: '2', intake_year: '2027' }],
};

/** Every test starts on the Courses tab of a new student. */
const test = base.extend<{ email: string }>({
  email: [
    async ({ page, backend, signIn }, use) => {
      // Because of auto, this runs even for tests that don't name email. The offer check does take
      // it, to save qualifications for the same student that is signed in here.
      const { email } = await signIn(
        await backend.addStudent({ preferences: PREFERENCES, flags: { pg_backlog_live: 'Y' } }),
      );
      await openTab(page, 'Courses');
      await expect(page.locator('#coursesForyou-filterIcon')).toBeVisible();
      await use(email);
    },
    { auto: true },
  ],
});

const openTab = (page: Page, name: string) => page.locator('ion-tab-button', { hasText: name }).click();
/**
 * A string name matches any part of the accessible name, ignoring case, and the first match wins.
 * Callers pass an anchored pattern such as /^Apply$/ where a longer label must not match.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();
/**
 * Cards that are in the document but hidden don't count, so positions and totals refer to the list
 * on screen.
 */
const cards = (page: Page) => page.locator('app-course-card:visible');
const heart = (page: Page, index: number) => cards(page).nth(index).locator('uvo-heart-button button');
const badge = (page: Page) => page.locator('#CourseForYou-shortlistIcon');
const scrollToEnd = (page: Page) =>
  page.locator('app-course-list uvo-list-end').evaluate((end) => end.scrollIntoView({ block: 'end' }));

/**
 * Returns the key attributes of the recorded component requests for one page name, in the order in
 * which the backend lists them. Tests use the length to prove that nothing was loaded twice, and
 * page_no to see which pages were asked for.
 */
async function requestsOf(
  backend: Backend,
  pageName: string,
): Promise<MicroComponentRequest['key_attributes'][]> {
  const bodies = (await backend.requests('get-component-data')).map(
    ({ body }) => body as MicroComponentRequest,
  );
  return bodies.filter(({ page_name }) => page_name === pageName).map(({ key_attributes }) => key_attributes);
}

/**
 * Needs an empty shortlist, because the badge is expected to equal the number of hearts set by
 * this call. With a count of 5 it taps hearts 0 to 4 and waits for 1, 2, 3, 4 and 5 in turn, so no
 * tap starts before the previous one shows in the badge.
 */
async function shortlistFirst(page: Page, count: number): Promise<void> {
  for (let index = 0; index < count; index++) {
    await heart(page, index).click();
    await expect(badge(page)).toHaveText(String(index + 1));
  }
}

/** Real pointer events with their own timestamps, so that the speed doesn't depend on the machine. */
async function drag(page: Page, distancePx: number, durationMs: number): Promise<void> {
  await page.locator('#swipeCourse0').hover();
  const box = await page.locator('#swipeCourse0').boundingBox();
  const session = await page.context().newCDPSession(page);
  // Each event's time is computed from this one moment, in seconds as the protocol wants it. A
  // drag of 150 px in 100 ms has moves at 37.5, 75, 112.5 and 150 px, stamped 25, 50, 75 and 100
  // ms after the start, which is 1500 px/s; over 2000 ms the same path makes 75 px/s.
  const start = Date.now();
  const send = (type: 'mousePressed' | 'mouseMoved' | 'mouseReleased', share: number) =>
    session.send('Input.dispatchMouseEvent', {
      type,
      x: 195 + distancePx * share,
      y: (box?.y ?? 0) + 120,
      button: 'left',
      clickCount: 1,
      timestamp: (start + durationMs * share) / 1000,
    });
  await send('mousePressed', 0);
  for (const share of [0.25, 0.5, 0.75, 1]) await send('mouseMoved', share);
  // The release repeats the position and time of the last move, so it adds neither distance nor
  // duration to the gesture.
  await send('mouseReleased', 1);
}

test('a heart shows in the badge, on the home page and in the shortlist, and survives a reload', async ({
  page,
  backend,
}) => {
  const title = await page.locator('#course0-title').innerText();
  // The delay keeps the first request open while the triple click lands. The later count of one
  // request shows that the extra clicks sent nothing of their own.
  await backend.stub({ path: 'user/shortlist', delay: 700 });
  await heart(page, 0).click({ clickCount: 3 });
  await expect(heart(page, 0)).toHaveAttribute('aria-pressed', 'true');
  await expect(badge(page)).toHaveText('1');
  expect(await backend.requests('user/shortlist')).toHaveLength(1);

  await openTab(page, 'Home');
  await expect(page.locator('#homePage-shortlistIcon-0 button')).toHaveAttribute('aria-pressed', 'true');
  // A full page load discards what the app held in memory, so the heart can't be pressed merely
  // because this page remembered it.
  await page.goto('/home/course-list');
  await expect(heart(page, 0)).toHaveAttribute('aria-pressed', 'true');
  await badge(page).click();
  await expect(cards(page)).toHaveText([new RegExp(title)]);
  await heart(page, 0).click();
  await button(page, 'Browse courses').click();
  await expect(badge(page)).toHaveText('0');
});

test('a heart follows a change on another phone, and the next tap acts on what it shows', async ({
  page,
  backend,
  context,
}) => {
  // Setting and removing the heart leaves this page with its own knowledge that the course is not
  // shortlisted. The second page, which shares the browser context and so the session, then
  // changes that behind its back.
  await shortlistFirst(page, 1);
  await heart(page, 0).click();
  await expect(badge(page)).toHaveText('0');
  const otherPhone = await context.newPage();
  await otherPhone.goto('/home/course-list');
  await shortlistFirst(otherPhone, 1);

  await openTab(page, 'Shortlists');
  const saved = page.locator('app-course-shortlist uvo-heart-button button');
  await expect(saved).toHaveAttribute('aria-pressed', 'true');
  await saved.click();
  await expect(page.getByText('No shortlisted courses')).toBeVisible();
  // The last request must be a removal: the tap has to follow the pressed heart on screen, not the
  // earlier state in which this page had removed the course itself.
  expect((await backend.requests('user/shortlist')).at(-1)?.body).toMatchObject({
    activity_name: 'SHORTLIST REMOVED',
  });
});

test('Back from an institution finds the institutions', async ({ page, backend }) => {
  const institutions = page.getByRole('tab', { name: 'Institutions for you' });
  await institutions.click();
  await button(page, 'Northmere University').click();
  await expect(page).toHaveURL(/institution\/I101/);
  await page.goBack();
  await expect(institutions).toHaveAttribute('aria-selected', 'true');
  await expect(button(page, 'Northmere University')).toBeVisible();
  // The course list was requested once, when the tab first opened. A second request would mean
  // that going back had loaded it anew.
  expect(await requestsOf(backend, 'course-list')).toHaveLength(1);
});

test.describe('when the backend fails', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('a filter stays chosen, and is applied when the network returns', async ({ page, backend }) => {
    const filters = page.locator('#coursesForyou-filterIcon');
    await filters.click();
    await page.getByRole('tab', { name: 'Study destination' }).click();
    await page.getByLabel('Australia').check();
    await backend.stub({ path: 'course-filters', inBody: 'applied_filters', status: 500 });
    await page.locator('#apply-filter').click();
    await expect(page.getByText('This didn’t load')).toBeVisible();
    await expect(cards(page)).toHaveCount(0);

    await filters.click();
    await expect(page.getByRole('tab', { name: 'Study destination in use' })).toBeVisible();
    await page.evaluate('window.device.pressBack()');
    // The retry has to fail as well, so that the list which appears at the end is owed to the
    // network's return and not to the button.
    await backend.stub({ path: 'course-filters', inBody: 'applied_filters', status: 500 });
    await button(page, 'Try again').click();
    await expect(page.getByText('This didn’t load')).toBeVisible();
    await page.evaluate('window.device.goOffline()');
    await expect(page).toHaveURL(/no-connection$/);
    await page.evaluate('window.device.goOnline()');
    await expect(page.locator('#course0-institutionName')).toContainText(', AU');
  });

  test('a heart stays as it was, and a failed page is requested again', async ({ page, backend }) => {
    await backend.stub({ path: 'user/shortlist', status: 500 });
    await heart(page, 0).click();
    await expect(page.getByText('technical issues')).toBeVisible();
    await backend.stub({ path: 'get-component-data', inBody: '"page_no":"2"', status: 500 });
    await scrollToEnd(page);
    await button(page, 'Try again').click();
    await expect(cards(page)).toHaveCount(10);
    // After the failure, page 2 is asked for again; moving on to page 3 would leave a gap of five
    // courses. Two pages of five make the ten cards counted above.
    expect((await requestsOf(backend, 'course-list')).map(({ page_no }) => page_no)).toEqual(['1', '2', '2']);
    await expect(heart(page, 0)).toHaveAttribute('aria-pressed', 'false');
    await expect(badge(page)).toHaveText('0');
  });
});

test('Back from a course page finds the list where it was, with the heart that was set there', async ({
  page,
  backend,
}) => {
  await scrollToEnd(page);
  const card = page.locator('#courseScrollID6');
  await card.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  // Measured after the card has been centred and before the tap that leaves the list. The same box
  // after going back shows that the scroll position was kept.
  const before = await card.boundingBox();
  await card.getByRole('heading').click();
  await expect(page).toHaveURL(/home\/course\/C\d+\/O\d+\?listId=L1.*previousPage=home/);
  await expect(card).toBeHidden();
  const pageHeart = page
    .locator('app-course-profile')
    .getByRole('button', { name: 'Shortlist', exact: true });
  await pageHeart.click();
  await expect(pageHeart).toHaveAttribute('aria-pressed', 'true');
  await page.goBack();
  await expect(heart(page, 6)).toHaveAttribute('aria-pressed', 'true');
  await expect(badge(page)).toHaveText('1');
  await expect.poll(() => card.boundingBox()).toEqual(before);
  // Page 1 must have been requested a single time, which shows that the list was kept while the
  // course page was open. Later pages are left out of this count.
  expect((await requestsOf(backend, 'course-list')).filter(({ page_no }) => page_no === '1')).toHaveLength(1);

  // After a reload on the course page there is no list to keep.
  await page.goForward();
  await page.reload();
  await expect(pageHeart).toBeAttached();
  await page.goBack();
  await expect(cards(page).first()).toBeVisible();
});

test('filters narrow the list and its further pages, and clearing brings all courses back', async ({
  page,
  backend,
}) => {
  const openFilters = () => page.locator('#coursesForyou-filterIcon').click();
  await openFilters();
  await expect(button(page, /^Apply$/)).toBeDisabled();
  await page.getByRole('tab', { name: 'Study destination' }).click();
  await page.getByLabel('Australia').check();
  await page.getByRole('tab', { name: 'Institution', exact: true }).click();
  // The institutions offered follow the chosen destination: with Australia checked, these two
  // remain.
  await expect(page.locator('app-filter-panel .uvo-check')).toHaveText([/Coral Heads/, /Redgum/]);
  await page.getByRole('searchbox').fill('zzz');
  await expect(page.getByText("The institution you're looking for isn't here.")).toBeVisible();
  await page.getByRole('tab', { name: 'Tivrel & amenities' }).click();
  await page.getByRole('switch', { name: 'Scholarship available' }).click();
  await page.locator('#apply-filter').click();

  await expect(page.locator('#course0-institutionName')).toContainText(', AU');
  await scrollToEnd(page);
  // Index 9 is the last card of the second page, so this shows that the filter also goes with the
  // requests for further pages.
  await expect(page.locator('#course9-institutionName')).toContainText(', AU');
  await expect(cards(page).filter({ hasNotText: 'Scholarship' })).toHaveCount(0);
  expect((await backend.requests('course-filters')).at(-1)?.body).toMatchObject({
    screenType: 'applied_filters',
    courseFilters: { destinationList: ['Australia'], scholarship: 'Y' },
  });

  await openFilters();
  await expect(page.getByRole('tab', { name: 'Study destination in use' })).toBeVisible();
  await page.locator('#clear-filter').click();
  // Closing is enough after clearing; no Apply is tapped before the GB courses are expected back.
  await page.locator('#filter-close').click();
  await expect(page.locator('#course0-institutionName')).toContainText(', GB');
});

test('a chosen institution and state can be taken back after another country was chosen', async ({
  page,
}) => {
  // The name matches as a substring, so "Study destination" still finds its tab after a choice has
  // turned the label into "Study destination in use".
  const section = (name: string) => page.getByRole('tab', { name }).click();
  await page.locator('#coursesForyou-filterIcon').click();
  await section('Study destination');
  await page.getByLabel('Canada').check();
  await expect(page.locator('ion-select-option')).toHaveText(['British Columbia', 'Quebec', 'Ontario']);
  await page.locator('ion-select').click();
  await page.getByRole('checkbox', { name: 'Ontario' }).click();
  await button(page, 'OK').click();
  await section('Institution');
  await page.getByLabel('Timberlow University').check();
  await section('Study destination');
  // Ireland is checked before Canada is unchecked, so there is a chosen country at every moment.
  // Ontario and Timberlow University must then stay visible although their country is gone, since
  // a hidden choice couldn't be taken back. Ontario goes once Ireland is unchecked too and no
  // country is left.
  await page.getByLabel('Ireland').check();
  await page.getByLabel('Canada').uncheck();
  await expect(page.locator('ion-select')).toContainText('Ontario');
  await section('Institution');
  await expect(page.getByLabel('Ballyfinn University')).toBeVisible();
  await expect(page.getByLabel('Timberlow University')).toBeChecked();
  await section('Study destination');
  await page.getByLabel('Ireland').uncheck();
  await expect(page.locator('ion-select')).not.toContainText('Ontario');
});

test('a fast swipe shortlists or skips, a slow one falls back, and the next page refills the stack', async ({
  page,
  backend,
}) => {
  // Read in the list view, before the switch, to know the order in which the swipe stack must show
  // the courses.
  const titles = await cards(page).getByRole('heading').allInnerTexts();
  const top = page.locator('#swipeCourse0-name');
  await page.getByRole('switch', { name: 'Swipe view' }).click();
  await button(page, 'Okay, got it').click();

  // The slow drag must leave the first card on top. Had it counted, the fast one would have acted
  // on the second card, and the badge would read 2 instead of 1.
  await drag(page, 150, 2000);
  await drag(page, 150, 100);
  await expect(badge(page)).toHaveText('1');
  await expect(top).toHaveText(titles[1] ?? '');
  await page.locator('#swipeCourse0-shortlist').click();
  await expect(badge(page)).toHaveText('2');
  // Starts at the second title because the shortlist button leaves its card on top. Swiping that
  // card to the left takes it out of the shortlist again, which gives the single removal in the
  // requests and a badge of 1 at the end.
  for (const title of titles.slice(1)) {
    await expect(top).toHaveText(title);
    await drag(page, -150, 100);
  }
  // One reply is replaced by a body that isn't JSON, so "See more" fails. The route is used up
  // after that, and "Try again" reaches the backend.
  await page.route(/get-component-data/, (route) => route.fulfill({ body: '?' }), { times: 1 });
  await button(page, 'See more').click();
  await button(page, 'Try again').click();
  await expect(top).toBeVisible();
  await expect(badge(page)).toHaveText('1');
  expect((await backend.requests('user/shortlist')).map(({ body }) => body)).toMatchObject([
    { activity_name: 'SHORTLIST' },
    { activity_name: 'SHORTLIST' },
    { activity_name: 'SHORTLIST REMOVED' },
  ]);
});

test('the menu leads on to the institutions, and "Recently Viewed" back to the courses', async ({ page }) => {
  await page.goto('/home/course-list?moduleToload=Recently%20Viewed');
  await expect(page.getByText('No courses found')).toBeVisible();
  const highlighted = page.locator('ion-tab-button.uvo-here');
  await expect(highlighted).toHaveCount(0);
  await button(page, 'Courses for you').click();
  await expect(cards(page).first()).toBeVisible();
  await expect(highlighted).toHaveText('Courses');
  await page.goBack();
  await expect(page.getByText('No courses found')).toBeVisible();
  await expect(highlighted).toHaveCount(0);

  await page.goto('/home/course-list?param=fromMenu');
  await expect(page.locator('app-institution-card')).toHaveCount(5);
  await button(page, 'Northmere University').click();
  await expect(page).toHaveURL(/institution\/I101\?institutionName=Northmere/);
});

test('a swipe far down the course tabs brings their strip back into view', async ({ page }) => {
  await shortlistFirst(page, 5);
  await page.goto('/home/olddiscover');
  await button(page, 'Show more').click();
  await expect(cards(page)).toHaveCount(10);
  // Puts the fourth card at the top edge, which pushes the tab strip out of view. Without this the
  // final viewport check would prove nothing.
  await cards(page)
    .nth(3)
    .evaluate((card) => card.scrollIntoView({ block: 'start' }));
  const liked = page.getByRole('tab', { name: 'Liked courses' });
  await expect(liked).not.toBeInViewport();
  const session = await page.context().newCDPSession(page);
  // The finger travels 240 px to the left, from 300 to 60, at a constant height. The protocol
  // requires an empty list of points for the touchEnd that follows.
  for (const [type, x] of [
    ['touchStart', 300],
    ['touchMove', 220],
    ['touchMove', 60],
  ] as const)
    await session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y: 400 }] });
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect(liked).toHaveAttribute('aria-selected', 'true');
  await expect(liked).toBeInViewport();
});

test('the offer check opens the offer page, or asks an Indian graduate for missing answers', async ({
  page,
  backend,
  email,
}) => {
  await button(page, 'Check if I can get in').click();
  await expect(page).toHaveURL(/offer-in-principle\?opportunity_id=O\d+&formStatus=YET_TO_START&courseId=C/);

  const record = graduateRecord({ studyCountry: 'IN-India', numberOfBacklogsRetakesInLast2Years: '' });
  // The student's saved record is the sample one, while the stub answers with a record whose
  // backlog count is blank. Both are in place before the page loads, so the check meets the
  // missing answer.
  await backend.saveQualifications(email, graduateRecord());
  await backend.stub({ path: 'get-qualifications', body: record, times: 5 });
  await page.goto('/home/course-list');
  await button(page, 'Check if you can get in').click();
  await expect(page.getByText("We've made the Tivrel process even better")).toBeVisible();
});

test('the shortlist skips no course when removals move the later ones up', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 600 });
  await shortlistFirst(page, 7);
  await openTab(page, 'Shortlists');
  // Seven courses are saved but five are shown, so two still wait on a later page. Once the five
  // are removed, those two are first in the list, and asking for page 2 would pass over them; the
  // loop reaches zero only if they turn up.
  await expect(cards(page)).toHaveCount(5);
  const saved = page.locator('app-course-shortlist');
  for (let left = 7; left > 0; left--)
    await Promise.all([
      page.waitForResponse(/user\/shortlist/),
      saved.locator('uvo-heart-button').first().click(),
    ]);
  await expect(page.getByText('No shortlisted courses')).toBeVisible();
  await page.reload();
  await expect(page.getByText('No shortlisted courses')).toBeVisible();
});

test('up to three shortlisted courses become an A4 PDF with text and links', async ({ page }, testInfo) => {
  await shortlistFirst(page, 5);
  await page.goto('/home/course-list/short-list?enableShare=true');
  await button(page, 'Okay, got it').click();
  const boxes = page.getByRole('checkbox');
  for (const index of [0, 1, 2]) await boxes.nth(index).check();
  // The force option skips Playwright's checks that the box can be acted on, so the click is sent
  // even if the app blocks a fourth choice. The error must appear and the box stay empty.
  await boxes.nth(3).click({ force: true });
  await expect(page.locator('#maxCourseError')).toBeVisible();
  await expect(boxes.nth(3)).not.toBeChecked();
  // A removed course leaves the selection too.
  await heart(page, 0).click();
  await expect(cards(page)).toHaveCount(4);
  // Removing the first course moves the other two chosen ones to positions 0 and 1. Position 2 now
  // holds the course refused before, and checking it brings the selection back to three.
  await boxes.nth(2).check();
  const titles = (await cards(page).getByRole('heading').allInnerTexts()).slice(0, 3);

  const [download] = await Promise.all([page.waitForEvent('download'), button(page, /^Share$/).click()]);
  const file = testInfo.outputPath(download.suggestedFilename());
  await download.saveAs(file);
  const pdf = await getDocumentProxy(new Uint8Array(await readFile(file)));
  // Line breaks in the extracted text depend on the layout, so runs of white space become one
  // space before whole phrases are searched for.
  const text = (await extractText(pdf, { mergePages: true })).text.replace(/\s+/g, ' ');
  for (const expected of [
    ...titles,
    'Study level: Postgraduate',
    'Intake: 2027',
    'Tuition fees GBP',
    'What is Uvo Tivrel?',
    'From here to anywhere.',
  ])
    expect(text).toContain(expected);
  const sheet = await pdf.getPage(1);
  // The view holds the page's corners in points: A4 is 210 by 297 mm, or about 595.28 by 841.89,
  // which rounds to 595 and 842. The leading 1 is the number of pages.
  expect([pdf.numPages, ...sheet.view.map(Math.round)]).toEqual([1, 0, 0, 595, 842]);
  const courseLink = expect.stringMatching(/\/home\/course\/C\d+\/O\d+\?listTypeId=3.*&adj_t=course1$/);
  const appLink = expect.stringContaining('adj_fallback=https%3A');
  expect((await sheet.getAnnotations()).map(({ url }: { url: string }) => url)).toEqual([
    courseLink,
    courseLink,
    courseLink,
    appLink,
    appLink,
  ]);
});

test('the PDF draws a title in letters that its font lacks', async ({ page }, testInfo) => {
  await shortlistFirst(page, 1);
  await page.route(/get-component-data/, async (route) => {
    const response = await route.fetch();
    const text = await response.text();
    // Passing the response keeps its status and headers, while the body has each course title
    // replaced by a Greek one.
    await route.fulfill({
      response,
      body: text.replaceAll(/"uvoCourseTitle":"[^"]*"/g, '"uvoCourseTitle":"Οικονομικά"'),
    });
  });
  const sharedPictures = async () => {
    await page.goto('/home/course-list/short-list?enableShare=true');
    await button(page, 'Okay, got it').click();
    await page.getByRole('checkbox').check();
    const [download] = await Promise.all([page.waitForEvent('download'), button(page, /^Share$/).click()]);
    const file = testInfo.outputPath(download.suggestedFilename());
    await download.saveAs(file);
    // Latin-1 turns each byte into one character, so the binary file can be searched as text. The
    // result is one more than the number of images, as two markers split the text into three
    // parts; the comparison isn't affected, because both counts carry the same extra one.
    return (await readFile(file, 'latin1')).split('/Subtype /Image').length;
  };
  // Has to run while the route still rewrites titles. The second count, taken after the route is
  // removed, uses the real title, so a higher first count means that the Greek one was drawn as a
  // picture.
  const withGreekTitle = await sharedPictures();
  await page.unrouteAll();
  expect(withGreekTitle).toBeGreaterThan(await sharedPictures());
});

test('the course tabs load each list with its own ids, and page on', async ({ page, backend }) => {
  await shortlistFirst(page, 1);
  await page.goto('/home/olddiscover');
  await expect(cards(page)).toHaveCount(5);
  await expect(page.getByText('Great match for you').first()).toBeVisible();
  await button(page, 'Show more').click();
  await expect(cards(page)).toHaveCount(10);
  await page.getByRole('tab', { name: 'Liked courses' }).click();
  await expect(cards(page)).toHaveCount(1);
  await button(page, 'Close this note').click();
  await expect(page.getByText("These are the courses you've liked.")).toBeHidden();
  const asked = (await requestsOf(backend, 'discover')).map(
    ({ list_id, page_no }) => `${list_id}/${page_no}`,
  );
  // Sorted because the order in which the lists are requested doesn't matter here. The whole array
  // is compared, so a repeated request would fail the test too; L1/2 is the page that "Show more"
  // adds.
  expect(asked.sort()).toEqual(['/1', 'L1/2', 'L4/1', 'L5/1']);
});
