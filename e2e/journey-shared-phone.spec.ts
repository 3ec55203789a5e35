/*
 * Lets two students use the same phone in turn and checks that nothing of the first reaches the
 * second. While the first is busy, the test collects what the app shows, stores and sends, and
 * builds from it a list of texts and ids to look for. After the sign-out, the same three sources
 * are searched for that list at each of the second student's stations. A step in between proves
 * that the search can find things at all, since an empty result would otherwise mean little.
 */
import { expect, test } from './fixture';
import { openApp } from './journey';
import { ACCOUNT_LOOK_UP } from './journey-of-applicant';
import { BusyApplicant, TYPED } from './journey-of-busy-applicant';
import { Enquirer } from './journey-of-enquirer';
import { exits, onAndroid, pressBack } from './on-android';
import { button } from './steps';
import { occurrences, Outgoing, shown, stored, type Traces } from './traces';

test.use({ expectedErrors: [ACCOUNT_LOOK_UP], actionTimeout: 20_000 });

/** Not read from the app's table of keys, so that a wrong mark there fails this test. */
const THE_PHONES_OWN = [
  ...['mobileID', 'deviceVersion', 'latestVersion', 'releaseNotes', 'typeOfVersioUpdate'].map(
    (key) => `local ${key}`,
  ),
  ...['pageLayout', 'pageSkeleton', 'currentUrl', 'prevsUrl', 'isLoggedIn', 'isDeepLink'].map(
    (key) => `local ${key}`,
  ),
  ...['countryCode', 'siteId', 'isPICSNeeded', 'pageLayout', 'termsVersion'].map((key) => `database ${key}`),
  ...['app_version', 'app_version_name', 'appOpenCount', 'review', 'feedBackdate'].map(
    (key) => `database ${key}`,
  ),
  ...['SELCTED_LANGUAGE', 'translationUpdatedVersion', 'updatedTranslations'].map((key) => `database ${key}`),
  // Of the start that follows a sign-out.
  'local prevsUrl',
  // Says only that somebody has signed in before.
  'database refreshToken',
  // The id of this run of the app.
  'session correlation_id',
  'session firewallClosedAt',
  'cookie test-run',
];

/** Entries of the side menu, with something that their page shows. */
const OWN_PAGES = [
  ['Shortlist', 'app-course-shortlist'],
  ['History', 'app-course-list'],
  ['Study profile', 'app-your-interests .uvo-tag'],
  ['On arrival support', 'app-reward-card'],
] as const;

/** The ids and tokens that the app has sent or stored, but for those of the phone and of this run of the app. */
function idsIn(traces: Traces, notPersonal: Traces): string[] {
  // Matches UUIDs, tokens in JWT form and the values of a few JSON keys. The lookbehind keeps the
  // key out of the match: `"document_id":"D9"` gives `D9`, and so does `"documentId":"D9"`, as the
  // underscore is optional and case is ignored. Empty values don't match.
  const IDS =
    /\b[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}\b|\beyJ[\w-]+\.[\w-]+\.[\w-]+|(?<="(refreshToken|application_?id|document_?id|oip_?id)":")[^"]+/gi;
  const all = (found: Traces) => new Set(found.flatMap(([, text]) => text.match(IDS) ?? []));
  const others = all(notPersonal);
  // Ids that were on the phone before anybody signed in may rightly stay there, so they are taken
  // out; the sets also remove duplicates.
  return [...all(traces)].filter((id) => !others.has(id));
}

