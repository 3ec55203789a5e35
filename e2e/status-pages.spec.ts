import type { Page } from '@playwright/test';
import { clickStream, scrollTo } from './content-steps';
import { openDocument, pdf, pick } from './document-steps';
import { type Backend, expect, test } from './fixture';
import { hold } from './hold';
import { push, tell } from './message-steps';
import { onAndroid, pressBack } from './on-android';
import { courseAt, offerUrl, Questionnaire, studentFor } from './questionnaire';
import { button } from './steps';

test.describe('without a network', () => {
  test.use({ expectedErrors: [/net::ERR_INTERNET_DISCONNECTED/] });

  test('says so, and still knows which URLs have no page', async ({ page, context, signIn }) => {
    await signIn();
    await page.waitForLoadState('networkidle');
    await context.setOffline(true);

    const offline = page.locator('app-no-connection');
    await expect(offline.getByRole('heading')).toHaveText("Sorry, you're not connected to the internet.");
    const width = await offline.locator('img').evaluate((img: HTMLImageElement) => img.naturalWidth);
    expect(width).toBeGreaterThan(0);
    await offline.getByRole('button', { name: 'Back' }).click();
    await expect(page.locator('ion-toast')).toContainText('Please check your internet connection');
    await expect(page).toHaveURL('/no-connection');

    // Navigates as an in-app link would.
    await page.evaluate(() => {
      history.pushState(null, '', '/home/nowhere');
      dispatchEvent(new PopStateEvent('popstate'));
    });
    await expect(page.getByText("We couldn't find what you're looking for.")).toBeVisible();
    await page.getByRole('button', { name: 'Go to home' }).click();
    await expect(page).toHaveURL('/home/discover');
  });
});

