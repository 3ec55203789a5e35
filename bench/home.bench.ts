import { expect, figure, longestFrame, medianOf, scroll, slowPhone, test } from './kit';

test('the home page scrolls smoothly on a slow phone', async ({ page, signIn }) => {
  await signIn();
  await expect(page.getByText('Study in Ireland open day')).toBeAttached();
  await expect(page.locator('app-home .uvo-bone')).toHaveCount(0);
  await slowPhone(page);

  const longest = await medianOf(3, async () => {
    await scroll(page, -3000, 9000);
    return longestFrame(page, () => scroll(page, 2000));
  });

  await expect(page.getByRole('heading', { name: 'Notifications' })).toBeInViewport();
  figure('longest frame while scrolling', longest, 100);
});
