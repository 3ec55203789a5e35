import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixture';
import { hold } from './hold';
import { noteShifts, shiftsOf } from './layout-shifts';
import { onAndroid } from './on-android';
import { slowPhone } from './slow-phone';

interface Phone {
  device: { goOffline(): void; goOnline(): void };
}

const LONG_TIMEOUT = { timeout: 30_000 };

/** Every widget has its content. The events come last: they wait for the others. */
async function allFilled(page: Page): Promise<void> {
  await expect(page.getByText('Study in Ireland open day')).toBeAttached(LONG_TIMEOUT);
  await expect(page.locator('app-home .uvo-bone')).toHaveCount(0, LONG_TIMEOUT);
}

test('fills in without jumping on a slow phone', async ({ page, signIn }) => {
  test.setTimeout(120_000);
  await signIn();
  await slowPhone(page);
  await noteShifts(page);
  await page.reload();
  await allFilled(page);
  const shifts = await shiftsOf(page);
  expect(shifts.total, shifts.what).toBeLessThan(0.1);
});

test('asks for its courses first, and for everything else when the phone is idle', async ({
  page,
  signIn,
}) => {
  await signIn();
  await allFilled(page);
  await page.addInitScript(() => {
    const whenIdle = window.requestIdleCallback.bind(window);
    const allowed = new Promise((resolve) => addEventListener('allow-idle', resolve));
    window.requestIdleCallback = (...args) => (void allowed.then(() => whenIdle(...args)), 0);
  });
  const asked = new Set<string>();
  page.on('request', (request) => {
    if (['fetch', 'xhr'].includes(request.resourceType())) asked.add(request.url().split(/[/?]/)[6] ?? '');
  });
  await page.reload();
  await expect(page.locator('uvo-course-tile h3').first()).toBeVisible();
  await expect(page.locator('#opening')).toHaveCount(0);
  expect([...asked].sort()).toEqual(['get-component-data', 'latest-version', 'page-layout-structure']);
  await page.evaluate(() => dispatchEvent(new Event('allow-idle')));
  await allFilled(page);
});

async function leaveAndReturn(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'Courses' }).click();
  await expect(page).toHaveURL(/course-list$/);
  await page.goBack();
  // Everything is requested again.
  await expect(page.locator('app-home .uvo-bone').first()).toBeVisible();
  await allFilled(page);
}

async function slideFrom(page: Page, card: string): Promise<void> {
  const box = await page.locator(card).boundingBox();
  const y = (box?.y ?? 0) + 40;
  await page.mouse.move(300, y);
  await page.mouse.down();
  await page.mouse.move(20, y, { steps: 10 });
  await page.mouse.up();
}

/** Stubs the backend's response for one widget. */
async function answer(page: Page, module: string, status: number, content?: object): Promise<void> {
  await page.route('**/get-component-data', (route) => {
    const asked = route.request().postDataJSON() as { module_name: string[] };
    if (asked.module_name[0] !== module) return route.fallback();
    return route.fulfill({ status, json: { status, result: { [module]: content } } });
  });
}

test.describe('when sections turn out to have nothing to show', () => {
  test.use({ expectedErrors: [/status of 500/] });

  for (const [missing, failing, reducedMotion] of [
    ['a suggestion', ['nba/blue-box'], 'no-preference'],
    ['any content', ['get-component-data', 'peer-to-peer/chat'], 'no-preference'],
    ['any content and motion', ['get-component-data', 'peer-to-peer/chat'], 'reduce'],
  ] as const) {
    test(`does not jump without ${missing}`, async ({ page, signIn, backend }) => {
      await page.emulateMedia({ reducedMotion });
      await signIn();
      for (const path of failing) await backend.stub({ path, status: 500, times: 100 });
      await slowPhone(page);
      await noteShifts(page);
      await page.reload();
      await expect(page.getByText('Browse events')).toBeAttached(LONG_TIMEOUT);
      const waiting = page.locator(
        'uvo-suggestion-card, uvo-course-tile .uvo-bone, uvo-scholarship-tile .uvo-bone',
      );
      await expect(waiting).toHaveCount(0, LONG_TIMEOUT);
      const shifts = await shiftsOf(page);
      expect(shifts.total, shifts.what).toBeLessThan(0.1);
    });
  }
});

test('reloads everything when a page above it closes, and once after a sign-in', async ({
  page,
  signIn,
  backend,
}) => {
  const timesAsked = async () =>
    (await backend.requests('get-component-data')).filter(({ body }) =>
      (body as { module_name: string[] }).module_name.includes('app-module-courses'),
    ).length;
  await signIn();
  await allFilled(page);
  expect(await timesAsked()).toBe(1);
  await page.evaluate(() => (window as unknown as Phone).device.goOffline());
  await expect(page).toHaveURL(/no-connection$/);
  await page.evaluate(() => (window as unknown as Phone).device.goOnline());
  await expect(page).toHaveURL(/discover$/);
  await expect.poll(timesAsked).toBe(2);
});

