import { type APIRequestContext, expect, type Page, test as base } from '@playwright/test';
import { randomUUID } from 'node:crypto';
import type { Fault } from '../local-backend/faults';
import type { NewStudent, Student } from '../local-backend/students';
import type { LoggedRequest, Stub } from '../local-backend/test-controls';
import type { StatusName } from '../local-backend/tracker/statuses';
import type { OipQualificationRecord } from '../src/wire/qualifications';

export { expect };

const PASSWORD = 'Horizon-26';

/** The local backend, scoped to this test. */
export class Backend {
  constructor(private readonly request: APIRequestContext) {}

  /** A student of the test's own, with an account unless `password` is undefined. */
  async addStudent(student: Partial<NewStudent> = {}): Promise<Student & { password: string }> {
    const email = `student.${randomUUID().slice(0, 8)}@example.com`;
    const data = { email, password: PASSWORD, firstName: 'Amara', lastLogin: '2026-01-10', ...student };
    const answer = await this.request.post('/test/students', { data });
    return { ...((await answer.json()) as Student), password: PASSWORD };
  }

  /** Overrides the next responses of an operation. */
  async stub(one: Stub): Promise<void> {
    await this.request.post('/test/stubs', { data: one });
  }

  /** Spoils every response from now on. */
  async spoil(fault: Fault): Promise<void> {
    await this.request.post('/test/fault', { data: fault });
  }

  /** Removes all stubs, and ends `spoil`. */
  async clearStubs(): Promise<void> {
    await this.request.delete('/test/stubs');
  }

  /** The requests that this test's browser has sent to an operation, oldest first. */
  async requests(path: string): Promise<LoggedRequest[]> {
    return (await this.request.get('/test/requests', { params: { path } })).json() as Promise<
      LoggedRequest[]
    >;
  }

  /** Gives a student saved answers; `local-backend/offers/sample-records.ts` has complete ones. */
  async saveQualifications(email: string, record: OipQualificationRecord): Promise<void> {
    await this.request.post('/test/qualifications', { data: { email, record } });
  }

  /** A counsellor enters a student's application for a course, or changes its status. */
  async recordStatus(email: string, courseId: string, status: StatusName): Promise<void> {
    await this.request.post('/test/applications', { data: { email, courseId, status } });
  }

  /** An ambassador writes to a student. Resolves to the id of their conversation. */
  async ambassadorWrites(email: string, ambassadorId: string, texts: string[]): Promise<string> {
    const answer = await this.request.post('/test/chat', { data: { email, ambassadorId, texts } });
    return ((await answer.json()) as { dialogId: string }).dialogId;
  }

  /** The code that the user pool has last sent to an e-mail. */
  async code(email: string): Promise<string> {
    return ((await (await this.request.get('/test/code', { params: { email } })).json()) as { code: string })
      .code;
  }
}

interface Fixtures {
  backend: Backend;
  /** Signs a student in, a new one unless given, and waits for the home page. */
  signIn: (student?: { email: string; password: string }) => Promise<{ email: string; password: string }>;
  /** Console errors that the test expects; any other fails it. */
  expectedErrors: RegExp[];
}

/** Reports pages that stay hidden from screen readers although nothing is open over them. */
function watchHiddenPages(): void {
  const open = 'ion-modal, ion-alert, ion-popover, ion-action-sheet, ion-menu.show-menu';
  let hiddenTicks = 0;
  setInterval(() => {
    const isHidden = document.querySelector('#pages[aria-hidden]') && !document.querySelector(open);
    hiddenTicks = isHidden ? hiddenTicks + 1 : 0;
    if (hiddenTicks === 5) console.error(`Screen readers can't see the page ${location.pathname}`);
  }, 250);
}

export const test = base.extend<Fixtures>({
  expectedErrors: [[], { option: true }],

  context: async ({ context, baseURL }, use) => {
    await context.addCookies([{ name: 'test-run', value: randomUUID(), url: baseURL as string }]);
    await use(context);
  },

  page: async ({ page, expectedErrors }, use) => {
    const errors: string[] = [];
    page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
    page.on('pageerror', (error) => errors.push(error.message));
    await page.addInitScript(watchHiddenPages);
    await use(page);
    expect(errors.filter((text) => !expectedErrors.some((expected) => expected.test(text)))).toEqual([]);
  },

  backend: async ({ context }, use) => use(new Backend(context.request)),

  signIn: async ({ page, backend }, use) =>
    use(async (student) => {
      const { email, password } = student ?? (await backend.addStudent());
      await signInAs(page, email, password);
      await expect(page).toHaveURL(/\/home\/discover$/);
      return { email, password };
    }),
});

export async function signInAs(page: Page, email: string, password: string): Promise<void> {
  await page.goto('/');
  await fillSignIn(page, email, password);
}

/** On the welcome screen that is in view. */
export async function fillSignIn(page: Page, email: string, password: string): Promise<void> {
  await page.getByLabel('Enter your email').fill(email);
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByLabel('Enter your password').fill(password);
  await page.getByRole('button', { name: 'Sign in' }).click();
}

/** On the sign-up page that is in view. */
export async function fillInSignUp(page: Page, email: string, password: string): Promise<void> {
  await page.getByLabel('Enter your mail').fill(email);
  await page.getByLabel('Enter your password').fill(password);
  await page.getByLabel('Allow Uvo to contact me').check();
  await page.getByLabel('I agree to Uvo').check();
  await page.getByRole('button', { name: 'Create account' }).click();
}
