/*
 * Tests of the chat between students and ambassadors: the search, consent, conversation and
 * rating, and what becomes of a message when a send fails, a response is lost, the network goes or
 * the student leaves. The requests share one path, so stubs, holds and routes pick theirs by a
 * piece of the body. Ambassadors write through the backend, while window.device plays the phone.
 * Faults are set up before the step that sends the request. Afterwards the bubbles and the message
 * box are compared, since a text must be neither lost nor doubled.
 */
import type { Page, WebSocket } from '@playwright/test';
import { type Backend, expect, test } from './fixture';
import { hold } from './hold';
import { onAndroid, pressBack } from './on-android';
import { checkScreen } from './page-checks';
import { button, logOut } from './steps';

const CHAT = 'peer-to-peer/chat';
const FAILED_REQUEST = /Failed to load resource/;

const card = (page: Page, name: string) => page.locator('app-ambassador-card', { hasText: name });
/**
 * A chat screen that is covered or on its way out can still be in the document, so only the
 * visible one counts.
 */
const bubbles = (page: Page) => page.locator('app-chat-screen:visible .bubble');
const box = (page: Page) => page.getByRole('textbox', { name: 'Write a message' });
/**
 * The call is source text that runs in the page, so string arguments need quotes of their own, as
 * in open('/home/discover').
 */
const device = (page: Page, call: string) => page.evaluate(`window.device.${call}`);

async function write(page: Page, text: string): Promise<void> {
  await box(page).fill(text);
  await button(page, 'Send').click();
}

/**
 * Gives the recorded bodies with this action in the order the backend lists them, so callers can
 * check the number of requests as well as their order.
 */
async function sent(backend: Backend, action: string): Promise<Record<string, unknown>[]> {
  const bodies = (await backend.requests(CHAT)).map(({ body }) => body as Record<string, unknown>);
  return bodies.filter((body) => body['action'] === action);
}

/** A conversation in which the ambassador has written "One" after the greeting. */
async function openConversation(page: Page, backend: Backend, email: string): Promise<void> {
  const dialogId = await backend.ambassadorWrites(email, 'A1', ['One']);
  await page.goto(`/p2p-chat/chat-screen/${dialogId}/false`);
  // Callers go on only when the history is in, so that their faults do not hit the first load.
  await expect(bubbles(page)).toHaveCount(2);
}

/**
 * Collects the sockets opened from this call on and returns a function that counts those still
 * open at the time it is asked. It has to be called before the chat opens, since earlier sockets
 * are not seen.
 */
function countOpenSockets(page: Page): () => number {
  const sockets: WebSocket[] = [];
  page.on('websocket', (socket) => sockets.push(socket));
  return () => sockets.filter((socket) => !socket.isClosed()).length;
}

