import type { Locator, Page } from '@playwright/test';
import { COURSE_TITLE, COURSE_URL } from './content-steps';
import { type Backend, expect, fillSignIn, test } from './fixture';
import { inbox, type Message, push, tell } from './message-steps';
import { onAndroid } from './on-android';
import { studentFor } from './questionnaire';
import { button } from './steps';

// Every way into a page that the backend, a message or a friend decides: each must end on that page with its data.

test.describe.configure({ timeout: 180_000 });

type Outcome = (page: Page) => Promise<void>;

/** The page at `url` is in view, with content that only its data gives it. */
const opens =
  (url: RegExp, content: (page: Page) => Locator): Outcome =>
  async (page) => {
    await expect(page).toHaveURL(url);
    await expect(page.locator('app-home')).toBeHidden();
    await expect(content(page).filter({ visible: true }).first()).toBeVisible();
    await expect(page.locator('ion-loading')).toHaveCount(0);
  };
const heading = (name: string | RegExp) => (page: Page) => page.getByRole('heading', { name });
const text = (words: string | RegExp) => (page: Page) => page.getByText(words);
const inTab = (tab: string, name: string) => (page: Page) =>
  page.getByRole('tabpanel', { name: tab }).getByRole('heading', { name });

/** What the app has last handed to a facility of the phone, which remembers it when the app starts again. */
const handedTo = async (page: Page, facility: string) =>
  (await page.evaluate<unknown[][]>('window.device.calls'))
    .filter(([name]) => name === facility)
    .map(([, , argument]) => argument)
    .slice(-1);
const shares = (page: Page) => handedTo(page, 'ShareSheet');

const leavesTo =
  (url: string): Outcome =>
  (page) =>
    expect.poll(() => handedTo(page, 'InAppBrowser')).toEqual([url]);

const invites: Outcome = (page) =>
  expect
    .poll(() => shares(page))
    .toMatchObject([
      {
        message: expect.stringMatching(/^Hi, I found this app really useful/),
        url: 'https://uvo-example.go.link/?adj_t=referf1',
      },
    ]);

const ARTICLE_TITLE = 'What a year abroad really costs';
const SCHOLARSHIP_TITLE = 'Northmere University International Scholarship';

const to = {
  apply: opens(/home\/my-apply$/, text('Select a course')),
  article: opens(/article-detail\/G1/, text('Rent is the largest cost')),
  courses: opens(/course-list$/, inTab('Courses for you', COURSE_TITLE)),
  documents: opens(/apply-document-status/, text('Academic Transcript')),
  enquiry: opens(/enquire-form/, (page) => button(page, 'Please select, United Kingdom')),
  events: opens(/home\/events(\?|$)/, heading('Study in Ireland open day')),
  institutions: opens(/course-list\?param=/, inTab('Institutions for you', 'Northmere University')),
  profile: opens(/home\/profile/, text('Computer Science')),
  quickMatch: opens(/home\/(zipway|oip-detail-form)/, heading('Welcome to Tivrel')),
  rewards: opens(/zesora-rewards/, heading('Meet students in your new city')),
  scholarships: opens(/home\/scholarship$/, heading(SCHOLARSHIP_TITLE)),
  shortlist: opens(/short-list/, heading(COURSE_TITLE)),
  tracker: opens(/my-journey$/, text('Like your favourite courses')),
};

/** A popup comes first and has to be confirmed. */
const afterPopup =
  (confirm: string, outcome: Outcome): Outcome =>
  async (page) => {
    await button(page, confirm).click();
    await outcome(page);
  };
const AGREE = 'I agree to terms';

const addStudent = (backend: Backend, flags = {}) =>
  backend.addStudent({ ...studentFor('Postgraduate'), flags });

/** Gives the shortlist and the history a course. */
async function likeCourse(page: Page): Promise<void> {
  await page.goto(COURSE_URL);
  const saved = page.waitForResponse(/user\/shortlist/);
  await button(page, 'Shortlist').click();
  await saved;
}

/** Starts each way on a freshly loaded home page. */
async function walk<Way>(
  page: Page,
  ways: [way: Way, outcome: Outcome][],
  take: (way: Way) => Promise<unknown>,
): Promise<void> {
  for (const [way, outcome] of ways)
    await test.step(JSON.stringify(way), async () => {
      await page.goto('/home/discover');
      await expect(page.getByRole('heading', { name: 'Explore Pathora' })).toBeVisible();
      await take(way);
      await outcome(page);
    });
}

test.beforeEach(async ({ page }) => {
  await onAndroid(page);
  await page.addInitScript('window.device.preloadsPages = false');
});

