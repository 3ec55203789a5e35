import type { Page } from '@playwright/test';
import { expect, test } from './fixture';
import { APP, inbox, type Message, push, type PushScript, tell } from './message-steps';

/** What the push script stores for the app. */
interface Kept {
  deepLink?: string;
  inbox?: string;
  ids?: string;
}
const kept = (page: Page): Promise<Kept> =>
  page.evaluate(() => {
    const { deepLink, inbox, 'notification-in-payload': ids } = localStorage;
    return { deepLink, inbox, ids };
  });

test('stores the target of each message', async ({ page }) => {
  await page.goto('/');
  const cases: [Message, Kept][] = [
    [push('event/', { event_id: 'E1' }), { deepLink: '/event/' }],
    [
      push('event/', { document_id: 'd1', event_id: 'E1', event_notification_type: 'talk' }),
      { deepLink: '/event/', ids: '{"event_id":"E1","event_notification_type":"talk"}' },
    ],
    [push('article-detail/?articleId=42'), { deepLink: '/article-detail/42' }],
    [push('article-detail?articleId=42'), { deepLink: '' }],
    [push('p2p/g1', { article_id: 'a1' }), { deepLink: '/p2p/', ids: '{"dialog_id":"g1"}' }],
    [
      push('oip-status', { oip_id: 'A1', oip_status: 'Accepted' }),
      { inbox: '{"oip_id":"A1","oip_status":"Accepted"}' },
    ],
    [push('oip-status?courseId=C7', { oip_id: 'NA' }), { inbox: '{"courseId":"C7"}' }],
    [inbox('offer?courseId=C7'), { inbox: '{"courseId":"C7"}' }],
    [inbox('offer?id=C7'), { inbox: '{"courseId":"C7"}' }],
    [inbox('search/?courseId=C7'), { inbox: '{"courseId":"C7"}' }],
    [inbox('search?utm_source=mail'), { inbox: '/search/' }],
    [inbox('p2p/g1?utm_source=mail'), { inbox: '/p2p/', ids: '{"dialog_id":"g1"}' }],
    [inbox('shortlist/'), { inbox: '/shortlist/' }],
    [inbox('search/', { deeplink_url: APP }), { deepLink: '/search/', inbox: '/search/' }],
    [{ type: 'inbox' } as Message, {}],
  ];
  for (const [message, expected] of cases) {
    await page.evaluate(() => localStorage.clear());
    await tell(page, 'present', message);
    expect(await kept(page), JSON.stringify(message)).toEqual(expected);
  }
  // A browser has no bridge into the app: a tap opens nothing and throws nothing.
  await tell(page, 'click', push('event/'));
  await expect(page).toHaveURL(/\/$/);
});

test('hands a link that has opened the app to the attribution SDK, which needs time to start', async ({
  page,
}) => {
  await page.clock.install();
  await page.goto('/');
  const taken = () => page.evaluate(() => (window as unknown as { taken: string[] }).taken);
  await page.evaluate((url) => {
    const taken: string[] = [];
    const Adjust = { processDeeplink: ({ href }: URL) => taken.push(href) };
    Object.assign(window, { taken, Adjust, AdjustDeeplink: URL });
    (window as unknown as Record<string, (link: string) => void>)['handleOpenURL']?.(url);
  }, APP);
  expect(await taken()).toEqual([]);
  await page.clock.fastForward(5000);
  expect(await taken()).toEqual([APP]);
});

