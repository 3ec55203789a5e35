/*
 * End-to-end tests that start in one part of the app and end in another: home, course list,
 * shortlist, questionnaire, enquiry, application, chat and inbox. They sign a student in, walk
 * through the pages, and check where the app lands, what it shows or what the backend was sent.
 * Flags, saved qualifications and local storage set the starting point and have to be in place
 * before the step that reads them. Several cases depend on the browser history, so the order of
 * the visits, or a window without any history, is part of what is tested.
 */
import type { Page } from '@playwright/test';
import type { SamApplicationSubmission } from '../src/wire/application';
import { courses } from '../local-backend/courses/catalogue';
import { graduateRecord } from '../local-backend/offers/sample-records';
import { choose } from './apply-steps';
import { pdf, pick } from './document-steps';
import { fillIn } from './enquiry-steps';
import { expect, test } from './fixture';
import { hold } from './hold';
import { courseAt, offerUrl, Questionnaire, savesOf, studentFor, SUBMIT } from './questionnaire';
import { button, confirmCode } from './steps';

// What one area changes or hands over, as another area sees it.

const COURSE = courseAt('I101', 'Postgraduate');
const CHECK = 'Check if I can get in';
/**
 * Ionic can keep a covered page in the document, so only the cards on show are counted.
 */
const cards = (page: Page) => page.locator('app-course-card').filter({ visible: true });
const tab = (page: Page, name: string) => page.locator('ion-tab-button', { hasText: name });
/**
 * The same label can stand on a course card as well, so the search is limited to the footer.
 */
const inFooter = (page: Page, name: string) => page.getByRole('contentinfo').getByRole('button', { name });
const courseBack = (page: Page) => page.locator('app-course-profile').getByRole('button', { name: 'Back' });

/**
 * Expects an open questionnaire, answers it up to the refusal, goes on to the counsellor's enquiry
 * and leaves that by its own back button. Where the app goes from there differs with the way in,
 * so the callers check it.
 */
async function refuseAndLeaveEnquiry(page: Page): Promise<void> {
  const form = new Questionnaire(page);
  await form.preQuestions();
  await form.degreeSummary('0');
  await button(page, 'SPEAK TO A COUNSELLOR').click();
  await page.locator('#enquiry-backBtn').click();
}

test('the suggestion on the home page moves on after the first upload', async ({ page, signIn, backend }) => {
  const student = await backend.addStudent(studentFor('Postgraduate'));
  await backend.saveQualifications(student.email, graduateRecord());
  await signIn(student);
  await page.getByRole('button', { name: 'Get your documents ready' }).click();
  await button(page, 'I agree to terms').click();
  await button(page, 'Academic Transcript Required').click();
  await pick(page, 'Get started', 'Upload document', [pdf('transcript.pdf')]);
  // The buttons belong to successive steps of the upload, so the order matters.
  for (const name of ['Next', 'Confirm', 'Done']) await button(page, name).click();
  await expect(page).toHaveURL(/apply-document-status/);
  await tab(page, 'Home').click();
  // Before the upload the home page suggested getting the documents ready. Coming back by the tab
  // must show the next suggestion and not the page as it was left.
  await expect(page.locator('#homePage-blueBoxTitle')).toHaveText('Find your course');
});

test('a refused offer leads back to the shortlist from which it was started', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  await tab(page, 'Courses').click();
  const card = cards(page).filter({ hasText: CHECK }).first();
  await card.getByRole('button', { name: /shortlist/i }).click();
  // An earlier check, which leaves its own way back behind.
  await card.getByRole('button', { name: CHECK }).click();
  await button(page, 'Close').click();
  await tab(page, 'Shortlists').click();
  // This second start comes from the shortlist, the first came from the course list. If the way
  // back of the first were still in force, the URL at the end would not be the shortlist.
  await page.locator('app-shortlist-course').getByRole('button', { name: CHECK }).click();
  await refuseAndLeaveEnquiry(page);
  await expect(page).toHaveURL(/short-list/);
});

test('a course leads back to its list when the second try at an offer is refused', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  await tab(page, 'Courses').click();
  await cards(page).filter({ hasText: COURSE.institution.name }).getByText(COURSE.title).first().click();
  await inFooter(page, CHECK).click();
  await button(page, 'Close').click();
  await expect(page).toHaveURL(/home\/course\//);
  // The page refreshes a moment after the return, and could replace the button between press and release.
  await inFooter(page, CHECK).dispatchEvent('click');
  await refuseAndLeaveEnquiry(page);
  // The app returns to the course with a mark of the refusal in the URL. Two rounds through the
  // questionnaire lie behind by now, and Back must still lead to the list and not into one of
  // them.
  await expect(page).toHaveURL(/fromOipFailure/);
  await courseBack(page).click();
  await expect(page).toHaveURL('/home/course-list');
});