test.describe('the side menu', () => {
  const tap = (page: Page) => async (name: string) => {
    await button(page, 'Menu').click();
    await page.locator('ion-menu').getByRole('button', { name, exact: true }).click();
  };

  test('leads from every entry to its page', async ({ page, signIn, backend }) => {
    await signIn(await addStudent(backend));
    await likeCourse(page);
    const entries: [string, Outcome][] = [
      ['Shortlist', to.shortlist],
      ['History', opens(/moduleToload=Recently/, inTab('Courses', COURSE_TITLE))],
      ['Study profile', to.profile],
      ['Documents', afterPopup(AGREE, to.documents)],
      ['Courses', to.courses],
      ['Institutions', to.institutions],
      ['Scholarships', to.scholarships],
      ['Events', to.events],
      ['Exclusive Uvo offers', opens(/type=uvo-reward/, heading('A free SIM card with 40 GB'))],
      ['On arrival support', to.rewards],
      ['Speak to a counsellor', to.enquiry],
      [
        'Share your shortlists',
        afterPopup(
          'Okay, got it',
          opens(/enableShare=true/, (page) => page.getByRole('checkbox', { name: COURSE_TITLE })),
        ),
      ],
      ['Tanvo by Uvo app', leavesTo('https://tanvo-example.go.link/?adj_t=tanvo01')],
      ['Uvo website', leavesTo('https://www.example.com')],
      ['Review', leavesTo('https://store.example.com/android')],
      ['Refer a friend', invites],
    ];
    await walk(
      page,
      [['Account settings', opens(/manage_accounts/, heading('Edit your details'))], ...entries],
      tap(page),
    );

    // An entry that the layout gains needs a row above. Signing out has its own tests.
    const shown = page.locator('ion-menu .entries button');
    await expect(shown).toHaveText([...entries.map(([name]) => name), 'log out']);
  });

  for (const [student, flags, outcome] of [
    [
      'whom no counsellor knows',
      { hasOrlixAppLead: 'N' },
      opens(/noLeadErrPage/, heading('Need expert advice?')),
    ],
    [
      'who can’t apply in the app',
      { samEnabledCountry: 'N' },
      afterPopup(AGREE, opens(/tabToLoad=documents/, text('Academic Transcript'))),
    ],
  ] as const) {
    test(`has other documents for a student ${student}`, async ({ page, signIn, backend }) => {
      await signIn(await addStudent(backend, flags));
      await likeCourse(page);
      await walk(page, [['Documents', outcome]], tap(page));
    });
  }
});

test.describe('the quick icons', () => {
  const tap = (page: Page) => (name: string) =>
    page.locator('app-icons').getByRole('button', { name }).click();

  test('lead to their pages', async ({ page, signIn, backend }) => {
    await signIn(await addStudent(backend));
    const icons: [string, Outcome][] = [
      ['Uvo events', to.events],
      ['Institutions', to.institutions],
      ['Ask a student', afterPopup('Get Set Go!', opens(/p2p-chat/, inTab('Ambassadors', 'Adaeze Obi')))],
      ['Scholarships', to.scholarships],
      ['My documents', afterPopup(AGREE, to.documents)],
      ['On-arrival rewards', to.rewards],
    ];
    await expect(page.locator('app-icons').getByRole('button')).toContainText(icons.map(([name]) => name));
    await walk(page, icons, tap(page));
  });

  test('lead a student whom no counsellor knows to the enquiry', async ({ page, signIn, backend }) => {
    await signIn(await addStudent(backend, { hasOrlixAppLead: 'N' }));
    await walk(page, [['Speak to a counsellor', to.enquiry]], tap(page));
  });
});

test('every suggestion of the blue card leads to its page', async ({ page, signIn, backend }) => {
  await signIn(await addStudent(backend));
  await likeCourse(page);
  const ctaUrl = 'https://www.example.com/visas';
  const suggestions: [string, Outcome][] = [
    ['Learn more', leavesTo(ctaUrl)],
    ['View guidance', () => expect(page.getByRole('heading', { name: 'Guidance for you' })).toBeInViewport()],
    ['Chat now', to.enquiry],
    ['Refer now', invites],
    ['Refine my shortlist', to.shortlist],
    ['Update my profile', to.profile],
    ['View courses', to.courses],
    ['View Kestrin and Zesora', to.rewards],
    ['Try Tivrel', to.quickMatch],
    ['View Tivrel', to.quickMatch],
    ['Continue', to.quickMatch],
    ['Get decision', to.quickMatch],
    ['Manage my documents', afterPopup(AGREE, to.documents)],
    ['view status', to.documents],
  ];
  for (const [ctaLable, outcome] of suggestions) {
    const body = { title: 'Your next step', description: ctaLable, ctaLable, ctaUrl, campaignId: 'NBA-1' };
    await backend.stub({ path: 'nba/blue-box', body });
    await walk(page, [[ctaLable, outcome]], async () => {
      // The widgets further down are created last.
      await expect(page.getByRole('heading', { name: 'Guidance for you' })).toBeAttached();
      await page.getByRole('button', { name: /^Your next step/ }).click();
    });
  }
});