test('a student finds an ambassador, consents, chats, ends, rates and resumes', async ({
  page,
  signIn,
  backend,
}) => {
  const openSockets = countOpenSockets(page);
  await onAndroid(page);
  await signIn();
  await page.getByRole('button', { name: 'Ask a student' }).click();
  await button(page, 'Get Set Go!').click();
  const cards = page.locator('app-ambassador-card');
  await expect(cards).toHaveCount(10);
  // Bringing the last of the ten cards into view makes the list load ten more.
  await cards.last().scrollIntoViewIfNeeded();
  await expect(cards).toHaveCount(20);

  await button(page, 'Filters').click();
  await page.getByRole('checkbox', { name: 'Northmere University' }).click();
  await page.getByRole('checkbox', { name: 'Timberlow University' }).click();
  await button(page, 'Apply').click();
  await expect(cards).toHaveCount(4);

  await card(page, 'Mira Shrestha').getByRole('button', { name: 'View my profile' }).click();
  await expect(page.getByRole('heading', { name: 'Mira Shrestha’s bio' })).toBeVisible();
  await checkScreen(page, 'an ambassador');
  await button(page, 'Back').click();
  await expect(page.locator('app-counsellor-profile')).toHaveCount(0);
  // The same four cards as before the profile show that the filter survives the visit.
  await expect(cards).toHaveCount(4);

  await card(page, 'Mira Shrestha').getByRole('button', { name: 'Say Hello!' }).click();
  // The id contains an ampersand, which a selector with # would need escaped.
  await page.locator('[id="t&cPopUp-tapCheckBox"]').check();
  // One of the two boxes is not enough to go on.
  await expect(button(page, 'Proceed')).toBeDisabled();
  await checkScreen(page, 'the consent');
  await page.locator('[id="t&cPopUp-univCheckBox"]').check();
  await button(page, 'Proceed').click();
  await expect(bubbles(page)).toHaveText([/^Hey! Please write/]);
  // With nothing but the greeting there is no conversation to end yet.
  await expect(button(page, 'End')).toBeDisabled();

  await box(page).fill(' <b>How</b> did you find a room? ');
  // A double click must send the text once, and the exact list below has room for one copy. The
  // tags have to appear as text, because as markup they would be missing from what toHaveText
  // reads.
  await button(page, 'Send').dblclick();
  await expect(bubbles(page)).toHaveText([
    /^Hey!/,
    '<b>How</b> did you find a room?',
    /^I applied for halls/,
  ]);
  await checkScreen(page, 'a conversation');

  await button(page, 'End').click();
  await button(page, 'Yes').click();
  await button(page, '9').click();
  await checkScreen(page, 'the rating');
  await button(page, 'Submit').click();
  await expect(page.getByText('You ended this conversation')).toBeVisible();
  await expect(box(page)).toBeHidden();
  await checkScreen(page, 'an ended conversation');
  await expect.poll(() => sent(backend, 'feedback')).toMatchObject([{ score: '9' }]);
  await button(page, 'Resume chat').click();
  await button(page, 'Yes').click();
  await expect(page.getByText('You reopened this conversation')).toBeVisible();

  await button(page, 'Back').click();
  // Leaving the conversation must close its socket as well as its page.
  await expect.poll(openSockets).toBe(0);
  await card(page, 'Adaeze Obi').getByRole('button', { name: 'Say Hello!' }).click();
  await expect(page.getByText(/processed by\s+Northmere University/)).toBeVisible();
  // Proceed works here without a box being ticked, unlike in the consent for the first ambassador.
  await button(page, 'Proceed').click();
  await expect(page.getByRole('heading', { name: 'Adaeze Obi', level: 1 })).toBeVisible();
  await expect(bubbles(page)).toHaveCount(1);

  await write(page, 'Hello');
  await expect(bubbles(page).nth(1)).toHaveText('Hello');
  await button(page, 'End').click();
  await button(page, 'Yes').click();
  await expect(button(page, 'Submit')).toBeVisible();
  // Back closes the rating without a score, and the conversation still counts as ended.
  await device(page, 'pressBack()');
  await expect(button(page, 'Resume chat')).toBeVisible();
});

test('a response without the list does not claim that there is nobody to talk to', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn();
  // The home page may still ask for ambassadors too.
  await backend.stub({ path: CHAT, inBody: 'get_all_ambassadors', body: {}, times: 9 });
  // An empty object has no list in it, which is not the same as an empty list. The page must offer
  // another try and not say that nobody is there.
  await page.goto('/home/p2p-chat');
  await expect(button(page, 'Retry now')).toBeVisible();
  await backend.clearStubs();
  await button(page, 'Retry now').click();
  await expect(page.locator('app-ambassador-card').first()).toBeVisible();
  // One request uses this stub up, so the retry gets the backend's own answer, which for a new
  // student is an empty list.
  await backend.stub({ path: CHAT, inBody: 'get_all_chats', body: {} });
  await page.getByRole('tab', { name: 'My chats' }).click();
  await button(page, 'Retry now').click();
  await expect(page.getByText('Oops, zero chats!')).toBeVisible();
});