for (const samEnabledCountry of ['Y', 'N'] as const) {
  test(`a tap outlasts the refresh of the course page (in-app application: ${samEnabledCountry})`, async ({
    page,
    signIn,
    backend,
  }) => {
    await signIn(await backend.addStudent({ ...studentFor('Postgraduate'), flags: { samEnabledCountry } }));
    await page.goto(`/home/course/${COURSE.id}/${COURSE.availabilityId}?institutionId=I101`);
    await inFooter(page, CHECK).click();
    const form = new Questionnaire(page);
    await form.preQuestions();
    // The course page refreshes once the last save is in.
    const save = await hold(page, new RegExp(SUBMIT));
    await form.choose('What is your highest qualification', "Bachelor's Degree");
    await save.sent;
    // The student leaves while that save is still open, which moves the refresh of the course page
    // to a moment the test chooses.
    await form.button('Cancel').click();
    await form.button('Cancel application').click();
    await expect(page).toHaveURL(/home\/course\//);

    const answers = await hold(page, /get-qualifications/);
    // The tap falls before the refresh. Releasing the save starts the refresh, whose request for
    // the qualifications is held in turn until the pressed footer has gone. The tap must still
    // open the questionnaire after that.
    await inFooter(page, CHECK).click();
    // The handle stays with this very element, where a locator would look again and could find the
    // footer that replaces it.
    const footer = await page.locator('app-course-profile ion-footer').elementHandle();
    await save.release();
    await answers.sent;
    await footer?.waitForElementState('hidden');
    await answers.release();
    await expect(page).toHaveURL(/offer-in-principle/);
  });
}

test('the chat asks for no second enquiry', async ({ page, signIn, backend }) => {
  const { email } = await signIn(
    await backend.addStudent({
      emailVerified: true,
      flags: { samEnabledCountry: 'N', hasOrlixAppLead: 'N' },
    }),
  );
  // Only a course without an eligibility check offers the enquiry.
  const course = courses.find(
    ({ institution, instantAnswer }) => institution.id === 'I101' && !instantAnswer,
  );
  await page.goto(`/home/course/${course?.id}/${course?.availabilityId}?institutionId=I101`);
  await inFooter(page, 'Apply with Uvo').click();
  await fillIn(page);
  await button(page, 'Continue').click();
  await confirmCode(page, backend, email);
  await page.locator('#enquiryThankYou-closeICon').click();
  await page.locator('app-course-profile').getByRole('button', { name: /chat/i }).click();
  await expect(page.locator('app-chat-kickoff')).toBeVisible();
  // This is the button with which the next test starts an enquiry from the chat. After one has
  // been sent it must not be offered again.
  await expect(button(page, 'Take the First Step!')).toHaveCount(0);
});

test('an enquiry from the tracker is not taken for an earlier one', async ({ page, signIn, backend }) => {
  await signIn(
    await backend.addStudent({
      emailVerified: true,
      flags: { samEnabledCountry: 'N', hasOrlixAppLead: 'N' },
    }),
  );
  await page.getByRole('button', { name: 'Ask a student' }).click();
  await button(page, 'Take the First Step!').click();
  await expect(page.getByText('Tell Us About Yourself')).toBeVisible();
  // The first enquiry is left unsent, so the app has a started one that it could confuse with the
  // one opened from the tracker.
  await page.locator('#enquiry-backBtn').click();
  await tab(page, 'Progress').click();
  await page.getByRole('tab', { name: /Prepare/ }).click();
  await button(page, /^Get started$/i).click();
  // The field shows that the form is open. Without this wait the count of 0 below would also pass
  // on a page that has not appeared yet.
  await expect(page.getByLabel('Last name')).toBeVisible();
  await expect(page.getByText('Tell Us About Yourself')).toHaveCount(0);
});

test('an application has the level of its course, also when the link names none', async ({
  page,
  signIn,
  backend,
}) => {
  // The student is set to Undergraduate while the course is Postgraduate, so the level in the
  // request tells which of the two was used.
  const { email } = await signIn(await backend.addStudent(studentFor('Undergraduate')));
  await page.goto(`/home/course/${COURSE.id}/${COURSE.availabilityId}?institutionId=I101`);
  await inFooter(page, 'Apply with Uvo').click();
  await button(page, 'Get started').click();
  await choose(page, `selectIntake-${COURSE.id}`, /September.*2027/);
  await button(page, 'Next').click();
  await choose(page, 'personalDetails-primaryFinancialSource-select', 'Savings');
  await choose(page, 'personalDetails-modeOfCounselling-select', 'Online');
  await button(page, 'Confirm and submit').click();
  await confirmCode(page, backend, email);
  await expect(page.locator('app-success')).toBeVisible();
  // The success page has been awaited, so the submission is already on record when the backend is
  // asked for it.
  const [sent] = await backend.requests('sams-application/submit-form');
  expect((sent?.body as SamApplicationSubmission).enquiry?.student.studyPlanDetail).toMatchObject({
    preferredStudyLevel: 'Postgraduate',
  });
});

test('the intake page keeps its course when another was viewed meanwhile', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  // Stored before the next load, so that the app finds the value when it starts again.
  await page.evaluate(() => localStorage.setItem('isApplyPopup', 'true'));
  await page.goto(`/home/inbox-detail?oipId=OIP-1&courseId=${COURSE.id}&oipStatus=OIP_ISSUED`);
  await button(page, 'Apply with Uvo').click();
  const location = page.getByRole('textbox', { name: 'Location' });
  await expect(location).toHaveValue(/campus/);
  await tab(page, 'Courses').click();
  // A course with another title is opened, so that the title in the final request can tell the two
  // apart.
  await cards(page).filter({ hasNotText: COURSE.title }).first().getByRole('button').first().click();
  await expect(inFooter(page, 'Apply with Uvo')).toBeVisible();
  await page.goBack();
  // The list lies between the viewed course and the intake page. Waiting for it keeps the second
  // step back from starting before the first has finished.
  await expect(page).toHaveURL('/home/course-list');
  await page.goBack();
  await expect(location).toHaveValue(/campus/);
  await button(page, 'Next').click();
  await expect(page).toHaveURL(/nba-generic-form/);
  const [created] = await backend.requests('create-application');
  // The application must carry the course the intake page was opened for and not the one viewed
  // last.
  expect(JSON.stringify(created?.body)).toContain(COURSE.title);
});

