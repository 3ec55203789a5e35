/*
 * Checks where Back leads from a course page, depending on how the student got there. The tests of
 * a refused and a cancelled offer first tap their way from an institution through its list to the
 * course and its offer check, and keep the list's URL, because the last Back must end on exactly
 * that address. The other tests reach a page by a link in a new window, or a course from step 1 of
 * an application, where the history is different. The order of taps matters throughout, since it
 * builds the history under test.
 */
import type { Page } from '@playwright/test';
import { COURSE_TITLE, COURSE_URL, footerButton, heading, widgetRequests } from './content-steps';
import { expect, test } from './fixture';
import { onAndroid, pressBack } from './on-android';
import { Questionnaire, studentFor } from './questionnaire';
import { button } from './steps';

test.describe.configure({ timeout: 90_000 });

/** By taps, so that the history is the one that a student has. Resolves with the URL of the list. */
async function startOfferFromList(page: Page): Promise<string> {
  await page.goto('/home/institution/I101?institutionName=Northmere%20University');
  await button(page, 'View all courses').click();
  await expect(page).toHaveURL(/institutionCourses/);
  const listUrl = page.url();
  // The course may lie beyond the loaded part of the list. A round loads more if it can, then
  // tries the course for 2 seconds; a click that finds nothing throws, and toPass starts another
  // round until 30 seconds are over.
  await expect(async () => {
    if (await button(page, 'SEE MORE').isVisible()) await button(page, 'SEE MORE').click({ timeout: 2000 });
    await button(page, COURSE_TITLE).click({ timeout: 2000 });
  }).toPass({ timeout: 30_000 });
  await expect(heading(page)).toHaveText([COURSE_TITLE]);
  await footerButton(page, 'Check if I can get in').click();
  return listUrl;
}

/**
 * Both ways share one signature, so the test body is the same for each. The arrow is looked up
 * inside the named screen, which keeps a Back button elsewhere in the document from matching.
 */
const ways: [string, (page: Page, screen: string) => Promise<unknown>][] = [
  ['the arrow', (page, screen) => button(page.locator(screen), 'Back').click()],
  ['Android’s Back', pressBack],
];
for (const [way, goBack] of ways)
  test(`${way} leads from a refused offer to the course, and from there to its list`, async ({
    page,
    signIn,
    backend,
  }) => {
    await onAndroid(page);
    await signIn(await backend.addStudent(studentFor('Postgraduate')));
    const listUrl = await startOfferFromList(page);
    const form = new Questionnaire(page);
    await form.preQuestions();
    await form.degreeSummary('0');
    await form.button('SPEAK TO A COUNSELLOR').click();
    await expect(page).toHaveURL('/enquire-form');

    await goBack(page, 'app-enquire-form');
    await expect(page).toHaveURL(/course\/C1001.*institutionId=I101.*fromOipFailure/);
    await expect(heading(page)).toHaveText([COURSE_TITLE]);
    await goBack(page, 'app-course-profile');
    await expect(page).toHaveURL(listUrl);
  });

test('refreshes the course after a cancelled offer, and keeps one set of widgets', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  const listUrl = await startOfferFromList(page);
  const form = new Questionnaire(page);
  await form.preQuestions();
  const builds = async () => (await widgetRequests(backend, 'app-module-highlight-style')).length;
  // Counted before the cancellation, so that only a request made after it can raise the number.
  const before = await builds();
  await form.button('Cancel').click();
  await form.button('Cancel application').click();

  await expect(heading(page)).toHaveText([COURSE_TITLE]);
  await expect.poll(builds).toBeGreaterThan(before);
  // A refresh that added new widgets beside the old ones would give a count of 2 here and on the
  // next line.
  await expect(footerButton(page, 'Apply with Uvo')).toHaveCount(1);
  await expect(page.locator('app-criteria')).toHaveCount(1);
  await button(page.locator('app-course-profile'), 'Back').click();
  await expect(page).toHaveURL(listUrl);
});

for (const url of [COURSE_URL, '/home/article-search-result/Money', '/home/nowhere'])
  test(`goes back to the home page when a link has opened ${url.split('?')[0]}`, async ({ page, signIn }) => {
    await signIn();
    // A window opened on a URL has no earlier entry in its history.
    const opened = page.waitForEvent('popup');
    // The popup listener has to be registered before this call, or the event could be missed. With
    // void the callback returns nothing, so no window object has to be passed back to the test.
    await page.evaluate((link) => void window.open(link), url);
    const linked = await opened;
    await expect(linked.getByRole('heading').first()).toBeVisible();
    await button(linked, 'Back').click();
    await expect(linked).toHaveURL('/home/discover');
  });

test('does not reopen a course by Android’s Back after its arrow has led to step 1 of the application', async ({
  page,
  signIn,
}) => {
  await onAndroid(page);
  await signIn();
  await page
    .getByRole('button', { name: /^Shortlist MSc Data Science/ })
    .first()
    .click();
  await page.getByRole('tab', { name: 'Apply' }).click();
  await button(page, 'Get started').click();
  await page.getByRole('button', { name: /Select a course/ }).click();
  await button(page.locator('app-application-select-course'), COURSE_TITLE).click();
  await expect(heading(page)).toHaveText([COURSE_TITLE]);
  await button(page.locator('app-course-profile'), 'Back').click();
  await expect(heading(page)).toHaveText(['Select a Course']);

  // The first press must give the application overview and the second step 1. The URL check
  // between them keeps the second press from coming before the first has taken effect.
  await page.evaluate('window.device.pressBack()');
  await expect(page).toHaveURL('/home/my-apply');
  await page.evaluate('window.device.pressBack()');
  await expect(page).toHaveURL('/home/my-apply/apply-select-a-course');
});
