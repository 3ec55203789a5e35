import { setTimeout as delay } from 'node:timers/promises';
import { clickStream, heading, scrollTo, widgetRequests } from './content-steps';
import { expect, test } from './fixture';
import { noteShifts, shiftsOf } from './layout-shifts';
import { button, loseNetwork } from './steps';

test('reads an article on a narrow screen, stops its video, and reports each article by its own title', async ({
  page,
  signIn,
  backend,
}) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await signIn();
  // The title arrives well after the text.
  await page.route(/get-component-data/, async (route) => {
    if (route.request().postData()?.includes('app-module-header')) await delay(1500);
    await route.continue();
  });
  await page.goto('/home/article-detail/G1?topic=Money');
  await expect(page.getByRole('cell', { name: 'GBP 650' })).toBeAttached();
  expect(await page.locator('app-detail-frame .uvo-widgets').evaluate((all) => all.scrollWidth)).toBe(320);

  await page.locator('iframe').scrollIntoViewIfNeeded();
  const video = page.frameLocator('iframe').locator('video');
  await video.evaluate((player: HTMLVideoElement) =>
    Object.assign(player, { muted: true, loop: true }).play(),
  );
  await heading(page).scrollIntoViewIfNeeded();
  await expect(video).toHaveJSProperty('paused', true);

  const views = () => clickStream(backend, 'OrlixApp-Student-Article-Viewed');
  await expect.poll(views).toHaveLength(1);
  await scrollTo(page, 'app-article-list', button(page, 'Scholarships: where to look and when'));
  await button(page, 'Scholarships: where to look and when').click();
  await expect.poll(views).toMatchObject([
    { articleID: 'G1', articleTitle: 'What a year abroad really costs', articleTopic: ['Money'] },
    { articleID: 'G3', articleTitle: 'Scholarships: where to look and when' },
  ]);
});

test('runs no script of an article and keeps its links out of the app', async ({ page, signIn, backend }) => {
  await signIn();
  const content =
    '<p style="width: 900px">Fees <a href="https://www.example.com/fees">in full</a></p><svg onload="window.ran = 1"></svg><script>window.ran = 1</script>';
  const article = {
    bodyContents: [{ content, videoUrl: 'javascript:parent.ran = 1' }, { contentTitle: null }],
  };
  const body = { result: { 'app-module-article-detail': { 'detail-component': article } } };
  await backend.stub({ path: 'get-component-data', body, times: 50 });
  await page.addInitScript(() => Object.assign(window, { open: () => null }));
  await page.goto('/home/article-detail/G1');

  await page.getByRole('link', { name: 'in full' }).click();

  await expect(page).toHaveURL('/home/article-detail/G1');
  await expect(page.locator('iframe')).toHaveCount(0);
  expect(await page.evaluate(() => 'ran' in window)).toBe(false);
  expect((await page.getByText('Fees').boundingBox())?.width).toBeLessThan(390);
});

test.describe('with failing requests', () => {
  test.use({ expectedErrors: [/status of 500/] });

  test('pages through the articles of a topic, and asks for a failed page again', async ({
    page,
    signIn,
    backend,
  }) => {
    await signIn();
    let hasFailed = false;
    await page.route('**/get-component-data', (route) => {
      if (hasFailed || !route.request().postData()?.includes('"page_no":"2"')) return route.continue();
      hasFailed = true;
      return route.fulfill({ status: 500, json: {} });
    });
    await page.goto('/home/article-search-result/Money');
    await button(page, 'Try again').dispatchEvent('click');

    const cards = page.locator('app-article-card');
    await expect(async () => {
      await cards.last().scrollIntoViewIfNeeded();
      await expect(cards).toHaveCount(11, { timeout: 1000 });
    }).toPass();
    const requests = await widgetRequests(backend, 'app-module-article');
    expect(requests.map(({ key_attributes }) => key_attributes.page_no)).toEqual(['1', '2', '3']);
  });

  test('shows a subject guide with its sections and related subjects', async ({ page, signIn, backend }) => {
    await signIn();
    await page.goto('/home/subject-article/SGS5?subArticleName=Studying%20Law&subjectArea=Law');
    await button(page, 'Careers in Law').click();
    await button(page, 'Read more').click();
    await expect(page.getByRole('listitem').filter({ hasText: 'Solicitor' })).toBeVisible();
    const taps = () => clickStream(backend, 'PageViewed');
    const before = (await taps()).length;
    await page.getByRole('listitem').filter({ hasText: 'Solicitor' }).click();
    await expect.poll(async () => (await taps()).length).toBe(before + 1);
    await button(page, 'Tuition fees').click();
    await expect(button(page, 'Careers in Law')).toHaveAttribute('aria-expanded', 'false');

    const related = page.locator('app-subject-l2-subjects');
    await scrollTo(page, 'app-courses', page.locator('app-course-card').first());
    await scrollTo(page, 'app-subject-l2-subjects', button(related, 'SEE MORE'));
    await backend.stub({ path: 'get-component-data', inBody: 'app-module-l2-subjects', status: 500 });
    for (const [asked, count] of [4, 8, 9].entries()) {
      await button(related, /SEE MORE|Try again/).click();
      await expect.poll(() => widgetRequests(backend, 'app-module-l2-subjects')).toHaveLength(asked + 2);
      await expect(related.locator('.uvo-tile')).toHaveCount(count);
    }
    await expect(button(related, 'SEE MORE')).toHaveCount(0);
    await button(related, 'International Law').click();
    await expect(heading(page)).toHaveText(['Studying International Law']);
  });
});

