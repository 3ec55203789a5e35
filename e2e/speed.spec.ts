import type { Browser } from '@playwright/test';
import { expect, test } from './fixture';

const RUNS = 5;

interface Start {
  url: string;
  /** What the student came for. */
  selector: string;
  stored?: Record<string, string>;
}

const median = (times: number[]): number =>
  times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? NaN;

/** Milliseconds until the element is there on a slow phone. The files come with the app there, so only the processor is slowed. */
async function measure(browser: Browser, { url, selector, stored = {} }: Start): Promise<number> {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    reducedMotion: 'reduce',
  });
  const page = await context.newPage();
  const phone = await context.newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.addInitScript(
    ({ selector, stored }) => {
      for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);
      const look = () => {
        const box = document.querySelector(selector)?.getBoundingClientRect();
        if (box?.height) Object.assign(window, { seenAt: performance.now() });
        else requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    },
    { selector, stored },
  );
  await page.goto(url);
  const seenAt = await page.waitForFunction(() => (window as unknown as { seenAt?: number }).seenAt);
  const time = (await seenAt.jsonValue()) ?? NaN;
  await context.close();
  return time;
}

test.describe.configure({ mode: 'serial' });

test.fixme('the first screen is there hardly later than that of an empty app', async ({
  browser,
  baseURL,
  page,
  signIn,
}) => {
  test.setTimeout(180_000);
  const home = baseURL as string;
  const empty = home.replace(/\d+$/, (port) => String(Number(port) + 1));
  await signIn();
  const stored = await page.evaluate(() => ({ ...localStorage }));

  const starts = {
    empty: { url: empty, selector: 'ion-item' },
    welcome: { url: home, selector: 'ion-input input' },
    home: { url: home, selector: 'uvo-course-tile h3', stored },
  };
  const times = { empty: [] as number[], welcome: [] as number[], home: [] as number[] };
  // In turn, so that a busy moment of this machine slows all three.
  for (let run = 0; run < RUNS; run++) {
    for (const name of ['empty', 'welcome', 'home'] as const)
      times[name].push(await measure(browser, starts[name]));
  }
  const limit = 1.2 * median(times.empty);
  const message = `empty ${median(times.empty)} ms, welcome ${median(times.welcome)} ms, home ${median(times.home)} ms`;
  test.info().annotations.push({ type: 'start', description: message });
  console.log(message);
  expect(median(times.welcome), message).toBeLessThan(limit);
  expect(median(times.home), message).toBeLessThan(limit);
});
