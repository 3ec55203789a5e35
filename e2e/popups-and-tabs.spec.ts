import type { Locator, Page } from '@playwright/test';
import { COURSE_URL, footerButton, scrollTo } from './content-steps';
import { expect, test } from './fixture';
import { checkScreen } from './page-checks';
import { openSettled, skipPreloading } from './page-walk';
import { button } from './steps';

// The screens that have no URL of their own, so that `every-page.spec.ts` doesn't reach them.

test.describe.configure({ timeout: 180_000 });
test.beforeEach(({ page }) => skipPreloading(page));

const popup = (page: Page) => page.locator('ion-modal, ion-alert').last();

async function checkPopup(page: Page, opener: Locator, name: string): Promise<void> {
  await opener.click();
  await expect(popup(page).getByRole('button').first()).toBeVisible();
  await checkLoaded(page, name);
}

async function checkLoaded(page: Page, name: string): Promise<void> {
  await expect(page.locator('ion-loading, .uvo-requesting .uvo-bone:visible')).toHaveCount(0);
  await checkScreen(page, name);
}

/** Opens each tab but the first, which is checked with its page. */
async function checkTabs(page: Page, strip: Locator, name: string): Promise<void> {
  await expect(strip.getByRole('tab').nth(1)).toBeVisible();
  for (const tab of (await strip.getByRole('tab').all()).slice(1)) {
    await tab.click();
    await expect(tab).toHaveAttribute('aria-selected', 'true');
    await checkLoaded(page, `${name}, ${await tab.innerText()}`);
  }
}

async function closePopup(page: Page): Promise<void> {
  await page.evaluate(() => (window as unknown as { device: { pressBack(): void } }).device.pressBack());
  await expect(page.locator('ion-modal, ion-alert')).toHaveCount(0);
}

test('onboarding: the questions and the legal texts', async ({ page }) => {
  await openSettled(page, '/on-boarding');
  for (const name of ['Ireland', 'Next']) await button(page, name).click();
  await expect(button(page, '+ more subjects')).toBeVisible();
  await checkLoaded(page, 'onboarding subjects');
  await button(page, '+ more subjects').click();
  await page.getByRole('textbox', { name: 'Search for subjects' }).fill('nursing');
  await expect(page.getByRole('listitem')).toHaveCount(1);
  await checkLoaded(page, 'onboarding subject search');
  for (const name of ['Nursing', 'Next', '2027', 'Postgraduate']) await button(page, name).click();
  await checkLoaded(page, 'onboarding year and level');
  await button(page, 'Next').click();
  await page.getByLabel('Enter a country name').first().fill('nige');
  await expect(button(page, 'Nigeria')).toBeVisible();
  await checkLoaded(page, 'onboarding country');

  await openSettled(page, '/login');
  await checkPopup(page, button(page, 'terms of use'), 'terms of use');
});

test('shell: the menu and the question before a sign-out', async ({ page, signIn }) => {
  await signIn();
  await button(page, 'Menu').click();
  await expect(page.locator('ion-menu')).toBeFocused();
  await checkLoaded(page, 'menu');
  await checkPopup(page, page.locator('ion-menu').getByRole('button', { name: 'log out' }), 'sign-out');
});

test('omni search: suggestions, kinds of result and filters', async ({ page, signIn }) => {
  await signIn();
  await openSettled(page, '/home/omni-search');
  await page.locator('ion-header input:visible').fill('data');
  await expect(button(page, 'View all results')).toBeVisible();
  await checkLoaded(page, 'omni suggestions');

  await openSettled(page, '/home/omni-search/search-results/allData/er/all%20results');
  await checkTabs(page, page.locator('uvo-tab-strip'), 'omni results');
  await openSettled(page, '/home/omni-search/search-results/allData/zzzz/all%20results');
  await checkLoaded(page, 'omni without results');
  await openSettled(page, '/home/omni-search/search-results/S1/Computer%20Science/courses');
  await checkPopup(page, button(page, 'More filters'), 'omni course filters');
  await openSettled(page, '/home/omni-search/search-results/allData/ing/guidance');
  await checkPopup(page, button(page, 'More filters'), 'omni article filters');
});

test('subject and article search: suggestions and filters', async ({ page, signIn }) => {
  await signIn();
  await openSettled(page, '/home/search');
  await page.locator('ion-header input:visible').fill('comp');
  await expect(page.getByRole('button', { name: /^Computer Science/ }).first()).toBeVisible();
  await checkLoaded(page, 'subject suggestions');
  await openSettled(page, '/home/search-results/S5/Law');
  await checkPopup(page, button(page, 'Filters'), 'subject filters');
  await openSettled(page, '/home/article-search-result/Visas');
  await checkPopup(page, button(page, 'Topic'), 'article topics');
  await closePopup(page);
  await checkPopup(page, button(page, 'Country'), 'article countries');
});