test('keeps the articles of a topic when the network is lost for a moment, and after Back from one', async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/home/article-search-result/Money');
  const cards = page.locator('app-article-card');
  await expect(async () => {
    await cards.last().scrollIntoViewIfNeeded();
    await expect(cards).toHaveCount(11, { timeout: 1000 });
  }).toPass();
  await loseNetwork(page);
  await expect(page).toHaveURL(/article-search-result/);
  await page.waitForLoadState('networkidle');
  await expect(cards).toHaveCount(11);

  await cards.last().getByRole('heading').click();
  await expect(page).toHaveURL(/article-detail/);
  await page.goBack();
  await expect(page.locator('app-article-new')).toHaveCount(0);
  await page.waitForLoadState('networkidle');
  await expect(cards.last()).toBeInViewport();
  await expect(cards).toHaveCount(11);
});

test('applies a filter only to the article search in view', async ({ page, signIn, backend }) => {
  await signIn();
  await page.goto('/home/article-search-result/Scholarships');
  await button(page.locator('app-article-card').first(), 'Money').click();
  await expect(heading(page)).toHaveText(['Money']);

  await button(page, 'Country').click();
  await page.locator('ion-modal').getByText('Canada').click();
  await button(page, 'Update results').click();
  await expect(page.locator('app-article-card:visible')).toHaveText([/Canadian study permit/]);

  await button(page, 'Back').click();
  await expect(heading(page)).toHaveText(['Scholarships']);
  await expect(page.locator('app-article-card:visible')).toHaveCount(2);
  const filtered = (await widgetRequests(backend, 'app-module-search-filter')).filter((request) =>
    JSON.stringify(request).includes('Canada'),
  );
  expect(filtered).toHaveLength(1);
});

test('finds the filters of an article search again after another one', async ({ page, signIn }) => {
  await signIn();
  await page.goto('/home/article-search-result/Money');
  await button(page, 'Country').click();
  await page.locator('ion-modal').getByText('Canada').click();
  await button(page, 'Update results').click();
  const found = page.locator('app-article-card:visible');
  await expect(found).toHaveText([/Canadian study permit/]);

  await button(page, 'Proof of funds for a Canadian study permit').click();
  await expect(heading(page)).toHaveText(['Proof of funds for a Canadian study permit']);
  await button(page.locator('app-article-new'), 'Visas').first().click();
  await expect(heading(page)).toHaveText(['Visas']);
  await page.goBack();
  await expect(heading(page)).toHaveText(['Proof of funds for a Canadian study permit']);
  await page.goBack();
  await expect(found).toHaveText([/Canadian study permit/]);
});

test('offers other articles when a topic has none', async ({ page, signIn }) => {
  await signIn();
  await page.goto('/home/article-search-result/Pets%20%2F%20cats%3F');
  await expect(heading(page)).toHaveText('No articles found: Pets / cats?');
  await expect(page.locator('app-article-card')).toHaveCount(5);
});

for (const url of [
  '/home/institution/I101?institutionName=Northmere%20University',
  '/home/article-detail/G1?topic=Money',
  '/home/article-search-result/Money',
  '/home/subject-article/SGS5?subArticleName=Studying%20Law&subjectArea=Law',
])
  test(`moves little while ${url.split('?')[0]} fills`, async ({ page, signIn, backend }) => {
    await signIn();
    await noteShifts(page);
    await backend.stub({ path: 'get-component-data', delay: 200, times: 50 });
    await page.goto(url);
    await expect(heading(page)).toBeVisible();
    await page.waitForLoadState('networkidle');

    const { total, what } = await shiftsOf(page);
    expect(total, what).toBeLessThan(0.1);
  });