test.describe('with failing requests', () => {
  test.use({ expectedErrors: [FAILED_REQUEST] });

  test('older messages come in once each, without moving the view', async ({ page, signIn, backend }) => {
    const { email } = await signIn();
    // With the greeting and "Live" the conversation grows to 46 messages, which takes more than
    // two loads.
    const texts = Array.from({ length: 44 }, (_, index) => `Message ${index + 1}`);
    const dialogId = await backend.ambassadorWrites(email, 'A1', texts);
    await page.goto(`/p2p-chat/chat-screen/${dialogId}/false`);
    await expect(bubbles(page).last()).toBeInViewport();
    await backend.ambassadorWrites(email, 'A1', ['Live']);
    // The 20 newest messages were shown first, and "Live" makes 21.
    await expect(bubbles(page)).toHaveCount(21);

    const earlier = button(page, 'Show earlier messages');
    await backend.stub({ path: CHAT, status: 500 });
    await earlier.click();
    const again = button(page, 'This didn’t load. Try again');
    await expect(again).toBeVisible();
    // Message 26 is on show from the start, so its place can be compared before and after older
    // ones come in above it. If it has no box the result is NaN, which fails the comparison.
    const top = async () => (await page.getByText('Message 26', { exact: true }).boundingBox())?.y ?? NaN;
    const before = await top();
    await again.click();
    // The next 20, counted from the newest, overlap with those on show by one because "Live" has
    // moved the count. The total is therefore 40, and 41 would mean a doubled message.
    await expect(bubbles(page)).toHaveCount(40);
    expect(Math.abs((await top()) - before)).toBeLessThan(2);
    await earlier.click();
    // toHaveText with a list demands every bubble in order and no others, so a gap or a repeat
    // fails here.
    await expect(bubbles(page)).toHaveText([/^Hey!/, ...texts, 'Live']);
    await expect(earlier).toHaveCount(0);
  });

  test('no message is lost or doubled by a failed send or a lost network', async ({
    page,
    signIn,
    backend,
  }) => {
    const openSockets = countOpenSockets(page);
    const { email } = await signIn();
    await openConversation(page, backend, email);

    await backend.stub({ path: CHAT, status: 500 });
    await write(page, 'Is it cold?');
    await expect(page.getByText('Your message could not be sent.')).toBeVisible();
    // The text of a failed send goes back into the box, and it has to stay there through the loss
    // of the network that follows.
    await expect(box(page)).toHaveValue('Is it cold?');

    await device(page, 'goOffline()');
    await expect(page).toHaveURL(/no-connection/);
    await expect.poll(openSockets).toBe(0);
    // Written while the page is offline and its socket closed, so "Two" can only appear if the app
    // catches up on its return.
    await backend.ambassadorWrites(email, 'A1', ['Two']);
    await device(page, 'goOnline()');
    await expect(bubbles(page)).toHaveText([/^Hey!/, 'One', 'Two']);
    // A message to another conversation must not show up in this one. "Three", sent after it,
    // proves that live messages arrive again.
    await backend.ambassadorWrites(email, 'A2', ['For another conversation']);
    await backend.ambassadorWrites(email, 'A1', ['Three']);
    await expect(bubbles(page)).toHaveText([/^Hey!/, 'One', 'Two', 'Three']);
    await expect(box(page)).toHaveValue('Is it cold?');
    // Coming back must not leave a second socket open beside the new one.
    expect(openSockets()).toBe(1);

    await backend.stub({ path: CHAT, inBody: 'cold', status: 500 });
    const failing = await hold(page, /chat$/, 'cold', 1);
    await button(page, 'Send').click();
    await failing.sent;
    // A new text is typed while the send of the old one is still failing. The old one must not
    // overwrite it, and comes back into the box only after the new one has been sent.
    await box(page).fill('Hello');
    await failing.release();
    await expect(page.getByText('Your message could not be sent.')).toBeVisible();
    await expect(box(page)).toHaveValue('Hello');
    await button(page, 'Send').click();
    await expect(box(page)).toHaveValue('Is it cold?');
  });

  test('a message that arrived before the network was lost is not offered for another try', async ({
    page,
    signIn,
    backend,
  }) => {
    const { email } = await signIn();
    await openConversation(page, backend, email);
    let isOffline = false;
    // The first request reaches the backend and loses only its response. Later ones are aborted
    // before they get there, so the app cannot yet find out that the message arrived.
    await page.route(/chat$/, async (route) => {
      if (!isOffline) await route.fetch();
      isOffline = true;
      await route.abort();
    });
    await write(page, 'Is it cold?');
    await expect(page.getByText('This didn’t load')).toBeVisible();
    await device(page, 'goOffline()');
    await expect(page).toHaveURL(/no-connection/);
    await page.unrouteAll();
    await device(page, 'goOnline()');
    // toContainText with a list allows further bubbles in between, such as an ambassador's reply,
    // where toHaveText would not. The reload finds the message in the history, so it must not
    // return to the box.
    await expect(bubbles(page)).toContainText([/^Hey!/, 'One', 'Is it cold?']);
    await expect(box(page)).toHaveValue('');
    await expect(page.getByText('Your message could not be sent.')).toHaveCount(0);
  });

  test('a conversation that does not reload says so, and takes a message meanwhile', async ({
    page,
    signIn,
    backend,
  }) => {
    const { email } = await signIn();
    await openConversation(page, backend, email);
    await device(page, 'goOffline()');
    await expect(page).toHaveURL(/no-connection/);
    await backend.ambassadorWrites(email, 'A1', ['Two']);

    // The stub decides that the reload fails and the hold decides when, which leaves time to send
    // a message in between.
    await backend.stub({ path: CHAT, inBody: 'get_chat_messages', status: 500 });
    const reload = await hold(page, /chat$/, 'get_chat_messages');
    await device(page, 'goOnline()');
    await reload.sent;
    await write(page, 'Hello');
    await expect(box(page)).toHaveValue('');
    await reload.release();
    // The socket of the local backend may bring "Two" by itself; the real one need not.
    await expect(bubbles(page).filter({ hasText: 'Hello' })).toBeVisible();
    await button(page, 'Try again').click();
    // The second try brings what was missed while offline and must keep the message sent during
    // the failed reload.
    await expect(bubbles(page)).toContainText([/^Hey!/, 'One', 'Two', 'Hello']);
    await expect(page.getByText('This didn’t load')).toHaveCount(0);
  });

  test('the filter loads its institutions again, and says when nobody matches', async ({
    page,
    signIn,
    backend,
  }) => {
    await signIn();
    await backend.stub({ path: CHAT, inBody: 'get_university_details', status: 500 });
    await page.goto('/home/p2p-chat');
    await button(page, 'Filters').click();
    await button(page, 'Try again').click();
    await page.getByRole('checkbox', { name: 'Northmere University' }).click();
    // The same empty answer offered a retry in the earlier test without a filter. With an
    // institution chosen the page says that nobody is available.
    await backend.stub({ path: CHAT, inBody: 'get_all_ambassadors', body: {} });
    await button(page, 'Apply').click();
    await expect(page.getByText('No student ambassadors available now')).toBeVisible();
    await button(page, 'Filters').click();
    await button(page, 'Clear all').click();
    // The list comes back after Clear all and Close, without a press on Apply.
    await button(page, 'Close').click();
    await expect(page.locator('app-ambassador-card').first()).toBeVisible();
  });

  test('"My chats" retries, and is current after a conversation', async ({ page, signIn, backend }) => {
    const { email } = await signIn();
    await backend.ambassadorWrites(email, 'A1', ['Any questions?']);
    await page.goto('/home/p2p-chat?institutionId=I101');
    await expect(page.locator('app-ambassador-card')).toHaveCount(2);
    await expect(button(page, 'Filters')).toBeVisible();
    await backend.stub({ path: CHAT, status: 500 });
    await page.getByRole('tab', { name: 'My chats' }).click();
    await button(page, 'Retry now').click();
    await expect(page.getByRole('img', { name: 'Unread' })).toBeVisible();

    await page.getByRole('button', { name: /Adaeze Obi: Any questions/ }).click();
    await expect(bubbles(page)).toHaveCount(2);
    await device(page, 'pressBack()');
    // The entry is awaited first, because a list that is still loading would have no unread mark
    // either.
    await expect(page.getByRole('button', { name: /Adaeze Obi: Any questions/ })).toBeVisible();
    await expect(page.getByRole('img', { name: 'Unread' })).toHaveCount(0);
  });
});

