import type { Page } from '@playwright/test';
import { graduateRecord } from '../local-backend/offers/sample-records';
import { expect, test } from './fixture';
import { courseAt, offerUrl, Questionnaire, studentFor } from './questionnaire';
import { button } from './steps';

const top = (page: Page, selector: string) =>
  page.locator(selector).evaluate((element) => Math.round(element.getBoundingClientRect().top));

test('Back from what a course has led to finds the course and its list where they were', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  await page.locator('ion-tab-button', { hasText: 'Courses' }).click();
  const card = page.locator('#courseScrollID6');
  await expect(async () => {
    await page.locator('app-course-list uvo-list-end').evaluate((end) => end.scrollIntoView());
    await expect(card).toBeAttached({ timeout: 1000 });
  }).toPass();
  await card.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  const before = await top(page, '#courseScrollID6');
  await card.getByRole('heading').click();

  const article = page.locator('app-course-profile app-article-card h3').first();
  await expect(async () => {
    await page.locator('app-course-profile app-article-list').evaluate((list) => list.scrollIntoView());
    await expect(article).toBeVisible({ timeout: 1000 });
  }).toPass();
  await article.click();
  await expect(page).toHaveURL(/article-detail/);
  await expect(article).toBeHidden();
  await page.goBack();
  await expect(page).toHaveURL(/home\/course\//);
  await expect(article).toBeInViewport();
  await page.goBack();
  await expect.poll(() => top(page, '#courseScrollID6')).toBe(before);
});

test('an institution begins at its top when it is opened anew, and waits behind a course', async ({
  page,
  signIn,
}) => {
  const { id, availabilityId } = courseAt('I101', 'Postgraduate');
  const institution = page.locator('app-institution-profile');
  const [heading, end] = [institution.locator('h1'), institution.locator('.uvo-widgets > :last-child')];
  const open = (url: string) => page.evaluate(`window.device.open('${url}')`);
  const scrollToEnd = () =>
    expect(async () => {
      await end.scrollIntoViewIfNeeded({ timeout: 1000 });
      await expect(heading).not.toBeInViewport({ timeout: 1000 });
    }).toPass();
  await signIn();
  await open('/home/institution/I101');
  await expect(heading).toBeInViewport();
  await scrollToEnd();
  await open(`/home/course/${id}/${availabilityId}`);
  await button(page.locator('app-course-profile'), 'Northmere University').click();
  await expect(heading).toBeInViewport();

  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(institution).toBeHidden();
  await open('/home/institution/I101');
  await expect(heading).toBeInViewport();
  await scrollToEnd();
  await open(`/home/course/${id}/${availabilityId}`);
  await expect(page.locator('app-course-profile h1')).toBeInViewport();
  await page.goBack();
  await expect(page.locator('app-course-profile')).toHaveCount(0);
  await page.waitForLoadState('networkidle');
  await expect(heading).not.toBeInViewport();
});

test('a page that a course opens for the second time begins anew', async ({ page, signIn, backend }) => {
  const { id, availabilityId } = courseAt('I101', 'Postgraduate');
  const open = (url: string) => page.evaluate(`window.device.open('${url}')`);
  const back = async () => {
    await page.goBack();
    await expect(page).toHaveURL(/home\/course\//);
  };
  await signIn(await backend.addStudent(studentFor('Postgraduate')));
  await open(`/home/course/${id}/${availabilityId}`);
  for (let visit = 1; visit <= 2; visit++) {
    await open('/home/article-search-result/Money');
    await expect(page.locator('app-article-search-result h1')).toHaveText('Money');
    await button(page, 'Topic').click();
    await page.locator('ion-modal').getByText('Visas').click();
    await button(page, 'Update results').click();
    await expect(page.locator('app-article-search-result h1')).not.toHaveText('Money');
    await back();

    await open('/home/profile?tabToLoad=interests&openStudyLevel=true');
    await page.locator('ion-modal').getByRole('button', { name: 'Back' }).click();
    await back();
  }
});

test('the profile stays where it was when the account deletion above it is closed', async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.evaluate("window.device.open('/home/profile')");
  await button(page, 'Your details').click();
  await button(page, 'Forget me').click();
  await button(page, 'Continue').click();
  await page.locator('app-forget-me-accept').getByRole('button', { name: 'Close' }).click();
  await expect(page).toHaveURL('/home/profile');
  await expect(button(page, 'Forget me')).toBeVisible();
});

/** Back follows at once: while Ionic still opens the page, that once left the list without change detection. */
const changes: [string, string, (page: Page) => Promise<unknown>][] = [
  [
    'finished qualifications',
    'Check if you can get in',
    (page) => page.evaluate("window.device.open('/home/institution/I101')"),
  ],
  [
    'an offer',
    'View Offer',
    async (page) => {
      await page.evaluate(`window.device.open('${offerUrl(courseAt('I101', 'Postgraduate'), 'COMPLETED')}')`);
      const form = new Questionnaire(page);
      await form.button('PROCEED').click();
      await form.choose('When would you like to start', 'September 2027');
      await form.next('Which country issued');
      await form.acceptTerms();
      await form.button('Check if I am eligible').click();
      await form.sees("Congratulations! You're eligible!");
    },
  ],
  [
    'another study level',
    'Undergraduate',
    async (page) => {
      await page.evaluate("window.device.open('/home/profile')");
      await button(page, 'Edit Study level').click();
      await button(page, 'Undergraduate').click();
      await button(page, 'SAVE').click();
      await button(page, 'Yes').click();
      await expect(page.locator('ion-toast')).toBeVisible();
    },
  ],
];
for (const [change, shown, make] of changes)
  test(`Back from a course finds its list up to date with ${change}`, async ({ page, signIn, backend }) => {
    const student = await backend.addStudent(studentFor('Postgraduate'));
    await signIn(student);
    await page.locator('ion-tab-button', { hasText: 'Courses' }).click();
    const card = page.locator('#courseScrollID0');
    await card.getByRole('heading').click();
    await expect(page).toHaveURL(/home\/course\//);
    await backend.saveQualifications(student.email, graduateRecord());
    await make(page);
    await page.goBack();
    await expect(page).toHaveURL(/home\/course\//);
    await page.goBack();
    await expect(card).toContainText(shown);
  });