test('courses: filters, swipe view, institutions and a filled shortlist', async ({ page, signIn }) => {
  await signIn();
  await openSettled(page, '/home/course-list');
  await checkTabs(page, page.locator('uvo-tab-strip'), 'courses');
  await page.getByRole('tab', { name: 'Courses for you' }).click();
  await checkPopup(page, page.locator('#coursesForyou-filterIcon'), 'course filters');
  await checkTabs(page, popup(page), 'course filters');
  await closePopup(page);
  await Promise.all([
    page.waitForResponse(/user\/shortlist/),
    page.locator('uvo-heart-button button').first().click(),
  ]);
  await checkPopup(page, page.getByRole('switch', { name: 'Swipe view' }), 'swipe help');
  await button(page, 'Okay, got it').click();
  await expect(popup(page)).toHaveCount(0);
  await checkLoaded(page, 'swipe view');
  await openSettled(page, '/home/course-list/short-list?enableShare=true');
  await expect(popup(page)).toBeVisible();
  await checkLoaded(page, 'note on sharing');
  await button(page, 'Okay, got it').click();
  await expect(popup(page)).toHaveCount(0);
  await checkLoaded(page, 'shortlist to share');
});

test('course page: its popups', async ({ page, signIn }) => {
  await signIn();
  await openSettled(page, COURSE_URL);
  await checkPopup(page, button(page, /Open the gallery/), 'gallery');
  await closePopup(page);
  await checkPopup(page, footerButton(page, 'Apply with Uvo'), 'apply explainer');
  await button(page, 'X').click();
  await scrollTo(page, 'app-criteria', page.getByRole('tab', { name: 'Entry requirements' }));
  await page.getByRole('tab', { name: 'Entry requirements' }).click();
  await checkPopup(page, button(page, 'View subjects'), 'required subjects');
  await closePopup(page);
  await scrollTo(page, 'app-article-list', page.getByRole('tab', { name: 'Ask UVO' }));
  await page.getByRole('tab', { name: 'Ask UVO' }).click();
  await checkPopup(page, button(page, /Play video How do you help/), 'video');
});

for (const [name, url] of [
  ['course', COURSE_URL],
  ['institution', '/home/institution/I101'],
] as const) {
  test(`${name} page: every tab`, async ({ page, signIn }) => {
    await signIn();
    await openSettled(page, url);
    // The widgets load when they are seen.
    await expect(async () => {
      const placeholders = '> app-placeholder, > * > app-placeholder, > .uvo-card-list > .uvo-bone';
      const waiting = page.locator(`.uvo-widgets > :has(${placeholders})`);
      await waiting.evaluateAll(([first]) => first?.scrollIntoView());
      await expect(waiting).toHaveCount(0, { timeout: 500 });
    }).toPass();
    // The strips share the page, so one check covers a tab of each.
    const strips = await page.locator('uvo-tab-strip').all();
    const counts = await Promise.all(strips.map((strip) => strip.getByRole('tab').count()));
    expect(Math.max(...counts)).toBeGreaterThan(3);
    expect(strips.length).toBeGreaterThan(2);
    for (let index = 1; index < Math.max(...counts); index++) {
      for (const strip of strips.filter((_, place) => index < (counts[place] ?? 0)))
        await strip.getByRole('tab').nth(index).click();
      await checkLoaded(page, `${name} tab ${index}`);
    }
  });
}

test('the hint about the shortlist', async ({ page, signIn }) => {
  await signIn();
  const course = page.locator('app-course-profile');
  const shortlist = async (place: number) => {
    await page.locator('uvo-course-tile h3').nth(place).click();
    const saved = page.waitForResponse('**/user/shortlist*');
    await button(page.locator('ion-header'), 'Shortlist').click();
    await saved;
  };
  // The hint belongs to the tab bar, which the course page covers.
  await shortlist(0);
  await button(course, 'Northmere University').first().click();
  await expect(page.locator('app-institution-profile h1')).toBeVisible();
  await expect(button(page, 'GOT IT')).toHaveCount(0);
  await expect(course).toHaveCount(0);
  await page.goBack();
  await button(course, 'Back').click();
  await expect(course).toHaveCount(0);
  await shortlist(1);
  await button(course, 'Back').click();
  await expect(button(page, 'GOT IT')).toBeVisible();
  await checkLoaded(page, 'shortlist hint');
  await page.getByRole('tab', { name: 'Courses' }).click();
  await expect(button(page, 'GOT IT')).toHaveCount(0);
});

test('verification of the e-mail', async ({ page, signIn, backend }) => {
  await signIn(await backend.addStudent({ emailVerified: false }));
  await openSettled(page, '/get-start');
  await button(page, 'Skip this step').click();
  await expect(button(page, 'Send verification email')).toBeVisible();
  await checkLoaded(page, 'invitation to verify');
  // The local backend counts a link as opened once it is sent.
  await backend.stub({ path: 'send-verification-link', body: {}, times: 9 });
  await button(page, 'Send verification email').click();
  await expect(page.getByRole('heading', { name: 'Verify your email address' })).toBeVisible();
  await checkLoaded(page, 'waiting for the link');
});