test.describe('with a lost response', () => {
  test.use({ expectedErrors: [/net::ERR_FAILED/] });

  test('a message that hangs stops no other conversation, and each message stands there once', async ({
    page,
    signIn,
    backend,
  }) => {
    await onAndroid(page);
    const { email } = await signIn();
    const first = await backend.ambassadorWrites(email, 'A1', ['One']);
    const second = await backend.ambassadorWrites(email, 'A2', ['Two']);
    await page.goto('/home/p2p-chat');
    await page.getByRole('tab', { name: 'My chats' }).click();
    await page.getByRole('button', { name: /: One/ }).click();
    await expect(bubbles(page)).toHaveCount(2);
    // The send is held on its way, so the student can leave the conversation with one message
    // pending and another text in the box.
    const slow = await hold(page, /chat$/, 'Slow');
    await write(page, 'Slow');
    await slow.sent;
    await box(page).fill('Not sent yet');
    await pressBack(page);

    await page.getByRole('button', { name: /: Two/ }).click();
    await expect(bubbles(page)).toHaveCount(2);
    // The unsent text belongs to the first conversation and must not follow the student into this
    // one.
    await expect(box(page)).toHaveValue('');
    await page.route(/chat$/, async (route) => {
      // fallback passes the other requests on to handlers registered earlier, such as the hold,
      // where continue would go straight to the network.
      if (!route.request().postData()?.includes('Lost')) return route.fallback();
      // The backend gets the message and only the response is lost, so the app has to notice by
      // itself that it arrived.
      await route.fetch();
      await route.abort();
    });
    await write(page, 'Lost');
    await expect(bubbles(page)).toContainText([/^Hey!/, 'Two', 'Lost']);
    await expect(box(page)).toHaveValue('');

    await pressBack(page);
    await slow.release();
    // The entry may show either text as its latest, depending on when the list was loaded.
    await page.getByRole('button', { name: /Slow|One/ }).click();
    await expect(bubbles(page)).toContainText([/^Hey!/, 'One', 'Slow']);
    await expect(box(page)).toHaveValue('Not sent yet');
    // "Slow" was written first but held, so "Lost" reached the backend before it. Exactly two
    // entries also show that neither message was sent again.
    expect((await sent(backend, 'send_message')).map(({ dialogId }) => dialogId)).toEqual([second, first]);
  });
});

