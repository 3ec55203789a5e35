import type { Page } from '@playwright/test';
import { expect, fillSignIn, test } from './fixture';
import { hold } from './hold';
import { exits, onAndroid } from './on-android';
import { logOut } from './steps';
import { studentFor } from './questionnaire';

interface Device {
  openLink(url: string): void;
  calls: unknown[][];
  goOffline(): void;
  goOnline(): void;
  resume(): void;
  pressBack(): void;
}
type Deed = Exclude<keyof Device, 'calls' | 'openLink'>;

const phone = (page: Page, deed: Deed) =>
  page.evaluate((name) => (window as unknown as { device: Device }).device[name](), deed);

const SCHOLARSHIP_LINK = 'https://uvo-example.go.link/scholarship?type=all&adj_t=scholar1';

const openLink = (page: Page, link: string) =>
  page.evaluate((url) => (window as unknown as { device: Device }).device.openLink(url), link);

test('leads from the side menu to its pages, and out of the app only when asked twice', async ({
  page,
  signIn,
}) => {
  const { email } = await signIn();
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  const menu = page.locator('ion-menu');
  await expect(menu.getByText(email)).toBeVisible();
  await expect(menu.getByText('Track Progress')).toHaveCount(0);
  await menu.getByRole('button', { name: 'Study profile' }).click();
  await expect(page).toHaveURL('/home/profile?tabToLoad=interests');
  await expect(page.getByRole('button', { name: 'Menu', exact: true })).toBeHidden();

  await page.goBack();
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await menu.getByRole('button', { name: 'log out' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await menu.getByRole('button', { name: 'log out' }).click();
  await page.getByRole('button', { name: 'Log out', exact: true }).click();
  await expect(page.getByLabel('Enter your email')).toBeVisible();
});

test('the log-out popup hides the page from screen readers, and "Cancel" leads back to the menu button', async ({
  page,
  signIn,
}) => {
  await signIn();
  const menuButton = page.getByRole('button', { name: 'Menu', exact: true });
  const menu = page.locator('ion-menu');
  // The first popup is slower than the menu, since its code has to load.
  for (let time = 1; time <= 2; time++) {
    await menuButton.click();
    await menu.getByRole('button', { name: 'log out' }).click();
    await expect(menu).not.toHaveClass(/show-menu/);
    await expect(page.locator('#pages')).toHaveAttribute('aria-hidden', 'true');
    await page.getByRole('button', { name: 'Cancel' }).click();
    await expect(menuButton).toBeFocused();
    await expect(page.locator('#pages')).not.toHaveAttribute('aria-hidden');
  }
});

test('runs a menu action once on a double tap', async ({ page, signIn }) => {
  await onAndroid(page);
  await signIn();
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.locator('ion-menu').getByRole('button', { name: 'Refer a friend' }).dblclick();
  const shared = () =>
    page.evaluate(
      () =>
        (window as unknown as { device: Device }).device.calls.filter(
          ([, operation]) => operation === 'share',
        ).length,
    );
  await expect.poll(shared).toBe(1);
  // The menu works again as soon as it has closed.
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  await page.locator('ion-menu').getByRole('button', { name: 'log out' }).dblclick();
  await expect(page.getByRole('button', { name: 'Cancel' })).toHaveCount(1);
  expect(await shared()).toBe(1);
});

test('lets a student log out whose phone has no page layout yet', async ({ page, signIn, backend }) => {
  await backend.stub({ path: 'page-layout-structure', body: { status: 200 }, times: 9 });
  await signIn();
  await logOut(page);
});

test('returns to the page on which the network was lost', async ({ page, signIn }) => {
  await signIn();
  await page.locator('ion-tab-button', { hasText: 'Courses' }).click();
  await expect(page).toHaveURL(/course-list$/);
  await phone(page, 'goOffline');
  await expect(page).toHaveURL(/no-connection$/);
  await phone(page, 'goOnline');
  await expect(page).toHaveURL(/course-list$/);
});

test('says at the start that there is no network, and continues once it is back', async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.addInitScript(() => Object.assign(window, { device: { online: false } }));
  await page.reload();
  await expect(page).toHaveURL(/no-connection$/);
  await phone(page, 'goOnline');
  await expect(page).toHaveURL(/home\/discover$/);
});

test('closes the menu, then the app, by Android’s Back button', async ({ page, signIn }) => {
  await onAndroid(page);
  await signIn();
  await page.getByRole('button', { name: 'Menu', exact: true }).click();
  const menu = page.locator('ion-menu');
  const isOpen = () =>
    menu.evaluate((element) => (element as unknown as { isOpen(): Promise<boolean> }).isOpen());
  await expect.poll(isOpen).toBe(true);
  await phone(page, 'pressBack');
  await expect(menu).not.toHaveClass(/show-menu/);
  await phone(page, 'pressBack');
  await expect(page.getByText('Press again to exit')).toBeVisible();
  expect(await exits(page)).toBe(0);
  // The press counter resets periodically, so the second press may count as a first one.
  await expect
    .poll(async () => {
      await phone(page, 'pressBack');
      return exits(page);
    })
    .toBeGreaterThan(0);
});

for (const [what, answer, text] of [
  ['a mandatory update', { versionType: 'MANDATORY', versionMessage: 'Get the new one' }, 'Get the new one'],
  ['the maintenance page', { isDravoReleaseGoingOn: 'Yes', pageTitle: 'Tea break' }, 'Tea break'],
] as const) {
  test(`keeps a student on ${what} until the backend lets the build run`, async ({
    page,
    signIn,
    backend,
  }) => {
    await onAndroid(page);
    await signIn();
    await backend.stub({ path: 'latest-version', body: { status: 200, ...answer }, times: 2 });
    await page.reload();
    await expect(page.getByText(text)).toBeVisible();
    await expect.poll(async () => (await backend.requests('latest-version')).length).toBeGreaterThan(3);
    await phone(page, 'pressBack');
    await expect(page.getByText('Press again to exit')).toBeVisible();
    await expect(page.getByText(text)).toBeVisible();
    await phone(page, 'resume');
    await expect(page).toHaveURL(/home\/discover$/);
  });
}

test('offers an optional update on top of the home page', async ({ page, signIn, backend }) => {
  await signIn();
  const body = { status: 200, versionType: 'OPTIONAL', versionMessage: 'Nicer than ever' };
  await backend.stub({ path: 'latest-version', body, times: 2 });
  await page.reload();
  await expect(page.getByText('Nicer than ever')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Open Play Store', exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page).toHaveURL(/home\/discover$/);
});

test.describe('right after the start, while a slow network still keeps the home page waiting', () => {
  const cases: [what: string, act: (page: Page) => Promise<void>, shows: RegExp | string][] = [
    ['a link opens its page', (page) => openLink(page, SCHOLARSHIP_LINK), /scholarship\?type=all$/],
    ['Android’s Back asks before closing', (page) => phone(page, 'pressBack'), 'Press again to exit'],
    ['a lost network shows the offline page', (page) => phone(page, 'goOffline'), /no-connection$/],
  ];
  for (const [what, act, shows] of cases) {
    test(what, async ({ page, signIn }) => {
      await onAndroid(page);
      await signIn();
      // The phone never gets idle, so whatever waits for the first screen has not begun.
      await page.addInitScript(() => (window.requestIdleCallback = () => 0));
      const courses = await hold(page, /get-component-data/);
      await page.reload();
      await courses.sent;
      await expect(page.locator('#opening')).toHaveCount(0);
      await act(page);
      await (typeof shows === 'string'
        ? expect(page.getByText(shows)).toBeVisible()
        : expect(page).toHaveURL(shows));
    });
  }
});

test('starts with what it has stored when the network hangs', async ({ page, signIn, backend }) => {
  await signIn();
  for (const path of ['latest-version', 'page-layout-structure'])
    await backend.stub({ path, delay: 60_000, times: 2 });
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Courses for you' })).toBeVisible({ timeout: 15_000 });
});

test('works on a phone that can’t open its database', async ({ page, signIn }) => {
  await page.addInitScript(() => {
    IDBFactory.prototype.open = () => {
      const request = { error: new Error('No room') } as unknown as IDBOpenDBRequest;
      setTimeout(() => request.onerror?.(new Event('error')));
      return request;
    };
  });
  await signIn();
  await page.locator('ion-tab-button', { hasText: 'Courses' }).click();
  await expect(page.locator('app-course-card').first()).toBeVisible();
});

test('adopts an e-mail that was changed elsewhere, but never a blank one', async ({
  page,
  signIn,
  backend,
}) => {
  const { email } = await signIn();
  const stored = () => page.evaluate(() => localStorage.getItem('displayUid'));
  for (const [primaryEmail, expected] of [
    ['', email],
    ['new@example.com', 'new@example.com'],
  ]) {
    const asked = (await backend.requests('mobile-app/students')).length;
    const body = { student: { studentBaseInfo: { primaryEmail } } };
    await backend.stub({ path: 'mobile-app/students', body });
    await page.reload();
    await expect.poll(async () => (await backend.requests('mobile-app/students')).length).toBe(asked + 1);
    await expect.poll(stored).toBe(expected);
  }
  const [told] = await backend.requests('import-xtremepush-profile');
  expect(told?.body).toMatchObject({ email: 'new@example.com' });
});

test('shows the tabs of the student’s country and study level, and marks the one in view', async ({
  page,
  signIn,
  backend,
}) => {
  const preferredStudyLevel = [{ study_level_id: '2', study_level_name: 'Postgraduate' }];
  const preferences = { preferredStudyLevel, preferredCountryCode: [], subject: [], studyPlanDate: [] };
  // Where the highest qualification comes from.
  await page.addInitScript(() => localStorage.setItem('preOipCountryCode', 'NG'));
  await signIn(await backend.addStudent({ preferences, flags: { samEnabledCountry: 'N' } }));
  const tabs = page.locator('ion-tab-button');
  await expect(tabs).toHaveText(['Home', 'Courses', 'Tivrel', 'Progress', 'Shortlists']);
  const marked = page.locator('ion-tab-button.uvo-here');
  await expect(marked).toHaveText(['Home']);
  for (const [name, url] of [
    ['Shortlists', '/home/course-list/short-list'],
    ['Courses', '/home/course-list'],
    ['Tivrel', '/home/zipway'],
    ['Progress', '/home/my-journey'],
  ] as const) {
    await tabs.filter({ hasText: name }).click();
    await expect(page).toHaveURL(url);
    await expect(marked).toHaveText([name]);
  }
});

test('shows the Tivrel tab after a sign-in, also before the home page has learned the student’s country', async ({
  page,
  signIn,
  backend,
}) => {
  for (const path of ['get-qualifications', 'get-component-data'])
    await backend.stub({ path, delay: 60_000, times: 100 });
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  await expect(page.locator('ion-tab-button')).toHaveText([
    'Home',
    'Courses',
    'Tivrel',
    'Apply',
    'Shortlists',
  ]);
});

test('signs a student out whose account is being deleted', async ({ page, signIn, backend }) => {
  await signIn();
  const body = { studentUUID: 'S1', accountDeletionIndication: 'yes' };
  await backend.stub({ path: 'cp-uuids', body });
  await phone(page, 'resume');
  await expect(page.getByLabel('Enter your email')).toBeVisible();
});

test('opens a pending deep link after sign-in', async ({ page, backend }) => {
  await onAndroid(page);
  const { email, password } = await backend.addStudent();
  await page.goto('/');
  await expect.poll(() => page.evaluate(() => localStorage.getItem('deviceVersion'))).not.toBeNull();
  await openLink(page, SCHOLARSHIP_LINK);
  await fillSignIn(page, email, password);
  await expect(page).toHaveURL('/home/scholarship?type=all');
});
