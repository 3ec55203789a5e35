import type { Browser } from '@playwright/test';
import { execFileSync } from 'node:child_process';
import { resolve } from 'node:path';
import { preloadPages, skipPreloading } from '../e2e/page-walk';
import { createBackend } from '../local-backend/server';
import { expect, figure, longestTask, median, medianOf, slowPhone, test as base } from './kit';

const RUNS = 7;

const test = base.extend<{ yardstick: string }>({
  /** The URL of an empty app on the same frameworks. */
  yardstick: async ({}, use) => {
    execFileSync('node', ['tools/build.mjs', 'yardstick', '--if-stale']);
    const server = await createBackend({ app: resolve('dist/yardstick') });
    await use(await server.listen({ port: 0, host: 'localhost' }));
    await server.close();
  },
});

interface Start {
  url: string;
  /** The element that the student is waiting for. */
  selector: string;
  stored?: Record<string, string>;
}

/**
 * Milliseconds until the element is visible on a slow phone. There the files ship with the app, so only the CPU is
 * throttled. The page reports the time itself: polling it from here would slow it down.
 */
async function measure(browser: Browser, { url, selector, stored = {} }: Start): Promise<number> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'reduce',
  });
  const page = await context.newPage();
  await slowPhone(page);
  await page.addInitScript(
    ({ selector, stored }) => {
      for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);
      const look = () => {
        const isVisible = document
          .querySelector(selector)
          ?.checkVisibility({ opacityProperty: true, visibilityProperty: true });
        if (isVisible && !document.getElementById('opening')) console.debug(`seen ${performance.now()}`);
        else requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    },
    { selector, stored },
  );
  const seen = page.waitForEvent('console', (message) => message.text().startsWith('seen '));
  await page.goto(url);
  const time = Number((await seen).text().slice('seen '.length));
  await context.close();
  return time;
}

test('the first screen is there hardly later than that of an empty app', async ({
  browser,
  baseURL,
  page,
  signIn,
  yardstick,
}) => {
  const url = baseURL as string;
  await signIn();
  await expect(page.locator('uvo-course-tile h3').first()).toBeVisible();
  const stored = await page.evaluate(() => ({ ...localStorage }));
  await page.close();

  const starts = {
    empty: { url: yardstick, selector: 'ion-item' },
    welcome: { url, selector: 'ion-input:has(input)' },
    home: { url, selector: 'uvo-course-tile h3', stored },
  };
  const times = { empty: [] as number[], welcome: [] as number[], home: [] as number[] };
  // Interleaved, so that a busy moment on this machine slows all three alike.
  for (let run = 0; run < RUNS; run++) {
    for (const name of ['empty', 'welcome', 'home'] as const)
      times[name].push(await measure(browser, starts[name]));
  }
  const [empty, welcome, home] = [median(times.empty), median(times.welcome), median(times.home)];
  const unit = `× the empty app's ${empty.toFixed()} ms`;
  // The aim is 1.2; the rest allows for machine noise.
  figure('start to the e-mail field', welcome / empty, 1.35, unit);
  figure('start to the first course', home / empty, 1.3, unit);
});

test('preloading the other pages never blocks a slow phone', async ({ page, signIn }) => {
  // Held back until the home page is complete, so that the drawing of its widgets is not counted.
  await skipPreloading(page);
  await signIn();
  await slowPhone(page);
  const longest = await medianOf(3, async () => {
    await page.reload();
    await expect(page.getByRole('heading', { name: 'Notifications' })).toBeAttached();
    await expect(page.locator('app-home :is(.uvo-bone, .swiper:not(.swiper-initialized))')).toHaveCount(0);
    return longestTask(page, () => preloadPages(page));
  });
  figure('longest task while preloading', longest, 100);
});