test.describe('with a conversation that was left', () => {
  test.use({ expectedErrors: [/net::ERR_FAILED|status of 401/] });

  test('a message that arrived is not offered again, though its response is lost later', async ({
    page,
    signIn,
    backend,
  }) => {
    await onAndroid(page);
    const { email } = await signIn();
    await backend.ambassadorWrites(email, 'A1', ['One']);
    await page.goto('/home/p2p-chat');
    await page.getByRole('tab', { name: 'My chats' }).click();
    await page.getByRole('button', { name: /: One/ }).click();
    await expect(bubbles(page)).toHaveCount(2);
    let lose = (): void => undefined;
    // The constructor runs its function at once, so lose already holds the real resolve when the
    // route is set up.
    const left = new Promise<void>((resolve) => (lose = resolve));
    await page.route(/chat$/, async (route) => {
      if (!route.request().postData()?.includes('Hello')) return route.fallback();
      await route.fetch();
      await left;
      await route.abort();
    });
    await write(page, 'Hello');
    // The message must have reached the backend before the student leaves, or the test would be
    // about one that never arrived.
    await expect.poll(() => sent(backend, 'send_message')).toHaveLength(1);
    await pressBack(page);
    await expect(page.locator('app-chat-screen')).toHaveCount(0);
    // When the response is lost, the app asks for the messages although the screen is closed. The
    // wait is set up before lose() so that this request cannot slip by.
    const check = page.waitForResponse((response) =>
      Boolean(response.request().postData()?.includes('get_chat_messages')),
    );
    lose();
    await check;
    await page.getByRole('button', { name: /Hello|One/ }).click();
    await expect(bubbles(page)).toContainText([/^Hey!/, 'One', 'Hello']);
    await expect(box(page)).toHaveValue('');
  });

  test('the next student does not hear of a message that was on its way', async ({
    page,
    signIn,
    backend,
  }) => {
    const { email } = await signIn();
    await openConversation(page, backend, email);
    const slow = await hold(page, /chat$/, 'Slow');
    await write(page, 'Slow');
    await slow.sent;
    // Opened within the app, so the code that waits for the response keeps running. A goto would
    // end it and prove nothing.
    await device(page, "open('/home/discover')");
    await logOut(page);
    await slow.release();
    // A toast would come a moment after the response.
    await page.waitForTimeout(1000);
    // This counts once, after the pause. A retrying check would also accept a toast that appeared
    // and went away again.
    expect(await page.locator('ion-toast').count()).toBe(0);
  });
});

