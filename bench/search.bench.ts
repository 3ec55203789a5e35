import { expect, figure, longestTask, medianOf, slowPhone, test } from './kit';

test('typing in the search box never blocks a slow phone', async ({ page, signIn }) => {
  await signIn();
  await page.getByRole('button', { name: 'Search' }).click();
  await expect(page.getByText('Popular searched')).toBeVisible();
  await expect(page.locator('app-omni-search .swiper-initialized')).toBeAttached();
  await slowPhone(page);
  const box = page.getByRole('searchbox');
  const suggestions = page.locator('app-suggestion-list');

  const longest = await medianOf(3, async () => {
    await box.fill('');
    await expect(suggestions).toHaveCount(0);
    return longestTask(page, async () => {
      await page.keyboard.type('inter', { delay: 120 });
      await suggestions.waitFor();
      await page.keyboard.type('national', { delay: 120 });
    });
  });

  figure('longest task while typing', longest, 100);
});
