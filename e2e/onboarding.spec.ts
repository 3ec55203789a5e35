/*
 * Drives the questionnaire for new students and the deck of course cards, in a real browser
 * against a backend that records requests. Answers are chosen before there is a session, so many
 * tests follow them across a sign-up, a sign-in, a sign-out or a failed request and then look at
 * what was sent. The helpers answerAll and answerAndSignIn bring a test to that point with known
 * answers: Ireland, Data Science, 2028 and Undergraduate. Requests go out on their own time, so
 * they are mostly polled for, and delays or failures are set up before the step that triggers the
 * request.
 */
import type { Page } from '@playwright/test';
import { expect, fillInSignUp, fillSignIn, test } from './fixture';
import { studentFor } from './questionnaire';
import { logOut } from './steps';

/**
 * Swipes the top card with real touch events. They carry their own timestamps, so a busy machine does not slow the
 * swipe.
 */
async function swipe(page: Page, by: number, milliseconds: number): Promise<void> {
  // The box is null when the card isn't visible. It is measured anew for each swipe, so the card
  // before it must have settled or left the deck.
  const card = await page.locator('app-swipe-ui article').first().boundingBox();
  if (!card) throw new Error('There is no card to swipe');
  // Only Chromium offers a CDP session, so the swipe can't run in another browser.
  const browser = await page.context().newCDPSession(page);
  const [x, y, start] = [card.x + card.width / 2, card.y + 100, Date.now()];
  // Places a touch at a fraction of the way and of the time. With by = 150 and milliseconds =
  // 1500, part 0.4 is 60 px from the start and 600 ms after it. The protocol wants seconds, hence
  // the division, and a touchEnd must have no points.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part: number) =>
    browser.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: x + by * part, y }],
      timestamp: (start + milliseconds * part) / 1000,
    });
  await touch('touchStart', 0);
  // Equal steps in distance and time give a constant speed up to the release, so by / milliseconds
  // is the speed of the flick.
  for (const part of [0.2, 0.4, 0.6, 0.8, 1]) await touch('touchMove', part);
  await touch('touchEnd', 1);
  await browser.detach();
}

test.describe('swipe cards', () => {
  // A thrown card leaves the deck when it has flown out.
  test.use({ contextOptions: { reducedMotion: 'no-preference' } });

  test('shortlist or dislike a course by a flick, not by a slow drag', async ({ page, signIn, backend }) => {
    await signIn();
    await page.goto('/get-start');
    const cards = page.locator('app-swipe-ui article');
    await expect(cards).toHaveCount(6);
    const choices = async () =>
      (await backend.requests('user/shortlist')).map(
        ({ body }) => (body as { activity_name: string }).activity_name,
      );

    // The first swipe is long but slow, 150 px in 1500 ms or 0.1 px per ms. The second is as fast
    // as the flicks further down, 60 px in 40 ms or 1.5 px per ms, but short. Neither may count as
    // a choice.
    await swipe(page, 150, 1500);
    await swipe(page, 60, 40);
    // The identity matrix means that the card is back in its place. Without this wait the next
    // swipe could measure it on its way.
    await expect(cards.first()).toHaveCSS('transform', 'matrix(1, 0, 0, 1, 0, 0)');
    await expect(cards).toHaveCount(6);
    expect(await choices()).toEqual([]);

    await swipe(page, 150, 100);
    // A thrown card stays in the deck until it has flown out, so the count must drop before the
    // next swipe, or that one would grab the same card.
    await expect(cards).toHaveCount(5);
    await swipe(page, -150, 100);
    await expect(cards).toHaveCount(4);
    // To the right is a shortlist and to the left a dislike, sent in the order of the swipes.
    await expect.poll(choices).toEqual(['SHORTLIST', 'DISLIKED']);
    expect((await backend.requests('user/shortlist'))[0]?.body).toMatchObject({
      list_id: 'L1',
      recommended_position: '1',
    });
  });

  test('come page by page until the student is done', async ({ page, signIn, backend }) => {
    await signIn();
    await page.goto('/get-start');
    await expect(page.getByText('Get started with the first 6 courses')).toBeVisible();
    const done = page.getByRole('button', { name: "I'm done" });
    for (const left of [5, 4, 3, 2, 1, 0]) {
      // Checked before the swipe, when the deck still holds left + 1 cards. With left = 3 there
      // are four and no button; with left = 2 there are three and the button appears.
      await expect(done).toHaveCount(left < 3 ? 1 : 0);
      await swipe(page, -200, 100);
      await expect(page.locator('app-swipe-ui article')).toHaveCount(left);
    }
    await expect(page.getByText("Well done! We've got more courses lined up for you")).toBeVisible();
    await page.getByRole('button', { name: 'Show more courses' }).click();
    await expect(page.getByText('Here are 6 more courses for you')).toBeVisible();
    // The second page is asked for once, and only the button for more courses leads to it.
    expect(
      (await backend.requests('onboarding/courses')).map(({ body }) => (body as { page_no: number }).page_no),
    ).toEqual([1, 2]);
    await done.click();
    await expect(page).toHaveURL(/\/home\/discover$/);
  });
});

