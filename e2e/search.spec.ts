import type { Page } from '@playwright/test';
import type { MicroComponentRequest } from '../src/wire/component-data';
import { type Backend, expect, test } from './fixture';
import { hold } from './hold';
import { button } from './steps';

const RESULTS = '/home/omni-search/search-results';
const FAILED_REQUEST = /Failed to load resource/;

const box = (page: Page) => page.getByRole('searchbox', { name: 'Search' });
const cards = (page: Page, selector = 'app-result-card') => page.locator(selector).filter({ visible: true });
const courseCards = (page: Page) => cards(page, 'app-course-card');
const count = (page: Page) => cards(page, 'app-omni-search-no-of-results, app-no-of-results');

/** Waits until the page before has gone: during a transition both are visible. */
async function expectTitle(page: Page, text: string): Promise<void> {
  await expect(page.getByRole('heading', { level: 1 })).toHaveText([text]);
  await expect(box(page)).toHaveCount(1);
}

async function lastSearch(
  backend: Backend,
  pageName: string,
): Promise<MicroComponentRequest['key_attributes'] | undefined> {
  const bodies = (await backend.requests('get-component-data')).map(
    ({ body }) => body as MicroComponentRequest,
  );
  return bodies.findLast(({ page_name }) => page_name === pageName)?.key_attributes;
}

async function searchFor(page: Page, text: string): Promise<void> {
  await box(page).fill(text);
  await box(page).press('Enter');
}

async function filterByCountry(page: Page, country: string): Promise<void> {
  await button(page, 'More filters').click();
  await page.getByRole('tab', { name: 'Study destination' }).click();
  await page.getByLabel(country).check();
  await button(page, 'Apply').click();
}

test('searches from the home page, pages, sorts, filters, clears and goes back', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn();
  await button(page, 'Search').click();
  await expect(box(page)).toBeFocused();
  await box(page).fill('data');
  await button(page, 'View all results').click();

  await expect(page).toHaveURL(`${RESULTS}/allData/data/all%20results`);
  await expectTitle(page, 'data');
  await page.getByRole('tab', { name: 'Institutions' }).click();
  await expect(cards(page, 'app-institution-card')).toHaveCount(5);
  await button(page, 'SEE MORE').click();
  await expect(cards(page, 'app-institution-card').nth(5)).toBeVisible();
  expect((await lastSearch(backend, 'omni-search'))?.search_criteria?.filtered_institution_list).toContain(
    'I101',
  );

  await box(page).fill('data s');
  await page.getByRole('button', { name: /^Data Science \d+ courses/ }).click();
  await expectTitle(page, 'Data Science');
  await expect(courseCards(page)).toHaveCount(5);
  const total = await count(page).innerText();

  await page.getByRole('combobox', { name: 'Sort' }).selectOption('rank_best_to_worst');
  await expect(courseCards(page)).toHaveCount(5);
  const ranks = (await cards(page, '[id$="-ranking"]').allInnerTexts()).map((text) =>
    Number(/\d+/.exec(text)),
  );
  expect(ranks).toHaveLength(5);
  expect(ranks).toEqual(ranks.toSorted((a, b) => a - b));

  await filterByCountry(page, 'Canada');
  await expect(count(page)).not.toHaveText(total);
  await expect(courseCards(page).first()).toContainText('CAD');
  await expect(courseCards(page).filter({ hasNotText: 'CAD' })).toHaveCount(0);
  await expect(page.getByRole('combobox', { name: 'Sort' })).toBeDisabled();

  await button(page, 'More filters').click();
  await button(page, 'Clear all').click();
  await button(page, 'Close').click();
  await expect(count(page)).toHaveText(total);
  await expect(page.getByRole('combobox', { name: 'Sort' })).toHaveValue('rank_best_to_worst');

  await button(page, 'Back').click();
  await expect(page).toHaveURL('/home/omni-search');
  await expect(page.locator('app-omni-search-results')).toHaveCount(0);
  await expect(box(page)).toHaveValue('');
  await expect(button(page, 'Data Science Courses')).toBeVisible();
  // The typed text is the name of a field.
  expect(JSON.stringify(await backend.requests('click-stream-event'))).toContain('"data":"all results"');
});