test.describe('the app’s own messages', () => {
  const OFFER = { status: 200, versionType: 'OPTIONAL', versionMessage: 'Nicer than ever' };
  const MAINTENANCE = { status: 200, isDravoReleaseGoingOn: 'Yes', pageTitle: 'Tea break' };

  /** Returns to the app, whose version check gets this response. */
  async function comeBack(page: Page, backend: Backend, body: object): Promise<void> {
    await backend.stub({ path: 'latest-version', body });
    await page.evaluate('window.device.resume()');
  }

  /** Each leads to a page, and returns what has to be there again. */
  const pages: Record<string, (page: Page, backend: Backend) => Promise<() => Promise<void>>> = {
    'a half-filled enquiry': async (page) => {
      await page.evaluate("window.device.open('/enquire-form')");
      await page.getByLabel('Last name').fill('Okafor');
      return () => expect(page.getByLabel('Last name')).toHaveValue('Okafor');
    },
    'a picked document': async (page) => {
      await openDocument(page);
      await pick(page, 'Get started', 'Upload document', [pdf('a.pdf')]);
      await button(page, 'Next').click();
      await page.getByRole('textbox').fill('My last year');
      return async () => {
        await expect(page.getByRole('textbox')).toHaveValue('My last year');
        await expect(button(page, 'Confirm')).toBeVisible();
      };
    },
    'a questionnaire': async (page) => {
      await page.goto(offerUrl(courseAt('I101', 'Postgraduate')));
      const form = new Questionnaire(page);
      await form.preQuestions();
      await form.sees('What is your highest qualification');
      return () => form.sees('What is your highest qualification');
    },
    'filtered courses': async (page) => {
      await page.locator('ion-tab-button', { hasText: 'Courses' }).click();
      await page.locator('#coursesForyou-filterIcon').click();
      await page.getByRole('tab', { name: 'Study destination' }).click();
      await page.getByLabel('Australia').check();
      await page.locator('#apply-filter').click();
      const first = page.locator('#course0-institutionName');
      await expect(first).toContainText(', AU');
      return () => expect(first).toContainText(', AU');
    },
    'filtered ambassadors': async (page) => {
      await page.evaluate("window.device.open('/home/p2p-chat')");
      await button(page, 'Filters').click();
      await page.getByRole('checkbox', { name: 'Timberlow University' }).click();
      await button(page, 'Apply').click();
      const others = page.locator('app-ambassador-card').filter({ hasNotText: 'Timberlow University' });
      await expect(others).toHaveCount(0);
      return async () => {
        await expect(page.locator('app-ambassador-card').first()).toBeVisible();
        await expect(others).toHaveCount(0);
      };
    },
    'the courses chosen for sharing': async (page) => {
      const { id, availabilityId } = courseAt('I101', 'Postgraduate');
      await page.goto(`/home/course/${id}/${availabilityId}`);
      const saved = page.waitForResponse(/user\/shortlist/);
      await button(page, 'Shortlist').click();
      await saved;
      await page.evaluate("window.device.open('/home/course-list/short-list?enableShare=true')");
      await button(page, 'Okay, got it').click();
      await page.getByRole('checkbox').check();
      return () => expect(page.getByRole('checkbox')).toBeChecked();
    },
    'an institution, which reports one view': async (page, backend) => {
      await page.evaluate("window.device.open('/home/institution/I101')");
      const safety = page.getByRole('tab', { name: 'Safety', exact: true });
      await scrollTo(page, 'app-content-hub', safety);
      await safety.click();
      // The last widget: a page that is covered before it is complete is built again.
      await expect(page.locator('app-institution-list')).toBeAttached();
      return async () => {
        await expect(safety).toHaveAttribute('aria-selected', 'true');
        expect(await clickStream(backend, 'OrlixApp-Student-InstitutionProfile-Viewed')).toHaveLength(1);
      };
    },
    'the institutions of an event': async (page) => {
      await page.evaluate("window.device.open('/home/events/events-details?eventId=E3')");
      const institutions = page.getByRole('tab', { name: 'Institutions' });
      await institutions.click();
      return () => expect(institutions).toHaveAttribute('aria-selected', 'true');
    },
    'the events of the rewards': async (page) => {
      await page.evaluate("window.device.open('/home/zesora-rewards')");
      const events = page.getByRole('tab', { name: 'Events', exact: true });
      await events.click();
      return () => expect(events).toHaveAttribute('aria-selected', 'true');
    },
    'a typed password': async (page, backend) => {
      await page.evaluate(() => localStorage.clear());
      await page.goto('/');
      await page.getByLabel('Enter your email').fill((await backend.addStudent()).email);
      await button(page, 'Next').click();
      await page.getByLabel('Enter your password').fill('Sunrise');
      return () => expect(page.getByLabel('Enter your password')).toHaveValue('Sunrise');
    },
    'the code screen of a new password': async (page, backend) => {
      await page.evaluate(() => localStorage.clear());
      await page.goto('/');
      await page.getByLabel('Enter your email').fill((await backend.addStudent()).email);
      await button(page, 'Next').click();
      await button(page, 'Forgot password').click();
      await button(page, 'Send verification code').click();
      const code = page.getByRole('textbox', { name: 'Verification code' });
      await code.fill('123');
      return () => expect(code).toHaveValue('123');
    },
  };
  for (const [name, open] of Object.entries(pages))
    test(`leave ${name} unchanged`, async ({ page, signIn, backend }) => {
      await signIn(await backend.addStudent(studentFor('Postgraduate')));
      const isUnchanged = await open(page, backend);

      await comeBack(page, backend, MAINTENANCE);
      await expect(page.getByText('Tea break')).toBeVisible();
      await page.evaluate("localStorage.setItem('deepLink', '/event/')");
      await comeBack(page, backend, { status: 200 });
      await expect(page.getByText('Tea break')).toBeHidden();
      await isUnchanged();

      await comeBack(page, backend, OFFER);
      await expect(page.getByText('Nicer than ever')).toBeVisible();
      await button(page.locator('app-update-version'), 'Back').click();
      await expect(page.getByText('Nicer than ever')).toBeHidden();
      await isUnchanged();
    });

  test('maintenance that ends with an optional update leads to the offer', async ({
    page,
    signIn,
    backend,
  }) => {
    await signIn();
    await comeBack(page, backend, MAINTENANCE);
    await expect(page.getByText('Tea break')).toBeVisible();
    await comeBack(page, backend, OFFER);
    await expect(page.getByText('Nicer than ever')).toBeVisible();
    await button(page.locator('app-update-version'), 'Back').click();
    await expect(page).toHaveURL('/home/discover');
  });

  test('an optional update waits for an upload', async ({ page, signIn, backend }) => {
    await signIn();
    await openDocument(page);
    await pick(page, 'Get started', 'Upload document', [pdf('a.pdf')]);
    await button(page, 'Next').click();
    const upload = await hold(page, /storage\/documents/);
    await button(page, 'Confirm').click();
    await upload.sent;
    await comeBack(page, backend, OFFER);
    // Longer than the quiet moment that the offer waits for.
    await page.waitForTimeout(2000);
    await upload.release();
    await expect(page.getByText('Document uploaded!')).toBeVisible();
    await expect(page.getByText('Nicer than ever')).toBeVisible();
  });

  for (const name of [
    'filtered courses',
    'filtered ambassadors',
    'the courses chosen for sharing',
    'the institutions of an event',
    'the events of the rewards',
  ])
    test(`a tapped message and Back leave ${name} unchanged`, async ({ page, signIn, backend }) => {
      await onAndroid(page);
      await signIn(await backend.addStudent(studentFor('Postgraduate')));
      const isUnchanged = await pages[name]?.(page, backend);
      await tell(page, 'click', push('document-status/', { document_id: 'd1' }));
      await expect(page).toHaveURL(/dms-inbox-detail/);
      await pressBack(page);
      await expect(page).not.toHaveURL(/dms-inbox-detail/);
      // A page that starts anew does so at once, but its content takes a moment.
      await page.waitForLoadState('networkidle');
      await isUnchanged?.();
    });
});
