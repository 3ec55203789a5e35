import type { Page } from '@playwright/test';
import jsQR from 'jsqr';
import type { MicroComponentRequest } from '../src/wire/component-data';
import { expect, test } from './fixture';
import { checkScreen } from './page-checks';
import { button } from './steps';
import { onAndroid } from './on-android';

const COMPONENTS = '**/get-component-data';
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const eventUrl = (id: string, type = '') => `/home/events/events-details?eventId=${id}&eventType=${type}`;

/** Fails the first request for that page of a component. */
async function failOnce(page: Page, component: string, pageNo: number): Promise<void> {
  let failed = false;
  await page.route(COMPONENTS, (route) => {
    const { component_name, key_attributes } = route.request().postDataJSON() as MicroComponentRequest;
    const name = Object.values(component_name)[0]?.[0]?.['component-name'];
    if (failed || name !== component || Number(key_attributes.page_no) !== pageNo) return route.fallback();
    failed = true;
    return route.fulfill({ status: 500, json: {} });
  });
}

/** Scrolls to the end of a list until it has that many cards. */
async function scrollUntil(page: Page, cards: string, count: number): Promise<void> {
  await expect(async () => {
    await page.locator(cards).last().scrollIntoViewIfNeeded({ timeout: 2000 });
    expect(await page.locator(cards).count()).toBe(count);
  }).toPass();
}

/** Records the URLs that the app opens in a browser. */
async function watchLinks(page: Page): Promise<string[]> {
  const urls: string[] = [];
  await page.context().route(/^https:\/\/\w+\.example\.com/, (route) => {
    urls.push(route.request().url());
    return route.fulfill({ body: '' });
  });
  return urls;
}