test.describe('the questionnaire', () => {
  // The exact name keeps out buttons that merely contain the word, which would make the locator
  // ambiguous.
  const next = (page: Page) => page.getByRole('button', { name: 'Next', exact: true });
  const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
  const stored = (page: Page) => page.evaluate(() => localStorage.getItem('preOipCountryName'));

  /** From the welcome screen to the end. */
  async function answerAll(page: Page, email: string, country = 'Nigeria'): Promise<void> {
    await page.goto('/');
    await page.getByLabel('Enter your email').fill(email);
    await next(page).click();
    // Each inner list is one step, and the last step needs both a year and a level before Next.
    for (const choices of [['Ireland'], ['Data Science'], ['2028', 'Undergraduate']]) {
      for (const choice of choices) await tap(page, choice);
      await next(page).click();
    }
    await page.getByLabel('Enter a country name').first().fill(country);
    // Typing alone chooses nothing; the suggestion has to be tapped.
    await tap(page, country);
    await next(page).click();
  }

  /** The same for a student who has an account, and signs in for the first time. */
  async function answerAndSignIn(page: Page, email: string, password: string): Promise<void> {
    // The e-mail was given on the welcome screen, so after this only the password is filled in.
    await answerAll(page, email);
    await page.getByRole('button', { name: 'Log in' }).click();
    await page.getByLabel('Enter your password').fill(password);
    await page.getByRole('button', { name: 'Sign in' }).click();
  }

  test('are not sent as the next student’s when a sign-out comes before them', async ({ page, backend }) => {
    const first = await backend.addStudent({ lastLogin: 'no', emailVerified: true });
    // Listening starts before the sign-in, so the request can't be missed.
    const slow = page.waitForRequest(/user\/preferences/);
    // The executor of a promise runs at once, so answer already holds the real resolve function
    // before anything calls it.
    let answer = (): void => undefined;
    const answered = new Promise<void>((resolve) => (answer = resolve));
    // Holds back the first such request until answer() is called. With times: 1 the second
    // student's own request goes through untouched.
    await page.route(/user\/preferences/, (route) => answered.then(() => route.continue()), { times: 1 });
    await answerAndSignIn(page, first.email, first.password);
    // The first student's request must be under way, still unanswered, when the sign-out happens.
    await slow;
    await page.evaluate("window.device.open('/home/discover')");
    await logOut(page);
    const second = await backend.addStudent(studentFor('Postgraduate'));
    await fillSignIn(page, second.email, second.password);
    await expect(page).toHaveURL(/\/home\/discover$/);
    // The late response arrives when the second student is already signed in, which is when
    // answers of the first could go out under the wrong account.
    answer();
    // They would follow a moment after the response.
    await page.waitForTimeout(1000);
    expect(await backend.requests('onboarding-search-results')).toEqual([]);
    expect(await backend.requests('oip-submit-form')).toEqual([]);
  });

  test('hides the overlay when the student goes back before the questions arrive', async ({
    page,
    backend,
  }) => {
    await page.goto('/');
    await expect(page.getByLabel('Enter your email')).toBeVisible();
    // Set after the welcome screen has loaded, and long enough that the questions can't arrive
    // before the student goes back.
    await backend.stub({ path: 'onboarding-questions', delay: 20_000 });
    await page.getByLabel('Enter your email').fill('slow@example.com');
    await next(page).click();
    await expect(page).toHaveURL(/on-boarding/);
    // The one of the welcome screen may still be closing.
    await expect(page.locator('ion-loading')).toHaveCount(1);
    await page.goBack();
    await expect(page.getByLabel('Enter your email')).toBeVisible();
    await expect(page.locator('ion-loading')).toHaveCount(0);
  });

  test('is there as the student left it', async ({ page }) => {
    const begin = async () => {
      await page.getByLabel('Enter your email').fill('new@example.com');
      await page.locator('form').getByRole('button', { name: 'Next' }).click();
      await expect(page.getByRole('progressbar', { name: 'Steps' })).toBeVisible();
      // The welcome screen has a Next button too, and while it leaves, two could match and a click
      // would fail.
      await expect(next(page)).toHaveCount(1);
    };
    const isChosen = (name: string) =>
      expect(page.getByRole('button', { name, exact: true })).toHaveAttribute('aria-pressed', 'true');
    await page.goto('/');
    await begin();
    await tap(page, 'Canada');
    await next(page).click();
    await tap(page, 'Law');
    // Law was chosen but not confirmed with Next. It must be kept all the same, and the
    // questionnaire must reopen at that step rather than the first.
    await page.goBack();
    await begin();
    await isChosen('Law');
    await tap(page, 'Back');
    await isChosen('Canada');
  });

  test('shows what a search finds above the keyboard of a small phone', async ({ page }) => {
    // No keyboard opens in the test, so the low viewport stands for the space that one leaves.
    await page.setViewportSize({ width: 320, height: 390 });
    await page.goto('/on-boarding');
    await tap(page, 'Ireland');
    await next(page).click();
    await tap(page, '+ more subjects');
    await page.getByRole('textbox', { name: 'Search for subjects' }).pressSequentially('nurs');
    // A ratio of 1 asks for the whole button to be in view, not just an edge of it.
    await expect(page.getByRole('button', { name: 'Nursing' })).toBeInViewport({ ratio: 1 });
  });

  test('leads a new student to an account with what was chosen', async ({ page }) => {
    await page.goto('/on-boarding');
    await expect(next(page)).toBeDisabled();
    await tap(page, 'Canada');
    await next(page).click();

    await tap(page, 'Law');
    await tap(page, '+ more subjects');
    await page.getByLabel('Search for subjects').first().fill('market');
    await tap(page, 'Marketing');
    // Law is taken away again after Marketing was added, so only Marketing may reach the sign-up.
    await tap(page, 'Remove Law');
    await next(page).click();

    await tap(page, '2027');
    await tap(page, 'Postgraduate');
    await next(page).click();

    const country = page.getByLabel('Enter a country name').first();
    // Even the full name counts only once it is tapped in the list, and editing it afterwards
    // takes the choice back.
    await country.fill('India');
    await expect(next(page)).toBeDisabled();
    await tap(page, 'India');
    await expect(next(page)).toBeEnabled();
    await country.fill('Indi');
    await expect(next(page)).toBeDisabled();
    // Going back keeps the confirmed year, while the country that was edited but not chosen comes
    // back empty.
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(page.getByRole('button', { name: '2027' })).toHaveAttribute('aria-pressed', 'true');
    await next(page).click();
    await expect(country).toHaveValue('');
    await country.fill('nige');
    await tap(page, 'Nigeria');
    await next(page).click();

    await expect(page).toHaveURL(/\/create-account$/);
    expect(await stored(page)).toBe('Nigeria');
    // The answers travel to the sign-up page in the history state, so they have to be read while
    // that page is the current entry.
    const { dataForRecommEngine } = await page.evaluate(() => history.state as Record<string, unknown>);
    expect(dataForRecommEngine).toMatchObject({
      preferredCountryCode: [{ country_id: 'CA', onboardingResultFlag: true }],
      subject: [{ subject_name: 'Marketing' }],
      preferredStudyLevel: [{ study_level_name: 'Postgraduate' }],
    });
  });

  test('goes to the backend when a student signs in for the first time, who then gets to the courses', async ({
    page,
    backend,
  }) => {
    const { email, password } = await backend.addStudent({ lastLogin: 'no', emailVerified: true });
    await answerAndSignIn(page, email, password);
    await expect(page.getByRole('heading', { name: "Let's talk" })).toBeVisible();
    await expect.poll(() => backend.requests('send-verification-link')).toHaveLength(1);
    // The body is undefined until the request arrives; that fails the match, and the poll tries
    // again.
    await expect
      .poll(async () => (await backend.requests('oip-submit-form'))[0]?.body)
      .toMatchObject({
        form_type: 'ONBOARDING',
        request_body: { oipAcademicQualifications: { studyCountry: 'NG-Nigeria' } },
      });
    // Read without polling, so it relies on this request going out no later than the form above.
    expect((await backend.requests('onboarding-search-results'))[0]?.body).toMatchObject({
      onlyUserPreferrenceUpdate: 'True',
      onboarding: {
        preferredCountryCode: [{ country_id: 'IE' }],
        subject: [{ subject_name: 'Data Science' }],
      },
    });

    await tap(page, 'No, show me recommendations');
    await page.getByRole('button', { name: 'Get started' }).last().click();
    await expect(page.locator('app-swipe-ui article').first()).toContainText('Ireland');
    await tap(page, 'Skip this step');
    await expect(page).toHaveURL(/\/home\/discover$/);
  });

  test.describe('without a sign-up at its end', () => {
    // The sign-up asks the user pool whether the account exists, and the response is a 400.
    test.use({ expectedErrors: [/status of 400/] });

    const welcome = async (page: Page) => {
      await page.evaluate("window.device.open('/')");
      await expect(page.getByLabel('Enter your email')).toBeVisible();
      // Also passes when the questionnaire is gone from the DOM altogether.
      await expect(page.locator('app-on-boarding')).toBeHidden();
    };

    test('leaves nothing to a student with another e-mail', async ({ page, backend }) => {
      // The time in the address makes it a new one on each run, so no earlier account can match
      // it.
      await answerAll(page, `first.${Date.now()}@example.com`, 'India');
      await expect(page).toHaveURL(/\/create-account$/);
      await welcome(page);
      await page.getByLabel('Enter your email').fill(`second.${Date.now()}@example.com`);
      await next(page).click();
      // Another e-mail means another student, so neither the choice of Ireland nor the stored
      // country may remain.
      await expect(page.getByRole('button', { name: 'Ireland' })).toHaveAttribute('aria-pressed', 'false');
      expect(await stored(page)).toBeNull();

      // A student of a country with quick match.
      const { email, password } = await backend.addStudent(studentFor('Postgraduate'));
      await welcome(page);
      await fillSignIn(page, email, password);
      await expect(page.locator('ion-tab-button', { hasText: 'Tivrel' })).toBeVisible();
    });

    test('is still there for a student who corrects the e-mail on the sign-up page', async ({
      page,
      backend,
    }) => {
      const email = `right.${Date.now()}@example.com`;
      // The questionnaire starts with a mistyped address, and the sign-up then uses the right one.
      // The answers have to follow the correction, and the request must carry the corrected
      // address.
      await answerAll(page, `typo.${email}`, 'India');
      await fillInSignUp(page, email, 'Sunrise-27');
      await expect(page).toHaveURL(/\/on-boarding-welcome$/);
      await expect
        .poll(async () => (await backend.requests('onboarding-search-results'))[0]?.body)
        .toMatchObject({ email, onboarding: { preferredCountryCode: [{ country_id: 'IE' }] } });
    });
  });

  test.describe('with a backend that fails', () => {
    test.use({ expectedErrors: [/status of 500/] });

    test('sends the answers again at the next start and at the next sign-in', async ({ page, backend }) => {
      const { email, password } = await backend.addStudent({ lastLogin: 'no', emailVerified: true });
      const sent = () => backend.requests('onboarding-search-results');
      // Two failures cover the first sign-in and the restart. The third attempt, at the second
      // sign-in, gets through.
      await backend.stub({ path: 'onboarding-search-results', status: 500, times: 2 });
      await answerAndSignIn(page, email, password);
      await expect.poll(sent).toHaveLength(1);
      // A full load starts the app anew, so what is sent now must have outlived the page.
      await page.goto('/');
      await expect.poll(sent).toHaveLength(2);
      await logOut(page);
      await fillSignIn(page, email, password);
      await expect(page).toHaveURL(/\/home\/discover$/);
      // Index 2 is the third attempt, after the two that failed.
      expect((await sent())[2]?.body).toMatchObject({
        onboarding: { preferredCountryCode: [{ country_id: 'IE' }] },
      });
      // Takes the latest request for the home courses, because an earlier one may have gone out
      // before the answers were saved. The body is searched as text, so it doesn't matter where in
      // it the name stands.
      const forHome = async () =>
        (await backend.requests('get-component-data')).findLast(({ body }) =>
          JSON.stringify(body).includes('app-module-courses'),
        )?.body;
      await expect.poll(forHome).toMatchObject({ key_attributes: { destination: [{ country_id: 'IE' }] } });
    });

    test('sends the answers again before the profile shows them', async ({ page, backend }) => {
      const { email, password } = await backend.addStudent({ lastLogin: 'no', emailVerified: true });
      await backend.stub({ path: 'onboarding-search-results', status: 500 });
      await answerAndSignIn(page, email, password);
      await expect.poll(() => backend.requests('onboarding-search-results')).toHaveLength(1);
      await page.evaluate("window.device.open('/home/profile')");
      // A list of texts must match in number and order, so a missing or an extra tag fails as
      // well.
      await expect(page.locator('app-your-interests .uvo-tag')).toHaveText([
        'Ireland',
        'Data Science',
        'Undergraduate',
        '2028',
      ]);
    });
  });
});