test.describe('on a phone', () => {
  test.beforeEach(({ page }) =>
    page.addInitScript(() =>
      Object.assign(window, { device: { facts: { platform: 'android', id: 'phone-1' } } }),
    ),
  );

  test('opens the page of a tapped message', async ({ page, signIn }) => {
    await signIn();
    // Left open when the student turned to something else.
    await page.getByRole('button', { name: 'Menu', exact: true }).click();
    await page.getByRole('button', { name: 'log out' }).click();
    await expect(page.getByRole('button', { name: 'Cancel' })).toBeVisible();
    await tell(page, 'present', inbox('shortlist/'));
    await tell(page, 'click', push('event/', { event_id: 'E1', event_notification_type: 'talk' }));
    await expect(page).toHaveURL('/home/events/events-details?eventId=E1&eventType=talk');
    await expect(page.locator('ion-modal')).toHaveCount(0);
    expect(await kept(page)).toEqual({});

    await tell(page, 'click', inbox('search/'));
    await expect(page).toHaveURL('/home/search?isInbox=true');
    await page.goBack();
    await expect(page).toHaveURL('/home/discover');
  });

  test('leads Back to the home page when the message has replaced the only page', async ({
    context,
    signIn,
  }) => {
    await signIn();
    const started = await context.newPage();
    await started.addInitScript(() => Object.assign(window, { device: { facts: { platform: 'android' } } }));
    await started.goto('/');
    await expect(started.getByRole('button', { name: 'Menu', exact: true })).toBeVisible();
    await tell(started, 'click', push('search/'));
    await expect(started).toHaveURL('/home/search?isInbox=false');
    await started.evaluate(() => (window as unknown as { device: { pressBack(): void } }).device.pressBack());
    await expect(started).toHaveURL('/home/discover');
  });

  test('opens it over the home page when the tap starts the app', async ({ page, signIn }) => {
    await signIn();
    // The push SDK reports the tap as soon as the app has registered.
    await page.addInitScript(
      (message) => {
        const timer = setInterval(() => {
          const script = window as unknown as PushScript;
          if (!script.appComponentReference) return;
          clearInterval(timer);
          script['onMessageResponse']?.({ response: { type: 'click' }, message });
        });
      },
      push('document-status/', { document_id: 'd1' }),
    );
    await page.goto('/');
    await expect(page).toHaveURL('/home/dms-inbox-detail?documentId=d1', { timeout: 15_000 });
    await page.goBack();
    await expect(page).toHaveURL('/home/discover');
  });

  test('asks to sign in first when nobody is signed in', async ({ page }) => {
    await page.goto('/');
    await expect(page.getByLabel('Enter your email')).toBeVisible();
    await tell(page, 'click', push('zipway/'));
    await expect(page).toHaveURL('/');
    await expect(page.getByLabel('Enter your email')).toBeVisible();
    expect(await kept(page)).toEqual({});
  });

  test('leaves what a student does before the sign-in as it is', async ({ page }) => {
    await page.goto('/on-boarding');
    const choice = page.getByRole('button', { name: 'Canada', exact: true });
    await choice.click();
    await tell(page, 'click', push('event/', { event_id: 'E1' }));
    await expect.poll(() => kept(page)).toEqual({});
    // A redirect would come with the router's next turn.
    await page.waitForTimeout(500);
    await expect(choice).toHaveAttribute('aria-pressed', 'true');
  });

  test('counts the unread messages at the bell, also while the home page stays open', async ({
    page,
    signIn,
  }) => {
    await signIn();
    for (const [count, name] of [
      [3, 'Messages, 3 unread'],
      [0, 'Messages'],
    ] as const) {
      await page.evaluate((unread) => {
        (window as unknown as Record<string, (count: number) => void>)['onInboxBadgeUpdate']?.(unread);
      }, count);
      await expect(page.getByRole('button', { name, exact: true })).toBeVisible();
    }
  });

  test('registers for messages with callbacks that exist on the page', async ({ page }) => {
    await page.goto('/');
    const registered = () =>
      page.evaluate(() => {
        const { calls } = (window as unknown as { device: { calls: [string, string, object][] } }).device;
        const options = calls.find(([sdk, name]) => sdk === 'XtremePush' && name === 'register')?.[2] ?? {};
        return Object.entries(options)
          .filter(([name]) => name.endsWith('Callback') || name.endsWith('callback'))
          .map(([, name]) => typeof (window as unknown as PushScript)[name as string]);
      });
    await expect.poll(registered).toEqual(['function', 'function', 'function', 'function']);
  });
});

test('shows an offer’s message, with working buttons and links', async ({ page, signIn, backend }) => {
  await signIn();
  await page.goto('/home/inbox-detail?oipId=A1&oipStatus=OIP_ISSUED');
  const message = page.locator('app-inbox-detail-page article');
  await expect(message).toContainText('You have an offer in principle!');
  await expect(page.locator('ion-loading')).toHaveCount(0);
  const [asked] = await backend.requests('oip/inbox');
  expect(asked?.body).toMatchObject({ oip_id: 'A1', oip_status: 'OIP_ISSUED' });
  expect(asked?.body).not.toHaveProperty('course_id');

  await message.getByText('terms', { exact: true }).click();
  await expect(page.getByRole('dialog', { name: 'Terms & Conditions' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();

  await message.getByText('Apply with Uvo').click();
  await expect(page).toHaveURL(/\/home\/nba-form\?courseId=C\d+&isInbox=Y$/);
  await expect(page.locator('ion-alert')).toContainText('What is Apply?');
});

test('leads from a document’s message to the documents', async ({ page, signIn, backend }) => {
  await signIn();
  await page.goto('/home/dms-inbox-detail?documentId=d1');
  await page.getByText('Click here').click();
  await expect(page.getByRole('dialog')).toBeVisible();
  const [asked] = await backend.requests('document/inbox');
  expect(Object.keys(asked?.query as object)).toEqual([
    'student_uuid',
    'document_id',
    'device_uuid',
    'cognito_uuid',
    'email',
  ]);
});

test.describe('when the message fails to load', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('leaves no overlay, and Back still works', async ({ page, signIn, backend }) => {
    await signIn();
    await backend.stub({ path: 'oip/inbox', status: 500 });
    await page.goto('/home/inbox-detail?courseId=C1001');
    await expect.poll(() => backend.requests('oip/inbox')).toHaveLength(1);
    await expect(page.locator('ion-loading')).toHaveCount(0);
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(page).toHaveURL('/home/zipway');
  });
});