test('navigates from every widget', async ({ page, signIn, backend }) => {
  test.setTimeout(120_000);
  await signIn();
  const button = (name: string | RegExp) => page.getByRole('button', { name }).first();
  const ways: [tap: string | RegExp, leadsTo: RegExp][] = [
    [/^See where you could get in/, /zipway$/],
    ['Institutions', /course-list\?param=homeIconClick$/],
    ['Uvo events', /events$/],
    [/^MSc Data Science/, /course\/C\d+\/O\d+\?listId=L1.*previousPage=homepage.*countryId=/],
    ['What a year abroad really costs', /article-detail\/G1\?topic=Money$/],
    [/^Visas$/, /article-search-result\/Visas$/],
    [/International Scholarship$/, /scholarship-details\?scholarshipId=SCHI\d+$/],
    ['Study in Ireland open day', /events-details\?eventId=E1&eventType=Physical%20Event$/],
  ];
  for (const [tap, leadsTo] of ways) {
    await test.step(`${tap} leads to ${leadsTo}`, async () => {
      await button(tap).click(LONG_TIMEOUT);
      await expect(page).toHaveURL(leadsTo);
      await page.goBack();
      await expect(page).toHaveURL(/discover$/);
    });
  }
  const [cta, article] = await backend.requests('nba/update-activity');
  expect(cta?.body).toMatchObject({ activityType: 'CTA', campaignId: 'NBA-101', messageOverridden: false });
  expect(article?.body).toMatchObject({ activityType: 'ARTICLE', articleId: 'G1', listId: 'LA1' });
});

test.describe('when the backend fails', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('retries a failed page of articles', async ({ page, signIn, backend }) => {
    await signIn();
    const refresh = page.getByRole('button', { name: 'Refresh' });
    const tiles = page.locator('uvo-article-tile');
    await expect(refresh).toBeEnabled();
    await answer(page, 'app-module-article', 500);
    await refresh.click();
    await expect(refresh).toBeEnabled();
    await expect(tiles).toHaveCount(5);
    await page.unroute('**/get-component-data');
    await refresh.click();
    await expect(tiles).toHaveCount(8);
    await expect(refresh).toBeHidden();
    const asked = (await backend.requests('get-component-data')).map(({ body }) => body) as {
      module_name: string[];
      key_attributes: { page_no: string };
    }[];
    const pages = asked.filter(({ module_name }) => module_name[0] === 'app-module-article');
    expect(pages.map(({ key_attributes }) => key_attributes.page_no)).toEqual(['1', '2']);
  });

  test('shows what needs no backend, and no half-filled widget', async ({ page, signIn, backend }) => {
    await signIn();
    await backend.stub({ path: 'get-component-data', status: 500, times: 100 });
    await backend.stub({ path: 'peer-to-peer/chat', status: 500, times: 100 });
    await page.reload();
    await expect(page.getByText('Browse events')).toBeAttached(LONG_TIMEOUT);
    await expect(page.getByRole('button', { name: 'Scholarships' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Ask a student' })).toHaveCount(0);
    await expect(page.locator('uvo-suggestion-card, uvo-course-tile, uvo-scholarship-tile')).toHaveCount(0);
    await expect(page.locator('ion-loading, ion-toast, ion-alert')).toHaveCount(0);
  });
});

test('loads recently viewed courses until all are shown, and sends the last tap on a heart', async ({
  page,
  signIn,
  backend,
}) => {
  let isLost = false;
  await page.route('**/get-component-data', async (route) => {
    const answer = await route.fetch();
    const { result } = (await answer.json()) as { result: Record<string, Record<string, object[]>> };
    if (isLost) return route.fulfill({ json: {} });
    const [tab] = result['app-module-courses']?.['dynamic-course-component'] ?? [];
    if (tab) Object.assign(tab, { tabDisplayName: 'Recently viewed', totalNumberofCourses: 8 });
    await route.fulfill({ json: { result } });
  });
  await signIn();
  const courses = page.locator('app-recently-viewed-courses');
  const tiles = courses.locator('uvo-course-tile h3');
  await expect(tiles).toHaveCount(4);
  isLost = true;
  await courses.getByRole('button', { name: 'See all' }).click();
  await expect(courses.getByRole('button', { name: 'Try again' })).toBeVisible();
  isLost = false;
  await courses.getByRole('button', { name: 'Try again' }).click();
  await expect(tiles).toHaveCount(8);
  await expect(courses.getByRole('button', { name: 'See all' })).toBeHidden();

  const heart = courses.getByRole('button', { name: /^Shortlist/ }).first();
  await backend.stub({ path: 'user/shortlist', delay: 700 });
  await heart.click();
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
  await heart.click();
  await expect(heart).toHaveAttribute('aria-pressed', 'false');
  await expect.poll(() => backend.requests('user/shortlist')).toHaveLength(2);
  await expect(heart).toHaveAttribute('aria-pressed', 'false');
  // A request may still be running.
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});

test('invites a student without events to a video, and says so above the card in view', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent({ flags: { hasOrlixAppLead: 'N' } }));
  await expect(page.getByRole('button', { name: 'Speak to a counsellor' })).toBeAttached();
  await expect(page.getByRole('button', { name: 'My documents' })).toHaveCount(0);
  const title = page.getByRole('heading', { name: 'About our events' });
  await expect(title).toBeAttached(LONG_TIMEOUT);
  await title.scrollIntoViewIfNeeded();
  await slideFrom(page, '#homePage-aboutEvents');
  await expect(page.getByRole('heading', { name: 'Discover events' })).toBeVisible();
});