test('the Apply tab unlocks the documents once the backend knows of a lead', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  await tab(page, 'Shortlists').click();
  await expect(page.getByText('No shortlisted courses')).toBeVisible();
  // As stored before a counsellor entered the student.
  await page.evaluate(() => Object.assign(localStorage, { hasOrlixAppLead: 'N', isApplyPopup: 'true' }));
  await tab(page, 'Apply').click();
  // The button has to be enabled in spite of the N that was just stored.
  await expect(page.locator('app-apply').getByRole('button', { name: 'Upload documents' })).toBeEnabled();
});

test('a questionnaire that a link has opened closes to the home page', async ({ page, signIn, backend }) => {
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  // A window opened on a URL has no earlier entry in its history.
  const opened = page.waitForEvent('popup');
  // The function runs in the page, so the URL is passed in as an argument. void drops the window
  // that open returns, as evaluate would otherwise try to hand it back to the test.
  await page.evaluate((url) => void window.open(url), offerUrl(COURSE));
  const other = await opened;
  await button(other, 'Close').click();
  await expect(other).toHaveURL('/home/discover');
});

for (const url of ['/brovane?cf_content_type_id=I104', '/home/dms-inbox-detail'])
  test(`the arrow of ${url} opens the home page when no page lies below`, async ({ page, signIn }) => {
    await signIn();
    const opened = page.waitForEvent('popup');
    await page.evaluate((url) => void window.open(url), url);
    const other = await opened;
    // With nothing below in the history a plain step back would lead nowhere, so the arrow needs a
    // target of its own.
    await other.locator('ion-header ion-button').first().click();
    await expect(other).toHaveURL('/home/discover');
  });

test('the lead of an offer that was started on a list names the course’s country', async ({
  page,
  signIn,
  backend,
}) => {
  const student = await backend.addStudent(studentFor('Postgraduate'));
  await backend.saveQualifications(student.email, graduateRecord());
  await signIn(student);
  await tab(page, 'Courses').click();
  await cards(page)
    .getByRole('button', { name: /can get in/ })
    .first()
    .click();
  const form = new Questionnaire(page);
  await button(page, 'PROCEED').click();
  await form.choose('When would you like to start', 'September 2027');
  await form.next('Which country issued');
  await form.acceptTerms();
  await button(page, 'Check if I am eligible').click();
  // The save goes out some time after the press, hence the poll. None of the steps written out
  // here picks a country of study, so GB has to come with the course.
  await expect
    .poll(async () => JSON.stringify(await savesOf(backend, 'DETAILED_SAVE')))
    .toContain('"iWouldLikeToStudyIn":"GB"');
});

test('the tab bar follows a step back in the history', async ({ page, signIn }) => {
  const marked = page.locator('ion-tab-button.uvo-here');
  await signIn();
  await tab(page, 'Shortlists').click();
  // This button changes the area without a press on the tab bar, so the mark has to follow the
  // page and not the press.
  await button(page, 'Browse courses').click();
  await expect(marked).toHaveText('Courses');
  await page.goBack();
  await expect(marked).toHaveText('Shortlists');

  await tab(page, 'Apply').click();
  await button(page, 'Get started').click();
  await button(page, /Track your application/).click();
  await page.getByRole('tab', { name: /Prepare/ }).click();
  // An earlier test reaches the same Prepare tab through Progress. Here the way led through Apply,
  // and the mark must stay there.
  await expect(marked).toHaveText('Apply');
});