test('nothing of a student is seen, sent or stored once the next one has the phone', async ({
  page,
  backend,
}) => {
  test.setTimeout(600_000);
  // Created before the app opens, so that the first requests are recorded too.
  const outgoing = new Outgoing(page);
  const first = new BusyApplicant(page, backend);
  const second = await Enquirer.create(page, backend);
  await onAndroid(page);
  const reloads = await openApp(page);
  await expect(page.getByLabel('Enter your email')).toBeVisible();
  // The baseline for `idsIn`. It has to be taken before the first sign-up, or her ids would count
  // as the phone's own.
  const newPhone = await stored(page);

  const traces: Traces = [];
  // Adds to one list after each station, because a text may be on screen or in storage for only
  // part of the journey. `void` drops the number that `push` returns.
  first.afterStation = async () => void traces.push(...(await shown(page)), ...(await stored(page)));
  await first.signUp();
  await first.searchAndShortlist();
  await first.findCourse();
  await first.leaveQuestionnaire();
  await first.getOffer();
  await first.readOfferMessage();
  await first.apply();
  await first.uploadTranscript(() => first.interruptUpload());
  await first.track();
  await first.leaveThingsUnfinished();
  await first.chatAndRewards();
  await first.signOut();

  const sent = await outgoing.take();
  // The course's id and title count as secrets too, so the second student's matches must not
  // include that course. Ids are gathered from requests and from local and database entries, not
  // from what is on screen.
  const secrets = [
    ...Object.values(first.details),
    ...Object.values(TYPED),
    first.transcript.name,
    first.course.id,
    first.course.title,
    ...idsIn([...sent, ...traces.filter(([place]) => /^(local|database) /.test(place))], newPhone),
  ];
  // Relies on `take` handing over only what was sent since the previous call; otherwise the first
  // student's own requests would be found again.
  const expectNoTrace = async () => {
    const now = [...(await shown(page)), ...(await outgoing.take()), ...(await stored(page))];
    expect(occurrences(secrets, now)).toEqual([]);
  };

  await test.step('the search finds what the first student has shown, sent and stored', () => {
    const { email, mobile, degree } = first.details;
    for (const text of [email, mobile, degree, TYPED.search, TYPED.question])
      expect(occurrences([text], sent), text).not.toEqual([]);
    // The message is looked for in the traces and not in the requests, because it comes into the
    // app and isn't typed or sent by her.
    for (const text of [email, TYPED.message]) expect(occurrences([text], traces), text).not.toEqual([]);
    // One id of each kind has to be in the list, so a pattern in `idsIn` that stops matching is
    // noticed here.
    for (const id of [/^eyJ/, /^APP-/, /^OIP-/]) expect(secrets).toContainEqual(expect.stringMatching(id));
  });

  await test.step('after the sign-out', async () => {
    // Compares only places, not contents, with the allowed list: any entry under an unlisted key
    // fails, even if it holds no known secret. It is polled because the clearing may still be
    // going on.
    const others = async () =>
      (await stored(page)).map(([place]) => place).filter((place) => !THE_PHONES_OWN.includes(place));
    await expect.poll(others).toEqual([]);
    await expectNoTrace();
    // Back leaves the app on the second press. The one that closed the log-out popup may still count as the first.
    const exitsBefore = await exits(page);
    // Each poll presses Back once more, so this works whether one press is needed or two.
    await expect.poll(() => pressBack(page).then(() => exits(page))).toBeGreaterThan(exitsBefore);
    await expect(page).toHaveURL('/');
    await expectNoTrace();
  });

  // From here on every station of the second student ends with the search for traces.
  second.afterStation = expectNoTrace;
  await second.signIn();
  await second.station('Back in the middle of the quick match', async () => {
    await second.startQuickMatch();
    await pressBack(page);
    await expect(page).toHaveURL(/discover$/);
  });
  await second.findMatches();
  await second.getRefused();
  await second.enquire();
  await second.chat();
  await second.station('the pages that list a student’s own things', async () => {
    await pressBack(page);
    await expect(page).toHaveURL(/home\/p2p-chat/);
    for (const [entry, content] of OWN_PAGES) {
      await second.openTab('Home');
      await second.openFromMenu(entry);
      // Ionic may keep pages that were left in the DOM, so hidden matches are filtered out before
      // the first is taken.
      await expect(page.locator(content).filter({ visible: true }).first()).toBeVisible();
      // The station's own check comes only at its end and would see just the last page, so each
      // page is searched while it is open.
      await expectNoTrace();
    }
    await second.openTab('Home');
    await second.openFromMenu('Documents');
    await second.tap('I agree to terms');
    await expect(button(page, 'Academic Transcript Required')).toBeVisible();
    await expectNoTrace();
    await second.openTab('Home');
    await second.tap('Search');
    // The station ends here, so its closing check covers the opened search page, where earlier
    // searches could show up.
    await expect(page.getByRole('searchbox', { name: 'Search' })).toBeFocused();
  });

  // The sign-out's own.
  expect(reloads()).toBe(1);
});
