import type { Page } from '@playwright/test';
import { expect, figure, median, medianOf, slowPhone, test, timeUntilVisible } from './kit';

const PAGES = 50;

/** Opens the first course of the home page and comes back. Resolves with the time from the tap to the title's first frame. */
async function visitCourse(page: Page): Promise<number> {
  const card = page.locator('app-home uvo-course-tile h3 button').first();
  await expect(page.locator('app-home app-recently-viewed-courses .uvo-bone')).toHaveCount(0);
  await card.hover();
  const elapsedMs = await timeUntilVisible(page, () => card.click(), 'app-course-profile .banner');
  await expect(page.locator('ion-footer ion-button').first()).toBeVisible();
  await expect(page.locator('app-institution-list')).toBeAttached();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.locator('app-course-profile')).toHaveCount(0);
  await expect(page.locator('app-home .uvo-bone')).toHaveCount(0);
  return elapsedMs;
}

test('a course page opens quickly on a slow phone, also the 50th, and leaves nothing behind', async ({
  page,
  signIn,
}) => {
  test.setTimeout(600_000);
  await signIn();
  await visitCourse(page);
  const session = await page.context().newCDPSession(page);
  const slowly = async () => {
    const phone = await slowPhone(page);
    const elapsedMs = await medianOf(5, () => visitCourse(page));
    await phone.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    return elapsedMs;
  };
  const retained = async () => {
    // The home page's sliders add their listeners when the browser is idle.
    await expect(page.locator('app-home .swiper:not(.swiper-initialized)')).toHaveCount(0);
    const samples = [];
    for (let sample = 0; sample < 3; sample++) {
      await page.waitForTimeout(1000);
      await session.send('HeapProfiler.collectGarbage');
      samples.push(await session.send('Memory.getDOMCounters'));
    }
    return {
      nodes: median(samples.map(({ nodes }) => nodes)),
      listeners: median(samples.map(({ jsEventListeners }) => jsEventListeners)),
    };
  };

  const earlyMs = await slowly();
  const early = await retained();
  for (let visit = 11; visit < PAGES; visit++) await visitCourse(page);
  const lateMs = await slowly();
  const late = await retained();

  figure('from the tap to the title placeholder', earlyMs, 300);
  figure('the 50th page against the fifth', lateMs / earlyMs, 1.25, 'times');
  figure('DOM nodes after the 50th against the fifth', late.nodes / early.nodes, 1.05, 'times');
  figure('listeners after the 50th against the fifth', late.listeners / early.listeners, 1.05, 'times');
});