test('searches for any text, shows it as text, and survives a reload', async ({ page, signIn }) => {
  test.slow();
  await signIn();
  await page.goto('/home/omni-search');
  for (const text of [
    'AC/DC',
    '100%',
    'c++',
    'a&b#c?d (e);f',
    'node.js',
    '<img src=x onerror=alert(1)>',
    'x'.repeat(500),
  ]) {
    await searchFor(page, text);
    await expectTitle(page, text);
    await page.reload();
    await expectTitle(page, text);
    await expect(box(page)).toHaveValue(text);
  }
  await box(page).fill('!!!');
  await expect(page.getByText('Search cannot contain special characters.')).toBeVisible();
});

test('offers the subjects when nothing is found', async ({ page, signIn }) => {
  await signIn();
  await page.goto(`${RESULTS}/allData/zzzz/all%20results`);
  await expect(page.getByText("Sorry, we couldn't find any matches")).toBeVisible();
  await expect(page.getByRole('combobox', { name: 'Result type' })).toHaveCount(0);
  await button(page, 'Law').click();
  await expect(page).toHaveURL(`${RESULTS}/S5/Law/courses`);
  await expect(courseCards(page)).toHaveCount(5);
});

test('keeps the search and the filters of a results page under another one', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn();
  await page.goto(`${RESULTS}/S1/Computer%20Science/courses`);
  await filterByCountry(page, 'United Kingdom');
  await expect(courseCards(page).filter({ hasText: 'GBP' })).toHaveCount(5);
  const filtered = await count(page).innerText();

  await searchFor(page, 'law');
  await expectTitle(page, 'law');
  await page.getByRole('combobox', { name: 'Result type' }).selectOption('institution');
  await expect(cards(page, 'uvo-tab-strip').getByRole('tab')).toHaveText(['Institutions']);
  await page.goBack();

  await expectTitle(page, 'Computer Science');
  await expect(box(page)).toHaveValue('Computer Science');
  await expect(count(page)).toHaveText(filtered);
  await button(page, 'SEE MORE').click();
  await expect(courseCards(page).filter({ hasText: 'GBP' }).nth(5)).toBeVisible();
  expect((await backend.requests('course-filters')).at(-1)?.body).toMatchObject({
    courseFilters: { destinationList: ['GB'] },
    keyAttributes: { pageNo: 2, subjectId: ['S1'] },
  });
});

test('clears its course filters also after those of another list were looked at', async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.goto(`${RESULTS}/S1/Computer%20Science/courses`);
  await filterByCountry(page, 'Canada');
  await expect(courseCards(page).filter({ hasNotText: 'CAD' })).toHaveCount(0);
  const marked = page.locator('ion-tab-button.uvo-here');
  await expect(marked).toHaveCount(0);
  await page.locator('ion-tab-button', { hasText: 'Courses' }).click();
  await button(page, 'Filters').click();
  await button(page, 'Close').click();
  await expect(marked).toHaveText('Courses');

  await page.goBack();
  await expect(marked).toHaveCount(0);
  await button(page, 'More filters').click();
  await button(page, 'Clear all').click();
  await button(page, 'Close').click();
  await expect(courseCards(page).filter({ hasNotText: 'CAD' }).first()).toBeVisible();
});