test('the message box and the last message stay above the keyboard', async ({ page, signIn, backend }) => {
  const { email } = await signIn();
  const texts = Array.from({ length: 19 }, (_, index) => `Message ${index + 1}`);
  await page.goto(`/p2p-chat/chat-screen/${await backend.ambassadorWrites(email, 'A1', texts)}/false`);
  await expect(page.getByText('Message 19')).toBeInViewport();
  await box(page).click();
  // A phone's keyboard takes its height from the web view.
  await page.setViewportSize({ width: 390, height: 480 });
  // A ratio of 1 asks for the whole element, so a box half covered by the keyboard fails.
  await expect(box(page)).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('Message 19')).toBeInViewport({ ratio: 1 });
  await write(page, 'Thanks');
  // The box keeps the focus after sending, since on a phone losing it would close the keyboard.
  await expect(box(page)).toBeFocused();
});

test('a message written while the conversation loads is still there after Back', async ({
  page,
  signIn,
  backend,
}) => {
  const { email } = await signIn();
  await backend.ambassadorWrites(email, 'A1', ['One']);
  // The path has the ambassador's id and true, where tests with an existing dialog use the
  // dialog's id and false.
  const open = () => page.evaluate("window.device.open('/p2p-chat/chat-screen/A1/true')");
  // Held before the screen opens, so the text is typed and the screen left while the history is
  // still on its way.
  const history = await hold(page, /chat$/, 'get_chat_messages');
  await open();
  await history.sent;
  await box(page).fill('Is it cold?');
  await device(page, 'pressBack()');
  await expect(page.locator('app-chat-screen')).toHaveCount(0);

  await open();
  await expect(box(page)).toHaveValue('Is it cold?');
  await history.release();
  // The consent is answered once the history is released, and the text has to survive this step
  // too.
  for (const terms of ['tap', 'univ']) await page.locator(`[id="t&cPopUp-${terms}CheckBox"]`).check();
  await button(page, 'Proceed').click();
  await expect(bubbles(page)).toHaveCount(2);
  await expect(box(page)).toHaveValue('Is it cold?');
});

test('asks for consent when a link opens the chat with a new ambassador', async ({ page, signIn }) => {
  await signIn();
  await page.goto('/p2p-chat/chat-screen/A1/true');
  await button(page, 'Close').click();
  // Closing the consent leads to the list of ambassadors. It must not count as an answer, so the
  // second visit has to ask again.
  await expect(page).toHaveURL('/home/p2p-chat');

  await page.goto('/p2p-chat/chat-screen/A1/true');
  await page.locator('[id="t&cPopUp-tapCheckBox"]').check();
  await page.locator('[id="t&cPopUp-univCheckBox"]').check();
  await button(page, 'Proceed').click();
  await write(page, 'Hello');
  await expect(bubbles(page)).toContainText([/^Hey! Please write/, 'Hello']);
});
