import { graduateRecord } from '../local-backend/offers/sample-records';
import { emptyPreferences } from '../local-backend/students';
import type { OipQualificationRecord } from '../src/wire/qualifications';
import { type Backend, expect, test } from './fixture';
import { checkScreen } from './page-checks';
import { loseNetwork } from './steps';

/** The local backend matches over three polls, two seconds apart. */
const MATCHING = { timeout: 20_000 };

async function postgraduate(backend: Backend, record?: OipQualificationRecord, flags = {}) {
  const preferredStudyLevel = [{ study_level_id: '2', study_level_name: 'Postgraduate' }];
  const student = await backend.addStudent({
    preferences: { ...emptyPreferences(), preferredStudyLevel },
    flags,
  });
  if (record) await backend.saveQualifications(student.email, record);
  return student;
}

const polls = async (backend: Backend) =>
  (await backend.requests('get-component-data')).filter(({ body }) =>
    JSON.stringify(body).includes('matched-courses'),
  );

test('leads a student without answers to the detailed form', async ({ page, backend, signIn }) => {
  await signIn(await postgraduate(backend));
  await page.goto('/home/zipway');
  await expect(page).toHaveURL(
    /oip-detail-form\?page_name=match-me-qualification-incomplete&form_type=YET_TO_START/,
  );
});

test('fills the list while the backend matches, pages, and starts an offer', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn(await postgraduate(backend, graduateRecord()));
  await page.goto('/home/zipway');
  const cards = page.locator('app-matched-course');
  await expect(page.getByText('Finding new matches.')).toBeVisible();
  await expect(cards).toHaveCount(5, MATCHING);
  await checkScreen(page, 'the matched courses');
  await page.getByRole('button', { name: 'See More' }).click();
  await expect(cards).toHaveCount(10);
  expect(await polls(backend)).toHaveLength(4);

  await cards.nth(7).getByRole('button', { name: 'Check if you can get in' }).click();
  await expect(page).toHaveURL(/oip-detail-form\?page_name=match-me&form_type=COMPLETED/);
  const details = await page.evaluate(() => localStorage.getItem('zipwayOpportunityDetails'));
  expect(details).toContain(new URL(page.url()).searchParams.get('course_id'));
});

test('keeps the tapped course when the academic questions come first', async ({ page, backend, signIn }) => {
  await signIn(await postgraduate(backend, graduateRecord(), { pg_backlog_live: 'Y' }));
  // The check reads the answers that the home page stores.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('formInpayjson'))).toContain('Nigeria');
  await page.goto('/home/zipway');
  await expect(page.locator('app-matched-course')).toHaveCount(5, MATCHING);
  // Indian graduates also have to give their pass mark, which this record lacks.
  await page.evaluate(() => localStorage.setItem('preOipCountryCode', 'IN'));
  await page.getByRole('button', { name: 'Check if you can get in' }).nth(1).click();
  await page.getByRole('button', { name: 'Update now' }).click();

  await expect(page).toHaveURL(/oip-from-profile.*ACADEMIC_EDUCATION/);
  const { oipQueryParams, zipwayOpportunityDetails } = await page.evaluate(() => ({ ...localStorage }));
  expect(zipwayOpportunityDetails).toContain(JSON.parse(oipQueryParams).course_id);
});

test('offers a counsellor when the grades match no course', async ({ page, backend, signIn }) => {
  const gradeDetails = { gradeType: 'percentage', finalGradeAchieved: '20' };
  await signIn(await postgraduate(backend, graduateRecord({ gradeDetails })));
  await page.goto('/home/zipway');
  await page.locator('app-no-match').getByRole('button', { name: 'Speak to a counsellor' }).click(MATCHING);
  await expect(page).toHaveURL(/enquire-form\?isTivrel=true&pageType=tivrel_unfortunate_page/);
});

test.describe('A failed request', () => {
  test.use({ expectedErrors: [/status of 500/] });
  const operation = { path: 'get-component-data', inBody: 'matched-courses' };

  test('is no verdict on the grades, and can be repeated', async ({ page, backend, signIn }) => {
    await signIn(await postgraduate(backend, graduateRecord()));
    const tryAgain = page.getByRole('button', { name: 'Try again' });
    const cards = page.locator('app-matched-course');
    await backend.stub({ ...operation, status: 500 });
    await backend.stub({ ...operation, body: {} });
    await page.goto('/home/zipway');
    for (let failures = 1; failures <= 2; failures++) {
      await expect(tryAgain).toBeVisible(MATCHING);
      await expect(page.locator('app-no-match, uvo-closable-note')).toHaveCount(0);
      expect(await polls(backend)).toHaveLength(failures);
      await tryAgain.click();
    }
    await expect(cards).toHaveCount(5, MATCHING);

    await backend.stub({ ...operation, status: 500 });
    await page.getByRole('button', { name: 'See More' }).click();
    await tryAgain.click();
    await expect(cards).toHaveCount(10);
  });
});

test('goes on with the matching, and keeps the matches, when the network is lost for a moment', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn(await postgraduate(backend, graduateRecord()));
  await page.goto('/home/zipway');
  await expect(page.getByText('Finding new matches.')).toBeVisible();
  await loseNetwork(page);
  await expect(page.locator('app-matched-course')).toHaveCount(5, MATCHING);
  const before = (await polls(backend)).length;
  await loseNetwork(page);
  await expect(page.locator('app-matched-course')).toHaveCount(5);
  expect(await polls(backend)).toHaveLength(before);
});

test('removes the list, and so its polling, when the student leaves the tab', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn(await postgraduate(backend, graduateRecord()));
  await page.goto('/home/zipway');
  await expect(page.locator('app-zipway-course-list')).toBeVisible();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.locator('app-zipway-course-list')).toHaveCount(0);
});

test('Back from a course finds the matches where the student left them', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn(await postgraduate(backend, graduateRecord()));
  await page.goto('/home/zipway');
  await page.getByRole('button', { name: 'See More' }).click(MATCHING);
  const card = page.locator('app-matched-course').nth(7);
  const top = () => card.evaluate((element) => Math.round(element.getBoundingClientRect().top));
  await card.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  const before = await top();
  const course = page.locator('app-course-profile');

  await card.getByRole('heading').click();
  await expect(course).toBeInViewport();
  await page.goBack();
  await expect(course).toHaveCount(0);
  await expect(card).toBeInViewport();
  expect(await top()).toBe(before);
});