test('filters guidance by topic', async ({ page, signIn }) => {
  await signIn();
  await page.goto(`${RESULTS}/allData/ing/guidance`);
  await button(page, 'More filters').click();
  await page.locator('ion-modal').getByRole('button', { name: 'Housing' }).click();
  await button(page, 'UPDATE RESULTS').click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(cards(page).first()).toContainText('Housing');
  await expect(cards(page).filter({ hasNotText: 'Housing' })).toHaveCount(0);
  await button(page, 'More filters').click();
  await expect(page.locator('ion-modal').getByRole('button', { name: 'Housing' })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
});

test('filters articles by topic and by country', async ({ page, backend, signIn }) => {
  await signIn();
  const keywordsList = [...Array.from({ length: 23 }, (_, index) => `Topic ${index}`), 'Money', 'Visas'];
  await backend.stub({ path: 'question-options', body: { result: { keywordsList } } });
  const options = page.waitForResponse(/question-options/);
  await page.goto('/home/article-search-result/Visas');
  await (await options).finished();
  const chips = page.locator('ion-modal .uvo-chip');

  await button(page, 'Topic').click();
  await expect(chips).toHaveCount(10);
  await expect(chips.first()).toHaveText('Visas');
  await button(page, 'See more topics').click();
  await button(page, 'See more topics').click();
  await expect(button(page, 'See more topics')).toHaveCount(0);
  await chips.getByText('Money').click();
  await button(page, 'Update results').click();
  await expect(page.getByRole('heading', { level: 1, name: 'Money' })).toBeVisible();

  await button(page, 'Country').click();
  await button(page, 'Canada').click();
  await button(page, 'Update results').click();
  await expect
    .poll(async () => (await lastSearch(backend, 'content-search-results'))?.search_criteria)
    .toMatchObject({ topic: ['Visas', 'Money'], country: [{ destination_country_id: 'CA' }] });
});

test.describe('when a request fails', () => {
  test.use({ expectedErrors: [FAILED_REQUEST] });

  test('asks for the failed page again', async ({ page, backend, signIn }) => {
    await signIn();
    await page.goto(`${RESULTS}/S1/Computer%20Science/courses`);
    await expect(courseCards(page)).toHaveCount(5);
    await backend.stub({ path: 'get-component-data', status: 500 });
    await button(page, 'SEE MORE').click();
    await button(page, 'Try again').click();
    await expect(courseCards(page)).toHaveCount(10);
    expect((await lastSearch(backend, 'omni-search'))?.page_no).toBe('2');

    const total = Number(/\d+/.exec(await count(page).innerText()));
    for (let shown = 10; shown < total; shown += 5) {
      await button(page, 'SEE MORE').click();
      await expect(courseCards(page)).toHaveCount(Math.min(shown + 5, total));
    }
    await expect(button(page, 'SEE MORE')).toHaveCount(0);
  });

  test('keeps a course filter, which "Try again" applies', async ({ page, backend, signIn }) => {
    await signIn();
    await page.goto(`${RESULTS}/S1/Computer%20Science/courses`);
    await expect(courseCards(page)).toHaveCount(5);
    await backend.stub({ path: 'course-filters', inBody: 'applied_filters', status: 500 });
    await filterByCountry(page, 'Canada');
    await button(page, 'Try again').click();
    await expect(courseCards(page).first()).toContainText('CAD');
  });

  for (const [kind, path, options] of [
    ['courses', 'course-filters', 'Subject area'],
    ['guidance', 'question-options', 'Housing'],
  ] as const)
    test(`asks again for the filters of ${kind}, once they are opened`, async ({ page, backend, signIn }) => {
      await signIn();
      // "More filters" shows from the first search that has found courses.
      await page.goto(`${RESULTS}/S1/Computer%20Science/courses`);
      await expect(button(page, 'More filters')).toBeVisible();
      await backend.stub({ path, status: 500, times: 5 });
      const answers = await hold(page, new RegExp(path));
      await searchFor(page, 'ing');
      await expectTitle(page, 'ing');
      await page.getByRole('combobox', { name: 'Result type' }).selectOption(kind);
      await button(page, 'More filters').click();
      const popup = page.locator('ion-modal');
      await expect(popup.getByRole('progressbar', { name: 'Loading' })).toBeVisible();
      await answers.release();
      await expect(button(popup, 'Try again')).toBeVisible();
      await backend.clearStubs();
      await button(popup, 'Try again').click();
      await expect(popup.getByText(options)).toBeVisible();
    });

  test('searches again with the search key', async ({ page, backend, signIn }) => {
    await signIn();
    await page.goto('/home/omni-search');
    await expect(page.getByText('Popular searched')).toBeVisible();
    await backend.stub({ path: 'get-component-data', status: 500 });
    const failed = page.waitForResponse((response) => response.status() === 500);
    await searchFor(page, 'law');
    await failed;
    await expect(page.locator('app-omni-search')).toBeHidden();
    await box(page).press('Enter');
    await expect(courseCards(page)).toHaveCount(5);
  });
});

test.describe('the subject search', () => {
  test('sorts and filters a subject, and forgets both on the way back', async ({ page, backend, signIn }) => {
    await signIn();
    await page.goto('/home/search');
    await box(page).fill('comp');
    await page
      .getByRole('region', { name: 'Suggestions' })
      .getByRole('button', { name: 'Computer Science' })
      .click();
    await expect(courseCards(page)).toHaveCount(10);

    await page.getByRole('combobox', { name: 'Sort' }).selectOption('fees_low_to_high');
    await expect(page).toHaveURL(/sortValue=fees_low_to_high/);
    await button(page, 'Filters').click();
    await button(page, 'Close').click();
    await button(page, 'Filters').click();
    await button(page, 'Undergraduate').click();
    await button(page, 'Postgraduate').click();
    await button(page, 'United Kingdom').click();
    await page.getByRole('switch', { name: 'Scholarships available?' }).click();
    await button(page, 'UPDATE RESULTS').click();

    await expect
      .poll(() => lastSearch(backend, 'search-results'))
      .toMatchObject({
        sort_option: 'fees_low_to_high',
        search_criteria: {
          qualification: [{ study_level_id: '2' }],
          country: [{ country_id: 'GB' }],
          scholarship: 'Y',
          internship: '',
        },
      });
    await expect(courseCards(page).first()).toContainText('GBP');
    await expect(courseCards(page).filter({ hasNotText: 'Scholarship' })).toHaveCount(0);

    await button(page, 'Back').click();
    await expect(page).toHaveURL('/home/search');
    expect(
      await page.evaluate(() =>
        ['filterObj', 'filterData', 'sortFilterData'].map((key) => localStorage.getItem(key)),
      ),
    ).toEqual([null, null, null]);
  });

  test('keeps its button free of the suggestions', async ({ page, signIn }) => {
    await signIn();
    await page.goto('/home/search');
    await box(page).fill('uni');
    await expect(page.getByRole('region', { name: 'Suggestions' })).toBeVisible();
    await button(page, 'SEARCH').click();
    await expect(page).toHaveURL(/search-results\/%20\/uni/);
  });

  test("pages through an institution's courses, and filters them by level only", async ({ page, signIn }) => {
    await signIn();
    await page.goto('/home/search-results/I101/Northmere%20University?isInstitution=true');
    await courseCards(page)
      .nth(9)
      .evaluate((card) => card.scrollIntoView());
    await expect(courseCards(page).filter({ hasText: 'Northmere University' })).toHaveCount(11);
    await button(page, 'Filters').click();
    await expect(page.locator('app-filter-popup h2:visible', { hasNotText: 'Filter' })).toHaveText([
      'Study Level',
    ]);
  });

  test('names the text that found nothing', async ({ page, backend, signIn }) => {
    await signIn();
    await page.goto('/home/search');
    await expect(button(page, 'Law')).toBeVisible();
    await backend.stub({ path: 'get-component-data', body: { result: {} } });
    await box(page).fill('AC/DC');
    await button(page, 'SEARCH').click();
    await expect(page.getByText('find any results for "AC/DC".')).toBeVisible();
    await page.reload();
    await expect(page.getByText('find any results for "AC/DC".')).toBeVisible();
    await button(page, 'Filter').or(button(page, 'Filters')).click();
    await expect(page.getByText('Advanced options')).toBeVisible();
  });

  test('opens the institution whose name was typed', async ({ page, signIn }) => {
    await signIn();
    await page.goto('/home/search');
    await searchFor(page, 'northmere university');
    await expect(page).toHaveURL(/\/home\/institution\/I101\?institutionName=Northmere/);
  });
});
