/*
 * Takes a student through the app so that she leaves behind searches, a shortlist, an unsaved form
 * section, a picked document, a chat draft and an unread message. The methods that call `station`
 * end by running `afterStation`, through which a test can look at the app at that moment; the
 * others are helpers that run without that hook unless a station calls them. Nothing resets the
 * app in between, so stations often finish on the Home tab to give the next one a known start.
 * Going back is done with the phone's button, and a helper waits for each step back to finish.
 */
import { input, section } from './apply-steps';
import { pdf, pick } from './document-steps';
import { expect } from './fixture';
import { Applicant } from './journey-of-applicant';
import { filesOnPhone, pressBack } from './on-android';
import { logOut } from './steps';

/**
 * The shared-phone test searches for every one of these texts after the sign-out, so each must be
 * distinctive enough to appear neither in the app's own wording nor in what the next student
 * types. The file name has no extension, because `.pdf` is added where it is used.
 */
export const TYPED = {
  search: 'marine robotics',
  employer: 'Quayside Chandlers',
  question: 'Is there a hockey club?',
  draft: 'My brother Tunde',
  file: 'bank-statement',
  message: 'Your visa appointment',
};

/** An applicant who leaves as much behind as she can and goes back with Android's button. */
export class BusyApplicant extends Applicant {
  async backTo(url: RegExp): Promise<void> {
    await pressBack(this.page);
    await expect(this.page).toHaveURL(url);
    // Ionic keeps an entering page under this class until it is ready to show. The URL may already
    // be right by then, so without this wait the next tap could land in the middle of a
    // transition.
    await expect(this.page.locator('.ion-page-invisible')).toHaveCount(0);
  }

  async closePopup(): Promise<void> {
    await expect(this.page.locator('ion-modal.show-modal')).toBeVisible();
    // A menu that is still closing would take the press.
    await expect(this.page.locator('ion-menu.show-menu')).toHaveCount(0);
    await pressBack(this.page);
    // Counts every `ion-modal` and not just the shown ones, so the method returns only after the
    // popup has left the DOM.
    await expect(this.page.locator('ion-modal')).toHaveCount(0);
  }

  searchAndShortlist() {
    return this.station('a search, a filter, a heart and the shortlist as a PDF', async () => {
      const { page } = this;
      await this.tap('Search');
      await this.searchFor(TYPED.search);
      await expect(page).toHaveURL(/search-results/);
      await this.backTo(/omni-search$/);
      // Waits until exactly one search box is exposed, since Ionic can hold more than one page in
      // the DOM during and after a transition.
      await expect(page.getByRole('searchbox', { name: 'Search' })).toHaveCount(1);
      await this.searchFor('data');
      await page.getByRole('combobox', { name: 'Result type' }).selectOption({ label: 'Courses' });
      await this.tap('More filters');
      await page.getByRole('tab', { name: 'Study destination' }).click();
      await page.getByLabel('United Kingdom').check();
      await this.tap('Apply');
      await this.openTab('Home');
      await this.shareShortlist();
      await this.openTab('Home');
    });
  }

  /** From the home page: a heart, and the PDF of that course, which the app writes to the phone. */
  async shareShortlist(): Promise<void> {
    const { page } = this;
    await this.tap(`Shortlist ${this.course.title}`);
    // The heart must be seen as pressed before the menu opens, otherwise the shortlist could be
    // read before this course is on it.
    await expect(
      page.getByRole('button', { name: `Shortlist ${this.course.title}`, pressed: true }),
    ).toBeVisible();
    await this.openFromMenu('Share your shortlists');
    await this.tap('Okay, got it');
    await page.getByRole('checkbox').first().check();
    await this.tap('Share');
    // The PDF is written some time after the tap, so the count is polled.
    await expect.poll(() => filesOnPhone(page)).toHaveLength(1);
  }

  leaveQuestionnaire() {
    return this.station('Back in the middle of the questionnaire', async () => {
      await this.startOffer();
      await this.form.sees('What is your highest qualification');
      await this.backTo(/\/home\/course\//);
    });
  }

  /** The first transfer hangs until Back cancels it. */
  async interruptUpload(): Promise<void> {
    const { page } = this;
    await this.tap('Add files');
    await this.closePopup();
    // A handler that neither answers, continues nor aborts leaves the request pending. With
    // `times: 1` it catches one request, so the second `sendPicked` below reaches the backend.
    await page.route('**/storage/documents', () => undefined, { times: 1 });
    // Starts listening before the upload is sent and is awaited only afterwards; the other way
    // round, a quick request could be missed.
    const started = page.waitForRequest('**/storage/documents');
    await this.sendPicked();
    const transfer = await started;
    await pressBack(page);
    // `failure()` is null while the request is pending, hence the `?.` and the poll. The text is
    // Chromium's error for an aborted request, so this passes only if Back really cancelled the
    // transfer.
    await expect.poll(() => transfer.failure()?.errorText).toBe('net::ERR_ABORTED');
    await this.sendPicked();
  }

  leaveThingsUnfinished() {
    return this.station('a half-filled section and a document that is only picked', async () => {
      const { page } = this;
      await this.openTab('Apply');
      await this.tap(/Fill in/);
      await section(page, 'Employment').click();
      await this.tap('+ Add position');
      // This is never saved: the next step leaves through the Home tab, so the employer's name
      // stays behind as unfinished input.
      await input(page, 'organizationName').fill(TYPED.employer);
      await this.openTab('Home');
      await this.openFromMenu('Documents');
      await this.tap('Passport Required');
      await pick(page, 'Get started', 'Upload document', [pdf(`${TYPED.file}.pdf`)]);
      await this.tap(`View ${TYPED.file}.pdf`);
      await expect.poll(() => filesOnPhone(page)).toHaveLength(1);
      // The two steps back are checked one by one, so that the second press comes only after the
      // first page has settled.
      await this.backTo(/document-info/);
      await this.backTo(/apply-document/);
      await this.openTab('Home');
    });
  }

  chatAndRewards() {
    return this.station('a chat with a draft, the rewards and an unread message', async () => {
      const { page } = this;
      await this.askAnAmbassador(TYPED.question);
      // Filled in but not sent, which makes it a draft, unlike the question above that goes to the
      // ambassador.
      await page.getByRole('textbox', { name: 'Write a message' }).fill(TYPED.draft);
      await this.backTo(/home\/p2p-chat/);
      await this.openTab('Home');
      await this.openFromMenu('On arrival support');
      await expect(page.locator('app-reward-card').first()).toBeVisible();
      // Back belongs to the menu until it has slid out.
      await expect(page.locator('ion-menu.show-menu')).toHaveCount(0);
      await this.backTo(/discover$/);
      const message = {
        id: 'm1',
        title: TYPED.message,
        text: TYPED.message,
        url: 'pathora://app.uvo.example/event/',
      };
      // The script is passed as a string because the two callbacks are globals of the page that
      // TypeScript doesn't know here. `JSON.stringify` turns the message into a literal inside it,
      // with quotes escaped. The calls report 3 as the badge count and hand over the message as if
      // it had just been presented.
      await page.evaluate(
        `onInboxBadgeUpdate(3); onMessageResponse(${JSON.stringify({ response: { type: 'present' }, message })})`,
      );
    });
  }

  /**
   * Opens the log-out popup once and dismisses it with Back, then signs out for real. This is no
   * station, so `afterStation` doesn't run after it.
   */
  async signOut(): Promise<void> {
    await this.openFromMenu('log out');
    await this.closePopup();
    await logOut(this.page);
  }
}