test('finds its cards where the student has slid them, after Back', async ({ page, signIn }) => {
  await signIn();
  await allFilled(page);
  const place = async () => (await page.locator('#homePage-course0').boundingBox())?.x;
  await slideFrom(page, '#homePage-course0');
  await expect.poll(place).toBeLessThan(-200);
  const before = await place();
  await leaveAndReturn(page);
  expect(await place()).toBe(before);
});

test('shows the articles that were added last where “Refresh” was, also after Back', async ({
  page,
  signIn,
}) => {
  const refresh = page.locator('#HomePage-featured-refreshButton');
  const added = page.locator('#homePage-article5');
  const slideTo = async (card: Locator) => {
    await page.locator('#homePage-article0').evaluate((first) => first.scrollIntoView({ block: 'center' }));
    await expect(async () => {
      await slideFrom(page, '#homePage-article0');
      await expect(card).toBeInViewport({ ratio: 0.9, timeout: 1000 });
    }).toPass();
  };
  await signIn();
  await allFilled(page);
  await slideTo(refresh);
  await refresh.click();
  await expect(added).toBeInViewport();
  await slideTo(page.locator('#homePage-article7'));
  await leaveAndReturn(page);
  await slideTo(refresh);
  await refresh.click();
  await expect(page.locator('#homePage-article7')).toBeAttached();
  await expect(added).toBeInViewport();
});

test('drops a notification that is tapped, and keeps its scroll position when the student comes back', async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.evaluate(() => {
    const entry = (id: string) => ({ id, title: `Message ${id}`, message: '', time: new Date() });
    localStorage.setItem('notificationEntries', JSON.stringify([entry('1'), entry('2')]));
  });
  await page.reload();
  await allFilled(page);
  await page.getByRole('button', { name: 'Message 1' }).click();
  await expect(page.getByRole('button', { name: /^Message \d/ })).toHaveCount(1);

  const place = async () => (await page.locator('app-home-notifications').boundingBox())?.y ?? NaN;
  const before = await place();
  await leaveAndReturn(page);
  await expect(page.locator('app-home-notifications')).toHaveCount(1);
  expect(Math.abs((await place()) - before)).toBeLessThan(10);
  await expect(page.getByRole('button', { name: /^Message \d/ })).toHaveCount(1);
});

test('reports the events video once on a double tap', async ({ page, signIn, backend }) => {
  await onAndroid(page);
  await signIn(await backend.addStudent({ flags: { hasOrlixAppLead: 'N' } }));
  const tile = page.locator('#homePage-aboutEvents').getByRole('button').first();
  await tile.evaluate((button: HTMLElement) => [button.click(), button.click()]);
  await expect(page.getByRole('dialog')).toBeVisible();
  const calls = await page.evaluate<unknown[][]>('window.device.calls');
  const plays = calls.filter((call) => call[1] === 'logEvent' && call.includes('events_explore_video'));
  expect(plays).toHaveLength(1);
});

test('reports its suggestion only while it is in view', async ({ page, signIn }) => {
  await onAndroid(page);
  const views = async () =>
    (await page.evaluate<unknown[][]>('window.device.calls')).filter(
      ([sdk, , name]) => sdk === 'UXCam' && name === 'discover_tivrel',
    );
  const standing = await hold(page, /get-component-data/, '"website":"Pathora app"');
  await signIn();
  await standing.sent;
  await page.getByRole('tab', { name: 'Courses' }).click();
  await expect(page).toHaveURL(/course-list$/);
  // Follows the report.
  const suggestion = page.waitForRequest(/nba\/blue-box/);
  await standing.release();
  await suggestion;
  expect(await views()).toEqual([]);

  await page.getByRole('tab', { name: 'Home' }).click();
  await expect.poll(views).toHaveLength(1);
});