test.describe('events', () => {
  test('each type shows its own header, overview and institutions', async ({ page, signIn }) => {
    await signIn();
    await page.goto('/home/events');
    for (const [name, place, blocks, institutions] of [
      [
        'Study in Ireland open day',
        'Mumbai, India | Physical Event',
        ['Venue', 'About the event'],
        'Ireland',
      ],
      [
        'Meet a student from New Zealand',
        'India | Webinar Event',
        ['About the event', 'Join the event'],
        'published here 7 days prior',
      ],
      [
        'New Year study fair',
        'Delhi, India | Hybrid Event',
        ['Venue', 'About the event', 'Join the event'],
        'Northmere University',
      ],
      [
        'How scholarships are won',
        'India | Virtual Event',
        ['About the event', 'Join the event'],
        'There are no institutions',
      ],
    ] as const) {
      await button(page, name).click();
      await expect(page.getByText(place, { exact: true })).toBeVisible();
      await expect(page.locator('app-overview h2')).toHaveText([...blocks]);
      await tab(page, 'Institutions').click();
      await expect(page.locator('app-university-tab')).toContainText(institutions);
      await button(page, 'Back').click();
      await expect(page.locator('app-events-details')).toHaveCount(0);
    }
  });

  test('Back from an institution finds it in the list of the event again', async ({ page, signIn }) => {
    await signIn();
    await page.goto(eventUrl('E3'));
    await tab(page, 'Institutions').click();
    const rows = 'app-university-tab li';
    await scrollUntil(page, rows, 14);
    await page.locator(rows).last().getByRole('button').click();
    await expect(page).toHaveURL(/home\/institution\//);
    await page.goBack();
    await expect(page.locator('app-institution-profile')).toHaveCount(0);
    await expect(page.locator(rows).last()).toBeInViewport();
  });

  test('a student without events is offered the video', async ({ page, backend, signIn }) => {
    await signIn(await backend.addStudent({ flags: { hasOrlixAppLead: 'N' } }));
    await page.goto('/home/events');
    await expect(heading(page, 'Uvo Events')).toBeVisible();
    await expect(page.locator('app-events h2')).toHaveText(['About our events', 'Discover events']);
    await button(page, 'Meet universities').click();
    await expect(page.getByRole('dialog', { name: 'Video' })).toBeVisible();
  });

  test('a response without the list does not claim that there are no events', async ({ page, signIn }) => {
    await signIn();
    await page.route(COMPONENTS, (route) =>
      route.fulfill({ json: { result: { 'app-module-events': { 'my-events': { events: null } } } } }),
    );
    await page.goto('/home/events');
    await expect(button(page, 'Try again')).toBeVisible();
    await expect(heading(page, 'My Events')).toBeVisible();
  });

  test('the QR code on the screen holds the id of the student', async ({ page, signIn }) => {
    await signIn();
    await page.goto(eventUrl('E1'));
    await tab(page, 'My QR Code').click();
    await expect(page.getByAltText('Your QR code')).toBeInViewport({ ratio: 1 });
    const png = await page.getByAltText('Your QR code').screenshot({ scale: 'css' });
    const { pixels, width, height } = await page.evaluate(
      async (bytes) => {
        const image = await createImageBitmap(new Blob([new Uint8Array(bytes)]));
        const context = new OffscreenCanvas(image.width, image.height).getContext('2d');
        context?.drawImage(image, 0, 0);
        const data = context?.getImageData(0, 0, image.width, image.height).data ?? [];
        return { pixels: [...data].join(), width: image.width, height: image.height };
      },
      [...png],
    );
    const studentId = await page.evaluate(() => localStorage.getItem('student_uuid'));
    expect(studentId).toMatch(/^[\w-]{8,}$/);
    expect(jsQR(new Uint8ClampedArray(pixels.split(',').map(Number)), width, height)?.data).toBe(studentId);

    await page.goto(eventUrl('E2'));
    await tab(page, 'My QR Code').click();
    await expect(page.getByText('A QR code is not required for this event.')).toBeVisible();
  });

  for (const [timezoneId, hours, firstDay] of [
    ['Asia/Kolkata', '10:00am to 5:00pm', '30th Dec'],
    ['America/Los_Angeles', '8:30pm to 3:30am', '29th Dec'],
  ]) {
    test.describe(`in ${timezoneId}`, () => {
      test.use({ timezoneId });
      test('the times are on the clock of the phone', async ({ page, signIn }) => {
        await signIn();
        await page.goto('/home/events');
        await expect(page.getByText(`${hours}, ${firstDay}`)).toBeVisible();
        await button(page, 'New Year study fair').click();
        await expect(page.getByText(`Physical Event (${hours})`)).toBeVisible();
      });
    });
  }

  test.describe('with a failing request', () => {
    test.use({ expectedErrors: [/status of 500/] });
    test('a referral opens the institutions, which page and filter', async ({ page, signIn }) => {
      await signIn();
      await failOnce(page, 'events-institution', 2);
      await page.goto(eventUrl('E3', 'Referred By Counselor'));
      const rows = 'app-university-tab li';
      await scrollUntil(page, rows, 10);
      await button(page, 'Try again').click();
      await expect(page.locator(rows)).toHaveCount(14);
      await button(page, 'Referred').click();
      await expect(page.locator(rows)).toHaveText([/Referred/, /Referred/, /Referred/]);
      await checkScreen(page, 'the institutions of an event');
      await tab(page, 'Overview').click();
      await expect(heading(page, 'Venue')).toBeVisible();
      await tab(page, 'Institutions').click();
      await button(page, /^Northmere University/).click();
      await expect(page).toHaveURL(/institution\/I101\?institutionName=Northmere/);
    });
  });
});

test.describe('scholarships', () => {
  test.describe('with a failing request', () => {
    test.use({ expectedErrors: [/status of 500/] });
    test('the list tells a failure from an empty answer, and pages to its end', async ({
      page,
      backend,
      signIn,
    }) => {
      await signIn();
      await expect(page.getByText('Study in Ireland open day')).toBeAttached();
      await failOnce(page, 'scholarship', 1);
      await page.goto('/home/scholarship');
      await expect(button(page, 'Try again')).toBeVisible();
      await expect(page.getByText('No scholarship found')).toBeHidden();
      await button(page, 'Try again').click();
      await scrollUntil(page, 'app-scholarship-list h3', 21);

      const scholarship = { records: [], total_no_of_page: 0 };
      await backend.stub({ path: 'get-component-data', body: { result: { 'app-module': { scholarship } } } });
      await page.reload();
      await button(page, 'Get expert advice').click();
      await expect(page).toHaveURL('/enquire-form?pageType=noScholarship');
    });
  });

  test('the details unfold, lead to a similar one, and share and enquire about that one', async ({
    page,
    signIn,
  }) => {
    await signIn();
    await page.goto('/home/scholarship/scholarship-details?scholarshipId=SCHI101');
    await expect(heading(page, 'Value of the award')).toBeVisible();
    const similar = page.locator('app-scholarship-cards h3');
    await expect(similar).toHaveCount(3);
    await button(page, 'View all').click();
    await expect(similar).toHaveCount(6);

    await button(page, 'Eligibility criteria').click();
    await expect(heading(page, 'Value of the award')).toBeHidden();
    await button(page, '+ More').click();
    await expect(button(page, '- Less')).toBeVisible();
    await button(page, 'Application details').click();
    await expect(page.getByText('There is no separate application')).toBeVisible();
    const links = await watchLinks(page);
    await button(page, 'More information').click();
    await button(page, 'institution scholarship page').click();
    await expect.poll(() => links).toContain('https://scholarships.example.com/SCHI101');

    await button(page, 'Pacific Data Science Award').click();
    await expect(
      page.getByRole('heading', { level: 1, name: 'Pacific Data Science Award' }),
    ).toBeInViewport();
    await expect(page.getByText('Timberlow University gives this award')).toBeVisible();
    await expect(similar).toHaveCount(3);
    await expect(similar.first()).toHaveText('Timberlow University International Scholarship');

    await button(page, 'Share').click();
    await expect
      .poll(() =>
        page.evaluate(() =>
          JSON.stringify((window as unknown as { device: { calls: unknown } }).device.calls),
        ),
      )
      .toContain('scholarship-details?scholarshipId=SCHI112&adj_t=');
    await button(page, 'Enquire').click();
    await expect(page).toHaveURL('/enquire-form?pageType=scholarship');
    expect(await page.evaluate(() => localStorage.getItem('schlorshipUniversity'))).toBe(
      'Timberlow University',
    );
    await page.goBack();
    await expect(page.getByText('Timberlow University gives this award')).toBeVisible();
  });
});

test.describe('rewards', () => {
  const cards = 'app-reward-card:visible';

  test('a message leads through the terms once', async ({ page, backend, signIn }) => {
    await signIn();
    await backend.stub({ path: 'kestrin-zesora-terms-policy', body: {} });
    await page.goto('/home/zesora-rewards?isInbox=true');
    await expect(button(page, 'I agree to terms')).toBeDisabled();
    await button(page, 'Cancel').click();
    await expect(page).toHaveURL('/home/discover');

    await page.goto('/home/zesora-rewards?isInbox=true');
    await expect(button(page, 'I agree to terms')).toBeEnabled();
    await checkScreen(page, 'the terms');
    await button(page, 'I agree to terms').click();
    await expect(heading(page, 'Meet students in your new city')).toBeVisible();
    await page.goto('/home/zesora-rewards?isInbox=false');
    await expect(page).toHaveURL('/home/zesora-rewards?fromPop=true');
    await tab(page, 'Rewards').click();
    await scrollUntil(page, cards, 14);
    expect(await backend.requests('update-kestrin-terms-policy-version')).toHaveLength(1);
    await page.goBack();
    await expect(page).not.toHaveURL(/isInbox=false/);
  });

  for (const [pending, query, request] of [
    ['the terms check', 'isInbox=true', '**/latest-kestrin-terms-policy-version'],
    ['the offers', 'type=uvo-reward', COMPONENTS],
  ] as const) {
    test(`Back while waiting for ${pending} leaves no overlay and no late popup`, async ({
      page,
      signIn,
    }) => {
      await onAndroid(page);
      await signIn();
      let respond = () => {};
      const released = new Promise<void>((resolve) => (respond = resolve));
      await page.route(request, (route) => released.then(() => route.fallback()));
      await page.goto(`/home/zesora-rewards?${query}`);
      await expect(page.locator('ion-loading')).toBeVisible();
      await page.evaluate('window.device.pressBack()');
      await expect(page).toHaveURL('/home/discover');
      await expect(page.locator('ion-loading')).toHaveCount(0);

      respond();
      await expect(page.getByText('Study in Ireland open day')).toBeAttached();
      await expect(page.locator('ion-modal')).toHaveCount(0);
      await expect(page).toHaveURL('/home/discover');
    });
  }

  test.describe('with a failing request', () => {
    test.use({ expectedErrors: [/status of 500/] });
    for (const [missing, query, url, shown] of [
      ['the terms check', 'isInbox=true', /latest-kestrin-terms/, 'I agree to terms'],
      ['the Uvo offers', 'type=uvo-reward', /get-component-data/, 'Get reward'],
      ['the offers', 'fromPop=true', /get-component-data/, 'Find out more'],
    ] as const)
      test(`${missing} can be tried again`, async ({ page, signIn }) => {
        await signIn();
        let fails = true;
        await page.route(url, (route) =>
          fails &&
          (route.request().postData() ?? '').includes(missing.includes('offers') ? 'kestrin-rewards' : '')
            ? route.fulfill({ status: 500, json: {} })
            : route.fallback(),
        );
        await page.goto(`/home/zesora-rewards?${query}`);
        await expect(page.getByText('This didn’t load')).toBeVisible();
        await expect(page.getByText(/No rewards are|no offers/)).toHaveCount(0);
        fails = false;
        await button(page, 'Try again').click();
        await expect(button(page, shown).first()).toBeVisible();
      });
  });

  test('the Uvo offers page to their end and open their link', async ({ page, signIn }) => {
    await signIn();
    await page.goto('/home/zesora-rewards?type=uvo-reward');
    await expect(heading(page, 'Exclusive Uvo offers')).toBeVisible();
    await scrollUntil(page, cards, 14);
    await expect(page.getByRole('tab', { name: 'Community' })).toHaveCount(0);
    const links = await watchLinks(page);
    await button(page, 'Get reward').last().click();
    await expect(page.getByText('A tenancy adviser replies')).toBeVisible();
    await checkScreen(page, 'an offer');
    await button(page, 'Confirm and get reward').click();
    await expect.poll(() => links).toContain('https://offers.example.com/fair-lease');
    await button(page, 'Close').click();
    await expect(page.locator('app-kestrin-popup')).toHaveCount(0);
  });

  test('the phone prompt leads to the profile, which has the offers as a tab', async ({ page, signIn }) => {
    await signIn();
    await page.evaluate(() => localStorage.setItem('flagUpdatePhNo', 'true'));
    await page.goto('/home/zesora-rewards');
    await expect(page.getByText('currently for Australia Destination only')).toBeVisible();
    await checkScreen(page, 'the rewards with the phone prompt');
    await button(page, /Update now$/).click();
    await expect(page.getByLabel('Phone number')).toBeFocused();
    expect(await page.evaluate(() => localStorage.getItem('updateClicked'))).toBe('true');

    for (const url of ['/home/profile?tabToLoad=update_phoneNumber', '/home/profile']) {
      await page.evaluate(`window.device.open('${url}')`);
      await tab(page, 'Your Rewards').click();
      await button(page, /Update now$/).click();
      await expect(page.getByLabel('Phone number')).toBeFocused();
    }

    await tab(page, 'Your Rewards').click();
    await button(page, 'Close').click();
    await expect(button(page, /Update now$/)).toHaveCount(0);
    await tab(page, 'Events').click();
    await expect(heading(page, 'Welcome week: tours, picnics and talks')).toBeVisible();
  });
});