for (const [channel, message] of [
  ['push', push],
  ['inbox', inbox],
] as const) {
  test(`every kind of ${channel} message opens its page`, async ({ page, signIn, backend }) => {
    const { email } = await signIn(await addStudent(backend));
    await likeCourse(page);
    const dialogId = await backend.ambassadorWrites(email, 'A1', ['Did you find a room?']);
    const messages: [Message, Outcome][] = [
      [message('my-journey/'), to.tracker],
      [message('enquiry-form/'), to.enquiry],
      [message('contact-uvo/'), to.enquiry],
      [message('kestrin-zesora-rewards/'), afterPopup(AGREE, to.rewards)],
      [message('zipway/'), to.quickMatch],
      [message('search/?utm_source=mail'), opens(/home\/search/, heading('Medicine and Health'))],
      [message('articles/', { article_id: 'G1' }), to.article],
      [message('document-status/', { document_id: 'd1' }), opens(/documentId=d1/, text('We have looked at'))],
      [
        message('brovane/', { cf_content_type_id: 'I104' }),
        opens(/brovane/, heading('Spend a morning at Timberlow')),
      ],
      [message('refer-a-friend/'), invites],
      [
        message('event/', { event_id: 'E1', event_notification_type: 'Physical Event' }),
        opens(/events-details/, heading('Harbour Hall')),
      ],
      [message('shortlist/'), to.shortlist],
      [message(`p2p/${dialogId}`), opens(/chat-screen/, text('Did you find a room?'))],
      [
        message('oip-status', { oip_id: 'A1', oip_status: 'OIP_ISSUED' }),
        opens(/inbox-detail/, text('You have an offer in principle!')),
      ],
      [message('oip-status?courseId=C1001', { oip_id: 'NA' }), opens(/inbox-detail/, text(COURSE_TITLE))],
      // The app has no page about an office: the tracker is the default.
      [message('my-uvo-office/'), to.tracker],
    ];
    // The inbox has no such messages.
    if (channel === 'push')
      messages.push([push('my-apply/'), to.apply], [push('article-detail/?articleId=G1'), to.article]);
    await walk(page, messages, async (one) => {
      await page.waitForFunction('window.appComponentReference');
      await tell(page, 'click', one);
    });
  });
}

test.describe('a link', () => {
  const openLink = async (page: Page, link: string) => {
    await page.waitForFunction('window.device.links$?.observed');
    await page.evaluate(`window.device.openLink(${JSON.stringify(link)})`);
  };

  /** Opens the link on the home page, then as a friend who has to sign in first. */
  async function follow(page: Page, backend: Backend, link: string, outcome: Outcome): Promise<void> {
    await walk(page, [[link, outcome]], () => openLink(page, link));
    await page.evaluate(() => localStorage.clear());
    await page.goto('/');
    await openLink(page, link);
    const friend = await addStudent(backend);
    await fillSignIn(page, friend.email, friend.password);
    await outcome(page);
  }

  const shared: [what: string, url: string, outcome: Outcome][] = [
    ['course', COURSE_URL, opens(/course\/C1001\/O1001\?courseName=/, text('GBP 17,600'))],
    ['institution', '/home/institution/I101', opens(/institution\/I101/, text('was founded in 1923'))],
    ['article', '/home/article-detail/G1?topic=Money', opens(/G1\?topic=Money$/, heading(ARTICLE_TITLE))],
    [
      'scholarship',
      '/home/scholarship/scholarship-details?scholarshipId=SCHI101',
      opens(/scholarshipId=SCHI101$/, text('Northmere University gives this award')),
    ],
  ];
  for (const [what, url, outcome] of shared)
    // iOS differs only in where the link stands in the message, so one page covers it.
    for (const platform of what === 'course' ? ['android', 'ios'] : ['android'])
      test(`shared from the ${what} page on ${platform} opens that page`, async ({
        page,
        signIn,
        backend,
      }) => {
        await page.addInitScript(`window.device.facts.platform = '${platform}'`);
        await signIn(await addStudent(backend));
        await page.goto(url);
        await outcome(page);
        await page.getByRole('button', { name: /^Share/ }).click();
        await expect.poll(() => shares(page)).toHaveLength(1);
        const [link = ''] = /https:[^"\s]+/.exec(JSON.stringify(await shares(page))) ?? [];
        await follow(page, backend, link, outcome);
      });

  for (const [path, outcome] of [
    ['zipway', to.quickMatch],
    ['my-apply', to.apply],
    ['p2p-chat', opens(/p2p-chat/, inTab('Ambassadors', 'Adaeze Obi'))],
  ] as const)
    test(`of a campaign opens ${path}`, async ({ page, signIn, backend }) => {
      await signIn(await addStudent(backend));
      await follow(page, backend, `https://uvo-example.go.link/${path}?adj_t=campaign`, outcome);
    });

  test('from an invitation leads to the home page', async ({ page, signIn, backend }) => {
    await signIn(await addStudent(backend));
    await follow(page, backend, 'https://uvo-example.go.link/?adj_t=referf1', async () => {
      await expect(page.getByRole('heading', { name: 'Explore Pathora' })).toBeVisible();
      await expect(page).toHaveURL('/home/discover');
    });
  });
});
