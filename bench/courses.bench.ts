import { expect, figure, longestFrame, medianOf, scroll, slowPhone, test } from './kit';

test('a list of 100 courses scrolls smoothly, grows in place and is there again after Back', async ({
  page,
  signIn,
}) => {
  test.setTimeout(240_000);
  await signIn();
  await page.goto('/home/course-list');
  const cards = page.locator('app-course-list app-course-card');
  const loadPage = async () => {
    const count = await cards.count();
    await page.locator('uvo-list-end').evaluate((end) => end.scrollIntoView({ block: 'end' }));
    await expect(cards.nth(count)).toBeAttached();
  };
  while ((await cards.count()) < 100) await loadPage();
  await slowPhone(page);

  const longest = await medianOf(3, async () => {
    await cards.nth(40).evaluate((card) => card.scrollIntoView());
    return longestFrame(page, () => scroll(page, 4000, 3000));
  });
  figure('longest frame while scrolling 100 cards', longest, 100);

  const watch = await page.evaluateHandle(() => {
    const watch = {
      cards: [...document.querySelectorAll('app-course-list app-course-card')].slice(0, 90),
      changes: 0,
    };
    const observer = new MutationObserver((records) => (watch.changes += records.length));
    for (const card of watch.cards)
      observer.observe(card, { subtree: true, childList: true, attributes: true, characterData: true });
    return watch;
  });
  await loadPage();
  const redrawn = await watch.evaluate(
    ({ cards, changes }) => changes + cards.filter((card) => !card.isConnected).length,
  );
  figure('changes to the cards above an appended page', redrawn, 1, 'DOM changes');

  const card = cards.nth(50);
  await card.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  const top = (await card.boundingBox())?.y ?? NaN;
  await card.getByRole('heading').click();
  await expect(card).toBeHidden();
  await page.goBack();
  await expect(card).toBeVisible();
  figure(
    'distance from the old position after Back',
    Math.abs(((await card.boundingBox())?.y ?? NaN) - top),
    1,
    'px',
  );
});
