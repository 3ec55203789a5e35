import type { Locator, Page } from '@playwright/test';
import type { NewStudent } from '../local-backend/students';
import { type Backend, expect } from './fixture';
import { hold } from './hold';
import { push, tell } from './message-steps';
import { pressBack } from './on-android';
import { logOut } from './steps';

export interface Visit {
  page: Page;
  backend: Backend;
  email: string;
}

/** A form that the student fills in and sends. */
export interface Flow {
  student?: Partial<NewStudent>;
  /** From a page with the tab bar to the form. */
  open(visit: Visit): Promise<void>;
  fillIn(visit: Visit): Promise<void>;
  /** A field that `fillIn` changes, and what it then holds. */
  field: [of: (page: Page) => Locator, value: string];
  send(page: Page): Locator;
  /** What the student sees once it is sent. */
  done(page: Page): Locator;
  /** The same when they have left the form before the response. */
  doneElsewhere(page: Page): Locator;
  /** The end of the path to which the form is sent. */
  path: string;
}

/** Each form first asks the user pool whether the phone number is verified. */
const CHECK = /user-pool/;

const device = (page: Page, call: string) => page.evaluate(`window.device.${call}`);
const stillThere = ({ page }: Visit, { field: [of, value] }: Flow) => expect(of(page)).toHaveValue(value);

async function sendOnce(visit: Visit, flow: Flow): Promise<void> {
  await stillThere(visit, flow);
  await flow.send(visit.page).click();
  await expect(flow.done(visit.page)).toBeVisible();
}

async function goBackBefore({ page }: Visit, flow: Flow, held: RegExp): Promise<void> {
  const response = await hold(page, held);
  await flow.send(page).click();
  await response.sent;
  await pressBack(page);
  await expect(flow.send(page)).toBeHidden();
  const url = page.url();
  await response.release();
  await expect(flow.doneElsewhere(page)).toBeVisible();
  await expect(page).toHaveURL(url);
  await expect(page.locator('ion-modal, ion-loading')).toHaveCount(0);
}

async function openAgainDuringCheck(visit: Visit, flow: Flow) {
  const { page } = visit;
  const check = await hold(page, CHECK, '', 1);
  await flow.send(page).click();
  await check.sent;
  await pressBack(page);
  await expect(flow.send(page)).toBeHidden();
  await flow.open(visit);
  return check;
}

/** It waits for the form, and whoever uses the phone next must not hear of it. */
async function signOutBefore({ page }: Visit, flow: Flow, held: RegExp): Promise<void> {
  const response = await hold(page, held);
  await flow.send(page).click();
  await response.sent;
  await device(page, "open('/home/discover')");
  const signedOut = logOut(page);
  await expect(page.locator('ion-loading')).toBeVisible();
  await response.release();
  await signedOut;
  expect(await page.locator('ion-toast').count()).toBe(0);
}

/** Each starts at the form that is filled in, and ends once the student was told that it is sent. */
export const interruptions = {
  'an optional update': async (visit: Visit, flow: Flow) => {
    const { page, backend } = visit;
    const body = { status: 200, versionType: 'OPTIONAL', versionMessage: 'Nicer than ever' };
    await backend.stub({ path: 'latest-version', body, times: 2 });
    await device(page, 'resume()');
    await expect(page.getByText('Nicer than ever')).toBeVisible();
    await pressBack(page);
    await expect(page.getByText('Nicer than ever')).toBeHidden();
    await device(page, 'resume()');
    await sendOnce(visit, flow);
  },

  'a lost network': async (visit: Visit, flow: Flow) => {
    await device(visit.page, 'goOffline()');
    await expect(visit.page).toHaveURL(/no-connection$/);
    await device(visit.page, 'goOnline()');
    await sendOnce(visit, flow);
  },

  'another tab': async (visit: Visit, flow: Flow) => {
    await visit.page.locator('ion-tab-button', { hasText: 'Shortlists' }).click();
    await flow.open(visit);
    await sendOnce(visit, flow);
  },

  'Android’s Back': async (visit: Visit, flow: Flow) => {
    const url = visit.page.url();
    await pressBack(visit.page);
    await expect(visit.page).not.toHaveURL(url);
    await flow.open(visit);
    await sendOnce(visit, flow);
  },

  'a tapped message': async (visit: Visit, flow: Flow) => {
    await tell(visit.page, 'click', push('document-status/', { document_id: 'd1' }));
    await expect(visit.page).toHaveURL(/dms-inbox-detail/);
    await pressBack(visit.page);
    await sendOnce(visit, flow);
  },

  'a double tap': async ({ page }: Visit, flow: Flow) => {
    await flow.send(page).dblclick();
    await expect(flow.done(page)).toBeVisible();
  },

  'a failed request': async (visit: Visit, flow: Flow) => {
    await visit.backend.stub({ path: flow.path, status: 500 });
    await flow.send(visit.page).click();
    await expect(visit.page.locator('ion-toast')).toBeVisible();
    await sendOnce(visit, flow);
  },

  /** The backend has the form, but the student doesn't know. */
  'a lost response': async (visit: Visit, flow: Flow) => {
    await visit.page.route(
      new RegExp(`${flow.path}$`),
      async (route) => {
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
    await flow.send(visit.page).click();
    await expect(visit.page.locator('ion-toast')).toBeVisible();
    await sendOnce(visit, flow);
  },

  'Back during the check': (visit: Visit, flow: Flow) => goBackBefore(visit, flow, CHECK),

  'Back before the response': (visit: Visit, flow: Flow) =>
    goBackBefore(visit, flow, new RegExp(`${flow.path}$`)),

  /** Sent from there too, it would arrive twice. */
  'a new visit during the check': async (visit: Visit, flow: Flow) => {
    const { page } = visit;
    const check = await openAgainDuringCheck(visit, flow);
    await expect(page.getByText('Your last answers are still being sent')).toBeVisible();
    await check.release();
    await expect(flow.doneElsewhere(page)).toBeVisible();
  },

  'a newer answer during the check': async (visit: Visit, flow: Flow) => {
    const { page, backend } = visit;
    const [field, value] = flow.field;
    const check = await openAgainDuringCheck(visit, flow);
    await stillThere(visit, flow);
    await field(page).fill('Eze');
    await flow.send(page).click();
    // Enough to overtake the first.
    await page.waitForTimeout(1500);
    await check.release();
    await expect.poll(async () => (await backend.requests(flow.path)).length).toBe(2);
    const sent = (await backend.requests(flow.path)).map(({ body }) => JSON.stringify(body));
    expect(sent).toEqual([expect.stringContaining(value), expect.stringContaining('Eze')]);
    // On a busy machine, the messages of both can be in view.
    await expect(flow.done(page).first()).toBeVisible();
  },

  'a sign-out during the check': (visit: Visit, flow: Flow) => signOutBefore(visit, flow, CHECK),

  'a sign-out before the response': (visit: Visit, flow: Flow) =>
    signOutBefore(visit, flow, new RegExp(`${flow.path}$`)),
} satisfies Record<string, (visit: Visit, flow: Flow) => Promise<void>>;

export type Interruption = keyof typeof interruptions;
